namespace Zolo.Chess;

using System.Numerics;
using ChessLogicProtocol;
using Zolo.Engine;
using ZoloUI;

/// <summary>
/// The board: turns taps into commands for the rules, and shows what they answer. The rules have decided before anything
/// moves on the screen.
/// </summary>
public sealed partial class BoardScript : Component, ICehssCallbacks
{
    readonly Node m_FrameHolder = new("Frames"), m_PieceHolder = new("Pieces"), squares = new("Squares");
    readonly Image coordinates = new();
    readonly PieceTray m_CutHolderTop = new(), m_CutHolderBottom = new();
    PromoteDialog m_PromoteDialog = null!;
    bool playermoved, isUndoDone;

    public PieceTray[] Trays => [m_CutHolderBottom, m_CutHolderTop];

    public static BoardScript? Instance => World.Published<BoardScript>();

    protected override void Awake()
    {
        Publish();
        Node.Add(new Image("chess/board-walnut")).Fill();
        Node.Add(coordinates).Fill();
        foreach (var layer in new[] { m_FrameHolder, squares, m_PieceHolder }) Node.Add(layer).Fill();
        squares.Attach(new PieceDrag { Lift = LiftPiece, Drop = DropPiece });
        m_PromoteDialog = Scene.Root.Add(new PromoteDialog());
        ((BoardGameScene)Scene).Table.Arranged += () => { foreach (bool white in new[] { true, false }) ArrangeTray(white, 0); };
    }

    /// <summary>Sets up a game of the mode and colours in <see cref="Data"/>.</summary>
    public void StartGame()
    {
        Data.isGamePlaying = true;
        isUndoDone = playermoved = false;
        var table = GameManger.Instance!;
        table.ShowUndo(false);
        table.SetCheckText("");

        LogicProtocol.CreateInstance(this, true, true, Data.IsAgainstComputer, Data.plyer == Player.WHITE);
        Command("chess new");
        LayTable();
        StoreFrames();
        StoreSquares();
        DrawPieces(true);
        Methods.OnSelectedSquare = SelectPiece;
        Methods.OnSelectedFrame = MoveTarget;
        Methods.OnPromote = PromotePownByQuery;

        sendFenToEngine = false;
        if (Data.IsAgainstComputer) Run(StartEngine());
        table.ShowThinking(!Data.isWhiteTurn);
    }

    protected override void OnDestroy()
    {
        if (Methods.OnSelectedSquare?.Target != this) return;
        Methods.OnSelectedSquare = null;
        Methods.OnSelectedFrame = null;
        Methods.OnPromote = null;
    }

    static void Command(string text) => LogicProtocol.Instance.Task(text);

    // ---- taps

    /// <summary>The piece on the square hears the tap, or else the mark on it.</summary>
    void TapSquare(int index)
    {
        // The second press of a double click may slip to a marked neighbour.
        if (World.Input.IsSecondClick && Data.maxFrameUsed > 1) return;
        if (Methods.GetPieceScript(index, true) is { } piece) piece.SelectThis();
        else Data.frames.Find(frame => frame.index == index)?.SelectThis();
    }

    /// <summary>Chooses the piece on that place when it may move now.</summary>
    PieceScript? LiftPiece(Vector2 place)
    {
        var piece = Methods.GetPieceScript(Methods.At(place), true);
        if (piece is null || piece.isWhite != Data.isWhiteTurn) return null;
        piece.SelectThis();
        return Data.selected == piece ? piece : null;
    }

    bool DropPiece(Vector2 place)
    {
        int before = Data.totalMove, index = Methods.At(place);
        Data.frames.Find(frame => frame.index == index)?.SelectThis();
        return Data.totalMove != before || Data.needPromotePawn;
    }

    void SelectPiece(PieceScript piece)
    {
        Methods.ResetFrames(false);
        Methods.SetFrame(piece.index, 0);
        Data.selected = piece;
        Data.selectedPiece = char.ToUpperInvariant(piece.piece);
        Data.selectedSquare = Methods.Position(piece.index);
        Command("select " + Data.selectedSquare);
    }

    void ICehssCallbacks.SelectedSquare(List<string> list)
    {
        foreach (string square in list) Methods.SetFrame(Methods.Index(square), ++Data.maxFrameUsed);
    }

    void MoveTarget(FrameScript frame)
    {
        if (sendFenToEngine) return;
        string move = Methods.MoveQuery(frame);
        if (move.Contains("//") || move.Contains('`') || move.Contains('i')) return;
        Log.Info("--------> " + move);
        playermoved = true;
        Command(move);
    }

    // ---- what the rules answer

