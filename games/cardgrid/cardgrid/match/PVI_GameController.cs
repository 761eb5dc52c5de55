namespace PavrikImproved;

using Zolo.CardLines;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Sets up a game: the pack, the board with its first four cards, the hands.</summary>
public sealed class PVI_GameController : Component
{
    const string firstTimeKey = "orvel_first_time";

    sealed class State { public bool IsInGame, AssistsNext; }

    /// <summary>A game has been set up in this scene and not been left by its exit.</summary>
    public static bool IsInGame { get => World.Own<State>().IsInGame; set => World.Own<State>().IsInGame = value; }

    public required PVI_Deck m_Deck { get; init; }
    public required PVI_Board m_Board { get; init; }
    public required PVI_PlayerPool m_PlayerPool { get; init; }
    public required PVI_GamePlayLoop m_GamePlayLoop { get; init; }
    public required ToggleSwitch m_AIAssistSlider { get; init; }

    /// <summary>The room round the board, where the player can choose one, and the choice.</summary>
    public Image? gameplayThemeBG { get; init; }
    public ISkins? Skins { get; init; }

    /// <summary>The first game on this device teaches itself: cards and first moves are given.</summary>
    public bool AiPredefienedMoves { get; private set; }

    /// <summary>The player wants a hint in every turn.</summary>
    public bool AiAssistMode { get; set; }

    /// <summary>The player has turned the switch.</summary>
    public event Action? AssistTurned;

    /// <summary>A game has begun on this device before.</summary>
    public static bool HasPlayed => Preferences.Has(firstTimeKey);

    /// <summary>True when it is read for the first time on this device, and never again.</summary>
    public static bool FirstTime
    {
        get
        {
            bool isFirst = !HasPlayed;
            Preferences.SetInt(firstTimeKey, 69);
            return isFirst;
        }
    }

    protected override void Awake()
    {
        IsInGame = false;
        // Who plays again keeps the hints.
        var state = World.Own<State>();
        (AiAssistMode, state.AssistsNext) = (state.AssistsNext, false);
        Node.Attach(new BeforeReload(() => state.AssistsNext = AiAssistMode));
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    public void Init()
    {
        m_AIAssistSlider.Set(AiAssistMode);
        m_AIAssistSlider.Changed = isOn =>
        {
            AiAssistMode = isOn;
            AssistTurned?.Invoke();
        };
        if (gameplayThemeBG is not null) gameplayThemeBG.Art = Skins?.SelectedBGSkin;
        IsInGame = true;
        World.Input.OneFingerOnly = true;
        m_Deck.firsttime = AiPredefienedMoves = FirstTime;
        m_Deck.Init();
        for (int i = 0; i < 3; i++) m_Deck.ShuffleCards();
        var game = new GridGame(m_Deck, new LineTable(m_Board.Rows, m_Board.Columns), World.Random, m_PlayerPool.m_AllPlayers.Count);
        m_Board.Game = game;
        Run(SetUp(game));
    }

    IEnumerator<Wait> SetUp(GridGame game)
    {
        yield return Wait.For(m_Board.CreateCells());
        Log.Info("Board Init Finish! " + m_Deck.CardCount);
        yield return Wait.For(m_Board.InitBoardWith4Cards());
        m_PlayerPool.Initialize4Players(game);
        PVM3Console.Out("Is board full: " + m_Board.IsBoardFull());
        yield return Wait.Seconds(0.5);
        m_GamePlayLoop.Play(game);
    }
}
