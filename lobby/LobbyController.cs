namespace ZoloLobbyV2;

using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>What the buttons at the edge of the lobby do.</summary>
public enum MenuButtonType { NONE, GAME, RATE_US, SHARE, CHAT, PROFILE, ZOLO_TV, MULTIPLAYER, SETTING, SEARCH }

/// <summary>
/// The main lobby: builds its sections when the model is ready, and answers every button in it. With ZOLO_LITE it is one
/// grid of all games.
/// </summary>
public sealed partial class LobbyController : Component
{
    const string unlocked = "You've unlocked player choice segment";

    readonly GameMenu recent = new(MenuType.RECENTLY_PLAYED, "Recently played", 170);
    readonly YourChoiceMenu choice = new();
    readonly FeaturedMenu featured = new();
    readonly CategoryMenu cards = new(MenuType.CARD_GAMES, "Card games"),
        boards = new(MenuType.BOARD_GAMES, "Board games"), casual = new(MenuType.CASUAL_GAMES, "Casual games");
    readonly AllGamesMenu all = new();
    readonly SelectChoiceMenu picker = new();
    readonly SearchMenu search = new();
    readonly CongratulationsMenu congratulations = new();
    readonly Column page = new(22) { FitsContent = true };
    LobbyHeader header = null!;
    Node games = null!;
    ScrollView scroll = null!;
    LobbyModel model = null!;
    LoadingCover m_LoadingScreen = null!;
    int choiceButtonSiblingIndex;

    public static LobbyController? Instance => World.Published<LobbyController>();

    /// <summary>It must listen before the model reports.</summary>
    public override int Order => -30;

    public bool EditYourChoiceActive { get; set; }

    /// <summary>The grid of the lite lobby stands in the order of the names.</summary>
    public bool m_IsSortGame { get; init; } = true;

    /// <summary>While set, no game opens from here.</summary>
    public bool m_Matchmaking { get; set; }

    /// <summary>Raised when the lobby stands there, complete.</summary>
    public Action? OnLobbyLoadDone { get; set; }
    public bool IsComplete { get; private set; }

    protected override void Awake()
    {
        Publish();
        model = Node.Get<LobbyModel>()!;
        model.OnDataLoadDone += SetUp;
        games = Node.Add(new Node("Games").FillWindow());
        scroll = games.Add(new ScrollView(page) { FadeEdge = 26 });
        AddOnlinePages(games);
        header = games.Add(new LobbyHeader(OnMenuButtonClicked, model.ZoloTvLobby is not null,
            model.MultiplayerLobby is not null, m_ProfileMenuController?.ProfileButton, m_chatManager is not null));
        Node.Add(picker);
        Node.Add(search);
        Node.Add(congratulations);
        search.OnSearchInput = SearchInput;
        search.OnGameButtonClicked = GameButtonClicked;
        m_LoadingScreen = Node.Add(new LoadingCover());
        header.SetGameCount(model.GetAllGameList().Count);
        World.Screen.Resized += Arrange;
        Arrange();
    }

    protected override void OnDestroy() => World.Screen.Resized -= Arrange;

    protected override void Update()
    {
        // Escape closes what is open here before it asks anything.
        if (!World.Input.WasPressed(Key.Escape)) return;
        if (picker.Active) picker.Hide();
        else if (search.IsOpen) search.BackButtonClicked();
        else if (EditYourChoiceActive) choice.EditChoiceDeactive();
        else return;
        World.Input.Use(Key.Escape);
    }

    // ---- building

    void SetUp()
    {
        if (GameManager.Instance?.AppTemplateType == AppTemplateType.ZOLO_OLD) BuildSections();
        else BuildGrid();
        Arrange();
        lobbyState = LobbyState.GAME;
        scroll.Opacity = 0;
        scroll.FadeTo(1, 0.3).RealTime();
        m_LoadingScreen.FadeTo(0, 0.3).RealTime().Then(() =>
        {
            m_LoadingScreen.Active = false;
            IsComplete = true;
            OnLobbyLoadDone?.Invoke();
            m_chatManager?.ConnectToChat();
        });
    }

