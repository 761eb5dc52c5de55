namespace CandyMatch;

using System.Globalization;
using CandyMatchLevelEditor;

/// <summary>
/// Reads levels written as text, a thing on each line, the board last.
/// <code>
/// moves 25                or: minutes 3
/// rating 1.8              8,000 points of it are worth three stars
/// goal red 20             red, orange, yellow, green, blue, purple
/// goal jelly 12           jelly, ice, cage, chocolate, marshmallow
/// goal cherry 2           cherry, hazelnut; also liquorice and bomb
/// goal score 9000         the last one, if any
/// liquorice 4             pieces that fall in during the level
/// exits 3 7               columns at whose lowest cell cherries leave, from 1
/// board
/// ..-..                   - a hole   . a cell   j jelly   i ice   c cage   x chocolate   m marshmallow
/// .1jA.                   what falls into portal 1 comes out at A; 2 leads to B
/// </code>
/// </summary>
public static class LevelReader
{
    const string cells = ".-jicxm", entrances = "123456789", exits = "ABCDEFGHI";

    static readonly Dictionary<string, TileType> tiles = new()
    {
        ["jelly"] = TileType.JELLY, ["ice"] = TileType.REGULAR_ICING, ["cage"] = TileType.LIQUORICE_LOCK,
        ["chocolate"] = TileType.CHOCOLATE, ["marshmallow"] = TileType.MARMALADE,
    };

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "levels", "candy");

    /// <summary>The levels of the game in their order.</summary>
    public static List<CCLevelData> All() =>
        [.. Directory.EnumerateFiles(Folder, "*.txt").Order(StringComparer.Ordinal)
            .Select(static path => Read(Path.GetFileNameWithoutExtension(path), File.ReadAllLines(path)))];

    /// <summary>Throws a <see cref="FormatException"/> when the level is badly written or cannot be won.</summary>
    public static CCLevelData Read(string name, IReadOnlyList<string> lines)
    {
        var level = new CCLevelData();
        int[] exitColumns = [];
        int number = 0;
        try
        {
            for (; number < lines.Count; number++)
            {
                var words = lines[number].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
                if (words.Length == 0) continue;
                if (words[0] == "board") break;
                switch (words[0])
                {
                    case "moves": level.BaseChallengeInfo = new() { NumberOfMoves = Number(words[1]) }; break;
                    case "minutes": level.BaseChallengeInfo = new() { BaseChallenge = ChallengeBase.TIME, TimeInMinutes = Number(words[1]) }; break;
                    case "rating": level.LevelDifficulty = float.Parse(words[1], CultureInfo.InvariantCulture); break;
                    case "goal": level.ChallengeList.Add(Goal(words[1], Number(words[2]))); break;
                    case "liquorice": level.LiqSwirlNum = Number(words[1]); break;
                    case "exits": exitColumns = [.. words.Skip(1).Select(Number)]; break;
                    default: throw new FormatException("unknown word");
                }
            }
            ReadBoard(level, [.. lines.Skip(++number).Select(static line => line.Trim()).Where(static line => line.Length > 0)]);
            foreach (int column in exitColumns)
                level.EndPositions.Add(Enumerable.Range((column - 1) * level.ROW, level.ROW).First(cell => level.types[cell] != (int)TileType.BLANK));
            LevelCheck.Refuse(level);
            return level;
        }
        catch (Exception problem) when (problem is FormatException or IndexOutOfRangeException or ArgumentException or InvalidOperationException)
        {
            throw new FormatException($"Level {name}, line {Math.Min(number + 1, lines.Count)}: {problem.Message}");
        }
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    static ChallengePack Goal(string what, int count)
    {
        if (what == "score") return new() { Challenge = Challenges.SCORE, TargetScore = count };
        if (tiles.TryGetValue(what, out var tile)) return new() { Challenge = Challenges.CLEAR_TILE, TileToClear = tile, NumberOfTiles = count };
        return what switch
        {
            "cherry" => new() { Challenge = Challenges.POSITION, CandyToSetInPos = CandyType.CHERRY, NumberOfPosCandy = count },
            "hazelnut" => new() { Challenge = Challenges.POSITION, CandyToSetInPos = CandyType.HAZELNUT, NumberOfPosCandy = count },
            "liquorice" => Candy(CandyType.LIQUORICE_SWIRL, CandyColor.NO_COLOR),
            "bomb" => Candy(CandyType.COLOR_BOMB, CandyColor.NO_COLOR),
            _ => Candy(CandyType.NORMAL, Enum.Parse<CandyColor>(what.ToUpperInvariant())),
        };

        ChallengePack Candy(CandyType type, CandyColor color) =>
            new() { Challenge = Challenges.CLEAR_CANDY, CandyToClear = type, ColorOfCandy = color, NumberOfCandies = count };
    }

    static void ReadBoard(CCLevelData level, string[] rows)
    {
        (level.ROW, level.COL) = (rows.Length, rows.Max(static row => row.Length));
        var ends = new SortedDictionary<int, int>();
        var heads = new SortedDictionary<int, int>();
        for (int column = 0; column < level.COL; column++)
            for (int row = 0; row < level.ROW; row++)
            {
                char sign = rows[^(row + 1)][column];
                if (entrances.IndexOf(sign) is >= 0 and int entrance) heads.Add(entrance, level.types.Count);
                else if (exits.IndexOf(sign) is >= 0 and int exit) ends.Add(exit, level.types.Count);
                else if (!cells.Contains(sign)) throw new FormatException($"unknown cell '{sign}'");
                level.types.Add(cells.IndexOf(sign) is >= 0 and int type ? type : (int)TileType.PORTAL);
            }
        if (!heads.Keys.SequenceEqual(ends.Keys)) throw new FormatException("a portal has only one side");
        level.AllPortalData = new() { PortalHead = [.. heads.Values], PortalEnd = [.. ends.Values] };
    }
}
