using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

namespace CARROM;

/// <summary>The menu of modes, and the ways out: back, settings, restart.</summary>
public sealed class FrontUIManager(BoardManager board) : Component
{
    /// <summary>What outlives the reload of the scene.</summary>
    sealed class Carried
    {
        public bool didGameStart;
        public GameModes lastPlayingGameMode;
        public CarromGameType lastPlayingGameType;
    }

    static Carried Last => World.Own<Carried>();

    Node m_FrontUiHolder = null!;

    public static FrontUIManager? instance => World.Published<FrontUIManager>();

    protected override void Awake()
    {
        Publish();
        m_FrontUiHolder = Node.Add(new BoardGameMenu("hub/icons/carrom-art",
            new("Play the computer", "robot", () => StartGame(GameModes.GMODE_1P, CarromGameType.VS_AI)),
            new("Two players", "people", () => StartGame(GameModes.GMODE_2P, CarromGameType.PVP))));
    }

    protected override void Start()
    {
        if (BoardGameHeader.Instance is { } header)
        {
            header.OnBackButtonClicked = OnBack;
            header.OnSettingButtonClicked = () => SettingsPopup.Instance?.Show(board.IsPlaying ? SettingsGroupID.GAME_NO_RULE : SettingsGroupID.GAMELOBBY);
            header.ProfileSetActive(false);
        }
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += OnRestartGame;
        if (SystemAnalyticsHandler.OneClickGamePlayMode) After(0, () => StartGame(GameModes.GMODE_1P, CarromGameType.VS_AI));
    }

    protected override void OnDestroy()
    {
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= OnRestartGame;
    }

    public void StartGame(GameModes gameMode, CarromGameType carromGameType)
    {
        SystemAnalyticsHandler.OnGameStarted(gameMode, -1);
        m_FrontUiHolder.Destroy();
        board.InitializeBoard(carromGameType);
        (Last.lastPlayingGameMode, Last.lastPlayingGameType) = (gameMode, carromGameType);
    }

    public void OnRestartGame()
    {
        if (board.IsPlaying) Last.didGameStart = true;
        GameManager.Instance?.RestartCurrentGameLevel();
    }

    /// <summary>Starts the game that was being played when the scene was restarted, without the menu.</summary>
    public void LoadGameInstantly()
    {
        if (!Last.didGameStart) return;
        Last.didGameStart = false;
        StartGame(Last.lastPlayingGameMode, Last.lastPlayingGameType);
    }

    void OnBack()
    {
        if (!board.IsPlaying) GameManager.Instance?.CloseGame();
        else if (ConfirmationPanel.instance is { } question) question.ShowConfirmationPanel(ConfirmationPanel.DEFAULT_QUIT_MESSAGE, Leave, null, "Yes", "No", "Confirm");
        else Leave();
    }

    static void Leave()
    {
        if (SystemAnalyticsHandler.OneClickGamePlayMode) GameManager.Instance?.CloseGame();
        else GameManager.Instance?.RestartCurrentGameLevel();
    }
}
