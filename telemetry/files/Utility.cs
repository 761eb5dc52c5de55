namespace ZQ;

using Zolo.Engine;

/// <summary>Files for the telemetry's own use: failures are answers, not exceptions.</summary>
static partial class Utility
{
    public static string ReadFromFile(string path)
    {
        try
        {
            if (File.Exists(path)) return File.ReadAllText(path);
            Log.Info("File doesnot exist");
        }
        catch (Exception problem) when (IsRefusal(problem)) { Log.Info("error in reading from file"); }
        return "";
    }

    /// <summary>The old content stays until the new one is whole on the disk. The folder must be there.</summary>
    public static bool WriteToFile(string path, string data)
    {
        if (!CreateFile(path)) return false;
        try { SafeFile.Write(Path.GetFullPath(path), data); }
        catch (Exception problem) when (IsRefusal(problem)) { return false; }
        return true;
    }

    public static bool CreateFile(string path)
    {
        try { if (!File.Exists(path)) File.WriteAllText(path, "\n"); }
        catch (Exception problem) when (IsRefusal(problem)) { return false; }
        return true;
    }

    public static bool DeleteFile(string path)
    {
        try { if (File.Exists(path)) File.Delete(path); }
        catch (Exception problem) when (IsRefusal(problem))
        {
            ZQLogger.error("error in Deleting file");
            return false;
        }
        return true;
    }

    public static bool FileExists(string path) => File.Exists(path);
    public static bool DirExists(string path) => Directory.Exists(path);

    public static bool CreateDir(string path)
    {
        try { Directory.CreateDirectory(path); }
        catch (Exception problem) when (IsRefusal(problem)) { return false; }
        return true;
    }

    public static string[]? GetAllFiles(string path) => Directory.Exists(path) ? Directory.GetFiles(path) : null;

    public static void RenameFile(string oldFileName, string newFileName)
    {
        if (File.Exists(oldFileName)) File.Move(oldFileName, newFileName);
    }

    public static void sendStats(string counter, int count, string kingdom, string phylum, string classs, string family, string genus) =>
        StatsController.GetInstance()?.Count(counter, count, kingdom, phylum, classs, family, genus);

    public static void logMessage(int level, string msg) { }

    static bool IsRefusal(Exception problem) => problem is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException;
}
