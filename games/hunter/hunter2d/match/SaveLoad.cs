namespace Duzuvaro2D;

using Zolo.Engine;

/// <summary>What lasts from one visit to the next: three numbers, and the level that was played last.</summary>
public static class SaveLoad
{
    /// <summary>A level as it is saved.</summary>
    public sealed class GameData
    {
        public List<Spawnable> spawnables = [];
        public int groundSpriteIndex;
        /// <summary>Which variant each small obstacle shows, in the order of the points; may be longer than needed.</summary>
        public List<int> objSmall = [];
        public List<int> objBig = [];
    }

    const string library = "Duzuvaro";

    static readonly RecordCatalog records = new RecordCatalog()
        .Add<GameData>("Duzuvaro2D.SaveLoad+GameData", library).Add<Spawnable>("Duzuvaro2D.Spawnable", library)
        .Add<SpawnType>("Duzuvaro2D.SpawnType", library).Add<Vector2Serializable>("Duzuvaro2D.Vector2Serializable", library);

    public const string isReplaying = "Duzuvaro_IsReplaying", levelCount = "Duzuvaro_LevelCount", isFirst = "Duzuvaro_IsFirst";

    public static string filePath => DataFolder.PathOf("Duzuvaro2d.data");

    /// <summary>Whether the tutorial is due. Stored the other way round: 1 when it is done.</summary>
    public static bool IsFirst() => Preferences.GetInt(isFirst, 0) == 0;
    public static void SetIsFirst(bool state) => Preferences.SetInt(isFirst, state ? 0 : 1);

    /// <summary>Whether the next level is the saved one again.</summary>
    public static bool IsReplaying() => Preferences.GetInt(isReplaying, 0) != 0;
    public static void SetIsReplaying(int i) => Preferences.SetInt(isReplaying, i);

    public static int GetCurrentLevelIndex() => Math.Max(1, Preferences.GetInt(levelCount, 1));
    public static void SetLevelIndex(int i) => Preferences.SetInt(levelCount, i);

    /// <summary>Nothing when it cannot be read. Where there is no file at all the player begins anew, with the tutorial.</summary>
    public static GameData? LoadSavedLevel()
    {
        if (SafeFile.Exists(filePath))
            return SafeFile.Load(filePath, records.Read<GameData>) is { spawnables: not null, objSmall: not null, objBig: not null } level
                && level.spawnables.TrueForAll(static point => point is { Position: not null }) ? level : null;
        Log.Error("Save file not found in ");
        SetIsFirst(true);
        SetLevelIndex(1);
        SetIsReplaying(0);
        return null;
    }

    public static GameData SaveCurrentLevel(List<Spawnable> spawnables, List<int> objSmall, List<int> objBig, int groundSprite)
    {
        var level = new GameData { spawnables = spawnables, groundSpriteIndex = groundSprite, objSmall = objSmall, objBig = objBig };
        SafeFile.WriteAside(filePath, records.Write(level));
        return level;
    }
}
