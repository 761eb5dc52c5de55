namespace FENNIK_KIT;

using Zolo.Engine;

/// <summary>
/// Keeps plain records, each as one JSON file named after its key. Public fields are kept, in the order in which they are
/// declared; properties and maps are not.
/// </summary>
public static class PlayerSettings
{
    static string FileOf(string key) => DataFolder.PathOf(key + ".settings");

    public static bool HasKey(string key) => SafeFile.Exists(FileOf(key));

    public static void Save<T>(string key, T data)
    {
        if (data is null) Renew(key, "");
        else SafeFile.Write(FileOf(key), Json.WriteFields(data));
    }

    /// <summary>The same for a game that goes on when nothing can be saved, as with a full disk. The record is there until the program ends.</summary>
    public static void Keep<T>(string key, T data)
    {
        try { Save(key, data); }
        catch (IOException problem) { Log.Error($"The record {key} could not be saved: {problem.Message}"); }
    }

    /// <summary>Saves in place of a record that is used up: that one never comes back, not even when the new file is damaged.</summary>
    public static void SaveAnew<T>(string key, T data) => Renew(key, Json.WriteFields(data));

    static void Renew(string key, string text)
    {
        SafeFile.Delete(FileOf(key));
        SafeFile.Write(FileOf(key), text);
    }

    /// <summary>The stored record; the type's default when there is none or when the file is damaged.</summary>
    public static T? Load<T>(string key) => SafeFile.LoadText(FileOf(key), static text => text.Length == 0 ? default : Json.ReadFields<T>(text));
}
