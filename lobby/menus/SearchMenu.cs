namespace ZoloLobbyV2;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>The search: results narrow with every letter.</summary>
public sealed class SearchMenu : Node
{
    readonly Inset bar = new();
    readonly TextField field;
    readonly Grid results = new(3, new Vector2(GameButton.TileWidth, GameButton.TileHeight), 20);
    /// <summary>Leaves room round the tiles for the rim of one that is lit.</summary>
    readonly Column found = new(0, 20) { FitsContent = true };
    readonly ScrollView scroll;
    readonly Label none = Texts.Body("No game has such a name");
    readonly PanelMotion motion;
    readonly Dictionary<string, GameButton> buttons = [];
    readonly RoundButton back;

    public SearchMenu() : base("Search")
    {
        this.FillWindow();
        Add(new Dim()).Tapped = _ => BackButtonClicked();
        Add(new RoomWall().Fill());
        back = Add(new RoundButton("back", BackButtonClicked, name: "Close search"));
        Add(bar);
        bar.Add(Texts.Sign("search", 34, Palette.Rose)).At(40, 32);
        field = bar.Add(new TextField("Game or word")).Named("Search field");
        field.Changed = text => OnSearchInput?.Invoke(text);
        field.Submitted = _ => OpenMarked();
        found.Add(results);
        scroll = Add(new ScrollView(found) { FadeEdge = 26 });
        Add(none);
        none.Active = false;
        motion = new PanelMotion(this);
        Active = false;
    }

    void OpenMarked() => motion.Main?.Click();

    public Action<string>? OnSearchInput { get; set; }
    public Action<GameButton>? OnGameButtonClicked { get; set; }
    public bool IsOpen => motion.IsOpen;

    public void Arrange(Page page)
    {
        float top = page.IsWide ? 60 : 56;
        back.Position = new(page.Margin + 34, top);
        bar.Size = new(page.Size.X - back.X - 34 - 16 - page.Margin, 64);
        bar.Position = new(back.X + 50 + bar.Width / 2, top);
        field.Size = new(bar.Width - 100, 64);
        field.Position = new(70 + field.Width / 2, 32);
        results.Columns = page.Columns;
        scroll.Pivot = Vector2.Zero;
        scroll.Position = new(page.Margin - 20, 96);
        scroll.Size = new(page.Room + 40, page.Size.Y - 96);
        found.Width = scroll.Width;
        none.Position = new(page.Size.X / 2, 240);
        ShowLit();
    }

    public void Show()
    {
        motion.Open();
        // The last search is still there.
        OnSearchInput?.Invoke(field.Text);
        field.BeginAnew();
    }

    public void BackButtonClicked() => motion.Close();

    public void ShowResult(List<Game> gamesList)
    {
        none.Active = gamesList.Count == 0;
        foreach (var button in results.Children.ToArray()) button.Detach();
        foreach (var game in gamesList)
        {
            if (!buttons.TryGetValue(game.Id, out var button))
            {
                button = buttons[game.Id] = new GameButton();
                button.SetGame(game);
                button.OnGameButtonClicked = pressed => OnGameButtonClicked?.Invoke(pressed);
            }
            results.Add(button);
        }
        Light(TypedName.Meant(results.Children.OfType<GameButton>(), field.Text));
    }

    /// <summary>Shows which game Enter opens.</summary>
    void Light(GameButton? meant)
    {
        if (motion.Main is GameButton old) old.IsLit = false;
        motion.Main = meant;
        meant?.IsLit = true;
        ShowLit();
    }

    /// <summary>Scrolls no further than until it is in sight.</summary>
    void ShowLit()
    {
        float end = motion.Main is { } lit ? results.Y - results.Height / 2 + lit.Y + lit.Height / 2 + 20 : 0;
        scroll.Offset = Math.Clamp(end - scroll.Height, 0, scroll.Longest);
    }

    public void HideAllButton()
    {
        ShowResult([]);
        none.Active = false;
    }

    protected override void OnDestroyed()
    {
        // Those that are not shown hang in no tree.
        foreach (var button in buttons.Values) if (button.Parent is null) button.Destroy();
    }
}
