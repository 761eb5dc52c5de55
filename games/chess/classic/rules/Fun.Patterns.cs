namespace ChessLogicProtocol;

/// <summary>
/// How each kind of piece moves, its own king's safety aside. The order of the squares matters: it decides which piece a
/// short move text means. Kings are never taken.
/// </summary>
public static partial class Fun
{
    static readonly Direction[] diagonals = [Direction.LeftTop, Direction.RightTop, Direction.LeftBottom, Direction.RightBottom];
    static readonly Direction[] kingSteps =
        [Direction.Top, Direction.Bottom, Direction.Left, Direction.Right, Direction.LeftTop, Direction.LeftBottom, Direction.RightTop, Direction.RightBottom];
    static readonly (int Row, int Col)[] knightJumps = [(-2, -1), (-2, 1), (-1, 2), (1, 2), (2, -1), (2, 1), (-1, -2), (1, -2)];

    public static List<Square> PieceSquares(Square start, char piece, bool isWhite) => char.ToUpperInvariant(piece) switch
    {
        Pieces.R => RookSquares(start, isWhite),
        Pieces.B => BishopSquares(start, isWhite),
        Pieces.Q => QueenSquares(start, isWhite),
        Pieces.N => KnightSquares(start, isWhite),
        Pieces.K => KingSquares(start, isWhite, false),
        Pieces.P => PawnSquares(start, isWhite),
        _ => [],
    };

    public static List<Square> RookSquares(Square start, bool isWhite) =>
    [
        .. RookPoints_Helper(start, Direction.Top, isWhite),
        .. RookPoints_Helper(start, Direction.Right, isWhite),
        .. RookPoints_Helper(start, Direction.Bottom, isWhite),
        .. RookPoints_Helper(start, Direction.Left, isWhite),
    ];

    /// <summary>All four diagonals at once, the nearest squares first.</summary>
    public static List<Square> BishopSquares(Square start, bool isWhite) =>
        [.. diagonals.SelectMany(diagonal => RookPoints_Helper(start, diagonal, isWhite)).OrderBy(square => Distance(start, square, true))];

    public static List<Square> QueenSquares(Square start, bool isWhite) => [.. RookSquares(start, isWhite), .. BishopSquares(start, isWhite)];

    public static List<Square> KnightSquares(Square start, bool isWhite) =>
        start.invalid ? [] : [.. knightJumps.Select(jump => GetSquare(start.col + jump.Col, start.row + jump.Row)).Where(square => CanLand(square, isWhite))];

    /// <param name="searchKing">for finding the king that can come here: squares that hold the other colour's king count too</param>
    public static List<Square> KingSquares(Square start, bool isWhite, bool searchKing)
    {
        var around = kingSteps.Select(step => TargetSquare(start, step, 1));
        return searchKing
            ? [.. around.Where(square => CanLand(square, isWhite) || !square.invalid && Piece(square) == RealPieceFor(Pieces.K, !isWhite))]
            : [.. around.Where(square => CanLand(square, isWhite) && !IsNextToKing(square, !isWhite))];
    }

    public static List<Square> PawnSquares(Square start, bool isWhite)
    {
        if (start.invalid || Piece(start) != RealPieceFor(Pieces.P, isWhite)) return [];
        List<Square> targets = [];
        var forward = isWhite ? Direction.Top : Direction.Bottom;
        var ahead = TargetSquare(start, forward, 1);
        if (!ahead.invalid && Piece(ahead) == Pieces.empty)
        {
            targets.Add(ahead);
            var second = TargetSquare(start, forward, 2);
            if (start.row == (isWhite ? 6 : 1) && Piece(second) == Pieces.empty) targets.Add(second);
        }
        foreach (var side in isWhite ? new[] { Direction.LeftTop, Direction.RightTop } : [Direction.RightBottom, Direction.LeftBottom])
        {
            var target = TargetSquare(start, side, 1);
            if (Piece(target) != Pieces.empty && CanLand(target, isWhite)) targets.Add(target);
        }
        var passed = PassedSquare();
        if (isWhite == LogicData.isWhiteTurn && !passed.invalid && ahead.row == passed.row && Math.Abs(start.col - passed.col) == 1) targets.Add(passed);
        return targets;
    }

