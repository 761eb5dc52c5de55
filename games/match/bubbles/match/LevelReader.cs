namespace BubbleShooterEditor;

using System.Globalization;
using BubbleShooter;

/// <summary>
/// Reads levels written as text. The first line has the shots and the scores for one, two and three stars; then comes the
/// honeycomb, a line for each row, eleven bubbles in each:
/// <code>
/// r g b y p s   red, green, blue, yellow, pink, sky blue        rb   a bubble of two colours        .   nothing
/// r-  chained   r=  twice chained   r7  counter   r~  water   r%  slime   r^  ice   #  stone   *  diamond   @  black hole
/// </code>
/// </summary>
public static class LevelReader
{
    const string colors = " rgbyps", marks = " -= #*@~%^";

    static readonly char[] between = [' '];

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "levels", "bubbles");

    /// <summary>The levels of the game in their order.</summary>
    public static IReadOnlyList<LevelData> AllLevels => all.Value;

    static readonly Lazy<IReadOnlyList<LevelData>> all = new(static () =>
        [.. Directory.EnumerateFiles(Folder, "*.txt").Order(StringComparer.Ordinal).Select(static file => Read(File.ReadAllText(file)))]);

    public static LevelData Read(string text)
    {
        string[] lines = text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        int[] numbers = [.. Words(lines[0]).Select(static word => int.Parse(word, CultureInfo.InvariantCulture))];
        if (numbers.Length != 4) throw new FormatException("The first line has the shots and three scores.");

        // Shots need rows in which they can land.
        var field = new Grid2(LevelData.Columns, lines.Length - 1 + numbers[0]);
        for (int row = 1; row < lines.Length; row++)
        {
            string[] cells = Words(lines[row]);
            if (cells.Length != LevelData.Columns) throw new FormatException($"Row {row} has {cells.Length} bubbles.");
            for (int column = 0; column < cells.Length; column++) field.AllBubbles[column, row - 1] = Cell(cells[column]);
        }
        var level = new LevelData();
        level.SetData(field.GenerateColors(), field.GenerateTypes(), field.GenerateCounter(), numbers[0], numbers[3], numbers[1..]);
        return level;
    }

    static string[] Words(string line) => line.Split(between, StringSplitOptions.RemoveEmptyEntries);

    static Bubble2 Cell(string word)
    {
        if (word == ".") return default;
        string painted = word.TrimEnd([.. marks.Skip(1), .. "0123456789"]), mark = word[painted.Length..];
        int count = 0;
        var type = mark.Length == 0 ? BubbleType.NORMAL
            : int.TryParse(mark, CultureInfo.InvariantCulture, out count) ? BubbleType.COUNTER_BUBBLE
            : mark.Length == 1 ? (BubbleType)marks.IndexOf(mark[0]) : throw Unknown();
        return painted.Length switch
        {
            0 when type is BubbleType.STONE or BubbleType.DIAMOND or BubbleType.BLACK_HOLE => new(type, BubbleColor.NONE),
            1 => new(type, Color(painted[0]), mCount: count),
            2 => new(type, BubbleColor.DOUBLE_COLOR, Color(painted[0]), Color(painted[1]), count),
            _ => throw Unknown(),
        };

        BubbleColor Color(char letter) => colors.IndexOf(letter) is > 0 and var color ? (BubbleColor)color : throw Unknown();
        FormatException Unknown() => new($"\"{word}\" is no bubble.");
    }
}
