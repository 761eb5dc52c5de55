/*
 * Lays out one game's page: results, two tabs, a board of cups and a play button. It keeps no data
 * of its own: the owner fills the public parts, sets TabChosen and calls ShowTab, because a tap on
 * a tab only reports its number. Resized places the parts, with the list beside the controls in a
 * wide window and between the tabs and the button in a narrow one.
 */
namespace NewProfileMenu;

using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;

/// <summary>One game of the player: results, leaderboard, and the way into the game.</summary>
sealed class GamePage : Node
{
    const float tabHeight = 56;

    readonly Tab[] tabs = [new("Hall of Fame"), new("Global")];

    public GamePage() : base("Game")
    {
        this.Fill();
        Add(Header).Fill();
        for (int i = 0; i < tabs.Length; i++)
        {
            // The handlers would share i, and after the loop each would report 2.
            int number = i;
            Add(tabs[i]).Clicked = () => TabChosen?.Invoke(number);
        }
        // Placed by its top left corner, as Resized reckons.
        Add(Board).Pivot = default;
        Board.Add(NoBoard).Anchored(0.5f, 0.5f);
        Add(PlayButton);
        PlayButton.Size = new(322, 84);
    }

    public GameProfileInfoView Header { get; } = new();
    public BoardList Board { get; } = BoardList.OfCups();
    public Node NoBoard { get; } = new NoLeaderboard { Active = false };
    public PushButton PlayButton { get; } = PushButton.Primary("Play", sign: "play");
    public Action<int>? TabChosen { get; set; }

    /// <summary>
    /// A number outside the tabs leaves none chosen.
    /// </summary>
    public void ShowTab(int active)
    {
        for (int i = 0; i < tabs.Length; i++) tabs[i].IsChosen = i == active;
    }

    protected override void Resized()
    {
        if (Board is null) return;
        const float listWidth = BoardRow.Wide;
        bool isWide = Width > Height;
        // The controls are as wide as left. With a list 600 wide, a window 1280 wide leaves them
        // 1280 - 64 - 600 - 24 = 592; in a narrow window they are as wide as the list.
        float margin = isWide ? 32 : (Width - listWidth) / 2, left = isWide ? Width - 2 * margin - listWidth - 24 : listWidth;
        // In a wide window the controls stand in the middle beside the list.
        float plate = isWide ? 246 : 114, half = (left - 20) / 2;
        Header.Arrange(Width, isWide ? 60 : 56, margin, plate, left);
        for (int i = 0; i < tabs.Length; i++)
        {
            tabs[i].Size = new(half, tabHeight);
            // The 118 is the results plate's height of 100 and a gap of 18, and the position is
            // the tab's middle. In a narrow window the tabs reach from 232 to 288, and the board
            // begins 18 below them.
            tabs[i].Position = new(margin + half / 2 + i * (half + 20), plate + 118 + tabHeight / 2);
        }
        Board.Position = isWide ? new(Width - margin - listWidth, 114) : new(margin, 306);
        // The 146 leaves room for the button, which is 84 high with its middle 78 above the edge,
        // so 26 stay free between them.
        Board.Size = new(listWidth, isWide ? Height - 114 - 30 : Height - 306 - 146);
        PlayButton.Position = isWide ? new(margin + left / 2, 506) : new(Width / 2, Height - 78);
    }

    /// <summary>Ivory when it is chosen, a hollow when it isn't.</summary>
    sealed class Tab : Button
    {
        readonly Node chosen = new Panel { Radius = 28, Solid = false }.Fill(), other = new Inset { Radius = 28 }.Fill();
        readonly Label text;

        public Tab(string name) : base(name)
        {
            Add(chosen);
            Add(other);
            text = Add(Texts.Body(name)).Anchored(0.5f, 0.5f);
        }

        public bool IsChosen
        {
            set
            {
                chosen.Active = value;
                other.Active = !value;
                text.Colour = value ? Palette.Plum : Palette.Ivory;
                text.Y = value ? -4 : 0;
            }
        }
    }

    sealed class NoLeaderboard : Node
    {
        public NoLeaderboard() : base("No leaderboard")
        {
            Size = new(400, 200);
            Add(Texts.Sign("trophy", 96, Palette.Mauve)).At(200, 60);
            Add(Texts.BodyOnPaper("There is no leaderboard now")).At(200, 160);
        }
    }
}
