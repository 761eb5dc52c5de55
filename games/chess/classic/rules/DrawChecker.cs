namespace ChessLogicProtocol;

/// <summary>The two draws of this game: stalemate, and too few pieces to win with.</summary>
public sealed class DrawChecker
{
    public static DrawChecker Instance { get; } = new();

    /// <summary>Whether that side has no move; asked only when it is not in check.</summary>
    public bool IsDraw(bool isWhiteSite) =>
        GetTargetPieces(isWhiteSite).TrueForAll(square => SelectPiece.Instance.GetSelectedMoveSquares(square).Count == 0);

    public List<Square> GetTargetPieces(bool isWhite) =>
        LogicData.squares.FindAll(square => Fun.Piece(square) != Pieces.empty && Fun.IsWhitePiece(Fun.Piece(square)) == isWhite);

    /// <summary>Nobody has a pawn, a rook or a queen, nor more than one bishop or knight.</summary>
    public bool IsDrawForPiece()
    {
        int white = 0, black = 0;
        foreach (char piece in ChessBoard.Instance.board)
        {
            switch (piece)
            {
                case 'B' or 'N': white++; break;
                case 'b' or 'n': black++; break;
                case Pieces.empty or 'K' or 'k': break;
                default: return false;
            }
        }
        return white < 2 && black < 2;
    }
}
