namespace CARROM;

using System.Numerics;
using Zolo.Engine;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Leads through a game: gives the turns, waits until a strike has come to rest, and tells everybody what it meant.</summary>
public sealed partial class BoardManager : Component
{
    const double afterStrikerPot = 0.4;

    readonly Node m_GamePlay = new("Play area");
    readonly BoardView view = new();
    readonly Node baseLine = new Node("Base line").Sized(2 * Measures.BaseHalf + Measures.StrikerWidth, 64);
    bool shouldCheckPositionValidity;
    TimedStep? verdict;

    public static BoardManager? instance => World.Published<BoardManager>();
    public static CarromPlayer? currentPlayer => instance?.Match is { CurrentPlayerID: >= 0 } match ? match.Current : null;

    /// <summary>Starts a game at once, without a menu.</summary>
    public bool m_DirectSimulation { get; init; }

    /// <summary>How <see cref="m_DirectSimulation"/> plays; then how it is played.</summary>
    public CarromGameType m_GameType { get; set; } = CarromGameType.VS_AI;
    public CarromGameType GameType => m_GameType;

    public CarromMatch Match { get; private set; } = null!;
    public Striker Striker { get; } = new();
    public bool IsPlaying => Match is not null;

    // ---- what happens; each tells the kind of game and the seat

    public Action<CarromGameType, int>? OnFoul { get; set; }
    public Action<CarromGameType, int>? OnRedPot { get; set; }
    public Action<CarromGameType, int>? OnRedCovered { get; set; }
    /// <summary>The cover has also ended the game.</summary>
    public Action<CarromGameType, int>? OnRedCoveredAtGameEnd { get; set; }
    public Action<CarromGameType, int>? OnRedCoverFailed { get; set; }
    public Action<CarromGameType, int>? OnStrikerPot { get; set; }
    /// <summary>Turns have no time limit yet; whoever adds one raises these.</summary>
    public Action<CarromGameType, int>? OnTurnTimeOut { get; set; }
    public Action<CarromGameType, int>? OnRedCoverFailedDueToTimeOut { get; set; }
    /// <summary>The seat is the winner's.</summary>
    public Action<CarromGameType, int>? OnGameOver { get; set; }
    public Action<CarromPlayer>? OnTurnChange { get; set; }
    /// <summary>A seat's score.</summary>
    public Action<int, int>? OnScoreUpdate { get; set; }

    protected override void Awake()
    {
        Publish();
        Node.Add(m_GamePlay).Sized(Measures.Drawing, Measures.Drawing).Scaled(Node.Width / Measures.Drawing).At(Node.Size / 2);
        m_GamePlay.Add(view).At(Measures.Middle);
        m_GamePlay.Add(baseLine.Hidden()).Pressed = baseLine.DragMoved = pointer =>
            UIManager.instance?.SetStrikeMeter(Match.CurrentPlayerID,
                Math.Clamp((pointer.On(baseLine).X - Measures.StrikerWidth / 2) / (2 * Measures.BaseHalf), 0, 1));
        baseLine.Released = _ => { if (Match.Board.IsCollidingAt(Match.Board.StrikerPosition)) Striker.Refuse(); };
        m_GamePlay.Add(new Node("Striker")).Attach(Striker);
        view.LayUnder(Striker.Arrow);
        Striker.OnStrike += OnStrike;
        OnTurnTimeOut += (_, _) => OnTurnTimeOutEnd();
    }

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        if (m_DirectSimulation) InitializeBoard(GameType);
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    /// <summary>The physics counts from the middle of the field, wherever the board stands and however large it is.</summary>
    public void Align()
    {
        if (view.Scene is not { } scene) return;
        scene.Camera.Zoom = view.CanvasScale;
        scene.Camera.Position = Vector2.Zero;
        scene.Camera.Position = -scene.Camera.ToWorld(view.CanvasPosition);
    }

