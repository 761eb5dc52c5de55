namespace ZoloKit.GameManagementSystem;

using Zolo.Engine;

/// <summary>The values that one game keeps for itself.</summary>
public sealed class GameData
{
    public Dictionary<string, int> IntegerData = [];
    public Dictionary<string, float> FloatData = [];
    public Dictionary<string, string> StringData = [];
    public Dictionary<string, bool> BoolenData = [];
}

/// <summary>
/// Gives the open game a small store of its own: <c>DataManager.Instance.GetInt("ClientPlayer", 5000)</c>. Each kind of
/// value has its own keys. Every change is on the disk when the call returns.
/// </summary>
public sealed class DataManager : Component
{
    static readonly RecordCatalog records = new RecordCatalog().Add<GameData>("ZoloKit.GameManagementSystem.GameData", "ZoloKit.Runtime");

    public static DataManager? Instance => World.Published<DataManager>();

    protected override void Awake() => Publish();

    public void SetInt(string key, int data) => Change(stored => stored.IntegerData[key] = data);
    public void SetFloat(string key, float data) => Change(stored => stored.FloatData[key] = data);
    public void SetString(string key, string data) => Change(stored => stored.StringData[key] = data);
    public void SetBoolen(string key, bool data) => Change(stored => stored.BoolenData[key] = data);

    public int GetInt(string key, int defaulData) => LoadGameData().IntegerData.GetValueOrDefault(key, defaulData);
    public float GetFloat(string key, float defaulData) => LoadGameData().FloatData.GetValueOrDefault(key, defaulData);
    public string GetString(string key, string defaulData) => LoadGameData().StringData.GetValueOrDefault(key, defaulData);
    public bool GetBoolen(string key, bool defaulData) => LoadGameData().BoolenData.GetValueOrDefault(key, defaulData);

    void Change(Action<GameData> change)
    {
        var data = LoadGameData();
        change(data);
        SaveGameData(data);
    }

    /// <summary>The open game's file; a shared one when no game is open.</summary>
    public string GetFileLocation()
    {
        string name = "";
        if (GameManager.Instance is not { } manager) Log.Error("GameManager Instance NULL");
        else if (manager.CurrentGame is not { } game) Log.Error("Current Game NULL");
        else if (string.IsNullOrEmpty(game.SaveFileName)) Log.Error(game.DisplayName + "  Save File Name NULL");
        else name = game.SaveFileName;
        return DataFolder.PathOf($"zoloKitGameData_{name}_sessionData.sav");
    }

    public GameData LoadGameData()
    {
        string location = GetFileLocation();
        Log.Info(location);
        return SafeFile.Load(location, records.Read<GameData>) ?? new GameData();
    }

    public void SaveGameData(GameData gameData)
    {
        string location = GetFileLocation();
        Log.Info(location);
        try { SafeFile.Write(location, records.Write(gameData)); }
        catch (IOException problem)
        {
            Log.Info(problem.Message);
            throw;
        }
    }
}
