using Zolo.Engine;

namespace FENNIK_KIT;

/// <summary>Keeps plain records, each as one JSON file named after its key.</summary>
public static class PlayerSettings
{
    static string FileOf(string key) => DataFolder.PathOf(key + ".settings");

    public static bool HasKey(string key) => File.Exists(FileOf(key));

    public static void Save<T>(string key, T data) => SafeFile.Write(FileOf(key), data is null ? "" : Json.Write(data));

    /// <summary>The stored record; the type's default when there is none or when the file is damaged.</summary>
    public static T? Load<T>(string key) => SafeFile.LoadText(FileOf(key), static text => text.Length == 0 ? default : Json.Read<T>(text));
}
