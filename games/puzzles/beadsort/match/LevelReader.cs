namespace BeadSort;

using System.Globalization;
using System.Numerics;
using static BeadHolderType;

/// <summary>
/// Reads levels written as text: the form of the trays, then each tray with its colour, how many beads fill it, and what
/// falls into it at the start.
/// <code>
/// trays squareHalf
/// red  10   red 7  blue 3
/// blue 10   blue 7  red 3
/// </code>
/// </summary>
public static class LevelReader
{
    const float middle = 0.92f;

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "levels", "beadsort");

    /// <summary>The levels of the game in their order.</summary>
    public static IReadOnlyList<LevelData> All() =>
        [.. Directory.EnumerateFiles(Folder, "*.txt").Order(StringComparer.Ordinal)
            .Select(static path => Read(Path.GetFileNameWithoutExtension(path), File.ReadAllLines(path)))];

    public static LevelData Read(string name, IEnumerable<string> lines)
    {
        BeadHolderType type = default;
        var holders = new List<BeadHolderData>();
        int number = 0;
        foreach (string line in lines)
        {
            number++;
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0) continue;
            try
            {
                if (words[0] == "trays") type = Enum.Parse<BeadHolderType>(words[1]);
                else
                    holders.Add(Tray(type, holders.Count, Colour(words[0]), Number(words[1]),
                        [.. words.Skip(2).Chunk(2).Select(static part => new BeadSpawnDivision(Colour(part[0]), Number(part[1])))]));
            }
            catch (Exception problem) when (problem is FormatException or ArgumentException or IndexOutOfRangeException or KeyNotFoundException)
            {
                throw new FormatException($"Level {name}, line {number}, \"{line}\": {problem.Message}");
            }
        }
        return holders.Count > 0 ? new(holders, [.. Dividers(type)]) : throw new FormatException($"Level {name} has no tray.");
    }

    static BeadType Colour(string word) => Enum.Parse<BeadType>(word);
    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    static BeadHolderData Tray(BeadHolderType type, int index, BeadType colour, int capacity, BeadSpawnDivision[] beads)
    {
        var (place, turn) = Place(type, index);
        var shape = TrayShape.Of(type).Placed(place, turn);
        // The label lies on the wall that is nearest to the viewer.
        var label = new Vector3(shape.Middle.X, 1.6f, shape.Middle.Y);
        while (shape.Outside(label) < 0.2f) label.Z -= 0.05f;
        return new(place, turn, type, colour, capacity, new(label, Quaternion.Identity, Vector3.One)) { allSpawnDivisions = beads };
    }

    /// <summary>Where the trays of each form stand, the farthest first.</summary>
    static (Vector3 Place, Quaternion Turn) Place(BeadHolderType type, int index) => type switch
    {
        squareHalf when index < 2 => (new(0, 0, middle + 2.87f - 5.74f * index), Quaternion.Identity),
        squareOneForth when index < 4 => (new(index % 2 == 0 ? -2.11f : 2.11f, 0, middle + (index < 2 ? 2.87f : -2.87f)), Quaternion.Identity),
        bati when index < 6 => (new(index % 2 == 0 ? -2.11f : 2.11f, 0, middle + 3.94f * (1 - index / 2)), Quaternion.Identity),
        circleHalf when index < 2 => Slice(index * 180),
        circleOneThird when index < 3 => Slice(30 + index * 120),
        circleOneForth when index < 4 => Slice(index * 90),
        _ => throw new FormatException($"there is no place for another {type}"),
    };

    static (Vector3, Quaternion) Slice(float degrees) => (new(0, 0, middle), Turned(degrees));

    /// <summary>From the x axis away from the viewer.</summary>
    static Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, -degrees * MathF.PI / 180);

    /// <summary>Bars between the trays; a bar is one unit long before it is scaled.</summary>
    static IEnumerable<TransFormData> Dividers(BeadHolderType type)
    {
        float[] ways = type switch { squareHalf => [0, 180], circleHalf => [0, 180],
            circleOneThird => [30, 150, 270], squareOneForth or circleOneForth => [0, 90, 180, 270], _ => [] };
        foreach (float degrees in ways)
        {
            float length = type is squareHalf or squareOneForth && degrees % 180 != 0 ? 5.4f : 4;
            var turn = Turned(degrees);
            yield return new(new Vector3(0, 0, middle) + Vector3.Transform(new(length / 2, 0, 0), turn), turn, new(length, 1, 1));
        }
    }
}
