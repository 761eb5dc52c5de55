namespace Hunter;

using static GridType;

/// <summary>
/// Reads levels drawn with letters, the far row first: <c>.</c> floor, <c>P</c> the hunter's entrance, <c>a</c> a guard,
/// <c>s</c> a guard with a shield, and for blocks <c>#</c> wall, <c>w</c> wood, <c>b</c> brick, <c>c</c> concrete.
/// </summary>
public static class LevelReader
{
    const string letters = ".Paswbc#";

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "levels", "hunter3d");

    public static GridData Tutorial => Read("tutorial", File.ReadAllLines(Path.Combine(Folder, "tutorial.txt")));

    /// <summary>The levels of the game in their order.</summary>
    public static IReadOnlyList<GridData> All() =>
        [.. Directory.EnumerateFiles(Folder, "??.txt").Order(StringComparer.Ordinal)
            .Select(static path => Read(Path.GetFileNameWithoutExtension(path), File.ReadAllLines(path)))];

    public static GridData Read(string name, IEnumerable<string> lines)
    {
        string[] rows = [.. lines.Select(static line => line.Trim()).Where(static line => line.Length > 0).Reverse()];
        if (rows.Length == 0 || rows.Any(row => row.Length != rows[0].Length)) throw new FormatException($"Level {name} is no rectangle.");
        var cells = new List<Grid>();
        for (int x = 0; x < rows[0].Length; x++)
            for (int y = 0; y < rows.Length; y++)
            {
                int value = letters.IndexOf(rows[y][x]);
                cells.Add(value >= 0 ? new(x, y, (GridType)value) : throw new FormatException($"Level {name} has an unknown letter: {rows[y][x]}"));
            }
        return cells.Exists(static cell => cell.value == player)
            ? new(rows[0].Length, rows.Length, 1, cells)
            : throw new FormatException($"Level {name} has no entrance.");
    }
}
