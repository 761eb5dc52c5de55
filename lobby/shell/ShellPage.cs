/*
 * Builds the lobby screen and places everything on it. AddGame and AddComingSoon append tiles
 * through Place, which slips in the dividing lines, so that the children follow the pattern of
 * three tiles and a line that LobbyGridView counts on. Arrange then sizes the tiles, lets the grid
 * set them in rows and fits the scrolled content to the result. It runs again on a new size or
 * changed children; whoever adds tiles calls it afterwards, since they go into an inner node.
 */
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloLobbyV2;

/// <summary>The screen of the single-game lobby: the sign of the house, the tiles, and a notice of a newer version.</summary>
sealed class ShellPage : Node
{
    const float barHeight = 112, tileHeight = 290, gap = 20;

    readonly Image logo = new("look/logo");
    readonly Node content = new("Content"), tiles = new("Tiles") { Pivot = default };
    readonly LobbyGridView grid = new() { m_Margin = 12 };
    readonly ScrollView scroll;

    public ShellPage() : base("Lobby")
    {
        scroll = Add(new ScrollView(content) { FadeEdge = 26 });
        content.Add(tiles).Attach(grid);
        Add(logo);
        Add(Settings);
        UpdateBox.Add(UpdateText);
        UpdateBox.Add(UpdateButton);
        Add(UpdateBox).Active = false;
    }

    public RoundButton Settings { get; } = new("gear", name: "Settings");
    public Node UpdateBox { get; } = new Plate { Radius = 32 }.Named("Update");
    public Label UpdateText { get; } = new("", 26, 600, Palette.Ivory) { Fits = true, Align = Align.Left };
    public Button UpdateButton { get; } = PushButton.Primary("Update").Sized(180, 72);

    /// <summary>
    /// The button must be the tile's first child and the stars must follow: the lobby looks for the
    /// Animator on the button's parent and treats all children after the first as decorations, and
    /// Dance and Arrange count on the same order.
    /// </summary>
    public LobbyBtn AddGame(Game game)
    {
        var button = new GameButton { OnGameButtonClicked = _ => GameManager.Instance?.OpenGame(game) };
        button.SetGame(game);
        var tile = new Node(game.DisplayName);
        tile.Add(button);
        // The sizes fall from 44 to 36 to 28. The stars lie over the button, so they must let taps
        // through.
        for (int i = 0; i < 3; i++) tile.Add(Texts.Sign("star", 44 - 8 * i, Palette.Gold)).TakesInput = false;
        tile.Attach(new Animator()).Clip(LobbyManager.Idle, 2, Dance);
        Place(tile);
        // The scene for choosing a mode goes first, then the first game scene; with neither, the
        // name stays empty.
        return new LobbyBtn(button) { SceneName = (game.ModeSelectionScene ?? game.GameScenes.FirstOrDefault())?.ScenePath ?? "",
            Orientation = game.GameSceneOrientation };
    }

    /// <summary>
    /// This tile gets no Animator and no LobbyBtn, so the idle animation never picks it.
    /// </summary>
    public Button AddComingSoon()
    {
        var button = new ComingSoonTile();
        var tile = new Node("Coming soon");
        tile.Add(button);
        Place(tile);
        return button;
    }

    /// <summary>
    /// The line is added only when a fourth tile needs a new row. Three tiles stay at indices 0 to
    /// 2; the next call puts the line at 3 and its tile at 4, so a full last row has no line below
    /// it.
    /// </summary>
    void Place(Node tile)
    {
        // After three tiles comes the line below them.
        if (tiles.Children.Count % 4 == 3) tiles.Add(new Line());
        tiles.Add(tile);
    }

