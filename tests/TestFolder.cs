namespace Zolo.Tests;

using System.Runtime.CompilerServices;
using Zolo.Engine;

/// <summary>A folder for the files of one test, gone at its end. No test ever touches the files of a player.</summary>
sealed class TestFolder : IDisposable
{
    // In memory where that can be had: thousands of saves would wait for the disk each time.
    static readonly string all =
        System.IO.Path.Combine(Directory.Exists("/dev/shm") ? "/dev/shm" : System.IO.Path.GetTempPath(), "zolo-" + Guid.NewGuid().ToString("N"));
    static int count;

    /// <summary>Holds for tests that ask for no folder.</summary>
    [ModuleInitializer]
    internal static void KeepAway()
    {
        DataFolder.Path = System.IO.Path.Combine(all, "0");
        AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
        {
            SafeFile.Finish();
            if (Directory.Exists(all)) Directory.Delete(all, recursive: true);
        };
    }

    /// <summary>An empty folder that goes with the process.</summary>
    public static string New() => Directory.CreateDirectory(System.IO.Path.Combine(all, (++count).ToString())).FullName;

    public string Path { get; } = DataFolder.Path = New();

    public void Dispose()
    {
        SafeFile.Finish();
        Directory.Delete(Path, recursive: true);
    }
}
