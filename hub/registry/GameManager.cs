namespace ZoloKit.GameManagementSystem;

using Zolo.Engine;
using ZoloKit.SceneManagementSystem;

/// <summary>
/// Knows which game and lobby are open, and is the only way from one to another. It tells each step of a game's life on
/// <see cref="OnGameStateChanged"/>. Requests run one at a time: what comes while scenes are being swapped waits, the
/// last one wins, and a repeat of the running one is dropped.
/// </summary>
public sealed class GameManager : Component
{
    readonly AppTemplate? liteTemplate, oldTemplate;
    AppTemplate? template;
    string running = "";
    (string Name, Action Start)? waiting;

    public GameManager(AppTemplateType type, AppTemplate? zoloLite, AppTemplate? zoloOld, SceneLoader loader)
    {
        AppTemplateType = type;
        liteTemplate = zoloLite;
        oldTemplate = zoloOld;
        m_SceneLoader = loader;
    }

    public static GameManager? Instance => World.Published<GameManager>();

    /// <summary>Everything else that stays loaded may rely on the manager.</summary>
    public override int Order => -100;

    public SceneLoader m_SceneLoader { get; }

    /// <summary>Whether the manager opens the main lobby itself at the start.</summary>
    public bool m_AutoStart { get; init; }

    public AppTemplateType AppTemplateType { get; }
    public StateChangeCommand CurrentState { get; set; } = StateChangeCommand.PREREQUISITE;
    public Game? CurrentGame { get; set; }
    public Lobby? CurrentLobby { get; set; }

    public IReadOnlyList<Game>? AllGames => template?.AllGames;
    public IReadOnlyList<Lobby>? AllOtherLobbies => template?.AllOtherLobbies;
    public Lobby? MainLobby => template?.MainLobby;

    public event EventHandler<GameLifeCycleEventArgs>? OnGameStateChanged;

    protected override void Awake()
    {
        template = AppTemplateType switch
        {
            AppTemplateType.ZOLO_OLD => oldTemplate,
            AppTemplateType.ZOLO_LITE => liteTemplate,
            _ => null,
        };
        Publish();
    }

    protected override void Start()
    {
        ChangeGameState(new(StateChangeCommand.PREREQUISITE));
        if (template is null) return;
        m_SceneLoader.Initialize(
            template.PersistentScene,
            [.. template.AllGames.Select(game => game.LoadingScene)],
            [.. template.AllGames.Select(game => game.ModeSelectionScene)],
            [.. template.AllGames.SelectMany(game => game.GameScenes)],
            [template.MainLobby.LobbyScene, .. template.AllOtherLobbies.Select(lobby => lobby.LobbyScene)]);
        if (m_AutoStart) GoToLobby(null);
    }

    // ---- what games and lobbies ask for

    public void OpenGame(Game? game)
    {
        if (game is null) { Log.Error("Game to Start is null!"); return; }
        if (game.GameScenes.Count == 0) { Log.Error(game.DisplayName + " has no level scenes specified!"); return; }
        Request("open " + game.Id, () =>
        {
            CurrentGame = game;
            if (game.LoadingScene.IsGiven()) ShowLoadingScreen();
            else if (game.ModeSelectionScene.IsGiven()) ShowModeSelectionScreen();
            else ShowGameScene(0);
            ChangeGameState(new(StateChangeCommand.GAME_OPENED, game));
        });
    }

    public void LoadGameScene(int gameSceneIndex) => Request("scene " + gameSceneIndex, () => ShowGameScene(gameSceneIndex));

    /// <summary>Leaves the open game for its own lobby, or for the main one.</summary>
    public void CloseGame() => Request("close", () =>
    {
        var game = CurrentGame;
        if (game is null && CurrentState == StateChangeCommand.IN_LOBBY) return;   // closed already
        ChangeGameState(new(StateChangeCommand.GAME_QUIT, game));
        var lobby = game?.AssociatedLobby ?? MainLobby;
        Swap(lobby?.LobbyScene, lobby?.Orientation ?? default, () => ChangeGameState(new(StateChangeCommand.IN_LOBBY, game)));
        CurrentGame = null;
    });

    /// <summary>Goes to a lobby; with none given to the open game's own, else to the main one.</summary>
    public void GoToLobby(Lobby? lobby) => Request("lobby " + lobby?.Name, () =>
    {
        var game = CurrentGame;
        CurrentLobby = lobby ?? game?.AssociatedLobby ?? MainLobby;
        if (game is not null)
        {
            Log.Info($"Quiting game {game.DisplayName} and going to lobby {CurrentLobby?.Name}");
            ChangeGameState(new(StateChangeCommand.GAME_QUIT, game));
        }
        Swap(CurrentLobby?.LobbyScene, CurrentLobby?.Orientation ?? default, () => ChangeGameState(new(StateChangeCommand.IN_LOBBY, game, CurrentLobby)));
        CurrentGame = null;
    });

