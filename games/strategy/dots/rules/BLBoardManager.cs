namespace BoxLine;

/// <summary>The board: its lines, the boxes between them, and all that follows from a drawn line. Every line is kept once; boxes count theirs.</summary>
public sealed class BLBoardManager
{
    readonly BLPlayerType[,] level, upright;
    readonly List<BLBox> closed = [];

    public BLBoardManager(int rows, int columns)
    {
        (Rows, Columns) = (rows, columns);
        level = new BLPlayerType[rows + 1, columns];
        upright = new BLPlayerType[rows, columns + 1];
        foreach (var line in Lines) OwnerOf(line) = BLPlayerType.None;
        Boxes = new BLBox[rows, columns];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                BoxGroups[(int)BLPhase.NoBooked].Add(Boxes[row, column] = new(this, new(row, column)));
    }

    public int Rows { get; }
    public int Columns { get; }
    public BLBox[,] Boxes { get; }
    public BLPlayerManager Players { get; } = new();

    /// <summary>
    /// The boxes by <see cref="BLPhase"/>, each list in the order in which they came there: the computer's choice hangs on
    /// that order.
    /// </summary>
    public List<BLBox>[] BoxGroups { get; } = [[], [], [], [], []];

    /// <summary>The boxes that the last line has closed.</summary>
    public IReadOnlyList<BLBox> Closed => closed;

    public bool IsOver => BoxGroups[(int)BLPhase.AllBooked].Count == Boxes.Length;

    public IEnumerable<BLLine> Lines
    {
        get
        {
            for (int row = 0; row <= Rows; row++)
                for (int column = 0; column <= Columns; column++)
                {
                    if (column < Columns) yield return new(row, column, true);
                    if (row < Rows) yield return new(row, column, false);
                }
        }
    }

    /// <summary>The line as the side of a box; none beyond the edge.</summary>
    public BLTurnData? SideOf(BLLine line)
    {
        var (row, column, isLevel) = line;
        if (GetBox(new(row, column)) is { } box) return new(box, isLevel ? Direction.Up : Direction.Left);
        box = GetBox(isLevel ? new(row - 1, column) : new(row, column - 1));
        return box is null ? null : new(box, isLevel ? Direction.Down : Direction.Right);
    }

    public ref BLPlayerType OwnerOf(BLLine line) => ref (line.IsLevel ? level : upright)[line.Row, line.Column];
    public bool IsDrawn(BLLine line) => OwnerOf(line) != BLPlayerType.None;

    public BLBox? GetBox(BLLocation place) =>
        place.Row >= 0 && place.Row < Rows && place.Column >= 0 && place.Column < Columns ? Boxes[place.Row, place.Column] : null;

    /// <summary>Draws a line for the player on turn; false when it is there already.</summary>
    public bool DrawLine(BLBox box, Direction side)
    {
        if (side == Direction.None || box.isDirectionBooked(side)) return false;
        OwnerOf(box.LineOn(side)) = Players.CurrentTurn;
        closed.Clear();
        // The box across the line counts first.
        if (box.GetBoxOnDir(side) is { } neighbour) Count(neighbour);
        Count(box);
        Players.ChangeTurn(closed.Count > 0);
        return true;
    }

    void Count(BLBox box)
    {
        BoxGroups[(int)box.Phase].Remove(box);
        box.Phase = box.Phase == BLPhase.NoBooked ? BLPhase.OneBooked : box.Phase + 1;
        BoxGroups[(int)box.Phase].Add(box);
        if (!box.isBooked) return;
        box.Owner = Players.CurrentTurn;
        Players.UpdateScore();
        closed.Add(box);
    }
}