    /// <summary>The tile rocks and comes to rest, while stars glow up round it.</summary>
    static void Dance(Node tile)
    {
        const double length = 1.8;
        var button = tile.Children[0];
        // Six times pi makes three full swings of up to 4 either way, and the factor 1 - t shrinks
        // them to nothing, so the button ends upright.
        tile.Tween(length, t => button.Rotation = 4 * MathF.Sin(t * MathF.PI * 6) * (1 - t));
        foreach (var star in tile.Children.Skip(1))
        {
            star.Opacity = 0;
            star.Scale = new(0.4f);
            star.FadeTo(1, length / 2).After(0.12 * star.Index).Ease(Ease.OutQuad).Repeat(2, Loop.ThereAndBack);
            star.ScaleTo(1, length / 2).After(0.12 * star.Index).Ease(Ease.OutBack).Repeat(2, Loop.ThereAndBack);
        }
    }

    protected override void Resized()
    {
        // The constructor's first Add can lead here before its result is stored in scroll, and
        // without a width there is nothing to share out.
        if (scroll is not null && Width > 0) Arrange();
    }

    /// <summary>The notice has come: the last row must not stay below it.</summary>
    protected override void ChildrenChanged() => Resized();

    public void Arrange()
    {
        var page = new Page(Size);
        logo.Position = new(page.Margin + 78, 56);
        Settings.Position = new(Width - page.Margin - 34, 56);
        scroll.Pivot = default;
        scroll.Position = new(0, barHeight);
        scroll.Size = new(Width, Height - barHeight);
        UpdateBox.Size = new(page.Room, 108);
        UpdateBox.Position = new(Width / 2, Height - 80);
        UpdateText.Size = new(page.Room - 250, 60);
        UpdateText.Position = new(28 + UpdateText.Width / 2, 54);
        UpdateButton.Position = new(page.Room - 112, 54);

        // Three tiles and two gaps fill the room: 664 would give (664 - 40) / 3 = 208 for each.
        float tileWidth = (page.Room - 2 * gap) / 3;
        foreach (var tile in tiles.Children)
        {
            // Lines have no children to place, and the grid gives them their size.
            if (tile is Line) continue;
            tile.Size = new(tileWidth, tileHeight);
            tile.Children[0].Size = tile.Size;
            tile.Children[0].Position = tile.Size / 2;
            for (int i = 1; i < tile.Children.Count; i++)
                tile.Children[i].Position = i switch { 1 => new(tileWidth - 24, 26), 2 => new(26, 62), _ => new(tileWidth - 34, 150) };
        }
        // The grid insets its outer tiles by its own margin. Moving the node left by that much and
        // widening it by twice as much brings the tiles back to the page margin.
        tiles.Position = new(page.Margin - grid.m_Margin, 0);
        tiles.Width = page.Room + 2 * grid.m_Margin;
        // The grid works on a copy of the child list, so it must fetch before it updates. The
        // width has to be set by then, as the lines take theirs from it.
        grid.FetchElements();
        grid.UpdateGrid();
        // The notice reaches 134 up from the lower edge (80 plus half of 108), so 148 lets the
        // last row scroll clear of it.
        content.Size = new(Width, grid.Bottom + (UpdateBox.Active ? 148 : 20));
    }

    sealed class Line() : Node("Line")
    {
        protected override void Draw(Painter painter) => painter.Rect(0, 0, Width, Height, Palette.Rose.Fade(0.22f), 2);
    }

    /// <summary>An empty place that promises something.</summary>
    sealed class ComingSoonTile : Button
    {
        readonly Image sign = Texts.Sign("hourglass", 84, Palette.Rose);
        readonly Label text = new("Coming soon", 24, 700, SKColors.White);

        public ComingSoonTile() : base("Coming soon")
        {
            Add(sign);
            Add(text);
        }

        protected override void Resized()
        {
            if (text is null) return;
            sign.Position = new(Width / 2, Height / 2 - 30);
            text.Position = new(Width / 2, Height - 40);
        }

        protected override void Draw(Painter painter)
        {
            painter.Rect(0, 0, Width, Height - 8, Palette.Inset.Fade(IsHovered || IsHeld ? 0.62f : 0.5f), 34);
            // The frame is inset by 2 and its radius is 2 smaller than the fill's 34, so both
            // corners share a centre.
            painter.Frame(2, 2, Width - 4, Height - 12, Palette.Rose.Fade(0.5f), 3, 32);
        }
    }
}
