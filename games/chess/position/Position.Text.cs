/*
 * Turns a position's text into a Position and a Move into notation. TryRead has PutPieces fill the
 * board through Flip, which keeps sets, cells and Key in step, then adds side, castling and the
 * passed square to Key itself. Castling and passing are checked against the pieces, so these must
 * be placed first. After a false result the position may be half filled.
 */
namespace Zolo.Chess;

/// <summary>Reads positions and writes moves.</summary>
public partial struct Position
{
    const string Letters = "PNBRQK";

    /// <summary>Reads a position in Forsyth-Edwards Notation.</summary>
    public static bool TryRead(string fen, out Position position)
    {
        position = new() { passed = -1, MoveNumber = 1 };
        // Pawn is 0, so cells left at their default would read as pawns and PutPieces would refuse
        // them as occupied.
        for (int i = 0; i < 64; i++) position.cells[i] = Kind.None;
        string[] fields = fen.Split(' ');
        if (fields.Length < 4 || !position.PutPieces(fields[0]) || fields[1] is not ("w" or "b")) return false;
        if (fields[1] == "b")
        {
            position.Side = 1;
            position.Key ^= Keys.Side;
        }
        for (int i = 0; i < 4; i++)
        {
            // For "q", i = 3 gives home 60 (e8) and corner 56 (a8). A right whose king or rook is
            // not at home is dropped.
            int home = i / 2 * 56 + 4, corner = home + (i % 2 == 0 ? 3 : -4);
            bool inPlace = position.King(i / 2) == home && (position.Of(Kind.Rook, i / 2) >> corner & 1) != 0;
            if (fields[2].Contains("KQkq"[i]) && inPlace) position.castling |= (byte)(1 << i);
        }
        int forward = position.Side == 0 ? 8 : -8;
        if (fields[3] is [>= 'a' and <= 'h', '3' or '6'])
        {
            int square = fields[3][0] - 'a' + (fields[3][1] - '1') * 8;
            // With White to move and "e6", square is 44 and a black pawn must stand on 44 - 8 = 36
            // (e5); otherwise passed stays -1.
            if ((position.Of(Kind.Pawn, position.Side ^ 1) >> square - forward & 1) != 0 && position.cells[square] == Kind.None)
                position.passed = (sbyte)square;
        }
        position.Key ^= Keys.Castling(position.castling) ^ Keys.Passed(position.passed);
        if (fields.Length > 4 && int.TryParse(fields[4], out int quiet)) position.Quiet = quiet;
        if (fields.Length > 5 && int.TryParse(fields[5], out int number)) position.MoveNumber = number;
        // The side that has just moved must not stand in check.
        return !position.IsAttacked(position.King(position.Side ^ 1), position.Side);
    }

    /// <summary>
    /// The move as the rules read it: pieces with their full start square, so that no other piece can be meant; pawns as
    /// "e4", "exd5", "e8Q", "exd8Q".
    /// </summary>
    public readonly string Text(Move move)
    {
        // The moving piece is read from its start square, so ask for the text before the move is
        // played.
        string from = Name(move.From), to = Name(move.To);
        Kind kind = cells[move.From];
        if (kind == Kind.King && Math.Abs(move.To - move.From) == 2) return move.To > move.From ? "O-O" : "O-O-O";
        if (kind != Kind.Pawn) return Letters[(int)kind] + from + to;
        // A pawn changes file only when it takes, so this also finds a capture in passing, whose
        // target cell is empty.
        return (from[0] == to[0] ? "" : from[0] + "x") + to + (move.Becomes == Kind.Pawn ? "" : Letters[(int)move.Becomes]);
    }

    static string Name(int square) => $"{(char)('a' + square % 8)}{square / 8 + 1}";

    bool PutPieces(string placement)
    {
        int square = 56;
        foreach (char sign in placement)
        {
            // A full rank moves square on by 8: from a8 it goes 56 to 64, then back to 48 (a7).
            // After the last rank it must be 8.
            if (sign == '/') square -= 16;
            else if (sign is >= '1' and <= '8') square += sign - '0';
            else
            {
                int kind = Letters.IndexOf(char.ToUpperInvariant(sign));
                if (kind < 0 || square is < 0 or > 63 || cells[square] != Kind.None) return false;
                Flip((Kind)kind, char.IsUpper(sign) ? 0 : 1, square, (Kind)kind);
                square++;
            }
        }
        bool pawnsOutside = (kinds[0] & (Bitboard.Rank1 | Bitboard.Rank1 << 56)) != 0;
        return square == 8 && !pawnsOutside && Bitboard.Count(Of(Kind.King, 0)) == 1 && Bitboard.Count(Of(Kind.King, 1)) == 1;
    }
}
