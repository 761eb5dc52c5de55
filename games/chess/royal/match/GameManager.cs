/*
 * Runs a match by callbacks instead of a loop. StartGame connects them and starts the piece
 * manager; turn changes then arrive in SetTurnIndication, the computer's turns in MakeBestMove,
 * and captures in PutKilledPieceInPlace. Checks and endings come to ShowGameResult from the board,
 * or from SetTurnIndication when the move limit is reached. An ending stops further turns, and End
 * passes the result to the scene.
 */
namespace Zolo.RoyalChess;

using Zolo.Engine;
using ZoloUI;

/// <summary>Leads through a game: who is to move, the computer's answer, the countdown of a bare king, the end.</summary>
public sealed class GameManager : Component
{
    const double thinkingTime = 1;

    readonly Board board = new();
    readonly PieceManager pieceManager = new();
    readonly MoveLimit moveLimit = new();
    readonly PlateSign checkSign = new();
    readonly Countdown MovesText = new();
    Opponent opponent = null!;
    bool isStarted;

    public GameManager() => Table = new(board);

    public RoyalBoard Table { get; }
    public PieceTray KilledWhitePiecesHolder { get; } = new();
    public PieceTray KilledBlackPiecesHolder { get; } = new();

    /// <summary>
    /// isStarted is never reset; the end of a match shows in AllowTurnChanges, which ShowGameResult
    /// clears.
    /// </summary>
    public bool IsMatchRunning => isStarted && pieceManager.AllowTurnChanges;

    RoyalChessScene Game => (RoyalChessScene)Scene;
    BoardTable Seats => Game.Table;

    protected override void Awake()
    {
        Seats.Add(MovesText.Hidden());
        Arrange();
    }

    /// <summary>The countdown stands below all plates, or between them in a wide window.</summary>
    public void Arrange()
    {
        // The countdown has no parent until Awake adds it, so an earlier call from the table's
        // layout does nothing; Awake calls Arrange again itself.
        if (MovesText.Parent is null) return;
        MovesText.Position = Seats.Width > Seats.Height ? new(1027, 407) : new(360, 1204);
        // Zero seconds puts the taken pieces straight into their new places, where a capture takes
        // 0.35.
        Gather(ChessPlayerType.WHITE, 0);
        Gather(ChessPlayerType.BLACK, 0);
    }

    public void StartGame(bool hasAI)
    {
        isStarted = true;
        pieceManager.HasAI = hasAI;
        opponent = new(new(World.Random.Next()));
        board.Create();
        // The callbacks are set before Init is started, so whatever it reports while setting up
        // finds them in place.
        board.WinCheckAction = ShowGameResult;
        pieceManager.OnPieceMade = Table.Show;
        pieceManager.OnPieceKillAction = PutKilledPieceInPlace;
        pieceManager.OnTurnChange = SetTurnIndication;
        // An iterator runs through only once, so each computer turn needs a new one.
        pieceManager.OnAI_Turn = () => Run(MakeBestMove());
        Run(pieceManager.Init(board));
    }

    static int SeatOf(ChessPlayerType side) => side.Index();

    /// <param name="_pType">who has just moved</param>
    public void SetTurnIndication(ChessPlayerType _pType)
    {
        // The counts include the king, so 1 means a bare king.
        int white = pieceManager.GetWhitePiecesCount(), black = pieceManager.GetBlackPiecesCount();
        if (moveLimit.Count(_pType, white, black))
        {
            // For a draw the side passed here has no effect: nobody is marked as attacked and the
            // winner becomes -1.
            ShowGameResult(white == 1 ? ChessPlayerType.WHITE : ChessPlayerType.BLACK, GameState.Draw);
            return;
        }
        Seats.ShowTurn(SeatOf(_pType.Other()));
        Seats.Header.Subtitle = _pType == ChessPlayerType.WHITE ? "Black's Turn" : "White's Turn";
        if (moveLimit.Bare != ChessPlayerType.NONE) MovesText.Show(moveLimit.Bare, moveLimit.MoveCount);
    }

