namespace ZoloLobbyV2;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A section of the lobby: a title and a row of games that moves sideways.</summary>
public class GameMenu : Node
{
    protected const float HeadHeight = 52, Gap = 20, Shade = 34;

    readonly float height;
    protected readonly Label title;
    protected readonly Row row = new(Gap) { FitsContent = true, Align = 0 };
    protected readonly ScrollView scroll;
    protected Page page = new(Canvas.Portrait);

    /// <param name="height">of its buttons</param>
    public GameMenu(MenuType type, string text, float height) : base(text)
    {
        MenuType = type;
        this.height = height;
        title = Add(Texts.Title(text, 30));
        row.Height = height;
        scroll = Add(new ScrollView(row, across: true));
    }

    public MenuType MenuType { get; }
    public List<GameButton> GameButtontList { get; } = [];

    public void AddGameButton(GameButton? gameButton)
    {
        if (gameButton is null) return;
        GameButtontList.Add(gameButton);
        Place(gameButton);
        Arrange(page);
    }

    /// <summary>Puts a button into the row. It is a little smaller until it is wholly in view.</summary>
    protected virtual void Place(GameButton button)
    {
        row.Add(button);
        button.Attach(new ButtonEffect(Effect));
    }

    protected virtual ButtonEffect.ButtonEffectType Effect => ButtonEffect.ButtonEffectType.SCALE;

    public GameButton? GetGameButton(int index) => GameButtontList.ElementAtOrDefault(index);
    public GameButton? GetGameButton(string id) => GameButtontList.Find(button => button.Id == id);
    public void SetActive(bool isActive) => Active = isActive;

    /// <summary>Takes the width of the page; the row runs from edge to edge.</summary>
    public virtual void Arrange(Page page)
    {
        this.page = page;
        row.Margin = page.Margin;
        scroll.Pivot = Vector2.Zero;
        // The buttons' shadows lie inside the row's window.
        scroll.Size = new(page.Size.X, height + 8 + Shade);
        scroll.Position = new(0, HeadHeight);
        PlaceTitle();
        Size = new(page.Size.X, HeadHeight + height + 8);
    }

    protected void PlaceTitle() => title.Position = new(page.Margin + title.Width / 2, 22);

    // ---- given

    public List<GameButton> GetGameButtonList() => GameButtontList;
    public void SetInputBlock(bool isBlock) => TakesInput = isBlock;
}

/// <summary>The featured row; its cards lean while it is dragged.</summary>
public sealed class FeaturedMenu() : GameMenu(MenuType.FEATURED_GAMES, "Featured", FeaturedGameButton.CardHeight)
{
    protected override ButtonEffect.ButtonEffectType Effect => ButtonEffect.ButtonEffectType.ROTATION;

    protected override void Place(GameButton button)
    {
        base.Place(button);
        if (GameButtontList.Count > 1) return;
        scroll.DragMoved += pointer => Lean(pointer.Delta.X);
        scroll.DragEnded += _ => Lean(0);
    }

    void Lean(float way)
    {
        foreach (var button in GameButtontList) button.Get<ButtonEffect>()?.RotationUpdate(way);
    }
}

/// <summary>Card, board and casual games: one row, or all of them in lines.</summary>
public sealed class CategoryMenu : GameMenu
{
    readonly Grid grid = new(3, new Vector2(GameButton.TileWidth, GameButton.TileHeight), Gap);
    readonly SeeAllButton seeAll = new();
    bool expanded;

    public CategoryMenu(MenuType type, string text) : base(type, text, GameButton.TileHeight)
    {
        Add(grid);
        grid.Pivot = Vector2.Zero;
        Add(seeAll).Clicked = ShowGame;
    }

    /// <summary>Shows the state that was saved, without saving it again.</summary>
    public void SeeAllGames(bool isActive)
    {
        expanded = isActive;
        scroll.Offset = 0;
        Arrange(page);
    }

    public void ShowGame()
    {
        SeeAllGames(!expanded);
        LobbyController.Instance?.SetSeeAllData(MenuType, expanded);
    }

    public override void Arrange(Page page)
    {
        base.Arrange(page);
        // What shows as a whole needs no button that shows all.
        seeAll.Active = GameButtontList.Count > page.Columns;
        bool lines = expanded && seeAll.Active;
        // The window may have turned since they were placed.
        Node home = lines ? grid : row;
        if (GameButtontList.Exists(button => button.Parent != home)) foreach (var button in GameButtontList) home.Add(button);
        seeAll.Text = expanded ? "See Less" : "See All";
        seeAll.Position = new(page.Size.X - page.Margin - seeAll.Width / 2, 22);
        scroll.Active = !lines;
        grid.Active = lines;
        if (!lines) return;
        grid.Columns = page.Columns;
        grid.Position = new(page.Margin, HeadHeight);
        Size = new(page.Size.X, HeadHeight + grid.Height);
    }
}

/// <summary>A small pill at the end of a section's title.</summary>
sealed class SeeAllButton : Button
{
    readonly Label text = Texts.Small("See All");

    public SeeAllButton() : base("See All")
    {
        IsSwitch = true;
        Size = new(120, 48);
        Add(text).At(60, 24);
    }

    public string Text { set => text.Text = value; }

    protected override void Draw(Painter painter)
    {
        painter.Rect(0, 2, Width, 44, Palette.Inset.Fade(IsHovered || IsHeld ? 0.75f : 0.5f), 22);
        painter.Frame(1, 3, Width - 2, 42, Palette.Rose.Fade(0.4f), 2, 21);
    }
}

/// <summary>All games in one grid, for the lobby without sections.</summary>
public sealed class AllGamesMenu : GameMenu
{
    readonly Grid grid = new(3, new Vector2(GameButton.TileWidth, GameButton.TileHeight), Gap);

    public AllGamesMenu() : base(MenuType.ALL_GAMES, "All games", GameButton.TileHeight)
    {
        Add(grid).Pivot = Vector2.Zero;
        scroll.Active = false;
    }

    protected override void Place(GameButton button) => grid.Add(button);

    public override void Arrange(Page page)
    {
        this.page = page;
        PlaceTitle();
        grid.Columns = page.Columns;
        grid.Position = new(page.Margin, HeadHeight);
        UpdateSize();
    }

    public void UpdateSize() => Size = new(page.Size.X, HeadHeight + grid.Height);
}
