namespace Zolo.Chess;

using System.Runtime.CompilerServices;
using static Zolo.Chess.Bitboard;

/// <summary>
/// A position made for searching: copy it, play a move on the copy, throw the copy away. White is side 0, black side 1;
/// a1 is square 0, h8 square 63.
/// </summary>
/// <remarks>
/// Chess has its rules twice: these, which are quick, for the computer that thinks, and the text commands of
/// <c>LogicProtocol</c> for the table, which others were promised by name. <c>tests/chess/EnginesTests.cs</c> holds them together.
/// </remarks>
public partial struct Position
{
    [InlineArray(6)] struct KindSets { ulong first; }
    [InlineArray(2)] struct SideSets { ulong first; }
    [InlineArray(64)] struct Cells { Kind first; }

    KindSets kinds;
    SideSets sides;
    Cells cells;
    byte castling;
    sbyte passed;

    public int Side { get; private set; }
    /// <summary>Half-moves since a capture or a pawn's move.</summary>
    public int Quiet { get; private set; }
    public int MoveNumber { get; private set; }
    /// <summary>The same for equal positions, and hardly ever for others.</summary>
    public ulong Key { get; private set; }

    public readonly Kind this[int square] => cells[square];
    public readonly ulong Of(Kind kind, int side) => kinds[(int)kind] & sides[side];
    public readonly ulong Of(int side) => sides[side];
    public readonly ulong All => sides[0] | sides[1];
    public readonly int King(int side) => First(Of(Kind.King, side));
    public readonly bool IsCheck => IsAttacked(King(Side), Side ^ 1);

    /// <summary>How many pieces besides pawns and the king are left to that side.</summary>
    public readonly int Pieces(int side) => Count(sides[side] & ~kinds[(int)Kind.Pawn] & ~kinds[(int)Kind.King]);

    /// <summary>Nobody has a pawn, a rook or a queen, nor more than one bishop or knight: the game ends drawn.</summary>
    public readonly bool IsBare =>
        (kinds[(int)Kind.Pawn] | kinds[(int)Kind.Rook] | kinds[(int)Kind.Queen]) == 0 && Count(sides[0]) <= 2 && Count(sides[1]) <= 2;

    public readonly bool IsAttacked(int square, int by) => (Attackers(square, All) & sides[by]) != 0;

    /// <summary>All pieces of both sides that attack the square when so much of the board is occupied.</summary>
    public readonly ulong Attackers(int square, ulong occupied) =>
        Knight[square] & kinds[(int)Kind.Knight] | Bitboard.King[square] & kinds[(int)Kind.King]
        | Pawn[64 + square] & Of(Kind.Pawn, 0) | Pawn[square] & Of(Kind.Pawn, 1)
        | Rook(square, occupied) & (kinds[(int)Kind.Rook] | kinds[(int)Kind.Queen])
        | Bishop(square, occupied) & (kinds[(int)Kind.Bishop] | kinds[(int)Kind.Queen]);

    public static ulong Reach(Kind kind, int square, ulong occupied) => kind switch
    {
        Kind.Knight => Knight[square],
        Kind.Bishop => Bishop(square, occupied),
        Kind.Rook => Rook(square, occupied),
        Kind.Queen => Rook(square, occupied) | Bishop(square, occupied),
        _ => Bitboard.King[square],
    };

    /// <summary>Plays a move of <see cref="Generate"/>.</summary>
    /// <returns>false when it leaves the own king in check; throw the position away then</returns>
    public bool Play(Move move)
    {
        int from = move.From, to = move.To, forward = Side == 0 ? 8 : -8;
        Kind kind = cells[from], taken = cells[to];
        Quiet = kind == Kind.Pawn || taken != Kind.None ? 0 : Quiet + 1;
        if (taken != Kind.None) Flip(taken, Side ^ 1, to, Kind.None);
        Flip(kind, Side, from, Kind.None);
        Kind put = move.Becomes == Kind.Pawn ? kind : move.Becomes;
        Flip(put, Side, to, put);

        if (kind == Kind.Pawn && to == passed) Flip(Kind.Pawn, Side ^ 1, to - forward, Kind.None);
        if (kind == Kind.King && Math.Abs(to - from) == 2)
        {
            int corner = to > from ? to + 1 : to - 2;
            Flip(Kind.Rook, Side, corner, Kind.None);
            Flip(Kind.Rook, Side, (from + to) / 2, Kind.Rook);
        }
        Key ^= Keys.Passed(passed) ^ Keys.Castling(castling);
        // Only a pawn that can really be taken in passing makes the position another one.
        bool canPass = kind == Kind.Pawn && to - from == 2 * forward && (Pawn[Side * 64 + from + forward] & Of(Kind.Pawn, Side ^ 1)) != 0;
        passed = (sbyte)(canPass ? from + forward : -1);
        castling &= (byte)(Kept(from) & Kept(to));
        Key ^= Keys.Passed(passed) ^ Keys.Castling(castling) ^ Keys.Side;

        if (Side == 1) MoveNumber++;
        Side ^= 1;
        return !IsAttacked(King(Side ^ 1), Side);
    }

    /// <summary>The other side moves twice; the search asks so how much a move is worth at all.</summary>
    public void Pass()
    {
        Key ^= Keys.Passed(passed) ^ Keys.Side;
        passed = -1;
        Quiet = 0;
        Side ^= 1;
    }

    /// <summary>The same position with one piece less.</summary>
    public readonly Position Without(int square)
    {
        var position = this;
        position.Flip(cells[square], (int)(sides[1] >> square & 1), square, Kind.None);
        position.passed = -1;
        position.castling &= (byte)Kept(square);
        position.Key ^= Keys.Passed(passed) ^ Keys.Passed(-1) ^ Keys.Castling(castling) ^ Keys.Castling(position.castling);
        return position;
    }

    /// <summary>The castling rights that are left when something leaves or reaches the square: bits K, Q, k, q.</summary>
    static int Kept(int square) => square switch { 4 => 12, 7 => 14, 0 => 13, 60 => 3, 63 => 11, 56 => 7, _ => 15 };

    /// <summary>Puts a piece on a square or takes it away.</summary>
    void Flip(Kind kind, int side, int square, Kind left)
    {
        kinds[(int)kind] ^= 1UL << square;
        sides[side] ^= 1UL << square;
        cells[square] = left;
        Key ^= Keys.Piece(kind, side, square);
    }

    static class Keys
    {
        static readonly ulong[] numbers = [.. Enumerable.Range(1, 6 * 128 + 65 + 16 + 1).Select(Scramble)];

        public static ulong Side => numbers[6 * 128 + 65 + 16];
        public static ulong Piece(Kind kind, int side, int square) => numbers[(int)kind * 128 + side * 64 + square];
        public static ulong Passed(int square) => numbers[6 * 128 + square + 1];
        public static ulong Castling(int rights) => numbers[6 * 128 + 65 + rights];

        static ulong Scramble(int index)
        {
            ulong mixed = (ulong)index * 0x9E3779B97F4A7C15;
            mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
            mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
            return mixed ^ mixed >> 31;
        }
    }
}
