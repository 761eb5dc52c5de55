namespace Zolo.Chess;

public enum Kind : byte { Pawn, Knight, Bishop, Rook, Queen, King, None }

/// <summary>From, to, and what a pawn becomes, in sixteen bits. A castling is the king's move. The default is no move.</summary>
public readonly record struct Move(ushort Bits)
{
    public Move(int from, int to, Kind becomes = Kind.Pawn) : this((ushort)(from | to << 6 | (int)becomes << 12)) { }

    public int From => Bits & 63;
    public int To => Bits >> 6 & 63;
    /// <summary>Pawn for every move that is no promotion.</summary>
    public Kind Becomes => (Kind)(Bits >> 12);
    public bool IsNone => Bits == 0;
}
