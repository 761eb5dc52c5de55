namespace ChessLogicProtocol;

public enum PieceType { WHITE_PIECE, BLACK_PIECE, EMPTY, KING }

/// <summary>The letters of pieces, files and ranks. White pieces are upper case, black ones lower case.</summary>
public static class Pieces
{
    public const char empty = ' ';
    public const char R = 'R', N = 'N', B = 'B', K = 'K', Q = 'Q', P = 'P', k = 'k';
    public const string cutStr = "x", plusStr = "+", equalStr = "=", hashStr = "#", noneStr = "";

    /// <summary>Files of a castling: where king and rook start and land on either side.</summary>
    public const char king = 'e', kingRook = 'h', kingKingSite = 'g', rookKingSite = 'f', queenRook = 'a', kingQueenSite = 'c', rookQueenSite = 'd';

    public static readonly char[] pieces = [R, N, B, K, Q];
    public static readonly char[] promote = [Q, R, N, B];
    public static readonly string[] castling = ["O-O", "O-O-O"];
    public static readonly char[] scaleABC = ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h'];
    public static readonly char[] scale123 = ['8', '7', '6', '5', '4', '3', '2', '1'];

    /// <summary>The order in which pieces are asked to save a checked king.</summary>
    public static readonly char[] kingDdefender = [N, B, R, Q, P];
    public static readonly char[] attackKingFromFar = [Q, R, B];
}
