namespace ChessLogicProtocol;

/// <summary>What every rule asks of the board: which square, what stands on it, whose it is.</summary>
public static partial class Fun
{
    /// <summary>The square that the first two characters name, or the one off the board.</summary>
    public static Square GetSquare(string position) => position.Length < 2 ? LogicData.unknownSquare : GetSquare(position[0], position[1]);
    public static Square GetSquare(char colC, char rowC) => Valid(colC, rowC) ? GetSquare(colC - 'a', '8' - rowC) : LogicData.unknownSquare;
    public static Square GetSquare(int col, int row) => col is >= 0 and < 8 && row is >= 0 and < 8 ? LogicData.squares[row * 8 + col] : LogicData.unknownSquare;
    public static Square GetSquare(int index) => index is >= 0 and < 64 ? LogicData.squares[index] : LogicData.unknownSquare;

    public static bool Valid(char colC, char rowC) => colC is >= 'a' and <= 'h' && rowC is >= '1' and <= '8';

    public static char Piece(Square s) => s.invalid ? Pieces.empty : ChessBoard.Instance.board[s.row, s.col];

    public static void SetPiece(Square s, char piece)
    {
        if (!s.invalid) ChessBoard.Instance.board[s.row, s.col] = piece;
    }

    /// <summary>The letter as a piece of the side to move.</summary>
    public static char RealPiece(char piece) => RealPieceFor(piece, LogicData.isWhiteTurn);
    public static char RealPieceFor(char piece, bool isWhite) => isWhite ? char.ToUpperInvariant(piece) : char.ToLowerInvariant(piece);
    public static bool IsWhitePiece(char piece) => char.IsAsciiLetterUpper(piece);

    public static PieceType PieceInfo(char piece) => piece switch
    {
        Pieces.empty => PieceType.EMPTY,
        Pieces.K or Pieces.k => PieceType.KING,
        _ => char.IsAsciiLetterLower(piece) ? PieceType.BLACK_PIECE : PieceType.WHITE_PIECE,
    };

    public static List<string> Positions(List<Square> squares) => squares.ConvertAll(square => square.position);
    public static bool IsAllEmptySquares(List<Square> squares) => squares.TrueForAll(square => Piece(square) == Pieces.empty);

    public static List<Square> SearchPieceOnBoard(char piece) => LogicData.squares.FindAll(square => Piece(square) == piece);

    /// <summary>The ranks, from 8 down, on which that piece of the side to move stands in a file.</summary>
    public static List<char> SearchPieceAtColumn(char piece, char col) =>
        [.. Pieces.scale123.Where(row => Piece(GetSquare(col, row)) == RealPiece(piece))];

    /// <summary>The files, from a on, on which that piece of the side to move stands in a rank.</summary>
    public static List<char> SearchPieceAtRow(char piece, char row) =>
        [.. Pieces.scaleABC.Where(col => Piece(GetSquare(col, row)) == RealPiece(piece))];

    public static void LoadSquares()
    {
        LogicData.squares = [.. Pieces.scale123.SelectMany((rank, row) => Pieces.scaleABC.Select((file, col) => new Square(false, row, col, $"{file}{rank}")))];
        LogicData.kingJump = [GetSquare("f1"), GetSquare("f8"), GetSquare("d1"), GetSquare("d8")];
        LogicData.kingDrop = [GetSquare("g1"), GetSquare("g8"), GetSquare("c1"), GetSquare("c8")];
    }

    /// <summary>The king of the side to move has left its square.</summary>
    public static void DoCatlingAbilityFalse()
    {
        if (LogicData.isWhiteTurn) LogicData.whiteCastlingAbility = false;
        else LogicData.blackCastlingAbility = false;
    }

    // ---- given

    public static int Index(string position) => position[0] - 'a' + 8 * ('8' - position[1]);
}
