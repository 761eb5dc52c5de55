/*
 * Lists a side's legal moves as texts that MoveInfo can read back, then draws one: SelectPiece
 * supplies the targets for each start square and MoveText turns each pair of squares into a text.
 */
namespace ChessLogicProtocol;

/// <summary>Draws one of all legal moves of a side.</summary>
public sealed class RandomMove
{
    public static RandomMove Instance { get; } = new();

    /// <summary>Where chance comes from; replace it to repeat a game.</summary>
    public Random random = new();

    public List<Square> GetTargetPieces(bool isWhite) => DrawChecker.Instance.GetTargetPieces(isWhite);

    public List<string> GetAllValidMoves(List<Square> selectSquares, bool isWhite) =>
        [.. selectSquares.SelectMany(start => SelectPiece.Instance.GetSelectedMoveSquares(start).Select(end => MoveText(start, end, isWhite)))];

    public string? GetRandomMove(bool isMoveForWhite)
    {
        var moves = GetAllValidMoves(GetTargetPieces(isMoveForWhite), isMoveForWhite);
        return moves.Count == 0 ? null : moves[random.Next(moves.Count)];
    }

    string MoveText(Square start, Square end, bool isWhite)
    {
        char piece = char.ToUpperInvariant(Fun.Piece(start));
        if (piece == Pieces.K && Fun.Distance(start, end, true) > 1) return Pieces.castling[end.col > start.col ? 0 : 1];
        // Both squares are named, as in "Ng1f3", so that MoveInfo need not choose between two
        // pieces that fit.
        if (piece != Pieces.P) return piece + start.position + end.position;
        string capture = start.col != end.col ? start.position[0] + Pieces.cutStr : "";
        // A promotion square yields one text, its piece drawn here, so even listing the moves uses
        // up random numbers.
        string promotion = end.row == (isWhite ? 0 : 7) ? Pieces.equalStr + Pieces.promote[random.Next(Pieces.promote.Length)] : "";
        return capture + end.position + promotion;
    }
}
