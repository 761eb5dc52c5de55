namespace ChessLogicProtocol;

/// <summary>A move text, read. Squares that were not found lie off the board.</summary>
public record struct MoveReport()
{
    /// <summary>The text was understood; the move may still be illegal.</summary>
    public bool isValid;
    public bool isCastling;
    public bool isPromote;
    /// <summary>What stands on the end square afterwards.</summary>
    public char piece = Pieces.empty;
    public Square start = LogicData.unknownSquare, end = LogicData.unknownSquare;
    /// <summary>The way of the rook in a castling.</summary>
    public Square start2 = LogicData.unknownSquare, end2 = LogicData.unknownSquare;
    public string pgn = "";
    public string castlingMove = "";
}

/// <summary>
/// Reads move texts: "Nf3", "Nbd7", "Ng1f3", "R1xa3", "e4", "exd5", "e8=Q", "O-O". When two pieces fit a short text, the
/// first one found is meant, whether it may move or not.
/// </summary>
public sealed class MoveInfo
{
    public static MoveInfo Instance { get; } = new();

    MoveReport report;

    public MoveReport GetMoveReport(string? pgn)
    {
        report = new MoveReport { pgn = pgn ?? "" };
        StoreMoveReportData(report.pgn);
        return report;
    }

    public void StoreMoveReportData(string pgn)
    {
        if (pgn.Length <= 1 || pgn.Contains('`')) return;
        if (LogicData.needPromotePown) LogicData.callbacks.PromotePown();
        else if (Pieces.pieces.Contains(pgn[0])) ActionForPowerPiece(pgn);
        else if (Pieces.castling.Contains(pgn.ToUpperInvariant())) ActionForCastling(pgn);
        else ActionForPown(pgn);
    }

    public void ActionForPowerPiece(string pgn)
    {
        report.piece = Fun.RealPiece(pgn[0]);
        string body = pgn[1..];
        if (body.Contains('+')) body = body[..^1];
        report.end = Fun.GetSquare(body.Length < 3 ? body : body[^2..]);
        if (report.end.invalid) return;

        int cut = body.IndexOf('x');
        string prefix = body.Length < (cut < 0 ? 3 : 4) ? "" : cut < 0 ? body[..^2] : body[..cut];
        if (prefix.Length == 2)
        {
            report.start = Fun.GetSquare(prefix);
            report.isValid = Fun.Piece(report.start) == report.piece;
            return;
        }
        if (prefix.Length == 1 && !Pieces.scaleABC.Contains(prefix[0]) && !Pieces.scale123.Contains(prefix[0])) return;
        report.isValid = true;
        report.start = Candidates(prefix)
            .FirstOrDefault(start => Fun.Piece(start) == report.piece && Fun.IsAllEmptySquares(Fun.GetAllSquares(start, report.end)), LogicData.unknownSquare);
    }

    public void ActionForCastling(string pgn)
    {
        report.isValid = report.isCastling = true;
        report.piece = Fun.RealPiece(Pieces.K);
        report.castlingMove = pgn.ToUpperInvariant();
        char row = LogicData.isWhiteTurn ? '1' : '8';
        if (report.castlingMove == Pieces.castling[0])
            CastlingHelperMethod(row, Pieces.kingRook, Pieces.kingKingSite, Pieces.rookKingSite, row, Pieces.rookKingSite);
        else CastlingHelperMethod(row, Pieces.queenRook, Pieces.kingQueenSite, Pieces.rookQueenSite, row, Pieces.rookQueenSite);
    }

    /// <param name="castlingRow">and the file that the king crosses: the other four tell them already</param>
    public void CastlingHelperMethod(char row, char rook, char newKing, char newRook, char castlingRow, char jumpCol)
    {
        report.start = Fun.GetSquare(Pieces.king, row);
        report.start2 = Fun.GetSquare(rook, row);
        if (Fun.Piece(report.start) != report.piece || Fun.Piece(report.start2) != Fun.RealPiece(Pieces.R)) return;
        report.end = Fun.GetSquare(newKing, row);
        report.end2 = Fun.GetSquare(newRook, row);
    }

    public void ActionForPown(string pgn)
    {
        report.piece = Fun.RealPiece(Pieces.P);
        int equal = pgn.IndexOf('=');
        if (equal < 0)
        {
            report.isValid = FindPawn(pgn);
            return;
        }
        bool isNamed = equal == pgn.Length - 2 && Pieces.promote.Contains(pgn[^1]);
        if (!isNamed || !FindPawn(pgn[..equal]) || report.end.row is not (0 or 7)) return;
        report.isValid = report.isPromote = true;
        report.piece = Fun.RealPiece(pgn[^1]);
    }

    /// <summary>Finds the pawn that "e4" or "exd5" means.</summary>
    bool FindPawn(string text)
    {
        bool isCapture = text.Length > 2;
        if (isCapture && !text.Contains('x')) return false;
        report.end = Fun.GetSquare(isCapture ? text[2..] : text);
        var back = LogicData.isWhiteTurn ? Direction.Bottom : Direction.Top;
        var behind = Fun.TargetSquare(report.end, back, 1);
        if (behind.invalid) return false;
        bool isFree = Fun.Piece(report.end) == Pieces.empty;
        if (isCapture ? isFree && report.end != Fun.PassedSquare() : !isFree) return false;
        if (isCapture) report.start = Fun.GetSquare(text[0], behind.position[1]);
        else
        {
            bool fromHome = Fun.Piece(behind) == Pieces.empty && report.end.position[1] == (LogicData.isWhiteTurn ? '4' : '5');
            report.start = fromHome ? Fun.TargetSquare(report.end, back, 2) : behind;
        }
        return Fun.Piece(report.start) == report.piece;
    }

    /// <summary>Where the piece may come from: its file, its rank, or any square from which it reaches the end.</summary>
    IEnumerable<Square> Candidates(string prefix)
    {
        if (prefix.Length != 1)
            return report.piece is 'K' or 'k'
                ? Fun.KingSquares(report.end, !LogicData.isWhiteTurn, true)
                : Fun.PieceSquares(report.end, report.piece, !LogicData.isWhiteTurn);
        char line = prefix[0];
        return Pieces.scaleABC.Contains(line)
            ? Fun.SearchPieceAtColumn(report.piece, line).Select(row => Fun.GetSquare(line, row))
            : Fun.SearchPieceAtRow(report.piece, line).Select(col => Fun.GetSquare(col, line));
    }
}
