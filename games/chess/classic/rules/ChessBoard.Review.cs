/*
 * Replays recorded moves on the board in either direction and reports the steps through the
 * UndoRedo callback. UndoMove and RedoMove take the last record of moves or undoMoves and choose
 * the castling or the normal path, which hands the record over with Step before it changes squares
 * and calls back. The two lists together hold the whole game, and an empty undoMoves means the
 * live position. Turn, castling rights and counters in LogicData are not touched here, so
 * LogicProtocol calls ResetBoard before it plays a move or promotes.
 */
namespace ChessLogicProtocol;

/// <summary>Steps back and forward through the recorded moves to look at them. The game itself stays where it is.</summary>
public sealed partial class ChessBoard
{
    public void UndoMove()
    {
        LogicData.lastMove.Clear();
        // White moves first, so an odd count means that the last move was White's. Index 0 is the
        // letter that moved: taking back "Pe7e8=Q" puts a pawn on e7.
        if (LogicData.moves.Count == 0) UndoRedoHelper(true, false, Pieces.empty);
        else if (IsCastling(LogicData.moves[^1])) UndoRedoCastling(LogicData.moves[^1], LogicData.moves.Count % 2 == 1, true, false);
        else UndoRedoNormalMove(LogicData.moves[^1], 0, true, false);
    }

    public void RedoMove(bool ignoreCallback)
    {
        LogicData.lastMove.Clear();
        if (LogicData.undoMoves.Count == 0)
        {
            if (!ignoreCallback) UndoRedoHelper(false, false, Pieces.empty);
            return;
        }
        // undoMoves is a stack, so its end is the next move to play. Without '=' IndexOf gives -1
        // and index 0 picks the moved piece; "Pe7e8=Q" gives 6, the Q.
        string record = LogicData.undoMoves[^1];
        if (IsCastling(record)) UndoRedoCastling(record, LogicData.moves.Count % 2 == 0, false, ignoreCallback);
        else UndoRedoNormalMove(record, record.IndexOf('=') + 1, false, ignoreCallback);
    }

    /// <summary>Back to the live position.</summary>
    public void ResetBoard()
    {
        while (LogicData.undoMoves.Count > 0) RedoMove(true);
        // The redone moves were silent, so this one call stands for them all.
        LogicData.callbacks.ResetBoard();
    }

    /// <param name="pieceIndex">where in the record the letter stands of the piece to put down</param>
    public void UndoRedoNormalMove(string lastMove, int pieceIndex, bool isUndo, bool ignoreCallback)
    {
        Square start = Fun.GetSquare(lastMove[1..]), end = Fun.GetSquare(lastMove[3..]);
        Square from = isUndo ? end : start, to = isUndo ? start : end;
        // Has to be read before the squares change, while the piece still stands on its starting
        // square.
        bool isWhite = Fun.IsWhitePiece(Fun.Piece(from));
        int cut = lastMove.IndexOf('x');
        char taken = cut < 0 ? Pieces.empty : Fun.RealPieceFor(lastMove[cut + 1], !isWhite);

        Step(isUndo);
        Fun.SetPiece(to, Fun.RealPieceFor(lastMove[pieceIndex], isWhite));
        Fun.SetPiece(from, Pieces.empty);
        if (cut >= 0)
        {
            // Step has already run: after an undo the previous move ends the list, after a redo it
            // is the last but one.
            string before = isUndo ? LogicData.moves.LastOrDefault("") : LogicData.moves.SkipLast(1).LastOrDefault("");
            var victim = WasEnPassant(lastMove, before) ? Fun.EnPassantVictim(start, end) : end;
            // Comes after the moved piece's square was emptied, because in a plain capture that is
            // the victim's square too. On redo the moved piece has already replaced the victim,
            // unless it was taken en passant.
            if (isUndo) Fun.SetPiece(victim, taken);
            else if (victim != end) Fun.SetPiece(victim, Pieces.empty);
        }
        if (ignoreCallback) return;

        LogicData.lastMove.AddRange([from.position, to.position]);
        UndoRedoHelper(isUndo, true, isUndo ? taken : Pieces.empty);
        if (isUndo) return;
        if (cut >= 0) LogicData.callbacks.CutPiece(taken);
        if (!lastMove.Contains('+') && !lastMove.Contains('#')) return;
        string king = Fun.SearchPieceOnBoard(Fun.RealPieceFor(Pieces.K, !isWhite))[0].position;
        LogicData.callbacks.KingCheckInfo(false, isWhite ? King.BLACK_KING : King.WHITE_KING, king, lastMove.Contains('#'));
    }

