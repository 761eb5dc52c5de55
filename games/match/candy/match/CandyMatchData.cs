namespace CandyMatch;

using Zolo.Engine;

/// <summary>What the player has reached: the last open level, the stars of each, and the boosters left.</summary>
/// <param name="file">null keeps all in memory, for levels that are only tried</param>
public sealed class CandyMatchData(string? file)
{
    public const string LastLevelKey = "candy_last_level", LevelStarKey = "candy_level_";

    static readonly RecordCatalog records = new();

    readonly Dictionary<string, int> candyMatchDatas = file is null ? [] : SafeFile.Load(file, records.Read<Dictionary<string, int>>) ?? [];

    public static string SessionDataLocation => DataFolder.PathOf("candy_match" + "_sessionData.sav");

    public int GetData(string _key, int _defaulData) => candyMatchDatas.GetValueOrDefault(_key, _defaulData);

    public void SetData(string _key, int _data)
    {
        candyMatchDatas[_key] = _data;
        SaveGamedata();
    }

    /// <summary>Keeps the stars of a won level, and opens the next one when it was the last.</summary>
    public void SetLastLevelData(int _currentLevel, int star)
    {
        candyMatchDatas[LevelStarKey + _currentLevel] = star;
        if (GetData(LastLevelKey, 0) == _currentLevel || !candyMatchDatas.ContainsKey(LastLevelKey))
            candyMatchDatas[LastLevelKey] = GetData(LastLevelKey, 0) + 1;
        SaveGamedata();
    }

    void SaveGamedata()
    {
        if (file is not null) SafeFile.WriteAside(file, records.Write(candyMatchDatas), static () => Log.Info("Gamedata Saved"));
    }
}
