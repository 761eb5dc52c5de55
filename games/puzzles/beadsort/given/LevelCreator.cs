namespace BeadSort;

using System.Text;

/// <summary>
/// For who makes levels: turns the trays that stand on a board into a level, and the level into the text that <see
/// cref="LevelReader"/> reads.
/// </summary>
public sealed class LevelCreator(IEnumerable<BeadHolder> holders, IEnumerable<TransFormData> deviderHolder)
{
    public LevelData SaveLevel() => new([.. holders.Select(static holder => holder.Data)], [.. deviderHolder]);

    public static string GetPath(string name) => Path.Combine(LevelReader.Folder, name + ".txt");

    public static string Write(LevelData level)
    {
        var text = new StringBuilder($"trays {level.allHolderData[0].beadHolderType}\n");
        foreach (var tray in level.allHolderData)
            text.Append($"{tray.beadType} {tray.maxBeadCount}  "
                + $"{string.Join(' ', tray.allSpawnDivisions.Select(static part => $"{part.beadType} {part.beadCount}"))}\n");
        return text.ToString();
    }

    public static void SaveToPath(LevelData level, string path) => File.WriteAllText(path, Write(level));
}
