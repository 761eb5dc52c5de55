namespace ZoloLobbyV2;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The bar above the sections: the house's sign, the way to the search, settings, and the live television when there is one.</summary>
sealed class LobbyHeader : Node
{
    readonly Image logo = new("look/logo");
    readonly SearchBar bar = new();
    /// <summary>From the right edge on.</summary>
    readonly List<Button> buttons = [];

    /// <param name="hasMultiplayer">whether there are games for coins</param>
    /// <param name="profile">shows the player's face; nothing without a profile service</param>
    public LobbyHeader(Action<MenuButtonType> pressed, bool hasTelevision, bool hasMultiplayer, Button? profile, bool hasChat) : base("Header")
    {
        Pivot = default;
        Add(logo);
        bar.Clicked = () => pressed(MenuButtonType.SEARCH);
        Add(bar);
        buttons.Add(new RoundButton("gear", () => pressed(MenuButtonType.SETTING), name: "Settings"));
        if (hasTelevision) buttons.Add(new RoundButton("tv", () => pressed(MenuButtonType.ZOLO_TV), name: "Live TV"));
        if (AndroidShare.IsPossible) buttons.Add(new RoundButton("share", () => pressed(MenuButtonType.SHARE), name: "Share"));
        if (hasChat) buttons.Add(new RoundButton("chat", () => pressed(MenuButtonType.CHAT), name: "Chat"));
        if (profile is not null)
        {
            profile.Clicked = () => pressed(MenuButtonType.PROFILE);
            buttons.Add(profile);
        }
        if (hasMultiplayer) buttons.Add(new RoundButton("people", () => pressed(MenuButtonType.MULTIPLAYER), name: "Games for coins"));
        foreach (var button in buttons) Add(button);
    }

    public void SetGameCount(int count) => bar.Text = $"Search {count} games";

    public void Arrange(Page page)
    {
        float middle = page.IsWide ? 60 : 56, edge = page.Margin;
        Size = new(page.Size.X, page.IsWide ? 112 : 192);
        logo.Position = new(edge + 78, middle);
        for (int i = 0; i < buttons.Count; i++) buttons[i].Position = new(page.Size.X - edge - 34 - 84 * i, middle);
        float right = buttons[^1].X - 34 - 20, left = edge + 170 + 24;
        bar.Size = page.IsWide ? new(right - left, 64) : new(page.Size.X - 2 * edge, 64);
        bar.Position = page.IsWide ? new((left + right) / 2, middle) : new(page.Size.X / 2, 148);
    }

    /// <summary>Looks like a field; a tap opens the search, where the typing happens.</summary>
    sealed class SearchBar : Button
    {
        readonly Inset hollow = new();
        readonly Label text = new("Search", 26, 500, Palette.Rose);

        public SearchBar() : base("Search games")
        {
            Add(hollow).Fill();
            Add(Texts.Sign("search", 34, Palette.Rose)).At(40, 32);
            Add(text);
        }

        public string Text { set { text.Text = value; Resized(); } }

        protected override void Resized()
        {
            if (text is not null) text.Position = new(68 + text.Width / 2, 32);
        }
    }
}
