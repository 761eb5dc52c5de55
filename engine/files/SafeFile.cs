namespace Zolo.Engine;

using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

/// <summary>
/// The one way to save: whoever pulls the plug at any moment finds the old file or the new one, never a broken one and
/// never none. The file that a save replaces stays beside it, for the day on which the disk damages the newer one.
/// </summary>
public static partial class SafeFile
{
    // Damaged text must be noticed, not patched up with question marks.
    static readonly UTF8Encoding strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    static readonly Lock disk = new();
    /// <summary>What has not reached the disk yet, by path.</summary>
    static readonly Dictionary<string, Save> waiting = [];

    sealed record Save(byte[] Content, Action? Done = null);
    /// <summary>Files that are there but could not be opened. What is saved now knows nothing of what they hold, so it only waits in their place.</summary>
    static readonly HashSet<string> unread = [];
    /// <summary>Files whose last save the disk has refused.</summary>
    static readonly HashSet<string> refused = [];

    /// <summary>Something can't be kept: the disk refuses it, or the file in its place can't be opened.</summary>
    public static bool IsFailing => refused.Count > 0 || unread.Count > 0;

    /// <summary>The disk is full or out, or nobody may write there.</summary>
    public static bool IsRefused => refused.Count > 0 || DataFolder.IsClosed;

    static SafeFile() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Finish();

    static string Replaced(string path) => path + ".old";
    static string Leaving(string path) => path + ".leaving";

