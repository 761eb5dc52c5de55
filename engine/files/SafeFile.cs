using System.Runtime.InteropServices;
using System.Text;

namespace Zolo.Engine;

/// <summary>
/// The one way to save: whoever pulls the plug at any moment finds the old file or the new one, never a broken one.
/// </summary>
public static partial class SafeFile
{
    // Damaged text must be noticed, not patched up with question marks.
    static readonly UTF8Encoding strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    static readonly Lock disk = new();
    /// <summary>What is still to be written, by path. Taken out only by the holder of <see cref="disk"/>.</summary>
    static readonly Dictionary<string, byte[]> waiting = [];

    static SafeFile() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Finish();

    // ---- saving

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Saves now: on return the content has reached the disk. Throws when it cannot.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        lock (disk)
        {
            Take(path);   // older than this one
            Put(path, content);
        }
    }

    /// <summary>
    /// Saves beside the game, which never waits for the disk: a few milliseconds later the content has reached it.
    /// Of several saves to one path the last counts. <see cref="Load"/> finds it at once; what fails is logged.
    /// </summary>
    public static void WriteAside(string path, byte[] content)
    {
        lock (waiting) waiting[path] = content;
        Task.Run(Finish);
    }

    /// <summary>Returns when all that was to be saved beside the game has reached the disk. The end of the program does so too.</summary>
    public static void Finish()
    {
        while (true)
        {
            lock (disk)
            {
                string? next;
                lock (waiting) next = waiting.Keys.FirstOrDefault();
                if (next is null) return;
                PutWaiting(next);
            }
        }
    }

    static void PutWaiting(string path)
    {
        if (Take(path) is not { } content) return;
        try { Put(path, content); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(path)} could not be saved: {problem.Message}");
        }
    }

    static byte[]? Take(string path)
    {
        lock (waiting) return waiting.Remove(path, out byte[]? content) ? content : null;
    }

    static void Put(string path, ReadOnlySpan<byte> content)
    {
        string folder = Path.GetDirectoryName(path)!;
        bool isNewFolder = !Directory.Exists(folder);
        if (isNewFolder) Directory.CreateDirectory(folder);
        // Written beside, flushed to the disk, and only then put in the old one's place.
        string beside = path + ".new";
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
        FlushFolder(folder);
        if (isNewFolder) FlushFolder(Path.GetDirectoryName(folder)!);
    }

    public static void Delete(string path)
    {
        lock (disk)
        {
            Take(path);
            if (File.Exists(path)) File.Delete(path);
        }
    }

    // ---- reading

    public static bool Exists(string path)
    {
        lock (waiting) return waiting.ContainsKey(path) || File.Exists(path);
    }

    /// <summary>
    /// Reads a file through a parser. A missing file gives nothing. One that cannot be read or parsed is damaged: it is set
    /// aside, so that the next save does not destroy what might still be mended, logged, and gives nothing.
    /// </summary>
    public static T? Load<T>(string path, Func<byte[], T?> parse)
    {
        try
        {
            byte[] content;
            lock (disk)
            {
                PutWaiting(path);
                if (!File.Exists(path)) return default;
                content = File.ReadAllBytes(path);
            }
            return parse(content);
        }
        catch (Exception problem)
        {
            lock (disk) SetAside(path, problem);
            return default;
        }
    }

    public static T? LoadText<T>(string path, Func<string, T?> parse) => Load(path, bytes => parse(strict.GetString(bytes)));

    static void SetAside(string path, Exception problem)
    {
        string aside = path + ".damaged";
        for (int number = 2; File.Exists(aside); number++) aside = $"{path}.damaged-{number}";
        string fate = "was set aside";
        try { File.Move(path, aside); }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException) { fate = "could not be set aside"; }
        Log.Error($"{Path.GetFileName(path)} is damaged and {fate}: {problem.Message}");
    }

    // ---- the folder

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
