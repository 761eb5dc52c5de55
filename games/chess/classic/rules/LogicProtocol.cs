namespace ChessLogicProtocol;

/// <summary>
/// The one door to the rules of chess: text commands go in ("chess new", "select e2", "move Ng1f3", "promote Q", "board
/// single_undo"), answers come back through <see cref="ICehssCallbacks"/> before <see cref="Task"/> returns.
/// </summary>
/// <remarks>
/// Chess has its rules twice: these, which others were promised by name, for the table, and <c>Position</c>, which is quick, for
/// the computer that thinks. <c>tests/chess/EnginesTests.cs</c> holds them together.
/// </remarks>
public sealed class LogicProtocol
{
    public static LogicProtocol Instance { get; } = new();

    ICehssCallbacks callbacks = null!;
    string storeTask = "";
    bool isPvsCMode, isPlayerWhite;

    /// <summary>Who hears the answers, and what kind of game follows. Send "chess new" next.</summary>
    /// <param name="isPvsC">a person against the computer: only the person's moves can be taken back</param>
    public static void CreateInstance(ICehssCallbacks callbacks, bool preSelectMode, bool singleUndo, bool isPvsC, bool isPlayerWhite)
    {
        Instance.callbacks = LogicData.callbacks = callbacks;
        Instance.isPvsCMode = isPvsC;
        Instance.isPlayerWhite = isPlayerWhite;
        ChessBoard.CreateInstance(preSelectMode, singleUndo);
    }

    public void Task(string? task)
    {
        if (string.IsNullOrEmpty(task)) return;
        storeTask = task;
        string[] words = task.Split(' ');
        string keyword = words[0].ToLowerInvariant();
        if (words.Length != 2 || !Key.superKeyArray.Contains(keyword))
        {
            Wrong();
            return;
        }
        string word = words[1].ToLowerInvariant();
        switch (keyword)
        {
            case Key.chess: ChessKeyword(word); break;
            case Key.select: SelectKeyword(word); break;
            case Key.board: BoardKey(word); break;
            case Key.random: CreateRandomMove(word); break;
            case Key.move when HasBoard(): Move(words[1]); break;
            case Key.promote when HasBoard(): Promote(words[1]); break;
        }
    }

    public void ChessKeyword(string word)
    {
        switch (word)
        {
            case Key.newBoard: ChessBoard.Instance.NewBoard(); break;
            case Key.turn: callbacks.WhosTurn(LogicData.isWhiteTurn); break;
            case Key.moves: if (HasBoard()) callbacks.MovesHistory(LogicData.moves); break;
            case Key.fen: if (HasBoard()) callbacks.BoardFEN(ChessBoard.Instance.GetBoardFEN()); break;
            default: Wrong(); break;
        }
    }

    public void SelectKeyword(string word)
    {
        var square = Fun.GetSquare(word);
        if (word.Length != 2 || square.invalid) Wrong();
        else if (HasBoard()) callbacks.SelectedSquare(Fun.Positions(SelectPiece.Instance.GetSelectedMoveSquares(square)));
    }

    public void BoardKey(string word)
    {
        if (!HasBoard()) return;
        var board = ChessBoard.Instance;
        switch (word)
        {
            case Key.undo: board.UndoMove(); break;
            case Key.redo: board.RedoMove(false); break;
            case Key.reset: board.ResetBoard(); break;
            case Key.singleUndo:
                if (board.singleUndo) Array.Copy(board.backup!.UndoData(), board.board, board.board.Length);
                break;
            default: Wrong(); break;
        }
    }

    public void CreateRandomMove(string word)
    {
        if (!HasBoard()) return;
        if (word is Key.white or Key.black) callbacks.RandomMove(RandomMove.Instance.GetRandomMove(word == Key.white));
        else Wrong();
    }

    void Move(string text)
    {
        var board = ChessBoard.Instance;
        EndReview();
        if (board.singleUndo && (!isPvsCMode || isPlayerWhite == LogicData.isWhiteTurn)) board.backup!.Backup(board.board);

        bool success = board.MovePiece(MoveInfo.Instance.GetMoveReport(text));
        callbacks.MoveInfo(success, LogicData.lastMove, LogicData.didEnPassant, LogicData.enPassantCut, LogicData.isNeedPromotePawn);
        if (!success) return;

        if (LogicData.cutPiece != Pieces.empty) callbacks.CutPiece(LogicData.cutPiece);
        LogicData.cutPiece = Pieces.empty;
        if (LogicData.needPromotePown) callbacks.PromotePown();
        if (LogicData.invokeCheckMethod)
            callbacks.KingCheckInfo(false, LogicData.whichKingChecked, LogicData.checkKingPosition, LogicData.invokeCheckMateMethod);
        else if (LogicData.invokeGameDraw || DrawChecker.Instance.IsDrawForPiece()) callbacks.KingCheckInfo(true, King.NONE, " ", false);
        LogicData.ClearCheck();
    }

    void Promote(string letter)
    {
        if (!LogicData.needPromotePown) Wrong();
        else if (letter.Length != 1 || !Pieces.promote.Contains(letter[0])) callbacks.PromotePown();
        else
        {
            EndReview();
            ChessBoard.Instance.PromotePownAtLastMove(letter[0]);
        }
    }

    /// <summary>The game goes on from the live position, whichever one is being looked at.</summary>
    static void EndReview()
    {
        if (LogicData.undoMoves.Count > 0) ChessBoard.Instance.ResetBoard();
    }

    void Wrong() => callbacks.Message(Key.index_wrong, Key.wrong, storeTask);

    bool HasBoard()
    {
        if (!LogicData.isBoardCreated) callbacks.Message(Key.index_noBoardCrated, Key.noBoardCrated, storeTask);
        return LogicData.isBoardCreated;
    }
}