    void BuildSections()
    {
        foreach (var game in model.GetAllGameList())
        {
            model.GetGamePlayerCount(game.Id);
            picker.AddGameButton(Filled(new SelectChoiceGameButton(), MenuType.SELECT_CHOICE, game));
        }
        foreach (var section in (GameMenu[])[recent, choice, featured, cards, boards, casual]) page.Add(section);
        foreach (var game in model.GetFeaturedGameList())
            if (game is not null) featured.AddGameButton(Filled(new FeaturedGameButton(), MenuType.FEATURED_GAMES, game));
        Fill(cards, Game.Category.CARD);
        Fill(boards, Game.Category.BOARD);
        Fill(casual, Game.Category.CASUAL);

        if (SystemAnalyticsHandler.GamesStarted.FindLast(game => game.GameType != Game.Type.LIVE) is { } last) model.AddRecentlyPlayedGame(last.Id);
        foreach (var game in model.GetRecentlyGameList())
            if (game is not null) recent.AddGameButton(Filled(new RecentlyPlayedGameButton(), MenuType.RECENTLY_PLAYED, game));
        recent.SetActive(recent.GameButtontList.Count > 0);
        featured.SetActive(featured.GameButtontList.Count > 0);
        BuildChoice();
    }

    void Fill(CategoryMenu menu, Game.Category category)
    {
        foreach (var game in model.GetCategoryGames(category)) if (game is not null) menu.AddGameButton(Filled(new GameButton(), menu.MenuType, game));
        menu.SeeAllGames(model.GetSeeAllActive(menu.MenuType));
        menu.SetActive(menu.GameButtontList.Count > 0);
    }

    void BuildChoice()
    {
        foreach (var game in model.GetChoiceGameList()) choice.AddGameButton(Filled(new YourChoiceButton(), MenuType.YOUR_CHOICE, game));
        choice.EditButtonActiveUpdate(model.GetChoiceGameCount());
        choice.SetActive(model.IsYourChoiceMenuActive);
        if (!model.IsYourChoiceMenuActive && SystemAnalyticsHandler.NumberOfUniqueGamesCompleted() >= 2)
            congratulations.Show(unlocked, CongratulationsOkayButtonClicked);
    }

    public void CongratulationsOkayButtonClicked()
    {
        Log.Info("CongratulationsOkayButtonClicked");
        choice.SetActive(true);
        model.IsYourChoiceMenuActive = true;
        choice.HandSetActive(true);
    }

    void BuildGrid()
    {
        page.Add(all);
        var games = model.GetAllGameList();
        foreach (var game in m_IsSortGame ? games.OrderBy(static game => game.DisplayName, StringComparer.InvariantCulture) : (IEnumerable<Game>)games)
            all.AddGameButton(Filled(new LiteGameButton(), MenuType.ALL_GAMES, game));
    }

    T Filled<T>(T button, MenuType menu, Game? game) where T : GameButton
    {
        button.MenuType = menu;
        button.OnGameButtonClicked = GameButtonClicked;
        if (game is not null) button.SetGame(game);
        return button;
    }

    /// <summary>Lays everything out for the window.</summary>
    void Arrange()
    {
        var canvas = new Page(games.Size);
        header.Arrange(canvas);
        search.Arrange(canvas);
        picker.Arrange(canvas);
        scroll.Pivot = default;
        scroll.Position = new(0, header.Height);
        scroll.Size = new(canvas.Size.X, canvas.Size.Y - header.Height);
        page.Width = canvas.Size.X;
        page.Margin = 12;
        foreach (var section in page.Children.OfType<GameMenu>().ToArray()) section.Arrange(canvas);
    }

    // ---- buttons

    public void GameButtonClicked(GameButton gameButton)
    {
        switch (gameButton.ButtonType)
        {
            case GameButtonType.ADD_CHOICE: AddChoiceGame(gameButton.GetSiblingIndex()); return;
            case GameButtonType.SELECT_CHOICE: MakeChoiceGameButton(gameButton.Id); return;
        }
        if (gameButton.MenuType == MenuType.FEATURED_GAMES)
        {
            if (model.GetGame(gameButton.Id) is not { } game) { Log.Error("FEATURED GAME NOT FOUND 404 !!"); return; }
            Report(AnalyticsEventsCounter.FEATURED_GAME_INDEX, game, 1, gameButton.GetSiblingIndex().ToString());
        }
        OpenGame(gameButton.Id);
    }

