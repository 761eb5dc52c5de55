namespace TrickyPuzzle;

using System.Globalization;

/// <summary>
/// Reads riddles as they look. The last line ends with the answer, which the player doesn't see; below it stands the
/// wrong answer that tempts.
/// <code>
/// banana-3 + banana-3 = 18
/// biscuit + banana-2 = 11
/// biscuit x banana-1 = 15
/// tempting 45
/// </code>
/// </summary>
public static class PuzzleReader
{
    const string tempting = "tempting";

    static string Folder => Path.Combine(AppContext.BaseDirectory, "levels", "riddles");

    /// <summary>The riddles of the game in their order.</summary>
    public static IReadOnlyList<Puzzle> All() =>
        [.. Directory.EnumerateFiles(Folder, "*.txt").Order(StringComparer.Ordinal)
            .Select(static path => Read(Path.GetFileNameWithoutExtension(path), File.ReadAllLines(path)))];

    public static Puzzle Read(string name, IEnumerable<string> text)
    {
        var lines = text.Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(static words => words.Length > 0).ToArray();
        try
        {
            if (lines.Length < 3 || lines[^1] is not [tempting, var wrong])
                throw new FormatException($"it needs two lines or more, and \"{tempting}\" with a number");
            PuzzleLine[] rows = [.. lines[..^1].Select(Line)];
            if (rows.Any(static row => row.puzzleElems is not [.., { relatedSign: Arithmetics.EQUAL }, { puzzleElemData.showText: true }]))
                throw new FormatException("each line ends with = and a number");
            var last = rows[^1].puzzleElems;
            rows[^1] = new([.. last.SkipLast(1)]);
            return new(name, rows, last[^1].puzzleElemData.value, Number(wrong));
        }
        catch (FormatException problem) { throw new FormatException($"Riddle {name}: {problem.Message}"); }
    }

    /// <summary>Elements and signs in turn.</summary>
    static PuzzleLine Line(string[] words) =>
        new([.. words.Chunk(2).Select(static pair => new PuzzleElemRelation(Element(pair[0]),
            pair.Length > 1 ? ArithmeticTexts.Sign(pair[1]) : Arithmetics.NONE))]);

    static PuzzleElementData Element(string word) => char.IsDigit(word[0]) ? new("", Number(word), showText: true) : new(word, 0, showText: false);

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
