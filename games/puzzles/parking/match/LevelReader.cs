namespace VuzoVuzovo;

using System.Globalization;
using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// Reads levels written as text, a thing on each line. Places are "x,z": 0,0 is the middle of the yard, x runs to the right
/// and z away from the viewer. A turn may follow in degrees: "2,-3@90" looks to the right.
/// <code>
/// yard  9 14                        its width and depth; comes first
/// car   red jeep  0,-5  0,5         colour, model, where it starts, where its pad lies
/// car   blue bulldozer  2,0@90      without a pad it only has to get out of the way
/// wall  -2,0  2,0                   from one end to the other
/// box   1,1  1.9,1
/// coin  0,2  0,3
/// plate 0,0 2x1  -1,3  1,3          its place and size, and the posts that it raises
/// way   red   1,0  0,5              a solution: a line for each car, from its start over these places
/// trap  red   -1,0  0,5             a line that crashes; cars without one take that of the solution
/// says  Draw a way to the pad       for the first who plays it
/// </code>
/// A line that begins with a semicolon is a note.
/// </summary>
public static class LevelReader
{
    /// <summary>A line to draw, and the car's place in the level.</summary>
    public sealed record Line(int Car, Vector2[] Places);

    /// <summary>A level with what its author knows of it.</summary>
    public sealed record Sheet(string Name, VuzoVuzovoLevelData Level, IReadOnlyList<Line> Solution, IReadOnlyList<Line> Trap, string Words)
    {
        /// <summary>The solution with the lines of the trap in place of its own.</summary>
        public IEnumerable<Line> WithTrap => Solution.Select(line => Trap.FirstOrDefault(other => other.Car == line.Car) ?? line);
    }

    public const float Width = 9, Depth = 14;
    const float kerb = 0.3f, kerbHeight = 0.2f, wallHeight = 0.5f, wallWidth = 0.4f;

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "levels", "parking");

    /// <summary>The levels of the game in their order.</summary>
    public static IReadOnlyList<Sheet> All() => All(Folder);

    public static IReadOnlyList<Sheet> All(string folder) =>
        [.. Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal)
            .Select(static path => Read(Path.GetFileNameWithoutExtension(path), File.ReadAllLines(path)))];

    public static Sheet Read(string name, IEnumerable<string> lines)
    {
        var level = new VuzoVuzovoLevelData();
        List<Line> solution = [], trap = [];
        string says = "";
        var yard = new Vector2(Width, Depth);
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            string[] words = line.StartsWith(';') ? [] : line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0) continue;
            try
            {
                switch (words[0])
                {
                    case "yard": yard = new(Number(words[1]), Number(words[2])); break;
                    case "car": level.allCars.Add(Car(words)); break;
                    case "wall": level.allWalls.Add(Wall(Place(words[1]).position, Place(words[2]).position)); break;
                    case "box": level.allBoxes.AddRange(words[1..].Select(Place)); break;
                    case "coin": level.allCoins.AddRange(words[1..].Select(Place)); break;
                    case "plate": level.allBlockers.Add(Plate(words)); break;
                    case "way": solution.Add(Drawn(words)); break;
                    case "trap": trap.Add(Drawn(words)); break;
                    case "says": says = line[line.IndexOf(words[1], StringComparison.Ordinal)..].Trim(); break;
                    default: throw new FormatException("unknown word");
                }
            }
            catch (Exception problem) when (problem is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                throw new FormatException($"Level {name}, line {number}, \"{line}\": {problem.Message}");
            }
        }
        if (level.allCars.All(static car => car.CarType == CarType.NON_DESTINATION_TYPE)) throw new FormatException($"Level {name} has no car with a pad.");
        Fence(level, yard);
        return new(name, level, solution, trap, says);

        Line Drawn(string[] words)
        {
            var colour = CarColors.Of(Enum.Parse<CarColor>(words[1], ignoreCase: true));
            int car = level.allCars.FindIndex(car => car.carColor == colour);
            if (car < 0) throw new FormatException("no car has that colour");
            return new(car, [.. words[2..].Select(static word => Place(word).position).Select(static place => new Vector2(place.X, place.Z))]);
        }
    }

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    static TransformData Place(string word)
    {
        string[] parts = word.Split('@'), place = parts[0].Split(',');
        return TransformData.At(new(Number(place[0]), Number(place[1])), parts.Length > 1 ? Number(parts[1]) : 0);
    }

    static CarData Car(string[] words)
    {
        var start = Place(words[3]) with { localScale = Pad.Size };
        return new(start, words.Length > 4 ? Place(words[4]) with { localScale = Pad.Size } : start,
            words.Length > 4 ? CarType.DESTINATION_TYPE : CarType.NON_DESTINATION_TYPE,
                CarColors.Of(Enum.Parse<CarColor>(words[1], ignoreCase: true)), Skin(words[2]));
    }

    static CarSkin Skin(string word) => word switch
    {
        "quad" => CarSkin.ATV,
        "racer" => CarSkin.RACE_CAR,
        "covered" => CarSkin.COVERED_JEEP,
        "beetle" => CarSkin.CAR_02,
        "police" => CarSkin.POLICE_CAR,
        _ => Enum.Parse<CarSkin>(word, ignoreCase: true),
    };

    static TransformData Wall(Vector3 from, Vector3 to)
    {
        var way = to - from;
        return new((from + to) / 2, new(wallWidth, wallHeight, way.Length() + wallWidth), Utility.Facing(Utility.Heading(way)));
    }

    static BlockerTriggerData Plate(string[] words)
    {
        string[] size = words[2].Split('x');
        return new(Place(words[1]), new(0, 0.5f, 0), new(Number(size[0]), 1, Number(size[1])),
            [.. words[3..].Select(static word => Place(word) with { localScale = new(1, 0.22f, 1) })]);
    }

    /// <summary>Asphalt with a kerb round it, and a camera that sees all of that.</summary>
    static void Fence(VuzoVuzovoLevelData level, Vector2 yard)
    {
        level.allBases.Add(new(default, new(yard.X + kerb, 1, yard.Y + kerb), Quaternion.Identity));
        level.backgroundTransform = TransformData.Origin with { localScale = new(yard.X, 1, yard.Y) };
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            level.allWalls.Add(new(new(side * (yard.X + kerb) / 2, 0, 0), new(kerb, kerbHeight, yard.Y), Quaternion.Identity));
            level.allWalls.Add(new(new(0, 0, side * (yard.Y + kerb) / 2), new(yard.X + 2 * kerb, kerbHeight, kerb), Quaternion.Identity));
        }
        // The lamp stands behind the yard, so that shadows fall towards the viewer.
        level.directinalLightData =
            new(TransformData.Origin with { rotation = LevelEditor.Along(new(0.3f, -1, -0.3f)) }, LightType.Directional, 0.75f, 0.9f, Palette.Of(0xFFF0C6));
        float away = MathF.Max(yard.X / Width, yard.Y / Depth) * 63;
        var eye = new Eye { Position = new Vector3(0, 0.9f, -0.436f) * away };
        eye.LookAt(new(0, 0, -0.2f));
        level.cameraData = new(new(eye.Position, Vector3.One, eye.Rotation), false, 15.6f, away * 1.6f, away * 0.4f);
    }
}
