namespace ChessLogicProtocol;

/// <summary>What threatens a king, and what helps.</summary>
public record struct KingReport()
{
    /// <summary>There is such a king.</summary>
    public bool isValid;
    public bool isChecked;
    public bool isCheckMate;
    public int checkCount;
    public Square king = LogicData.unknownSquare;
    public List<string> checkFrom = [];
    /// <summary>The squares between the king and those who check it.</summary>
    public List<string> obstacleSquares = [];
    /// <summary>Where the king would still stand in the line of a piece that checks it.</summary>
    public List<string> forbiddenSquares = [];
    public List<string> kingSquares = [];
    public List<string> kingDefenders = [];

    /// <summary>A piece that comes here ends every check along this line: it takes the attacker or steps between.</summary>
    public readonly bool IsAnswer(Square square) => checkFrom.Contains(square.position) || obstacleSquares.Contains(square.position);
}

/// <summary>Examines kings: check, mate, pinned pieces.</summary>
public sealed class MoveFilter
{
    public static MoveFilter Instance { get; } = new();

    /// <param name="kingPosition">examined as if the king stood there; the square off the board means where it really stands</param>
    /// <param name="shortReport">only who gives check</param>
    /// <param name="autoReport">no more than that when nobody does</param>
    /// <param name="singleDefender">one piece that can help is enough</param>
    public KingReport GetKingReport(bool isWhiteKing, Square kingPosition, bool shortReport, bool autoReport, bool singleDefender)
    {
        KingReport report = new();
        if (kingPosition.invalid)
        {
            var found = Fun.SearchPieceOnBoard(Fun.RealPieceFor(Pieces.K, isWhiteKing));
            if (found.Count == 0) return report;
            kingPosition = found[0];
        }
        report.isValid = true;
        report.king = kingPosition;
        foreach (var attacker in Attackers(isWhiteKing, kingPosition))
        {
            report.checkFrom.Add(attacker.position);
            if (Pieces.attackKingFromFar.Contains(char.ToUpperInvariant(Fun.Piece(attacker)))) AddFrobiddenPoint(report, attacker);
        }
        report.checkCount = report.checkFrom.Count;
        report.isChecked = report.checkCount > 0;
        if (shortReport || autoReport && !report.isChecked) return report;

        foreach (string attacker in report.checkFrom) report.obstacleSquares.AddRange(Fun.Positions(Fun.GetAllSquares(kingPosition, Fun.GetSquare(attacker))));
        report.kingSquares.AddRange(Fun.Positions(SafeSteps(isWhiteKing, report)));
        report.isCheckMate = report.kingSquares.Count == 0 && report.checkCount switch
        {
            0 => false,
            1 => IsCheckMateBySingleCheck(isWhiteKing, report, singleDefender),
            _ => true,
        };
        return report;
    }

    /// <summary>The square behind the king, seen from the attacker on <paramref name="s"/>, is no way out.</summary>
    public void AddFrobiddenPoint(KingReport report, Square s)
    {
        var behind = Fun.TargetSquare(report.king, Fun.GetDirection(s, report.king), 1);
        if (!behind.invalid) report.forbiddenSquares.Add(behind.position);
    }

    public bool IsSafeForKing(bool isWhiteKing, Square king) => !Attackers(isWhiteKing, king).Any();

    public bool IsCheckMateBySingleCheck(bool isWhiteKing, KingReport report, bool singleDefender)
    {
        foreach (char piece in Pieces.kingDdefender)
            if (IsPieceCanSaveKing(isWhiteKing, report, piece, singleDefender) && singleDefender) return false;
        return report.kingDefenders.Count == 0;
    }

    /// <summary>Whether a piece of that kind can take the one that gives check or step between; the report collects them.</summary>
    public bool IsPieceCanSaveKing(bool isWhiteKing, KingReport report, char piece, bool singleDefender)
    {
        bool saved = false;
        foreach (var defender in Fun.SearchPieceOnBoard(Fun.RealPieceFor(piece, isWhiteKing)))
        {
            bool pinned = IsThePieceKingDefender(report.king, defender, isWhiteKing);
            foreach (var target in Fun.PieceSquares(defender, piece, isWhiteKing))
            {
                if (Fun.IsEnPassant(defender, target) ? !IsSafeEnPassant(defender, target) : pinned || !report.IsAnswer(target)) continue;
                report.kingDefenders.Add(defender.position);
                saved = true;
                if (singleDefender) return true;
            }
        }
        return saved;
    }

    /// <summary>Whether the piece is pinned: the first one seen from its king, with an attacker of that line behind it.</summary>
    public bool IsThePieceKingDefender(Square king, Square defender, bool isWhiteKing)
    {
        var line = Fun.GetRB_Direction(king, defender);
        if (line == Direction.None) return false;
        var seen = Fun.TargetSquares(king, Fun.GetDirection(king, defender)).FindAll(square => Fun.Piece(square) != Pieces.empty);
        return seen.Count > 1 && seen[0] == defender && AttacksAlong(line, Fun.Piece(seen[1]), isWhiteKing);
    }

    /// <summary>Taking en passant empties two squares at once, so only the position afterwards tells whether the king is safe.</summary>
    public bool IsSafeEnPassant(Square start, Square end)
    {
        var victim = Fun.EnPassantVictim(start, end);
        char pawn = Fun.Piece(start), taken = Fun.Piece(victim);
        Place(Pieces.empty, pawn, Pieces.empty);
        bool safe = !GetKingReport(Fun.IsWhitePiece(pawn), LogicData.unknownSquare, true, false, true).isChecked;
        Place(pawn, Pieces.empty, taken);
        return safe;

        void Place(char atStart, char atEnd, char atVictim)
        {
            Fun.SetPiece(start, atStart);
            Fun.SetPiece(end, atEnd);
            Fun.SetPiece(victim, atVictim);
        }
    }

    /// <summary>The pieces that would give check to that colour's king on this square.</summary>
    static IEnumerable<Square> Attackers(bool isWhiteKing, Square king)
    {
        foreach (var square in Fun.QueenSquares(king, isWhiteKing))
        {
            char piece = Fun.Piece(square);
            if (piece == Pieces.empty) continue;
            bool isPawn = piece == Fun.RealPieceFor(Pieces.P, !isWhiteKing);
            if (isPawn ? Fun.Distance(king, square, false) == 1 && square.row == king.row + (isWhiteKing ? -1 : 1)
                : AttacksAlong(Fun.GetRB_Direction(king, square), piece, isWhiteKing)) yield return square;
        }
        foreach (var square in Fun.KnightSquares(king, isWhiteKing))
            if (Fun.Piece(square) == Fun.RealPieceFor(Pieces.N, !isWhiteKing)) yield return square;
    }

    static bool AttacksAlong(Direction line, char piece, bool isWhiteKing) =>
        piece == Fun.RealPieceFor(Pieces.Q, !isWhiteKing) || piece == Fun.RealPieceFor(line == Direction.Rook ? Pieces.R : Pieces.B, !isWhiteKing);

    List<Square> SafeSteps(bool isWhiteKing, KingReport report)
    {
        var steps = Fun.KingSquares(report.king, isWhiteKing, false)
            .FindAll(step => !report.obstacleSquares.Contains(step.position) && !report.forbiddenSquares.Contains(step.position));
        char there = Fun.Piece(report.king);
        Fun.SetPiece(report.king, Pieces.empty);
        var safe = steps.FindAll(step => IsSafeForKing(isWhiteKing, step));
        Fun.SetPiece(report.king, there);
        return safe;
    }
}
