namespace TicTacToe;

using Zolo.Engine;

/// <summary>
/// Plays the series: whose turn it is, how long everything takes, what is told to the screens and the hub. It draws
/// nothing; whoever wants to follow adds to the observers.
/// </summary>
public sealed class TTTGameManager : Component
{
    const double beforeMove = 0.5, afterWin = 1.5, afterDraw = 0.5;

    public int maxRound { get; init; } = 3;
    public int mode3X3Depth { get; init; } = 5;
    public bool randomizeInitialTurn { get; init; }

    TTTSeries series = null!;
    GAMEPLAY_MODE mode = GAMEPLAY_MODE.MOODLESS;
    SYMBOLS player01Symble = SYMBOLS.NOT_ANYTHING;
    Action<int, int>? clientMove;

    // ---- what happens

    /// <summary>A series begins: rows, columns, mode.</summary>
    public Action<int, int, GAMEPLAY_MODE> OnGameStartObservers = static (_, _, _) => { };
    /// <summary>A round begins. Until this returns, player 1's symbol can be chosen for it.</summary>
    public Action<TTTSeries> OnRoundStartObservers = static _ => { };
    /// <summary>The turn has passed: the player now on turn.</summary>
    public Action<int, GAMEPLAY_MODE> OnTurnChangeObservers = static (_, _) => { };
    /// <summary>A piece was placed: row, column, its symbol.</summary>
    public Action<int, int, SYMBOLS, GAMEPLAY_MODE> OnGamePiecePlaceObservers = static (_, _, _, _) => { };
    /// <summary>A line won the round: its cells and the winner.</summary>
    public Action<(int row, int column)[], int> OnMarkWinObserver = static (_, _) => { };
    /// <summary>The result of a round is announced.</summary>
    public Action<TTTSeries, GAMEPLAY_MODE> OnRoundEndObservers = static (_, _) => { };
    /// <summary>Another round was asked for, but all have been played.</summary>
    public Action OnGameEndObservers = static () => { };

    protected override void Awake() => series = new(new Random(World.Random.Next())) { maxRound = maxRound, randomizeInitialTurn = randomizeInitialTurn };

    // ---- what the screens ask for

    public void OnChooseGamePlayMode(GAMEPLAY_MODE mode) => this.mode = mode;

    public void OnChoosePlayerSymble(SYMBOLS symbol) => player01Symble = symbol;

    /// <summary>Takes the board and starts a series on it.</summary>
    public void OnChooseBoardMode(BOARD_MODE boardMode)
    {
        if (boardMode == BOARD_MODE.BOARD_3X3) (series.rows, series.columns, series.goalLength, series.decisionDepth) = (3, 3, 3, mode3X3Depth);
        else TTTConsole.Error("Unknown board mode " + boardMode);
        GameStart();
    }

    public void OnChooseGameplayButton(GAMEPLAY_BUTTONS button)
    {
        Log.Info("LogIta: ");
        if (button == GAMEPLAY_BUTTONS.PLAY_AGAIN) GameStart();
        else if (button == GAMEPLAY_BUTTONS.NEXT && series.isRoundOver) ProceedToNextRound();
    }

    /// <summary>A touch on a cell; ignored while no person is to move.</summary>
    public void OnClientMove(int row, int column) => clientMove?.Invoke(row, column);

    public bool CanPlace(int row, int column) => clientMove is not null && TTTUtility.IsMoveValid(series.board, row, column);
    public SYMBOLS SymbolOnTurn => series.player.symble;

    // ---- the series

    void GameStart()
    {
        // Nothing of an older series may reach into the new one: no step, no thought, no touch.
        StopSteps();
        clientMove = null;
        OnGameStartObservers(series.rows, series.columns, mode);
        series.Start();
        ProceedToNextRound();
    }

    void ProceedToNextRound()
    {
        if (series.NextRound()) Run(PlayRound());
        else OnGameEndObservers();
    }

    IEnumerator<Wait> PlayRound()
    {
        OnRoundStartObservers(series);
        series.InitializePlayers(mode, player01Symble);
        yield return Wait.Seconds(beforeMove);
        while (!series.isRoundOver)
        {
            series.SwapTurn();
            OnTurnChangeObservers(series.turn, mode);
            yield return Wait.For(series.player.type == PLAYER_TYPE.BOT ? BotMoves() : PersonMoves());
            yield return Wait.Seconds(beforeMove);
        }
        if (series.winner != TTTSeries.Nobody) OnMarkWinObserver(series.marks, series.winner);
        yield return Wait.Seconds(series.winner != TTTSeries.Nobody ? afterWin : afterDraw);
        OnRoundEndObservers(series, mode);
    }

    IEnumerator<Wait> BotMoves()
    {
        var decision = series.Decide();
        yield return Wait.Seconds(decision.frames * World.FrameTime);
        Place(decision.row, decision.column);
    }

    IEnumerator<Wait> PersonMoves()
    {
        var moved = new Operation();
        clientMove = (row, column) =>
        {
            if (!Place(row, column)) return;   // taken: choose again
            clientMove = null;
            moved.Finish();
        };
        yield return moved;
    }

    bool Place(int row, int column)
    {
        if (!series.Place(row, column)) return false;
        OnGamePiecePlaceObservers(row, column, series.player.symble, mode);
        return true;
    }
}
