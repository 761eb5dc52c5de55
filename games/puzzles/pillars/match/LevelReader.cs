namespace Where_is_the_floor;

using System.Numerics;

/// <summary>
/// Reads levels drawn as text, as one sees them from behind the ball: the start below, the finish above.
/// <code>
/// o  a stone that stays        ~  one that sinks behind the ball       #  a wall
/// d  a stone with a diamond    *  a sinking one with a diamond
/// S  the starting floor        F  the finishing floor: each 5 wide and 4 deep
/// </code>
/// A line that begins with a semicolon is a note.
/// </summary>
public static class LevelReader
{
    public const int FloorWidth = 5, FloorDepth = 4;

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "levels", "pillars");

    /// <summary>The levels of the game in their order.</summary>
    public static IReadOnlyList<floor_LevelDataHolder> All() =>
        [.. Directory.EnumerateFiles(Folder, "*.txt").Order(StringComparer.Ordinal)
            .Select(path => Read(Path.GetFileNameWithoutExtension(path), File.ReadAllLines(path)))];

    public static floor_LevelDataHolder Read(string name, IEnumerable<string> lines)
    {
        string[] rows = [.. lines.Where(static line => !line.StartsWith(';') && line.Trim().Length > 0).Reverse().Select(static line => line.TrimEnd())];
        int width = rows.Max(static row => row.Length);
        var cells = new List<CellInfo>();
        for (int row = 0; row < rows.Length; row++)
        {
            // Column 0 is the last sign: the world counts from the right.
            string line = rows[row].PadRight(width);
            for (int column = 0, run; column < width; column += run)
            {
                char sign = line[width - 1 - column];
                for (run = 1; column + run < width && line[width - 1 - column - run] == sign;) run++;
                if (sign != ' ') cells.Add(new(Kind(name, row, sign), new EditorGrid(row, column), new EditorGrid(1, run)));
            }
        }
        return new()
        {
            RowCount = (short)rows.Length, ColumnCount = (short)width, CellInfos = cells,
            FloorInfos = [Floor(name, cells, CellType.First_Floor), Floor(name, cells, CellType.Second_Floor)],
        };
    }

    static CellType Kind(string name, int row, char sign) => sign switch
    {
        'o' => CellType.Non_Dropable,
        '~' => CellType.Dropable,
        '#' => CellType.Non_Dropable_Border,
        'd' => CellType.Non_Dropable_With_Diamond,
        '*' => CellType.Dropable_With_Diamond,
        'S' => CellType.First_Floor,
        'F' => CellType.Second_Floor,
        _ => throw new FormatException($"Level {name}, row {row} from below: there is no \"{sign}\"."),
    };

    static FloorInfo Floor(string name, List<CellInfo> cells, CellType type)
    {
        Vector3[] places = [.. cells.Where(cell => cell.cellType == type).SelectMany(static cell => cell.Cells).Select(static cell => cell.Place)];
        if (places.Length != FloorWidth * FloorDepth || places.Max(static at => at.X) - places.Min(static at => at.X) != FloorWidth - 1)
            throw new FormatException($"Level {name}: {type} is not {FloorWidth} wide and {FloorDepth} deep.");
        return new(type, new(places.Average(static at => at.X), places.Average(static at => at.Z)));
    }
}
