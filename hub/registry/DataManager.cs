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
/// value has its own keys. Every change is on the disk when the call returns; what a full disk refuses counts all the same.
/// </summary>
public sealed class DataManager : Component
{
    static readonly RecordCatalog records = new RecordCatalog().Add<GameData>("ZoloKit.GameManagementSystem.GameData", "ZoloKit.Runtime");

    string _sessionDataLocation = "";
    /// <summary>What the file at that place holds, or is to hold.</summary>
    GameData? sessionData;

    public static DataManager? Instance => World.Published<DataManager>();

    protected override void Awake() => Publish();

    public void SetInt(string key, int data) => Change(stored => stored.IntegerData[key] = data);

    public int GetInt(string key, int defaulData) => LoadGameData().IntegerData.GetValueOrDefault(key, defaulData);
    public string GetString(string key, string defaulData) => LoadGameData().StringData.GetValueOrDefault(key, defaulData);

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

    /// <summary>The next one who asks finds what the file holds by then.</summary>
    public void ReadAgain() => sessionData = null;

    public GameData LoadGameData()
    {
        string location = GetFileLocation();
        Log.Info(location);
        // In memory while the game is open: no value changes under its hands because the file can be read again.
        if (sessionData is null || location != _sessionDataLocation) sessionData = SafeFile.Load(location, records.Read<GameData>) ?? new GameData();
        _sessionDataLocation = location;
        return sessionData;
    }

    public void SaveGameData(GameData gameData)
    {
        string location = GetFileLocation();
        Log.Info(location);
        (_sessionDataLocation, sessionData) = (location, gameData);
        try { SafeFile.Write(location, records.Write(gameData)); }
        catch (IOException problem) { Log.Error("The game's values could not be saved: " + problem.Message); }
    }

    // ---- given

    public void SetFloat(string key, float data) => Change(stored => stored.FloatData[key] = data);
    public void SetString(string key, string data) => Change(stored => stored.StringData[key] = data);
    public void SetBoolen(string key, bool data) => Change(stored => stored.BoolenData[key] = data);
    public float GetFloat(string key, float defaulData) => LoadGameData().FloatData.GetValueOrDefault(key, defaulData);
    public bool GetBoolen(string key, bool defaulData) => LoadGameData().BoolenData.GetValueOrDefault(key, defaulData);
}
