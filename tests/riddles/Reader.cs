namespace Zolo.Tests;

using TrickyPuzzle;

/// <summary>What somebody overlooks who reads a riddle in a hurry.</summary>
[Flags]
enum Hurry
{
    None = 0,
    /// <summary>Times and divided by come first.</summary>
    Order = 1,
    /// <summary>Minus takes away one thing, not all that follows.</summary>
    Minus = 2,
    /// <summary>The last line has other signs than those above.</summary>
    Signs = 4,
    /// <summary>A picture of the last line is not quite the one above.</summary>
    LastTwins = 8,
    /// <summary>Pictures of one kind differ, and not in the last line alone.</summary>
    Twins = 16,
    All = 31,
}

/// <summary>
/// Solves a riddle as its player does, from nothing but what is seen: each thing has a whole value, and a picture is worth
/// what is on it. The name of a picture tells that: "banana-2" are two bananas, "cat-bow" is a cat with a bow.
/// </summary>
sealed class Reader
{
    const int highest = 50;

    sealed record Term(double[] Worth, double Number, Arithmetics Sign);

    readonly List<string> things = [];
    readonly List<(Term[] Terms, double Result)> lines = [];
    readonly HashSet<double> answers = [];
    readonly Hurry hurry;

    /// <summary>All that the last line may be worth.</summary>
    public static IReadOnlySet<double> Answers(Puzzle puzzle, Hurry hurry = Hurry.None) => new Reader(puzzle, hurry).answers;

    Reader(Puzzle puzzle, Hurry hurry)
    {
        this.hurry = hurry;
        var above = new Dictionary<string, string>();   // how a thing looked in the lines before
        var last = puzzle.puzzleLines[^1];
        var usual = puzzle.puzzleLines[0].puzzleElems[0].relatedSign;
        foreach (var line in puzzle.puzzleLines)
        {
            var terms = new List<Term>();
            foreach (var (data, written) in line.puzzleElems)
            {
                string picture = hurry.HasFlag(Hurry.Twins)
                    ? Kind(data)
                    : line == last && hurry.HasFlag(Hurry.LastTwins) ? above.GetValueOrDefault(Kind(data), data.sprite) : data.sprite;
                var sign = line == last && hurry.HasFlag(Hurry.Signs) && written != Arithmetics.EQUAL ? usual : written;
                terms.Add(new(data.showText ? [] : Worth(picture), data.value, sign));
            }
            foreach (var (data, _) in line.puzzleElems) above[Kind(data)] = data.sprite;
            lines.Add(line == last ? ([.. terms], 0) : ([.. terms.SkipLast(1)], terms[^1].Number));
        }
        Try(0, new double[things.Count], 0);
    }

    static string Kind(PuzzleElementData data) => data.sprite.Split('-')[0];

    /// <summary>How much of each thing a picture shows.</summary>
    double[] Worth(string picture)
    {
        var worth = new double[20];
        int thing = 0;
        foreach (string word in picture.Split('-'))
            if (int.TryParse(word, out int count)) worth[thing] *= count;
            else if (word == "half") worth[thing] /= 2;
            else
            {
                thing = things.IndexOf(word);
                if (thing < 0) { thing = things.Count; things.Add(word); }
                worth[thing]++;
            }
        return worth;
    }

    /// <summary>Gives values to the things of a line that no line above has, and goes on where it comes out right.</summary>
    void Try(int line, double[] values, int known)
    {
        var (terms, result) = lines[line];
        int used = terms.Max(static term => Array.FindLastIndex(term.Worth, static worth => worth != 0)) + 1;
        if (known < used)
        {
            for (int value = 0; value <= highest; value++)
            {
                values[known] = value;
                Try(line, values, known + 1);
            }
            return;
        }
        double sum = Sum(terms, values);
        if (line == lines.Count - 1) answers.Add(Math.Round(sum, 6));
        else if (Math.Abs(sum - result) < 1e-9) Try(line + 1, values, known);
    }

    double Sum(Term[] terms, double[] values)
    {
        double sum = 0, product = 0;
        var before = Arithmetics.PLUS;
        foreach (var (worth, number, sign) in terms)
        {
            double value = number;
            for (int i = 0; i < worth.Length && i < values.Length; i++) value += worth[i] * values[i];
            if (before is Arithmetics.MULTIPLICATION) product *= value;
            else if (before is Arithmetics.DIVISION) product /= value;
            else
            {
                sum += product;
                product = before is Arithmetics.MINUS ? -value : value;
            }
            if (!hurry.HasFlag(Hurry.Minus) || before is not Arithmetics.MINUS || sign is not Arithmetics.PLUS) before = sign;
            if (hurry.HasFlag(Hurry.Order)) (sum, product) = (0, sum + product);
        }
        return sum + product;
    }
}
