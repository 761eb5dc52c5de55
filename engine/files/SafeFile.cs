using System.Runtime.InteropServices;
using System.Text;

namespace Zolo.Engine;

/// <summary>
/// The one way to save: whoever pulls the plug at any moment finds the old file or the new one, never a broken one.
/// </summary>
public static partial class SafeFile
{
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        string folder = Path.GetDirectoryName(path)!;
        Directory.CreateDirectory(folder);
        // Written beside, flushed to the disk, and only then put in the old one's place.
        string beside = path + ".new";
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
        FlushFolder(folder);
    }

    /// <summary>Reads a file through a parser. A missing file gives nothing; a damaged one is set aside, logged, and gives nothing.</summary>
    public static T? Load<T>(string path, Func<byte[], T?> parse)
    {
        try { return File.Exists(path) ? parse(File.ReadAllBytes(path)) : default; }
        catch (IOException problem)
        {
            Log.Error($"{Path.GetFileName(path)} cannot be read now: {problem.Message}");
            return default;
        }
        catch (Exception problem)
        {
            SetAside(path, problem);
            return default;
        }
    }

    public static T? LoadText<T>(string path, Func<string, T?> parse) => Load(path, bytes => parse(Encoding.UTF8.GetString(bytes)));

    static void SetAside(string path, Exception problem)
    {
        string aside = path + ".damaged";
        for (int number = 2; File.Exists(aside); number++) aside = $"{path}.damaged-{number}";
        try { File.Move(path, aside); }
        catch (IOException) { }   // then the next save replaces it
        Log.Warning($"{Path.GetFileName(path)} is damaged and was set aside: {problem.Message}");
    }

    public static void Delete(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    /// <summary>The new name, too, must have reached the disk.</summary>
    static void FlushFolder(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        int handle = Open(folder, 0);
        if (handle < 0) return;
        _ = Flush(handle);
        _ = Close(handle);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);
    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Flush(int handle);
    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int handle);
}
