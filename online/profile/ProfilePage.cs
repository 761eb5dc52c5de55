namespace NewProfileMenu;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The player, and below a tile for each game played.</summary>
sealed class ProfilePage : Node
{
    const float gap = 20;

    readonly Label title = Texts.Title("Profile");
    readonly Column content = new(24, 6) { FitsContent = true };
    readonly ScrollView scroll;

    public ProfilePage() : base("Profile")
    {
        this.Fill();
        content.Add(Header);
        content.Add(Games);
        content.Add(NoGames);
        scroll = Add(new ScrollView(content) { FadeEdge = 26 });
        Add(title);
        Add(LogOutButton);
    }

    public ProfileInfoView Header { get; } = new();
    public Grid Games { get; } = new(2, new(ProfileGameInfoView.TileWidth, ProfileGameInfoView.TileHeight), gap);
    public Node NoGames { get; } = new NoGamesYet();
    public PushButton LogOutButton { get; } = new("Log Out", Palette.Amethyst, width: 144, height: 68) { FontSize = 26 };

    protected override void Resized()
    {
        if (scroll is null) return;
        bool isWide = Width > Height;
        float middle = isWide ? 60 : 56, margin = isWide ? 32 : 28, head = isWide ? 108 : 104;
        title.Position = new(Width / 2, middle);
        LogOutButton.Position = new(Width - margin - 72, middle - 2);
        Games.Columns = isWide ? 3 : 2;
        content.Width = Width;
        scroll.Pivot = default;
        scroll.Position = new(0, head);
        scroll.Size = new(Width, Height - head);
    }

    sealed class NoGamesYet : Node
    {
        public NoGamesYet() : base("No games yet")
        {
            Size = new(664, 260);
            Add(Texts.Sign("cards", 96, Palette.Rose)).At(332, 100);
            Add(Texts.Body("Your games will stand here")).At(332, 190);
        }
    }
}
