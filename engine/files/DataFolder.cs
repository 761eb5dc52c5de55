namespace Zolo.Engine;

/// <summary>Where the player's files lie: in the folder that each system has for it, or where the host says.</summary>
public static class DataFolder
{
    static string? path;

    public static string Path
    {
        get => path ??= System.IO.Path.Combine(
            Environment.GetFolderPath(OperatingSystem.IsLinux() ? Environment.SpecialFolder.LocalApplicationData : Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            OperatingSystem.IsLinux() ? "zolo" : "Zolo");
        set => path = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(value));
    }

    /// <summary>A file of that name in the folder. A name that leads out of it is refused.</summary>
    public static string PathOf(string name)
    {
        string file = System.IO.Path.GetFullPath(System.IO.Path.Combine(Path, name));
        if (!file.StartsWith(Path + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"\"{name}\" lies outside the data folder.");
        return file;
    }
}
