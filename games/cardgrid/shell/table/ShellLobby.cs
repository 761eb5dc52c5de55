/*
 * Builds the start page out of fixed parts: the player's plate, the chip counter, a middle block
 * with the play button and its price, and tiles and buttons that lead elsewhere. At gives a part's
 * place on the upright canvas, and Wide its place on the wide one. The page sets no click
 * handlers; it exposes its buttons, picture and name for its owner to connect and fill.
 */
namespace PavrikImproved;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The first page of the game by itself: who plays, the chips, Play, and two ways to more.</summary>
public sealed class ShellLobby : Node
{
    readonly Label name = new("", 28, 700) { IsForeign = true, Align = Align.Left, Fits = true };

    public ShellLobby() : base("Lobby")
    {
        this.Fill();
        Add(new Plate { Radius = 36 }).Sized(270, 72).At(185, 57).Wide(240, 57, 330, 72);
        Add(ProfileButton).Sized(270, 96).At(177, 57).Wide(232, 57, 330, 96);
        // A radius of 38 on a side of 76 cuts the face to a circle. The brass ring is added
        // afterwards so that it covers the cut edge.
        lobbyProfilePic = Add(new Image((Picture?)null, "Face") { Clips = true, ClipRadius = 38 }).Sized(76, 76).At(84, 57);
        Add(new Image("table/seat/ring-brass")).Sized(95, 95).At(84, 57);
        Add(name).Sized(170, 40).At(220, 57).Wide(264, 57, 230, 40);
        Add(SettingsButton).At(658, 56).Wide(1214, 57);
        Add(new ChipCounter()).At(608, 57).Wide(1160, 57);

        // The parts inside are placed relative to this node, so the whole block moves to the wide
        // layout with a single Wide.
        var middle = Add(new Node("Middle")).Sized(640, 720).At(360, 470).Wide(640, 360);
        middle.Add(new SunRays(640)).At(320, 300).Opacity = 0.5f;
        middle.Add(new Image("cardgrid/icon/subject", "Game")).Sized(250, 250).At(320, 262);
        middle.Add(Texts.Title("Card Grid", 56)).At(320, 430);
        middle.Add(m_LobbyPlayButton).At(320, 530);
        var price = middle.Add(new Plate { Radius = 22 }).Sized(150, 44).At(320, 614);
        price.Add(new Image("table/chips/coin-1")).Sized(34, 34).At(27, 22);
        // The price is turned into text once, while the page is being built.
        price.Add(new Label(PVI_ChipSystem.Price.ToString(), 24, 700, Palette.Gold)).At(87, 22);

        Add(m_LobbySpinButton).At(205, 970).Wide(222, 370);
        Add(StoreButton).At(515, 970).Wide(1058, 370);
        Add(PolicyButton).At(250, 1200).Wide(520, 676);
        Add(AboutButton).At(470, 1200).Wide(760, 676);
    }

    /// <summary>
    /// These buttons are made by property initialisers, which run before the constructor's body, so
    /// they exist when it adds them to the page.
    /// </summary>
    public PushButton m_LobbyPlayButton { get; } = new("Play", Palette.Marigold, null, "play", 300, 96);
    public Button m_LobbySpinButton { get; } = new PictureButton("Lucky wheel", Tones.Lagoon, static tile =>
    {
        tile.Add(new Image("cardgrid/wheel-sectors")).Sized(190, 190).At(130, 114);
        tile.Add(new Image("cardgrid/wheel-hub")).Sized(54, 56).At(130, 116);
    });
    public Button StoreButton { get; } = new PictureButton("Store", Tones.Orchid, static tile =>
    {
        // The cards form a fan in which later ones cover earlier ones. Math.Abs(x) / 8 sets the
        // outer two 5.5 lower than the middle one.
        foreach (var (back, x, degrees) in ((string, float, float)[])[("emerald", -44, -14), ("peacock", 0, 0), ("ivory", 44, 14)])
            tile.Add(new Image("cards/back-" + back)).Sized(100, 140).At(130 + x, 116 + Math.Abs(x) / 8).Turned(degrees);
    });
    public Button ProfileButton { get; } = new("Edit profile");
    public RoundButton SettingsButton { get; } = new("gear", name: "Settings");
    public PushButton PolicyButton { get; } = new("Privacy", Palette.Amethyst, null, null, 200, 60) { FontSize = 24 };
    public PushButton AboutButton { get; } = new("About", Palette.Amethyst, null, null, 200, 60) { FontSize = 24 };

    public Image lobbyProfilePic { get; }
    public string PlayerName { set => name.Text = value; }

    /// <summary>A tile with a picture and its name.</summary>
    sealed class PictureButton : Button
    {
        const float band = 54;

        readonly Tone tone;

        public PictureButton(string name, Tone tone, Action<Node> draw) : base(name)
        {
            this.tone = tone;
            Size = new(260, 290);
            // The size must be set by now, as the label's place is worked out from it, and the
            // picture goes in first so that the name lies over it.
            draw(this);
            Add(new Label(name, 26, 700)).At(Width / 2, Height - GameTile.Lip - band / 2);
        }

        protected override void Draw(Painter painter) => GameTile.DrawGround(painter, tone, Width, Height, band, Depth);
    }
}
