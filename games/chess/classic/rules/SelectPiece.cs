namespace ChessLogicProtocol;

/// <summary>Says where a piece may go.</summary>
public sealed class SelectPiece
{
    public static SelectPiece Instance { get; } = new();

    /// <summary>The legal targets of the piece on that square, whoever is to move.</summary>
    public List<Square> GetSelectedMoveSquares(Square selected)
    {
        char piece = Fun.Piece(selected);
        if (piece == Pieces.empty) return [];
        bool isWhite = Fun.IsWhitePiece(piece);
        var targets = Fun.PieceSquares(selected, piece, isWhite);
        if (char.ToUpperInvariant(piece) == Pieces.K) return KingTargets(selected, targets, isWhite);
        if (targets.Count == 0) return targets;

        // Without the piece the king sees whom it still has to answer: one who checks it now, or one whom the piece holds off.
        var lifted = PinPieceReport(selected, piece, isWhite);
        return !lifted.isValid ? [] : targets.FindAll(target => Fun.IsEnPassant(selected, target)
            ? MoveFilter.Instance.IsSafeEnPassant(selected, target)
            : lifted.checkCount == 0 || lifted.checkCount == 1 && lifted.IsAnswer(target));
    }

    /// <summary>The report of the piece's own king while the piece is off the board.</summary>
    public KingReport PinPieceReport(Square selected, char piece, bool isWhitePiece)
    {
        Fun.SetPiece(selected, Pieces.empty);
        var report = MoveFilter.Instance.GetKingReport(isWhitePiece, LogicData.unknownSquare, false, true, true);
        Fun.SetPiece(selected, piece);
        return report;
    }

    static List<Square> KingTargets(Square king, List<Square> steps, bool isWhite)
    {
        char piece = Fun.Piece(king);
        Fun.SetPiece(king, Pieces.empty);
        var targets = steps.FindAll(step => MoveFilter.Instance.IsSafeForKing(isWhite, step));
        Fun.SetPiece(king, piece);

        foreach (var landing in Fun.GetCastlingSquares(isWhite))
            if (targets.Contains(LogicData.kingJump[Array.IndexOf(LogicData.kingDrop, landing)])) targets.Add(landing);
        return targets;
    }
}