    static void Report(string counter, Game game, int count, string place = "") =>
        GameAnalytics.LogEvents(true, counter, count, game.AnalyticsPrefix, place, "", "", game.Id, false);

    public void OpenGame(string gameID)
    {
        if (m_Matchmaking || GameManager.Instance is not { } manager) return;
        // Only a game that can open counts as played.
        if (model.GetGame(gameID) is not { } game) { Log.Warning($"There is no game {gameID}."); return; }
        model.AddRecentlyPlayedGame(gameID);
        model.CategoryGamesUpdate(gameID, game.GameCategory);
        manager.OpenGame(game);
    }

    public void OnMenuButtonClicked(MenuButtonType menuButtonType)
    {
        Log.Info("menuButtonType :  " + menuButtonType);
        switch (menuButtonType)
        {
            case MenuButtonType.GAME:
                BackToLobby();
                break;
            case MenuButtonType.PROFILE:
                GotoProfile();
                break;
            case MenuButtonType.CHAT:
                SystemAnalyticsHandler.OnButtonPress(AnalyticsEventsExtras.ButtonNames.CHAT, -1);
                AskForChat();
                break;
            case MenuButtonType.SETTING:
                SettingsPopup.Instance?.Show(SettingsGroupID.MAINLOBBY);
                break;
            case MenuButtonType.SHARE:
                SystemAnalyticsHandler.OnButtonPress(AnalyticsEventsExtras.ButtonNames.SHARE, -1);
                AndroidShare.Share();
                break;
            case MenuButtonType.ZOLO_TV:
                SystemAnalyticsHandler.OnButtonPress(AnalyticsEventsExtras.ButtonNames.TV, -1);
                GameManager.Instance?.GoToLobby(model.ZoloTvLobby);
                break;
            case MenuButtonType.MULTIPLAYER:
                SystemAnalyticsHandler.OnButtonPress(AnalyticsEventsExtras.ButtonNames.MULTIPLAYER, -1);
                GameManager.Instance?.GoToLobby(model.MultiplayerLobby);
                break;
            case MenuButtonType.SEARCH:
                SystemAnalyticsHandler.OnButtonPress(AnalyticsEventsExtras.ButtonNames.SEARCH, -1);
                search.Show();
                break;
        }
        OnLobbyState?.Invoke(lobbyState, BackToLobby);
    }

    public void SearchInput(string inputKey)
    {
        if (TypedName.Bare(inputKey).Length == 0) search.HideAllButton();
        else search.ShowResult(model.SearchGames(inputKey));
    }

    public void SetSeeAllData(MenuType menuType, bool isActive) => model.SetSeeAllData(menuType, isActive);

    // ---- the player's choice

    public void AddChoiceGame(int siblingIndex)
    {
        choiceButtonSiblingIndex = siblingIndex;
        picker.Show(model.ChoiceGameIdList);
        choice.EditChoiceDeactive();
        choice.HandSetActive(false);
    }

    public void MakeChoiceGameButton(string gameID)
    {
        if (model.GetGame(gameID) is { } game && choice.GetGameButton(choiceButtonSiblingIndex) is { } button)
        {
            button.SetGame(game);
            model.AddPlayerChoiceGame(gameID, choiceButtonSiblingIndex);
            Report(AnalyticsEventsCounter.PLAYER_CHOICE, game, 1);
        }
        picker.Hide();
        choice.EditChoiceDeactive();
        choice.EditButtonActiveUpdate(model.GetChoiceGameCount());
    }

    public void RemoveChoiceGame(string gameID)
    {
        if (model.GetGame(gameID) is not { } game) return;
        Report(AnalyticsEventsCounter.PLAYER_CHOICE, game, 0);
        model.RemovePlayerChoiceGame(gameID);
        int left = model.GetChoiceGameCount();
        choice.EditButtonActiveUpdate(left);
        if (left == 0) choice.EditChoiceDeactive();   // nothing is left to take out
    }
}
