namespace Zolo.Ludo;

using Zolo.Engine;

/// <summary>The file that remembers which themes the player owns, and which one is on the table.</summary>
public static class LudoDataManager
{
    static readonly RecordCatalog records = new();

    public static string SessionDataLocation => Path.Combine(DataFolder.Path, "ludo_sessionData.sav");

    /// <summary>A missing or damaged file knows nothing.</summary>
    public static Dictionary<string, int> LoadGameData() => SafeFile.Load(SessionDataLocation, records.Read<Dictionary<string, int>>) ?? [];

    public static int GetThemeData(string key, int defaulData) => LoadGameData().GetValueOrDefault(key, defaulData);

    public static void SetThemeData(string key, int data)
    {
        var themeDatas = LoadGameData();
        themeDatas[key] = data;
        Log.Info("saving GameData");
        try
        {
            SafeFile.Write(SessionDataLocation, records.Write(themeDatas));
            Log.Info("Gamedata Saved");
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Error("The themes could not be saved: " + problem.Message);
        }
    }
}
