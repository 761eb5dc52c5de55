namespace Zolo.Tests;

/// <summary>Empty folders for the files of one test each; all of them go with the process.</summary>
static class TestFolder
{
    static readonly string all = Directory.CreateTempSubdirectory("zolo-hub-").FullName;
    static int count;

    static TestFolder() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(all, recursive: true);

    public static string New() => Directory.CreateDirectory(Path.Combine(all, (++count).ToString())).FullName;
}