    /// <summary>Starts the open game's scene afresh.</summary>
    public void RestartCurrentGameLevel() => Request("restart", () =>
    {
        if (CurrentGame is not { } game) return;
        Log.Info("RestartCurrentGameLevel");
        ChangeGameState(new(StateChangeCommand.GAME_SCENE_RELOADED_IMMIDIATE, game));
        if (ServerManager.Instance is { MatchInfo: not null } server && game.LoadingScene.IsGiven())
        {
            // Over or given up, it has its one result: what is played next is drawn, and paid for, anew.
            server.LeaveMatch();
            ShowLoadingScreen();
            return;
        }
        m_SceneLoader.ReloadGameScene(game.GameSceneOrientation, Finish(() =>
        {
            Log.Info(" m_SceneLoader.ReloadGameScene ");
            ChangeGameState(new(StateChangeCommand.GAME_SCENE_RELOADED, CurrentGame));
        }));
    });

    /// <summary>For the loader of the older games, within a <see cref="Request"/>: a change of scenes of which nobody else is told.</summary>
    internal void ReplaceScene(Scene? old, SceneReference next, Orientation orientation, Action arrived) =>
        m_SceneLoader.Swap(old, next, orientation, Finish(arrived), turnsFirst: true);

    /// <summary>Records a state and tells everybody, at once and in the order in which they subscribed.</summary>
    public void ChangeGameState(GameLifeCycleEventArgs e)
    {
        Log.Info("CurrentState :  " + CurrentState);
        CurrentState = e.StateChangeCommand;
        OnGameStateChanged?.Invoke(this, e);
    }

    /// <summary>For tools that open a scene by itself: it then finds its game open, as it would in the program.</summary>
    public void Adopt(Scene scene)
    {
        var ways = (AllGames ?? []).SelectMany(static game => ((SceneReference?[])[game.LoadingScene, game.ModeSelectionScene, .. game.GameScenes])
            .OfType<SceneReference>(), static (game, way) => (game, way)).ToList();
        // Two games may show scenes of one class: the name decides where there is one.
        int found = ways.FindIndex(one => one.way.ScenePath == scene.Name);
        if (found < 0) found = ways.FindIndex(one => one.way.LeadsTo(scene));
        if (found >= 0) (CurrentGame, scene.Name) = (ways[found].game, ways[found].way.ScenePath);
    }

    // ---- the scenes of a game

    void ShowLoadingScreen() => Swap(CurrentGame?.LoadingScene, CurrentGame?.LoadingSceneOrientation ?? default,
        () => ChangeGameState(new(StateChangeCommand.GAME_LOADING_SCREEN_LOADED, CurrentGame)));

    void ShowModeSelectionScreen() => Swap(CurrentGame?.ModeSelectionScene, CurrentGame?.ModeSelectionSceneOrientation ?? default,
        () => ChangeGameState(new(StateChangeCommand.GAME_MODE_SELECTION_SCREEN_LOADED, CurrentGame)));

    void ShowGameScene(int index) => Swap(CurrentGame?.GameScenes.ElementAtOrDefault(index), CurrentGame?.GameSceneOrientation ?? default,
        () => ChangeGameState(new(StateChangeCommand.GAME_SCENE_LOADED, CurrentGame)));

    // ---- one request at a time

    internal void Request(string name, Action start)
    {
        if (m_SceneLoader.IsSwapping)
        {
            waiting = name == running ? null : (name, start);
            return;
        }
        running = name;
        start();
    }

    void Swap(SceneReference? scene, Orientation orientation, Action arrived) => m_SceneLoader.LoadScene(scene, orientation, Finish(arrived));

    Action Finish(Action arrived) => () =>
    {
        var next = waiting;
        waiting = null;
        arrived();
        // Somebody may have asked for the next scene while hearing of this one.
        if (next is not { } request) return;
        if (m_SceneLoader.IsSwapping) waiting ??= request;
        else Request(request.Name, request.Start);
    };

    /// <summary>A scene could not be opened: back to the main lobby, unless that is the broken one.</summary>
    internal void OnSceneFailed(SceneReference scene)
    {
        waiting = null;
        if (scene.ScenePath != MainLobby?.LobbyScene.ScenePath) GoToLobby(MainLobby);
    }

    // ---- given

    public void LoadGameLoadingScreen() => Request("loading screen", ShowLoadingScreen);
    public void LoadGameModeSelectionScreen() => Request("mode selection", ShowModeSelectionScreen);
}
