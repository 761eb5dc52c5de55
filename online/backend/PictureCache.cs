namespace TrovServer;

using System.Security.Cryptography;
using System.Text;
using IdentityAndSocial;
using SkiaSharp;
using Zolo.Engine;

/// <summary>
/// Players' pictures on the disk, each good for a day: a leaderboard doesn't fetch twenty faces every time. When the folder
/// grows too large the oldest go. Call it from no frame: it waits for disk and network.
/// </summary>
static class PictureCache
{
    const long mostBytes = 24 << 20;
    static readonly TimeSpan good = TimeSpan.FromDays(1);

    // A folder of its own: those that the scenes keep would take all the room here, and go with the oldest.
    static string Folder => DataFolder.PathOf("faces");
    static string FileOf(string url) => Path.Combine(Folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url))));

    /// <summary>Throws as <see cref="PictureDownload.Get"/> does. A disk that fails only makes it slower.</summary>
    public static byte[] Get(string url)
    {
        string file = FileOf(url);
        try
        {
            // A clock that ran ahead for a while must not make it good for years.
            if ((DateTime.UtcNow - File.GetLastWriteTimeUtc(file)).Duration() < good) return File.ReadAllBytes(file);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { }
        byte[] content = PictureDownload.Get(url);
        if (SKBitmap.DecodeBounds(content).Width == 0) return content;   // a login page, as hotels put before everything
        try { if (!DataFolder.IsClosed) Keep(file, content); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException) { }
        return content;
    }

    static void Keep(string file, byte[] content)
    {
        string half = $"{file}.{Guid.NewGuid():N}";
        Directory.CreateDirectory(Folder);
        try
        {
            File.WriteAllBytes(half, content);
            File.Move(half, file, overwrite: true);
        }
        catch
        {
            File.Delete(half);   // on a full disk the player's chips need the room
            throw;
        }

        long sum = 0;
        foreach (var kept in new DirectoryInfo(Folder).GetFiles().OrderByDescending(static one => one.LastWriteTimeUtc))
            if ((sum += kept.Length) > mostBytes) kept.Delete();
    }

    /// <summary>Forgets one picture, or all when the address is empty.</summary>
    public static void Clear(string url)
    {
        try
        {
            if (url.Length > 0) File.Delete(FileOf(url));
            else if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warning("The pictures' cache cannot be cleared: " + problem.Message);
        }
    }
}
