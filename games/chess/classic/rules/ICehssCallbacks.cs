namespace ChessLogicProtocol;

/// <summary>The king that stands in check.</summary>
public enum King { WHITE_KING, BLACK_KING, NONE }

/// <summary>
/// Hears every answer of the rules, before the command that caused it returns. Squares are names such as "e2". The lists
/// are the rules' own and change with later commands: copy what you keep.
/// </summary>
public interface ICehssCallbacks
{
    /// <summary>A command that was not understood: the message's code and text, and the command as it came.</summary>
    void Message(int i, string s, string s1);

    void BoardInfo(bool isValid);

    /// <param name="positions">from and to of the moved piece, then of the rook when castling</param>
    /// <param name="enpassantSquare">where the pawn stood that was taken en passant</param>
    /// <param name="needPromotePawn">the move named the new piece, which stands on its square already</param>
    void MoveInfo(bool success, List<string> positions, bool enpassant, string enpassantSquare, bool needPromotePawn);

    void CutPiece(char piece);

    /// <summary>A pawn on its last rank waits for the "promote" command.</summary>
    void PromotePown();
    void PromotePownResult(bool success);

    /// <summary>Check, mate or a draw after a move.</summary>
    void KingCheckInfo(bool isGameDraw, King whoChecked, string position, bool isCheckMate);

    /// <summary>One step back or forward in the history view.</summary>
    void UndoRedo(bool isUndo, bool success, char resetPiece, List<string> lastMove, string pgn);

    /// <summary>The history view shows the live position again.</summary>
    void ResetBoard();

    void SelectedSquare(List<string> list);
    void MovesHistory(List<string> list);
    void WhosTurn(bool isWhiteTurn);

    /// <param name="move">null when that side has no move</param>
    void RandomMove(string? move);
    void BoardFEN(string fen);
}