    /// <summary>
    /// The record names neither squares nor colour, so the caller works out the side from the move
    /// count. Undoing White's short castling carries the king g1 to e1, then the rook f1 to h1.
    /// </summary>
    public void UndoRedoCastling(string lastMove, bool isWhiteSite, bool isUndo, bool ignoreCallback)
    {
        bool isLong = lastMove.StartsWith(Pieces.castling[1]);
        char rank = isWhiteSite ? '1' : '8';
        Square home = Fun.GetSquare(Pieces.king, rank), landing = Fun.GetSquare(isLong ? Pieces.kingQueenSite : Pieces.kingKingSite, rank);
        Square corner = Fun.GetSquare(isLong ? Pieces.queenRook : Pieces.kingRook, rank),
            beside = Fun.GetSquare(isLong ? Pieces.rookQueenSite : Pieces.rookKingSite, rank);

        Step(isUndo);
        char king = Fun.RealPieceFor(Pieces.K, isWhiteSite);
        Carry(king, home, landing);
        Carry(Fun.RealPieceFor(Pieces.R, isWhiteSite), corner, beside);
        if (!ignoreCallback) UndoRedoHelper(isUndo, true, king);

        void Carry(char piece, Square start, Square end)
        {
            var (from, to) = isUndo ? (end, start) : (start, end);
            Fun.SetPiece(from, Pieces.empty);
            Fun.SetPiece(to, piece);
            LogicData.lastMove.AddRange([from.position, to.position]);
        }
    }

    /// <summary>
    /// Call it after a successful Step, which leaves the record at the end of the receiving list.
    /// On failure neither list is read, as both may be empty.
    /// </summary>
    public void UndoRedoHelper(bool isUndo, bool success, char resetPiece)
    {
        string record = !success ? Pieces.noneStr : (isUndo ? LogicData.undoMoves : LogicData.moves)[^1];
        LogicData.callbacks.UndoRedo(isUndo, success, resetPiece, LogicData.lastMove, record);
    }

    /// <summary>Hands the record of the step from one list to the other.</summary>
    static void Step(bool isUndo)
    {
        var (from, to) = isUndo ? (LogicData.moves, LogicData.undoMoves) : (LogicData.undoMoves, LogicData.moves);
        to.Add(from[^1]);
        from.RemoveAt(from.Count - 1);
    }

    /// <summary>
    /// The short text has to begin the long one too, so that one test finds both.
    /// </summary>
    static bool IsCastling(string record) => record.StartsWith(Pieces.castling[0]);

    /// <summary>
    /// Records do not tell en passant from other captures, but nothing can stand on a square that a pawn has just passed
    /// over: who takes there takes that pawn.
    /// </summary>
    static bool WasEnPassant(string record, string before)
    {
        // The length test keeps "" and "O-O" from being indexed too far.
        if (record[0] != Pieces.P || before.Length < 5 || before[0] != Pieces.P) return false;
        // "Pe7e5" then "Pd5e6xP" passes: same file, two ranks, and the taker leaves rank 5 for
        // file e.
        bool wasDoubleStep = before[1] == before[3] && Math.Abs(before[2] - before[4]) == 2;
        return wasDoubleStep && record[3] == before[3] && record[2] == before[4];
    }
}