    void ICehssCallbacks.MoveInfo(bool success, List<string> positions, bool enpassant, string enpassantSquare, bool needPromotePawn)
    {
        bool isAiMove = !Data.IsAgainstComputer || !Data.IsPersonsTurn;
        if (!success)
        {
            if (Data.IsAgainstComputer && isAiMove) HandOver();
            return;
        }
        var table = GameManger.Instance!;
        if (Data.IsAgainstComputer && !isUndoDone) table.ShowUndo(true);
        table.SetCheckText("");
        Methods.ResetFrames(true);

        int start = Methods.Index(positions[0]), end = Methods.Index(positions[1]);
        CutIt(Methods.GetPieceScript(end, true));
        if (enpassant) CutIt(Methods.GetPieceScript(Methods.Index(enpassantSquare), true));
        var mover = Methods.GetPieceScript(start, true)!;
        Data.selected = mover;
        Data.selectedPiece = char.ToUpperInvariant(mover.piece);
        Data.selectedSquare = positions[0];
        Methods.SetHighliter(start, true);
        Methods.SetHighliter(end, false);
        Glide(mover, end);
        if (positions.Count == 4) Glide(Methods.GetPieceScript(Methods.Index(positions[2]), true)!, Methods.Index(positions[3]));

        Data.isWhiteTurn = !Data.isWhiteTurn;
        Data.totalMove++;
        if (!isAiMove) HandOverLater();
        else
        {
            isAiThinking = false;
            if (isAiPromotePawn) Run(PromoteAiPawn(mover));
        }
        // Whoever has yet to choose a new piece is still on turn.
        if (!LogicData.needPromotePown) table.ShowThinking(!Data.isWhiteTurn);
    }

    void ICehssCallbacks.KingCheckInfo(bool isGameDraw, King whoChecked, string position, bool isCheckMate)
    {
        Log.Info($"isDraw: {isGameDraw} whoChecked: {whoChecked} position: {position} isCheckMate: {isCheckMate}");
        // The pawn has opened a line to the king. This is told again once it has become another piece.
        if (Data.needPromotePawn) return;
        if (isGameDraw)
        {
            GameManger.Instance!.ShowGameOver(GameResult.DRAW);
            return;
        }
        int king = Methods.Index(position);
        ShowCheck(isCheckMate ? "Checkmate!" : "Check!", king);
        if (isCheckMate)
        {
            EndGame();
            After(1.5, () => DelayCheckMate(whoChecked));
            return;
        }
        Log.Info($"chessundo - checkat: {Data.totalMove} checkPoint: {king}");
        Data.checkPoints.Add(king);
        Data.checkMoves.Add(Data.totalMove);
    }

    static void ShowCheck(string text, int king)
    {
        GameManger.Instance!.SetCheckText(text);
        Methods.SetFrame(king, 1);
        AudioManager.instance?.PlayAudioClip("trump-break", 0.6f);
    }

    /// <summary>The board stays for a last look.</summary>
    public void EndGame()
    {
        handOver?.Stop();
        Node.TakesInput = false;
        GameManger.Instance!.EndTurns();
    }

    static void DelayCheckMate(King whoChecked) =>
        GameManger.Instance!.ShowGameOver(whoChecked == King.WHITE_KING ? GameResult.BLACK_WIN : GameResult.WHITE_WIN);

    void ICehssCallbacks.Message(int i, string s, string s1)
    {
        Log.Info($"Protocal Message {i}: {s}");
        Log.Info("Task: " + s1);
    }

    // Told by the other answers already, or not asked for.
    void ICehssCallbacks.BoardInfo(bool isValid) { }
    void ICehssCallbacks.CutPiece(char piece) { }
    void ICehssCallbacks.UndoRedo(bool isUndo, bool success, char resetPiece, List<string> lastMove, string pgn) { }
    void ICehssCallbacks.ResetBoard() { }
    void ICehssCallbacks.MovesHistory(List<string> list) { }
    void ICehssCallbacks.WhosTurn(bool isWhiteTurn) { }
    void ICehssCallbacks.RandomMove(string? move) { }

    // ---- a pawn on its last rank

    void ICehssCallbacks.PromotePown()
    {
        // The computer is not asked before the choice is made.
        handOver?.Stop();
        Data.needPromotePawn = true;
        m_PromoteDialog.Open(isWhite: !Data.isWhiteTurn);
    }

    void PromotePownByQuery(char piece)
    {
        Data.promotePiece = Data.isWhiteTurn ? char.ToLowerInvariant(piece) : piece;
        Command("promote " + char.ToUpperInvariant(piece));
    }

    void ICehssCallbacks.PromotePownResult(bool success)
    {
        if (!success) return;
        Data.selected!.SetPiece(Data.promotePiece);
        Data.selected.Punch();
        Data.needPromotePawn = false;
        Data.promotePiece = ' ';
        m_PromoteDialog.Close();
        GameManger.Instance!.ShowThinking(!Data.isWhiteTurn);
        if (Data.IsAgainstComputer) HandOver();
    }
}
