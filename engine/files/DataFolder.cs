namespace Zolo.Engine;

/// <summary>Where the player's files lie: in the folder that each system has for it, or where the host says.</summary>
public static class DataFolder
{
    static string? path;

    public static string Path
    {
        get => path ??= Own;
        set => path = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(value));
    }

    static string Own => System.IO.Path.GetFullPath(System.IO.Path.Combine(
        Environment.GetFolderPath(OperatingSystem.IsLinux() ? Environment.SpecialFolder.LocalApplicationData : Environment.SpecialFolder.ApplicationData,
            Environment.SpecialFolderOption.DoNotVerify),
        OperatingSystem.IsLinux() ? "zolo" : "Zolo"));

    /// <summary>A file of that name in the folder. A name that leads out of it is refused.</summary>
    public static string PathOf(string name)
    {
        string file = System.IO.Path.GetFullPath(System.IO.Path.Combine(Path, name));
        // A whole disk ends in its separator already.
        string inside = System.IO.Path.EndsInDirectorySeparator(Path) ? Path : Path + System.IO.Path.DirectorySeparatorChar;
        if (!file.StartsWith(inside, StringComparison.Ordinal))
            throw new ArgumentException($"\"{name}\" lies outside the data folder.");
        return file;
    }

    /// <summary>Whether somebody else has the file, as Windows, Linux and macOS say it.</summary>
    internal static bool IsHeld(IOException problem) => problem.HResult is unchecked((int)0x80070020) or unchecked((int)0x80070021) or 11 or 35;

    static readonly Lock claiming = new();
    static FileStream? held;
    /// <summary>At the start the folder wasn't there and couldn't be made; or what lies in it is another user's.</summary>
    static bool isOut, isForeign;

    /// <summary>
    /// Nothing may be written there now. Its disk is out, or came after we had begun without it: whatever seems missing may be
    /// there all the same. Or it is another user's, and what we saved would be locked to him for ever.
    /// </summary>
    public static bool IsClosed
    {
        get
        {
            lock (claiming)
            {
                if (isOut) Claim();   // it may have come
                return isOut || isForeign || (held is { CanRead: true } && !IsAt(held.Name, held) && !IsRemoved(held));
            }
        }
    }

    /// <summary>Whether it is that file which lies there: another disk, put in over an empty place, has one of the same name.</summary>
    static bool IsAt(string path, FileStream file)
    {
        var there = new FileInfo(path);
        if (!there.Exists || OperatingSystem.IsWindows()) return there.Exists;   // disks have letters there
        try { return there.LastWriteTimeUtc == File.GetLastWriteTimeUtc(file.SafeFileHandle); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return true; }   // ours is dead: put in again
    }

    /// <summary>Its owner has deleted it or moved it elsewhere, and it won't come back. Only Linux tells.</summary>
    static bool IsRemoved(FileStream file) => new FileInfo($"/proc/self/fd/{file.SafeFileHandle.DangerousGetHandle()}").LinkTarget is { } now
        && (now.EndsWith(" (deleted)", StringComparison.Ordinal) || IsAt(now, file));

    /// <summary>
    /// Keeps other copies of the program out of the folder until it is disposed or the process ends: two that save in turn
    /// would undo each other's coins. Null when another one has it.
    /// </summary>
    public static IDisposable? Claim()
    {
        try
        {
            // The rights of a folder that others may share are not ours to change.
            bool isOurs = Path == Own || !Directory.Exists(Path);
            Directory.CreateDirectory(Path);
            if (isOurs) KeepPrivate();
            isForeign = !isOurs && IsLocked(PathOf("preferences.json"));
            if (isForeign) throw new UnauthorizedAccessException("It is another user's.");
            held = OpenPrivate(PathOf("open"), FileMode.OpenOrCreate);
            isOut = false;
            return held;
        }
        catch (IOException problem) when (IsHeld(problem)) { return null; }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            if (!isOut) Log.Error($"Nothing can be saved in {Path}: {problem.Message}");
            isOut = !Directory.Exists(Path);
            return new MemoryStream();
        }
    }

    /// <summary>Whether its rights keep us out.</summary>
    static bool IsLocked(string file)
    {
        try { File.OpenHandle(file).Dispose(); }
        catch (UnauthorizedAccessException) { return true; }
        catch (IOException) { }
        return false;
    }

    /// <summary>Opens a file for this program alone; a new one no other user may read.</summary>
    internal static FileStream OpenPrivate(string path, FileMode mode)
    {
        var own = new FileStreamOptions { Mode = mode, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (!OperatingSystem.IsWindows()) own.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, own);
    }

    /// <summary>Other users of the machine have no business here: a guest's only credential lies in the folder.</summary>
    static void KeepPrivate()
    {
        if (OperatingSystem.IsWindows()) return;   // there it lies among the user's own files
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        try
        {
            // A link may lead to a folder that others share.
            if (new DirectoryInfo(Path) is { LinkTarget: null } folder && folder.UnixFileMode != owner) folder.UnixFileMode = owner;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { }   // not every disk has rights
    }

    /// <summary>What the knock says for a copy that will be seen: one that plays unseen ends for it.</summary>
    const string giveWay = "give way";

    /// <summary>
    /// Asks the copy of the program that has the folder to show itself. False when it does not answer, or when it has just
    /// ended and the folder is free.
    /// </summary>
    /// <param name="canBeSeen">whether the copy that asks can open a window itself</param>
    public static bool Knock(bool canBeSeen = true)
    {
        string knock = PathOf("knock");
        try
        {
            try { File.WriteAllText(knock, canBeSeen ? giveWay : ""); }
            catch (IOException) when (File.Exists(knock)) { }   // a full disk has no room for the words, but for the file
            for (int wait = 0; wait < 80; wait++)
            {
                Thread.Sleep(50);
                if (!File.Exists(knock)) return true;
                using var free = Claim();
                if (free is not null) break;
            }
            File.Delete(knock);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warning("The open window cannot be called: " + problem.Message);
        }
        return false;
    }

    /// <summary>Whether another copy has asked since the last call; asking is answered with it. Only who has the folder answers.</summary>
    public static bool WasKnocked()
    {
        string knock = PathOf("knock");
        if (held is null || !File.Exists(knock)) return false;
        try { File.Delete(knock); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return false; }
        return true;
    }

    /// <summary>For a copy that nobody sees: whether one that can be seen waits for the folder. It notices by itself when that is free.</summary>
    public static bool MustGiveWay()
    {
        string knock = PathOf("knock");
        try { return File.Exists(knock) && File.ReadAllText(knock) == giveWay; }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { return false; }
    }
}
