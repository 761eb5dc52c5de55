/*
 * Shows a game's name, the end of its leaderboard and the player's counts, set through properties
 * that pass them on to the labels. Arrange places the texts and the plate and has to run again
 * when the page changes its size. Spread shares the plate's width among the visible results;
 * setting draw runs it too, because that can add or remove the fourth.
 */
using System.Globalization;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The head of a game's page: its name, when its board begins anew, and the player's results on a plate.</summary>
public sealed class GameProfileInfoView : Node
{
    const float plateHeight = 100, iconRoom = 112;

    readonly Label gameNameText = Texts.Title(""), leaderboardExpiresText = Texts.Quiet("");
    readonly Plate plate = new() { Radius = 30 };
    readonly Image gameIconImage = new((Picture?)null, "Icon");
    readonly Result playText = new("Played"), winText = new("Won"), loseText = new("Lost"), drawText = new("Drawn");

    public GameProfileInfoView() : base("Results")
    {
        Add(gameNameText);
        Add(leaderboardExpiresText);
        Add(plate).Pivot = default;
        // The icon reaches from 18 to 94, and the results begin at 112.
        plate.Add(gameIconImage).Sized(76, 76).At(56, plateHeight / 2);
        foreach (var result in (Result[])[playText, winText, loseText, drawText]) plate.Add(result);
        drawText.Active = false;
    }

    public string gameName { get => gameNameText.Text; set => gameNameText.Text = value; }
    public Picture? gameIconPic { get => gameIconImage.Art; set => gameIconImage.Art = value; }
    public int totalPlay { get => playText.Value; set => playText.Value = value; }
    public int win { get => winText.Value; set => winText.Value = value; }
    public int lose { get => loseText.Value; set => loseText.Value = value; }

    /// <summary>
    /// Unlike the other counts it vanishes at 0, and the remaining three share its room.
    /// </summary>
    public int draw
    {
        get => drawText.Value;
        set
        {
            drawText.Value = value;
            drawText.Active = value != 0;
            Spread();
        }
    }

    /// <summary>The moment as a text; a board that never ends has none.</summary>
    public string leaderboardExpires
    {
        get;
        set
        {
            // Only an assignment comes here: the initial "" goes straight to the field, and the
            // label begins with an empty text of its own.
            field = value;
            leaderboardExpiresText.Text = "Expires in  " + value;
            leaderboardExpiresText.Active = value.Length > 0;
        }
    } = "";

    /// <summary>The names stand in the middle of the bar, the plate where the page has room for it.</summary>
    public void Arrange(float barWidth, float barMiddle, float x, float y, float width)
    {
        gameNameText.Position = new(barWidth / 2, barMiddle - 16);
        leaderboardExpiresText.Position = new(barWidth / 2, barMiddle + 20);
        plate.Position = new(x, y);
        plate.Size = new(width, plateHeight);
        // Comes after the size, which Spread divides. A draw set before the first Arrange gets its
        // proper place here.
        Spread();
    }

    void Spread()
    {
        int count = drawText.Active ? 4 : 3;
        // A plate 664 wide leaves 664 - 112 - 16 = 536: 134 each for four results, about 179 for
        // three.
        float one = (plate.Width - iconRoom - 16) / count, x = iconRoom;
        foreach (var result in plate.Children.OfType<Result>())
        {
            // A hidden result takes no room, so the next one moves up.
            if (!result.Active) continue;
            result.Size = new(one, plateHeight);
            result.Position = new(x + one / 2, plateHeight / 2);
            x += one;
        }
    }

    /// <summary>A word above its number, with a line at its left.</summary>
    sealed class Result : Node
    {
        readonly Label number = new("0", 32, 800, Palette.Gold);

        public Result(string text) : base(text)
        {
            Add(new Label(text, 20, 700, Palette.Rose)).Anchored(0.5f, 0).At(0, 32);
            Add(number).Anchored(0.5f, 0).At(0, 67);
        }

        public int Value
        {
            get;
            set
            {
                field = value;
                number.Text = value.ToString(CultureInfo.InvariantCulture);
            }
        }

        protected override void Draw(Painter painter)
        {
            // X is the middle of the result. The first stands at iconRoom plus half its width and
            // gets no line; the second stands at one and a half widths and does.
            if (X > iconRoom + Width) painter.Rect(-1, 24, 2, Height - 48, Palette.Rose.Fade(0.35f), 1);
        }
    }

    // ---- given

    // Nothing shows these yet.
    public int level { get; set; }
    public int slider { get; set; }
    public List<Picture> lastMatch { get; set; } = [];
}
