namespace Duzuvaro2D;

using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>The state of a whole visit. Each level is a fresh scene; this outlives them, until the game is left.</summary>
public sealed class GameManager : Component
{
    public static GameManager? instance => World.Published<GameManager>();

    public Action? onPlayerDeath { get; set; }
    /// <summary>Raised a moment after the last guard has fallen.</summary>
    public Action? onLevelComplete { get; set; }
    public Action? onPause { get; set; }
    public Action? onUnPause { get; set; }

    /// <summary>From 1.</summary>
    public int levelIndex { get; private set; } = 1;
    public Player? player { get; set; }

    /// <summary>The tutorial is due.</summary>
    public bool isFirst { get; set; }
    public bool isPlayerDead { get; set; }
    /// <summary>A level was completed, and the next one is not checked yet.</summary>
    public bool isLevelComplete { get; set; }
    /// <summary>This level is the saved one again.</summary>
    public bool isReplaying { get; private set; }
    public bool isPaused { get; private set; }
    public bool validLevel { get; set; } = true;

    bool isTheOne;
    double originalVSyncValue;
    Hub? hub;
    SettingsPopup? settings;
    ConfirmationPanel? question;

    public override int Order => -50;

    protected override void Awake()
    {
        if (!PublishOrLeave()) return;
        isTheOne = true;
        Node.OutliveScene();
        isFirst = SaveLoad.IsFirst();
        originalVSyncValue = World.FrameLimit;
        World.FrameLimit = 0;   // as many as the display shows
    }

    protected override void Start()
    {
        onPlayerDeath += OnCurrentPlayerDeath;
        onPause += OnGamePause;
        onUnPause += OnGameUnPause;
        (hub, settings, question) = (Hub.Instance, SettingsPopup.Instance, ConfirmationPanel.instance);
        if (hub is not null) hub.OnGameStateChanged += OnGameStateChange;
        if (settings is not null) settings.OnPopupShow += TogglePause;
        if (question is not null) question.OnConfirmationPanelShow += TogglePause;
    }

    public void OnStageStart()
    {
        isReplaying = SaveLoad.IsReplaying();
        levelIndex = SaveLoad.GetCurrentLevelIndex();
        MatchStart(levelIndex);
    }

    /// <summary>A death brings the same level again, a completion the next one.</summary>
    public void OnLevelEnd(bool isDead)
    {
        UIManager.instance?.LoadNextLevel(isDead);
        if (!isDead) SaveLoad.SetLevelIndex(++levelIndex);
    }

    public void OnCurrentPlayerDeath()
    {
        isPlayerDead = true;
        OnLevelEnd(isDead: true);
    }

    /// <summary>Opens the game's scene afresh. The dark lies over it already, so the hub's curtain stays away.</summary>
    public void LoadLevel()
    {
        if (hub is null) return;
        hub.m_SceneLoader.m_HasSceneTransition = false;
        hub.RestartCurrentGameLevel();
    }

    public void MatchStart(int level) => SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, level);
    public void MatchComplete(int level) => SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, level);

    // ---- pause

    public void TogglePause(bool state)
    {
        if (InputManager.instance is { } input) input.hasControl = !state;
        AudioManager.instance?.CheckToPlayMusic();
        (state ? onPause : onUnPause)?.Invoke();
    }

    public void OnGamePause() => isPaused = true;
    public void OnGameUnPause() => isPaused = false;

    // ---- the end of the visit

    public void OnGameStateChange(object? sender, GameLifeCycleEventArgs e)
    {
        Log.Info("OnGameStateChanged  :   " + e.StateChangeCommand);
        if (e.StateChangeCommand == StateChangeCommand.GAME_SCENE_RELOADED) BringBackCurtain();
        if (e.StateChangeCommand == StateChangeCommand.GAME_QUIT)
        {
            BringBackCurtain();
            Node.Destroy();
        }
    }

    void BringBackCurtain() => hub!.m_SceneLoader.m_HasSceneTransition = true;

    protected override void OnDestroy()
    {
        if (!isTheOne) return;
        World.FrameLimit = originalVSyncValue;
        Mixer.PlayMusic(null);
        if (hub is not null) hub.OnGameStateChanged -= OnGameStateChange;
        if (settings is not null) settings.OnPopupShow -= TogglePause;
        if (question is not null) question.OnConfirmationPanelShow -= TogglePause;
        onPlayerDeath = onLevelComplete = onPause = onUnPause = null;
    }
}
