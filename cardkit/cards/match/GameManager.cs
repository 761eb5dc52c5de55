namespace FENNIK_KIT;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>
/// Sets a card table going: builds the pack, seats the players, starts the match. When the player restarts the game, the
/// saved match goes too.
/// </summary>
public sealed class GameManager : Component
{
    public required Deck m_Deck { get; init; }
    public required PlayerPool m_PlayerPool { get; init; }
    public required GameController m_GameController { get; init; }
    public string AnalyticsPrefix { get; init; } = "";

    public static GameManager? instance => World.Published<GameManager>();

    /// <summary>Whether a game of the program is open. A table that stands alone, in a test or to look at it, reports nothing.</summary>
    internal static bool IsGameOpen => ZoloKit.GameManagementSystem.GameManager.Instance?.CurrentGame is not null;

    /// <summary>Marks this visit to the table in the reports.</summary>
    public string RandomID { get; private set; } = "";

    /// <summary>Everybody else at the table finds the seats taken.</summary>
    public override int Order => -30;

    protected override void Awake()
    {
        Publish();
        Log.Info("GameManager has awaken :D");
    }

    protected override void Start()
    {
        m_Deck.Init();
        m_PlayerPool.InitAllPlayers();
        m_GameController.Init(m_PlayerPool.players, m_Deck);
        RandomID = $"{(int)World.RealNow}{World.Random.Next(100, 200)}";
        Log.Info(RandomID + " >>>>");
        if (ZoloKit.GameManagementSystem.GameManager.Instance is { } hub) hub.OnGameStateChanged += OnGameStateChanged;
    }

    void OnGameStateChanged(object? sender, GameLifeCycleEventArgs e)
    {
        Log.Info("OnGameStateChanged  :   " + e.StateChangeCommand);
        bool restarts = e.StateChangeCommand == StateChangeCommand.GAME_SCENE_RELOADED_IMMIDIATE;
        Log.Info(restarts ? "GAME_SCENE_RELOADED_IMMIDIATE" : "else  GAME_SCENE_RELOADED_IMMIDIATE");
        if (!restarts) return;
        m_GameController.RemoveSavedGameData();
        m_GameController.shouldSaveGameData = false;   // this table is closing: it must not bring the old match back
    }

    protected override void OnDestroy()
    {
        Log.Info("GameManager Destroy :D");
        if (ZoloKit.GameManagementSystem.GameManager.Instance is { } hub) hub.OnGameStateChanged -= OnGameStateChanged;
    }

    // ---- given

    public Orientation m_GameOrientation { get; init; } = Orientation.Landscape;
    public int CallIgnoreValue { get; init; } = -1000;
    public void Restart() { }
    public void LoadUtilitySceneforEditor() { }
}
