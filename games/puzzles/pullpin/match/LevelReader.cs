namespace DropBalls;

using System.Globalization;
using System.Numerics;

/// <summary>
/// Reads levels written as text, a thing on each line. Places are x and y in the play plane, y up; the middle of the
/// screen is 0 0, its sides lie at -2.6 and 2.6.
/// <code>
/// wall   -1 3  -1 0  0 -1     a bar from point to point
/// peg    0 1  0.3             a round block and its size
/// pin    -1 0  1 0            from its tip to its handle; it slides out that way
/// balls  0 2  30              coloured balls that appear there, and how many
/// grey   0 1  12              grey ones
/// big    0 2                  a big ball
/// spikes 0 -1
/// bomb   1 1
/// pot    0 -2.9
/// total  30                   how many balls the pot must take; without it, all
/// wins   1 2                  a solution: the pins in the order in which they are pulled
/// loses  2 1                  an order that loses
/// </code>
/// </summary>
public static class LevelReader
{
    /// <summary>How thick the bars are, and how deep.</summary>
    const float thickness = 0.24f, depth = 0.6f;

    /// <summary>A level with what its author knows of it.</summary>
    public sealed record Sheet(string Name, LevelDataHolderScript Level, IReadOnlyList<int[]> Wins, IReadOnlyList<int[]> Loses);

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "levels", "pullpin");

    /// <summary>The levels of the game in their order.</summary>
    public static IReadOnlyList<Sheet> All() =>
        [.. Directory.EnumerateFiles(Folder, "*.txt").Order(StringComparer.Ordinal)
            .Select(path => Read(Path.GetFileNameWithoutExtension(path), File.ReadAllLines(path)))];

    public static Sheet Read(string name, IEnumerable<string> lines)
    {
        var blocks = new List<BlockInfo>();
        var pins = new List<PinInfo>();
        var (coloured, grey, big) = (new List<BallSpawnInfo>(), new List<BallSpawnInfo>(), new List<BallSpawnInfo>());
        var spikes = new List<SpikeInfo>();
        var bombs = new List<Vector3>();
        var (wins, loses) = (new List<int[]>(), new List<int[]>());
        Vector3? pot = null;
        int? total = null;
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0) continue;
            try
            {
                float[] n = [.. words.Skip(1).Select(static word => float.Parse(word, CultureInfo.InvariantCulture))];
                switch (words[0])
                {
                    case "wall": for (int i = 0; i + 3 < n.Length; i += 2) blocks.Add(Bar(new(n[i], n[i + 1]), new(n[i + 2], n[i + 3]))); break;
                    case "peg": blocks.Add(new(Block.Peg, new(n[0], n[1]), default, new(n[2]))); break;
                    case "pin": pins.Add(Pin(new(n[0], n[1]), new(n[2], n[3]))); break;
                    case "balls": coloured.Add(new(new(n[0], n[1]), (int)n[2])); break;
                    case "grey": grey.Add(new(new(n[0], n[1]), (int)n[2])); break;
                    case "big": big.Add(new(new(n[0], n[1]), 1)); break;
                    case "spikes": spikes.Add(new(new(n[0], n[1]))); break;
                    case "bomb": bombs.Add(new(n[0], n[1], 0)); break;
                    case "pot": pot = new(n[0], n[1], 0); break;
                    case "total": total = (int)n[0]; break;
                    case "wins": wins.Add([.. n.Select(static pin => (int)pin)]); break;
                    case "loses": loses.Add([.. n.Select(static pin => (int)pin)]); break;
                    default: throw new FormatException("unknown word");
                }
            }
            catch (Exception problem) when (problem is FormatException or IndexOutOfRangeException)
            {
                throw new FormatException($"Level {name}, line {number}, \"{line}\": {problem.Message}");
            }
        }
        var level = new LevelDataHolderScript
        {
            BlockInfos = blocks,
            PinInfos = pins,
            ColoredBallSpawnInfo = coloured,
            GreyBallSpawnInfo = grey,
            BigBallSpawnInfo = big,
            SpikeInfos = spikes,
            BombSpawnPosition = bombs,
            PotPosition = pot ?? throw new FormatException($"Level {name} has no pot."),
            TotalBallCount = total ?? coloured.Concat(grey).Sum(static heap => heap.TotalBallsToSpawn) + big.Count * DB_BigBall.BallsInside,
        };
        return new(name, level, wins, loses);
    }

    static BlockInfo Bar(Vector2 from, Vector2 to) =>
        new(Block.Bar, (from + to) / 2, new(0, 0, Degrees(to - from)), new(Vector2.Distance(from, to) + thickness, thickness, depth));

    static PinInfo Pin(Vector2 tip, Vector2 handle) => new(handle, Degrees(handle - tip), Vector2.Distance(tip, handle));

    static float Degrees(Vector2 way) => MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
}
