namespace NewProfileMenu;

using IdentityAndSocial;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The page in front: the lobby's games, a login that was asked for over them, the profile, or one game of it.</summary>
public enum MenuState { main, login, playerProfile, game }

/// <summary>The pages with their buttons, tiles and rows, and how they slide.</summary>
public sealed class ProfileMenuModel(Node mainMenu) : Component
{
    readonly List<LbPlayerInfoView> lbPlayerInfos = [];
    ProfilePage profile = null!;
    GamePage game = null!;

    public MenuState menuState { get; set; }
    /// <summary>The tiles by the number of their game. Once made they stay.</summary>
    public Dictionary<string, ProfileGameInfoView> allGameInfo { get; } = [];

    public Node mainMenu { get; } = mainMenu;
    public Node playerProfileMenu => profile;
    public Node gameMenu => game;
    public Node gameDataNotAvailableImage => profile.NoGames;
    public Node leaderboardNotFoundImage => game.NoBoard;
    /// <summary>Shown while a login runs; the games can be played meanwhile.</summary>
    public Node fbLoadingMenu { get; private set; } = null!;
    public Node badConnectionMenu { get; private set; } = null!;
    public RoundButton HeaderBackButton { get; } = new("back", name: "Back");
    public HeaderFace profileButton { get; } = new();

    protected override void Awake()
    {
        profile = Node.Add(new ProfilePage());
        game = Node.Add(new GamePage());
        profile.Active = game.Active = HeaderBackButton.Active = false;
        Node.Add(HeaderBackButton);
        World.Screen.Resized += Arrange;
        Arrange();
        var waiting = Node.Add(new LoginNotice());
        (fbLoadingMenu, badConnectionMenu) = (waiting, waiting.BadConnection);
        waiting.Active = false;
    }

    protected override void OnDestroy() => World.Screen.Resized -= Arrange;

    void Arrange() => HeaderBackButton.Position = World.Screen.IsWide ? new(66, 60) : new(62, 56);

    /// <summary>Lets the buttons do what they say.</summary>
    public void Wire(ProfileMenuController controller)
    {
        HeaderBackButton.Clicked = controller.BackButtonPass;
        profile.LogOutButton.Clicked = controller.LogOutButtonPass;
        game.PlayButton.Clicked = controller.PlayGameButtonPass;
        game.TabChosen = tab => controller.LeaderboardTypeButtonPass((LeaderboardType)tab);
        ((LoginNotice)fbLoadingMenu).GuestButton.Clicked = controller.GuestLogInButtonPass;
        tileChosen = controller.GamePlayedPass;
    }

    Action<string>? tileChosen;

    public ProfileInfoView GetProfileInfoView() => profile.Header;
    public GameProfileInfoView GetGanmeInfoView() => game.Header;

    /// <summary>The back button belongs to every page but the games.</summary>
    public void HeaderButtonUpdate() => HeaderBackButton.Active = menuState is MenuState.playerProfile or MenuState.game;

    /// <summary>One page leaves to a side while another comes from the other one.</summary>
    public void Slide(Node from, Node to, bool isBack, Action done)
    {
        float way = (Node.Width + 80) * (isBack ? 1 : -1);
        to.StopMotion();
        to.Active = true;
        to.X = Home(to) - way;
        to.MoveX(Home(to), 0.3).Ease(Ease.OutCubic).RealTime().Then(() => to.X = Home(to));   // the window may have turned
        to.FadeTo(1, 0.2).RealTime();
        from.FadeTo(0, 0.4).RealTime();
        from.MoveX(Home(from) + way, 0.5).Ease(Ease.OutCubic).RealTime().Then(() =>
        {
            from.Active = false;
            done();
        });

        static float Home(Node page) => page.Parent!.Width / 2;
    }

    // ---- the header's face

    public void ProfileButtonImageSet(Picture? sprite) => profileButton.Picture = sprite;
    public void SetFbLoginButtonText(string messageText) => profile.LogOutButton.Text = messageText;

    // ---- tiles

    public ProfileGameInfoView? GetGameInfo(string gameId)
    {
        if (allGameInfo.TryGetValue(gameId, out var known)) return known;
        if (GenerateGameInfo(gameId) is not { } made)
        {
            Log.Error("Game ID :  " + gameId + "   Info Not Found  ");
            return null;
        }
        return allGameInfo[gameId] = made;
    }

    ProfileGameInfoView? GenerateGameInfo(string gameId)
    {
        if (GetLobbyButton(gameId) is not { } record) return null;
        var tile = profile.Games.Add(new ProfileGameInfoView { gameIcon = record.Icon, gameId = record.Id, gameName = record.DisplayName });
        tile.Clicked = () => tileChosen?.Invoke(gameId);
        return tile;
    }

    static Game? GetLobbyButton(string gameId) => GameManager.Instance?.AllGames?.FirstOrDefault(game => game.Id == gameId);

    // ---- rows of the leaderboard

    public LbPlayerInfoView GetLbPlayerInfoView(int index)
    {
        while (lbPlayerInfos.Count <= index) GenerateLbPlayerInfo();
        return lbPlayerInfos[index];
    }

    void GenerateLbPlayerInfo() => lbPlayerInfos.Add(new LbPlayerInfoView(game.Board));

    public void ResetRows()
    {
        game.Board.Clear();
        foreach (var row in lbPlayerInfos) row.DataReset();
    }

    public void SetLederboardColor(int activeIndex) => game.ShowTab(activeIndex);
}