    public void InitializeBoard(CarromGameType gameType)
    {
        m_GameType = gameType;
        Match = new CarromMatch(World.Random, false, gameType == CarromGameType.VS_AI);
        Align();
        UIManager.instance?.Lay(gameType);
        var space = m_GamePlay.Attach(new FlatSpace { Physics = Match.Board.Physics, Stepped = AfterStep });
        view.Lay(Match.Board, space);
        space.Bind(Match.Board.Striker, Striker.Node);
        Match.Board.Potted += (_, _) => VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        Match.Board.StrikerPotted += PotStriker;
        m_GamePlay.Attach(new PieceSounds(Match.Board));
        TakeTurn();
    }

    // ---- a turn

    public void TakeTurn()
    {
        verdict?.Stop();
        if (!Match.TakeTurn()) return;
        var player = Match.Current;
        AudioManager.instance?.PlayAudio(AudioType.STRIKER_BACK_TO_RESET);
        baseLine.At(BoardView.OnDrawing(new(0, player.StrikerStartPositionY))).Active = !player.IsAI;
        Striker.OnTurnChange(player);
        ValidateStrikerPosition();
        AudioManager.instance?.PlayAudio(AudioType.TURN_CHANGE);
        OnTurnChange?.Invoke(player);
        if (player.IsAI) TakeShot(player);
    }

    void OnTurnTimeOutEnd()
    {
        LiftStriker();
        Match.Board.RessurectStriker();
        TakeTurn();
    }

    /// <summary>The seat's slider has moved.</summary>
    public void OnSliderMove(float percentage)
    {
        if (Match.Board.HasStriked) return;
        Striker.MoveViaSlider(percentage);
        shouldCheckPositionValidity = !Match.Current.IsAI;
    }

    protected override void Update()
    {
        if (shouldCheckPositionValidity) ValidateStrikerPosition();
    }

    void ValidateStrikerPosition() => Striker.ValidateStrikerPosition(!Match.Board.IsCollidingAt(Match.Board.StrikerPosition));

    void OnStrike()
    {
        shouldCheckPositionValidity = false;
        Striker.Lock();
        baseLine.Active = false;
        AudioManager.instance?.PlayAudio(AudioType.STRIKER_SHOOT);
    }

    void PotStriker(Vector2 pocket)
    {
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        Striker.Fall(view, pocket);
        OnStrikerPot?.Invoke(GameType, Match.CurrentPlayerID);
    }

    void AfterStep()
    {
        if (!Match.Board.StrikeEnds()) return;
        if (Match.Board.StrikerIsPot) verdict = After(afterStrikerPot, OnStrikeEnd);
        else OnStrikeEnd();
    }

    // ---- the end of a strike

    void LiftStriker()
    {
        if (Match.Board.StrikerIsPot) Striker.ResetPot();
    }

    void OnStrikeEnd()
    {
        int seat = Match.CurrentPlayerID;
        var before = Match.RedCoverStatus;
        LiftStriker();
        var verdict = Match.EndStrike();

        if (verdict.Cover != before)
        {
            var news = verdict.Cover switch
            {
                RedCoverType.PENDING => OnRedPot,
                RedCoverType.COVERED => verdict.Outcome == Outcome.GameOver ? OnRedCoveredAtGameEnd : OnRedCovered,
                _ => verdict.CoverFailed ? OnRedCoverFailed : null,
            };
            news?.Invoke(GameType, seat);
        }
        if (verdict.Outcome == Outcome.Foul) OnFoul?.Invoke(GameType, seat);
        foreach (var player in Match.Players) OnScoreUpdate?.Invoke(player.PlayerID, player.Score);
        if (verdict.Outcome == Outcome.GameOver) EndGame();
        else TakeTurn();
    }

    void EndGame()
    {
        if (GameType == CarromGameType.VS_AI) SystemAnalyticsHandler.OnGameComplete(Match.Winner == 0 ? 1 : -1, GameModes.GMODE_1P, -1);
        else SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_2P, -1);
        OnGameOver?.Invoke(GameType, Match.Winner);
    }

    // ---- given

    public int PlayerCount => Match.Players.Count;

    public void OnRedCoverFailedDueToTimeout()
    {
        Match.FailCover();
        OnRedCoverFailedDueToTimeOut?.Invoke(GameType, Match.CurrentPlayerID);
    }
}