    /// <summary>
    /// The computer sits on seat 1. Its move goes through the same Play as a player's, which moves
    /// the piece, checks for a winner and hands over the turn.
    /// </summary>
    IEnumerator<Wait> MakeBestMove()
    {
        LastAIMove? best = null;
        Seats.Seats[1].IsThinking = true;
        yield return Wait.Seconds(thinkingTime);
        yield return Wait.Aside(() => best = opponent.BestMove(board));
        Seats.Seats[1].IsThinking = false;
        // Without a move the routine ends here, and the turn is not handed over.
        if (best is not { } move) yield break;
        // Move reads the target cell and clears it, so it has to be set just before Play.
        move.piece.SetTargetCell(move.cell);
        move.piece.Play();
    }

    // ---- captures

    public void PutKilledPieceInPlace(BasePiece _piece, ChessPlayerType _pType)
    {
        Table.Take(_piece);
        // The sound and the gathering wait for 0.7 of the glide, while the piece is taken from the
        // board at once.
        After(RoyalBoard.Glide * 0.7, () =>
        {
            AudioManager.instance?.PlayAudioClip("wood", 0.6f);
            Gather(_pType, 0.35);
        });
    }

    void Gather(ChessPlayerType side, double seconds) =>
        (side == ChessPlayerType.WHITE ? KilledWhitePiecesHolder : KilledBlackPiecesHolder).Gather(Table.Pieces, Table.TakenFrom(side), seconds);

    // ---- check and the end

    /// <param name="_pType">who gives check, has won or, by stalemate, has ended it</param>
    public void ShowGameResult(ChessPlayerType _pType, GameState _state)
    {
        // If White gives check, attacked is Black, whose king and seat get the marks. In any other
        // state, NONE included, both marks are cleared, which removes those of an earlier check.
        bool isCheck = _state is GameState.Check or GameState.CheckMate;
        var attacked = isCheck ? _pType.Other() : ChessPlayerType.NONE;
        Table.Attacked = attacked == ChessPlayerType.WHITE ? board.WhiteKing : attacked == ChessPlayerType.BLACK ? board.BlackKing : null;
        checkSign.Show(isCheck ? NameOf(_state) : "", isCheck ? Seats.Seats[SeatOf(attacked)] : null);
        if (_state == GameState.Check) AudioManager.instance?.PlayAudioClip("trump-break", 0.5f);
        if (_state is GameState.NONE or GameState.Check) return;

        // Turns are stopped before End starts its waits, so IsMatchRunning is already false while
        // the king falls.
        pieceManager.AllowTurnChanges = false;
        pieceManager.DeactiveAll();
        Run(End(_state == GameState.CheckMate ? SeatOf(_pType) : -1, _state));
    }

    /// <summary>
    /// Two pieces in all can only be the two kings; any other draw comes from the move limit.
    /// </summary>
    string NameOf(GameState state) => state switch
    {
        GameState.CheckMate => "Checkmate",
        GameState.StaleMate => "Stalemate",
        GameState.Draw => pieceManager.GetWhitePiecesCount() + pieceManager.GetBlackPiecesCount() == 2 ? "Only kings are left" : "No mate in sixteen moves",
        _ => state.ToString(),
    };

    /// <summary>The beaten king falls; then the result stands beside the board.</summary>
    IEnumerator<Wait> End(int winner, GameState state)
    {
        Seats.ShowTurn(winner);
        yield return Wait.Seconds(0.5);
        // ShowGameResult leaves Attacked set only for checkmate among the endings, so no king
        // falls after a draw or stalemate.
        if (Table.Attacked is { } king) Table.Fell(king);
        yield return Wait.Seconds(0.4);
        MovesText.Active = false;
        Game.End(winner, NameOf(state));
    }

    // ---- given

    public UImanager UImanager => new(Game);
}
