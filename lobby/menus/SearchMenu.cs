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
        field.Submitted = text => Meant(text.Trim())?.Click();
        results.Pivot = Vector2.Zero;
        scroll = Add(new ScrollView(results));
        Add(none);
        none.Active = false;
        motion = new PanelMotion(this);
        Active = false;
    }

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
        scroll.Position = new(page.Margin - 20, 116);
        scroll.Size = new(page.Room + 40, page.Size.Y - 116);
        results.X = 20;
        none.Position = new(page.Size.X / 2, 240);
    }

    public void Show()
    {
        motion.Open();
        // The last search is still there.
        OnSearchInput?.Invoke(field.Text);
        field.BeginAnew();
    }

    public void BackButtonClicked() => motion.Close();

    /// <summary>Of the results the game of that name, else one whose name begins so, else the first.</summary>
    GameButton? Meant(string name) => results.Children.OfType<GameButton>().MinBy(button =>
        !button.DisplayName.StartsWith(name, StringComparison.InvariantCultureIgnoreCase) ? 2 : button.DisplayName.Length > name.Length ? 1 : 0);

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
        scroll.Offset = 0;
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
