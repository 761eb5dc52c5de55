namespace BoxLine;

/// <summary>One box of the board. Its sides belong to the board, which shares them between neighbours.</summary>
public sealed class BLBox(BLBoardManager board, BLLocation location)
{
    public BLLocation Location { get; } = location;
    public BLPhase Phase { get; internal set; } = BLPhase.NoBooked;
    public BLPlayerType Owner { get; internal set; } = BLPlayerType.None;
    public bool isBooked => Phase == BLPhase.AllBooked;

    /// <summary>The neighbour on that side; nothing beyond the edge.</summary>
    public BLBox? GetBoxOnDir(Direction side) => side == Direction.None ? null : board.GetBox(Location.On(side));

    public BLLine LineOn(Direction side) => side switch
    {
        Direction.Up => new(Location.Row, Location.Column, true),
        Direction.Down => new(Location.Row + 1, Location.Column, true),
        Direction.Left => new(Location.Row, Location.Column, false),
        _ => new(Location.Row, Location.Column + 1, false),
    };

    public bool isDirectionBooked(Direction side) => side != Direction.None && board.IsDrawn(LineOn(side));

    public IEnumerable<Direction> FreeSides => Directions.All.Where(side => !isDirectionBooked(side));

    // ---- given

    public Direction GetDirectionOfNearbyBox(BLBox box)
    {
        foreach (var side in Directions.All)
            if (GetBoxOnDir(side) == box) return side;
        return Direction.None;
    }
}
