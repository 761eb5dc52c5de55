namespace Where_is_the_floor;

using System.Numerics;

/// <summary>A level. <see cref="LevelReader"/> makes it from a text file.</summary>
public sealed class floor_LevelDataHolder
{
    public List<FloorInfo> FloorInfos { get; init; } = [];
    public List<CellInfo> CellInfos { get; init; } = [];
    public short RowCount { get; init; }
    public short ColumnCount { get; init; }
}

/// <summary>A run of equal cells from its first one on: so many along the row, so many along the column; with both it is an L.</summary>
public readonly record struct CellInfo(CellType cellType, Grid StartingGrid, Grid TotalConsumes)
{
    public CellInfo(CellType cellType, EditorGrid start, EditorGrid extent)
        : this(cellType, new Grid((short)start.Row, (short)start.Column), new Grid((short)extent.Row, (short)extent.Column)) { }

    public IEnumerable<Grid> Cells
    {
        get
        {
            var (row, column) = StartingGrid;
            yield return StartingGrid;
            for (int i = 1; i < TotalConsumes.Column; i++) yield return new(row, (short)(column + i));
            for (int i = 1; i < TotalConsumes.Row; i++) yield return new((short)(row + i), column);
        }
    }
}

/// <summary>Where a floor lies: x and z of its middle.</summary>
public readonly record struct FloorInfo(CellType FloorType, Vector2 FloorPosition);