    // ---- saving

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Saves now: on return the content has reached the disk. Throws an <see cref="IOException"/> when it cannot; on a full
    /// disk the content is kept all the same, <see cref="Load"/> finds it, and the next save or the end tries again.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        lock (waiting) waiting[path] = new(content.ToArray());
        lock (disk) PutWaiting(path);
    }

    /// <summary>
    /// Saves beside the game, which never waits for the disk: a few milliseconds later the content has reached it.
    /// Of several saves to one path the last counts. <see cref="Load"/> finds it at once; what fails is logged.
    /// </summary>
    /// <param name="done">called on another thread once the file stands</param>
    public static void WriteAside(string path, byte[] content, Action? done = null)
    {
        lock (waiting) waiting[path] = new(content, done);
        Task.Run(Finish);
    }

    /// <summary>Returns when all that was to be saved beside the game has reached the disk. The end of the program does so too.</summary>
    public static void Finish()
    {
        string[] paths;
        lock (waiting) paths = [.. waiting.Keys];
        foreach (string path in paths)
            lock (disk)
            {
                if (unread.Contains(path)) continue;
                bool isKnown = refused.Contains(path);
                try { PutWaiting(path); }
                catch (IOException problem) { if (!isKnown) Log.Error($"{Path.GetFileName(path)} could not be saved: {problem.Message}"); }
            }
    }

    static void PutWaiting(string path)
    {
        if (Waiting(path) is not { } save) return;
        if (unread.Contains(path)) throw new IOException("What is there can't be opened, and isn't written over.");
        try { Put(path, save.Content); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            refused.Add(path);
            if (problem is IOException) throw;
            throw new IOException(problem.Message, problem);
        }
        refused.Remove(path);
        Forget(path, save);
        save.Done?.Invoke();
    }

    static Save? Waiting(string path) { lock (waiting) return waiting.GetValueOrDefault(path); }

    static void Forget(string path, Save written)
    {
        // A newer one may have come meanwhile.
        lock (waiting) if (waiting.GetValueOrDefault(path) == written) waiting.Remove(path);
    }

    static void Put(string path, byte[] content)
    {
        if (DataFolder.IsClosed) throw new IOException("Its disk is out, or the folder another user's.");
        string folder = Path.GetDirectoryName(path)!;
        bool isNewFolder = !Directory.Exists(folder);
        if (isNewFolder) Directory.CreateDirectory(folder);
        // Written beside, flushed to the disk, and only then put in the old one's place.
        string beside = path + ".new";
        using (var file = DataFolder.OpenPrivate(beside, FileMode.Create))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        // The replaced file takes its new name last: should it be the damaged one, the one before it is still there now.
        bool isThere = IsThere(path), isKept = isThere && Double(path, Leaving(path));
        if (!isThere) File.Delete(Replaced(path));   // of something that is long gone
        Insist(path, () => File.Move(beside, path, overwrite: true), () => { if (isKept) File.Move(Leaving(path), Replaced(path), overwrite: true); });
        FlushFolder(folder);
        if (isNewFolder) FlushFolder(Path.GetDirectoryName(folder)!);
    }

    /// <summary>
    /// Windows neither replaces nor deletes a file that somebody else has open, as a virus scanner has a new one for a moment.
    /// Nobody waits for a file whose last save was refused.
    /// </summary>
    static void Insist(string path, params ReadOnlySpan<Action> changes)
    {
        long since = Stopwatch.GetTimestamp();
        for (int done = 0; done < changes.Length;)
            try
            {
                changes[done]();
                done++;
            }
            catch (Exception problem) when (OperatingSystem.IsWindows() && problem is IOException or UnauthorizedAccessException
                && !refused.Contains(path) && Stopwatch.GetElapsedTime(since).TotalSeconds < 0.3) { Thread.Sleep(10); }
    }

    /// <summary>Deletes the file for good: what was used up never comes back.</summary>
    public static void Delete(string path)
    {
        lock (disk)
        {
            lock (waiting) waiting.Remove(path);
            refused.Remove(path);
            if (unread.Contains(path) || DataFolder.IsClosed || !IsThere(path)) return;
            try
            {
                // The newest one last: a kill in between must not leave an older one alone.
                Insist(path, () => File.Delete(Leaving(path)), () => File.Delete(Replaced(path)), () => File.Delete(path));
                FlushFolder(Path.GetDirectoryName(path)!);
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{Path.GetFileName(path)} could not be deleted: {problem.Message}");
            }
        }
    }

    // ---- reading

    /// <summary>Whether a file is there that could not be opened when it was last asked for.</summary>
    public static bool IsUnread(string path) { lock (disk) return unread.Contains(path); }

    public static bool Exists(string path) => Waiting(path) is not null || IsThere(path);

    /// <summary>A disk that gives no answer may well have the file: whoever takes it for missing writes a new one over it.</summary>
    static bool IsThere(string path)
    {
        try
        {
            File.GetAttributes(path);
            return true;
        }
        catch (Exception missing) when (missing is FileNotFoundException or DirectoryNotFoundException) { return DataFolder.IsClosed; }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return true; }
    }

    /// <summary>
    /// Reads a file through a parser. A missing file gives nothing. One that cannot be parsed is damaged: it is logged and
    /// set aside, so that no save destroys what might still be mended, and the file that it had replaced takes its place.
    /// One that cannot even be opened may be whole. It stays untouched, and what is saved meanwhile counts only until it can be.
    /// </summary>
    public static T? Load<T>(string path, Func<byte[], T?> parse)
    {
        if ((IsUnread(path) ? Read(path) ?? Waiting(path)?.Content : Waiting(path)?.Content ?? Read(path)) is not { } content) return default;
        T? record = default;
        // Nobody saves emptiness over something: an empty file with one before it was cut off.
        var damage = content.Length == 0 && File.Exists(Replaced(path)) ? new InvalidDataException("It is empty.") : Parse(content, parse, out record);
        if (damage is null || IsUnread(path)) return record;
        // What failed may be the reader: without a free file handle parts of the program can't be loaded.
        if (damage.GetBaseException() is FileNotFoundException or FileLoadException) LeaveUnread(path, damage);
        else lock (disk) return GoBack(path, parse, damage);
        return default;
    }

    public static T? LoadText<T>(string path, Func<string, T?> parse) => Load(path, bytes => parse(strict.GetString(bytes)));

    /// <summary>The content, or null when there is no file or none that can be opened.</summary>
    static byte[]? Read(string path)
    {
        lock (disk)
            try
            {
                byte[]? content = null;
                try { content = File.ReadAllBytes(path); }
                catch (Exception missing) when (missing is FileNotFoundException or DirectoryNotFoundException && !DataFolder.IsClosed) { }
                if (unread.Remove(path) && content is not null) lock (waiting) waiting.Remove(path);
                return content;
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                LeaveUnread(path, problem);
                return null;
            }
    }

    static void LeaveUnread(string path, Exception problem)
    {
        lock (disk)
            if (unread.Add(path)) Log.Error($"{Path.GetFileName(path)} can't be opened and is left as it is: {problem.Message}");
    }

    /// <summary>Files that were not free in time. Nobody waits for them again.</summary>
    static readonly HashSet<string> occupied = [];

    /// <summary>Those in which something is saved; the folder's own have no extension.</summary>
    static IEnumerable<string> FilesIn(string folder)
    {
        try { return Directory.Exists(folder) ? Directory.GetFiles(folder, "*", new EnumerationOptions()).Where(Path.HasExtension) : []; }
        catch (IOException) { return []; }   // no answer: whoever reads or saves there will be told
    }

    /// <summary>A quick look whether there is anybody to wait for, a save of our own on its way, or a disk too slow to be asked here.</summary>
    public static bool MayBeHeld(string folder)
    {
        if (!disk.TryEnter()) return true;
        long since = Stopwatch.GetTimestamp();
        try { return FilesIn(folder).Any(path => !occupied.Contains(path) && (IsHeld(path) || Stopwatch.GetElapsedTime(since).TotalSeconds > 0.03)); }
        finally { disk.Exit(); }
    }

    /// <summary>
    /// Waits until no other program has a file of the folder to itself, as a backup or a virus scanner may for a moment; a second
    /// at most. <see cref="Load"/> never waits, so call this beside the game before somebody needs them.
    /// </summary>
    public static void AwaitOthers(string folder)
    {
        long since = Stopwatch.GetTimestamp();
        foreach (string path in FilesIn(folder))
            while (!occupied.Contains(path))
            {
                // Over a network hundreds of files take long to ask, even when nobody has them.
                if (Stopwatch.GetElapsedTime(since).TotalSeconds > 1) occupied.Add(path);
                else if (IsHeld(path)) Thread.Sleep(20);
                else break;
            }
    }

    static bool IsHeld(string path)
    {
        lock (disk)
            try
            {
                File.OpenHandle(path).Dispose();
                return false;
            }
            catch (IOException problem) { return DataFolder.IsHeld(problem); }
            catch (UnauthorizedAccessException) { return false; }
    }

    static Exception? Parse<T>(byte[] content, Func<byte[], T?> parse, out T? record)
    {
        record = default;
        try { record = parse(content); }
        catch (Exception damage) { return damage; }
        return null;
    }

    static T? GoBack<T>(string path, Func<byte[], T?> parse, Exception damage)
    {
        string name = Path.GetFileName(path), replaced = Replaced(path);
        T? earlier = default;
        try
        {
            bool isThere = File.Exists(replaced);
            if (isThere && Parse(File.ReadAllBytes(replaced), parse, out earlier) is null)
            {
                Double(path, FreeName(path));
                File.Move(replaced, path, overwrite: true);
                Log.Error($"{name} is damaged and was set aside; the one before it counts again: {damage.Message}");
                return earlier;
            }
            if (isThere) File.Move(replaced, FreeName(path));
            File.Move(path, FreeName(path));
            Log.Error($"{name} is damaged and was set aside: {damage.Message}");
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{name} is damaged and could not be set aside ({refused.Message}): {damage.Message}");
        }
        return earlier;
    }

    static string FreeName(string path)
    {
        string aside = path + ".damaged";
        for (int number = 2; File.Exists(aside); number++) aside = $"{path}.damaged-{number}";
        return aside;
    }

    /// <summary>Gives a file a second name, under which it stays when another takes the first. False when that is impossible.</summary>
    static bool Double(string path, string second)
    {
        try
        {
            File.Delete(second);
            if (OperatingSystem.IsWindows() || Link(path, second) != 0) File.Copy(path, second);   // not every disk knows two names
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return false; }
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
    [LibraryImport("libc", EntryPoint = "link", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Link(string path, string second);
    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Flush(int handle);
    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int handle);
}
