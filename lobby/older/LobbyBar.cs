/*
 * Builds the strip at the top of the older lobby and switches it between games, search and online
 * games. The three public Show methods pass two flags to one private Show, which derives from them
 * what is visible, while Arrange only places things. ZoloUIManager owns the bar: it attaches the
 * clicks and sets HasMultiplayer before it calls ShowGames and Arrange, since both read that
 * property.
 */
namespace ZoloLobby;

using Zolo.Engine;
using Zolo.Look;
using ZoloLobbyV2;

/// <summary>The bar above the older lobby: the house's sign or the search field, and the buttons that lead to the panels.</summary>
public sealed class LobbyBar : Node
{
    public const float High = 112;

    readonly Image logo = new("look/logo");
    readonly Inset SearchBar = new();
    bool searching;

    /// <param name="profile">shows the player's face; nothing without a profile service</param>
    public LobbyBar(Button? profile) : base("Bar")
    {
        ProfileButton = profile;
        Pivot = default;
        Add(logo);
        Add(CommonBackButton).Active = false;
        Add(SearchBar).Active = false;
        SearchBar.Add(Texts.Sign("search", 34, Palette.Rose)).At(40, 32);
        SearchBar.Add(SearchingInputField);
        Add(MultiplayerButton);
        if (profile is not null) Add(profile);
        Add(SearchButton);
        Add(GamePanelButton).Active = false;
    }

    public TextField SearchingInputField { get; } = new TextField("Name of a game").Named("Search field");
    public RoundButton CommonBackButton { get; } = new("back", name: "Back");
    public RoundButton SearchButton { get; } = new("search", name: "Search games");
    /// <summary>Back to the games; there is no need of it while they are shown.</summary>
    public RoundButton GamePanelButton { get; } = new("close", name: "Games");
    public RoundButton MultiplayerButton { get; } = new("people", name: "Online games");
    public Button? ProfileButton { get; }
    public bool HasMultiplayer { get; set; }

    public void ShowGames() => Show(search: false, panel: false);
    public void ShowSearch() => Show(search: true, panel: false);
    public void ShowMultiplayer() => Show(search: false, panel: true);

    /// <summary>
    /// Sets each element anew from the two flags, so nothing is left over from the state before. A
    /// change of HasMultiplayer becomes visible only at the next call.
    /// </summary>
    void Show(bool search, bool panel)
    {
        searching = search;
        SearchBar.Active = search;
        logo.Active = !search && !panel;
        CommonBackButton.Active = panel;
        GamePanelButton.Active = search;
        SearchButton.Active = !search && !panel;
        MultiplayerButton.Active = HasMultiplayer && !search && !panel;
        if (ProfileButton is not null) ProfileButton.Active = !search && !panel;
        if (searching) SearchingInputField.BeginAnew();
    }

    public void Arrange(Page page)
    {
        const float middle = 56;
        Size = new(page.Size.X, High);
        logo.Position = new(page.Margin + 78, middle);
        CommonBackButton.Position = new(page.Margin + 34, middle);
        // Search and close can share one place because Show never has both active.
        SearchButton.Position = GamePanelButton.Position = new(page.Size.X - page.Margin - 34, middle);
        MultiplayerButton.Position = new(SearchButton.X - 84, middle);
        // Takes the second place from the search button, 84 away, when there is no online button,
        // and otherwise the third, 168 away.
        if (ProfileButton is not null) ProfileButton.Position = new(SearchButton.X - (HasMultiplayer ? 168 : 84), middle);
        // The 68 leaves room for the close button, whose centre lies 34 inside the margin, and 16
        // is the gap before it.
        SearchBar.Size = new(page.Room - 68 - 16, 64);
        SearchBar.Position = new(page.Margin + SearchBar.Width / 2, middle);
        SearchingInputField.Size = new(SearchBar.Width - 100, 64);
        // The field begins 70 into the search bar, after the sign, and being 100 narrower it ends
        // 30 before the bar's right edge.
        SearchingInputField.Position = new(70 + SearchingInputField.Width / 2, 32);
    }
}
