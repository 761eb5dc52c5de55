namespace Zolo.RoyalChess;

using Zolo.Chess;

/// <summary>What a piece is worth, by its kind and by where it stands: ten for a pawn, and a little for a good place.</summary>
public static class Worth
{
    /// <summary>In the order of <see cref="Kind"/>.</summary>
    public static readonly int[] Material = [10, 30, 30, 50, 90, 900];

    // Rows from white's side up, columns from left to right. The last row of pawns makes up for the queen they become.
    static readonly float[][] pawnWhitePiP =
    [
        [0, 0, 0, 0, 0, 0, 0, 0],
        [5, 5, 5, 5, 5, 5, 5, 5],
        [1, 1, 2, 3, 3, 2, 1, 1],
        [0.5f, 0.5f, 1, 2.5f, 2.5f, 1, 0.5f, 0.5f],
        [1, 1, 1, 2, 2, 1, 1, 1],
        [1.5f, 1.5f, 1.5f, 2.5f, 2.5f, 1.5f, 1.5f, 1.5f],
        [3, 3, 2.5f, 3.5f, 3.5f, 2.5f, 3, 3],
        [90, 90, 90, 90, 90, 90, 90, 90],
    ];

    static readonly float[][] knightWhitePiP =
    [
        [-5, -4, -3, -3, -3, -3, -4, -5],
        [-4, -2, 0, 0, 0, 0, -2, -4],
        [-3, 0, 1, 1.5f, 1.5f, 1, 0, -3],
        [-3, 0.5f, 1.5f, 2, 2, 1.5f, 0.5f, -3],
        [-3, 0, 1.5f, 2, 2, 1.5f, 0, -3],
        [-3, 0.5f, 1, 1.5f, 1.5f, 1, 0.5f, -3],
        [-4, -2, 0, 0.5f, 0.5f, 0, -2, -4],
        [-5, -4, -3, -3, -3, -3, -4, -5],
    ];

    static readonly float[][] bishopWhitePip =
    [
        [-2, -1, -1, -1, -1, -1, -1, -2],
        [-1, 0, 0, 0, 0, 0, 0, -1],
        [-1, 0, 0.5f, 1, 1, 0.5f, 0, -1],
        [-1, 0.5f, 0.5f, 1, 1, 0.5f, 0.5f, -1],
        [-1, 0, 1, 1, 1, 1, 0, -1],
        [-1, 1, 1, 1, 1, 1, 1, -1],
        [-1, 0.5f, 0, 0, 0, 0, 0.5f, -1],
        [-2, -1, -1, -1, -1, -1, -1, -2],
    ];

    static readonly float[][] rookWhitePiP =
    [
        [0, 0, 0, 0, 0, 0, 0, 0],
        [0.5f, 1, 1, 1, 1, 1, 1, 0.5f],
        [-0.5f, 0, 0, 0, 0, 0, 0, -0.5f],
        [-0.5f, 0, 0, 1, 1, 0, 0, -0.5f],
        [-0.5f, 0, 0, 1, 1, 0, 0, -0.5f],
        [-0.5f, 0, 0, 0, 0, 0, 0, -0.5f],
        [-0.5f, 0, 0, 0, 0, 0, 0, -0.5f],
        [0, 0, 0, 0.5f, 0.5f, 0, 0, 0],
    ];

    static readonly float[][] queenWhitePiP =
    [
        [-2, -1, -1, -0.5f, -0.5f, -1, -1, -2],
        [-1, 0, 0, 0, 0, 0, 0, -1],
        [-1, 0, 0.5f, 0.5f, 0.5f, 0.5f, 0, -1],
        [-0.5f, 0, 0.5f, 0.5f, 0.5f, 0.5f, 0, -0.5f],
        [0, 0, 0.5f, 0.5f, 0.5f, 0.5f, 0, -0.5f],
        [-1, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0, -1],
        [-1, 0, 0.5f, 0, 0, 0, 0, -1],
        [-2, -1, -1, -0.5f, -0.5f, -1, -1, -2],
    ];

    static readonly float[][] kingWhitePiP =
    [
        [-3, -4, -4, -5, -5, -4, -4, -3],
        [-3, -4, -4, -5, -5, -4, -4, -3],
        [-3, -4, -4, -5, -5, -4, -4, -3],
        [-3, -4, -4, -5, -5, -4, -4, -3],
        [-2, -3, -3, -4, -4, -3, -3, -2],
        [-1, -2, -2, -2, -2, -2, -2, -1],
        [2, 2, 0, 0, 0, 0, 2, 2],
        [2, 3, 1, 0, 0, 1, 3, 2],
    ];

    /// <summary>By kind, then for white and black. Black knights and queens read theirs as white ones do.</summary>
    public static readonly float[][][][] Tables =
    [
        Both(pawnWhitePiP), [knightWhitePiP, knightWhitePiP], Both(bishopWhitePip), Both(rookWhitePiP), [queenWhitePiP, queenWhitePiP], Both(kingWhitePiP),
    ];

    /// <summary>All of it in one row, for the search: black counts up, white down.</summary>
    static readonly float[] flat =
    [
        .. from kind in Enumerable.Range(0, 6) from side in Enumerable.Range(0, 2) from square in Enumerable.Range(0, 64)
           select (Material[kind] + Tables[kind][side][square / 8][square % 8]) * (side == 0 ? -1 : 1),
    ];

    public static float Of(in Position position)
    {
        float sum = 0;
        for (int side = 0; side < 2; side++)
        {
            for (ulong pieces = position.Of(side); pieces != 0;)
            {
                int square = Bitboard.Take(ref pieces);
                sum += At(position[square], side, square);
            }
        }
        return sum;
    }

    /// <summary>How much a move changes the worth of the whole board.</summary>
    public static float Change(in Position position, Move move)
    {
        int side = position.Side, from = move.From, to = move.To;
        Kind kind = position[from], taken = position[to];
        float change = At(kind, side, to) - At(kind, side, from);
        if (taken != Kind.None) change -= At(taken, side ^ 1, to);
        if (kind == Kind.King && Math.Abs(to - from) == 2) change += At(Kind.Rook, side, (from + to) / 2) - At(Kind.Rook, side, to > from ? to + 1 : to - 2);
        return change;
    }

    static float At(Kind kind, int side, int square) => flat[((int)kind * 2 + side) * 64 + square];

    /// <summary>Turns the order of the rows round, in place.</summary>
    public static void ReverseArray<T>(T[] theArray) => Array.Reverse(theArray);

    static float[][][] Both(float[][] white)
    {
        float[][] black = [.. white];
        ReverseArray(black);
        return [white, black];
    }
}