    /// <summary>The square that a pawn's double step has just passed over, where it can be taken now.</summary>
    public static Square PassedSquare()
    {
        if (LogicData.isEnPassant != 1 || LogicData.moves.Count == 0 || LogicData.undoMoves.Count > 0) return LogicData.unknownSquare;
        return TargetSquare(GetSquare(LogicData.moves[^1][3..]), LogicData.isWhiteTurn ? Direction.Top : Direction.Bottom, 1);
    }

    /// <summary>A pawn that goes to an empty square of another file takes en passant.</summary>
    public static bool IsEnPassant(Square start, Square end) =>
        char.ToUpperInvariant(Piece(start)) == Pieces.P && start.col != end.col && Piece(end) == Pieces.empty;

    /// <summary>Where the pawn stands that is taken en passant.</summary>
    public static Square EnPassantVictim(Square start, Square end) => GetSquare(end.col, start.row);

    public static bool IsNextToKing(Square square, bool isWhiteKing)
    {
        var king = SearchPieceOnBoard(RealPieceFor(Pieces.K, isWhiteKing));
        return king.Count > 0 && Distance(square, king[0], true) <= 1;
    }

    /// <summary>The squares where that colour's king may land by castling now: king side, then queen side.</summary>
    public static List<Square> GetCastlingSquares(bool isWhiteKing)
    {
        var home = GetSquare(Pieces.king, isWhiteKing ? '1' : '8');
        bool able = isWhiteKing ? LogicData.whiteCastlingAbility : LogicData.blackCastlingAbility;
        if (!able || Piece(home) != RealPieceFor(Pieces.K, isWhiteKing) || !MoveFilter.Instance.IsSafeForKing(isWhiteKing, home)) return [];
        List<Square> landings = [];
        if (!(isWhiteKing ? LogicData.whiteKighSiteRookMove : LogicData.blackKighSiteRookMove))
            GetCastlingSquares_Helper(landings, home, Pieces.kingRook, Pieces.kingKingSite, isWhiteKing);
        if (!(isWhiteKing ? LogicData.whiteQueenSiteRookMove : LogicData.blackQueenSiteRookMove))
            GetCastlingSquares_Helper(landings, home, Pieces.queenRook, Pieces.kingQueenSite, isWhiteKing);
        return landings;
    }

    static void GetCastlingSquares_Helper(List<Square> landings, Square home, char rookFile, char landingFile, bool isWhiteKing)
    {
        char rank = home.position[1];
        Square corner = GetSquare(rookFile, rank), landing = GetSquare(landingFile, rank);
        if (Piece(corner) == RealPieceFor(Pieces.R, isWhiteKing) && IsAllEmptySquares(GetAllSquares(home, corner))
            && MoveFilter.Instance.IsSafeForKing(isWhiteKing, landing) && !IsNextToKing(landing, !isWhiteKing)) landings.Add(landing);
    }

    /// <summary>A line of free squares, with the first piece of the other colour at its end.</summary>
    static List<Square> RookPoints_Helper(Square start, Direction direction, bool isWhite)
    {
        List<Square> line = [];
        foreach (var square in TargetSquares(start, direction))
        {
            if (CanLand(square, isWhite)) line.Add(square);
            if (Piece(square) != Pieces.empty) break;
        }
        return line;
    }

    static bool CanLand(Square square, bool isWhite)
    {
        if (square.invalid) return false;
        var there = PieceInfo(Piece(square));
        return there == PieceType.EMPTY || there == (isWhite ? PieceType.BLACK_PIECE : PieceType.WHITE_PIECE);
    }
}
