namespace Zolo.Engine;

using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>
/// The pictures that a scene has shown, as pixels in one file: when the scene opens again they are there at once, at
/// the sizes at which it shows them. Only a help: a file that is missing, old or damaged costs some drawing.
/// </summary>
static class PictureSheet
{
    const int version = 2;
    const long most = 64 << 20;

    readonly record struct Entry(string Name, long Stamp, int Width, int Height)
    {
        public int Bytes => Width * Height * 4;
    }

    /// <summary>What the files hold, by scene.</summary>
    static readonly Dictionary<string, HashSet<Entry>> written = [];

    public static bool AnyThere => Directory.Exists(DataFolder.PathOf("pictures"));

    static string PathOf(string scene) => DataFolder.PathOf(Path.Combine("pictures", string.Concat(scene.Split(Path.GetInvalidFileNameChars())) + ".sheet"));

    /// <summary>Changes with the art file, so that new art is never hidden by an old picture.</summary>
    static long StampOf(string picture)
    {
        if (Pictures.IsDrawn(picture)) return ProgramStamp.Value;
        var file = new FileInfo(Pictures.PathOf(picture));
        return file.Exists ? file.Length ^ file.LastWriteTimeUtc.Ticks : 0;
    }

    /// <summary>Drawings made in code hold as long as the program is the same.</summary>
    static readonly Lazy<long> ProgramStamp = new(static () =>
        new DirectoryInfo(AppContext.BaseDirectory).EnumerateFiles("Zolo.*.dll")
            .Aggregate(0L, static (sum, file) => sum + (file.Length ^ file.LastWriteTimeUtc.Ticks)));

    // ---- writing

    static int writing;

    /// <summary>While set no image may be freed.</summary>
    public static bool IsWriting => Volatile.Read(ref writing) > 0;

    /// <summary>Writes down, beside the game, what has been shown since a frame. Only a program with a window does so.</summary>
    public static Task Write(string scene, long sinceFrame)
    {
        if (!Pictures.Aside) return Task.CompletedTask;
        var shown = Pictures.All.ToDictionary(static one => one, one => one.ShownSince(sinceFrame));
        Interlocked.Increment(ref writing);
        return Task.Run(() =>
        {
            try { Write(scene, shown); }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The pictures of {scene} could not be kept: {problem.Message}");
            }
            finally { Interlocked.Decrement(ref writing); }
        });
    }

    static void Write(string scene, Dictionary<Picture, SKImage[]> shown)
    {
        HashSet<Entry> before;
        lock (written) before = written.GetValueOrDefault(scene) ?? [];
        var images = new Dictionary<Entry, SKImage>();
        long bytes = 0;
        foreach (var (picture, now) in shown)
        {
            long stamp = now.Length > 0 ? StampOf(picture.Name) : 0;
            foreach (var image in now)
                if ((bytes += image.Info.BytesSize64) <= most) images[new Entry(picture.Name, stamp, image.Width, image.Height)] = image;
        }
        if (before.IsSupersetOf(images.Keys) || DataFolder.IsClosed) return;
        // What the scene did not come to show this time it may show the next.
        foreach (var entry in before)
            if (Pictures.Known(entry.Name) is { } picture && shown.TryGetValue(picture, out var now)
                && now.Length == 0 && picture.Find(entry.Width, entry.Height) is { } image
                && (bytes += entry.Bytes) <= most) images[entry] = image;

        string path = PathOf(scene);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            File.WriteAllBytes(path + ".new", Pack(images));
            File.Move(path + ".new", path, overwrite: true);
        }
        catch
        {
            File.Delete(path + ".new");   // half a picture must not take the last room on the disk from the player's chips
            throw;
        }
        lock (written) written[scene] = [.. images.Keys];
    }

    static byte[] Pack(Dictionary<Entry, SKImage> images)
    {
        var packed = images.AsParallel().AsOrdered().Select(static one => (Entry: one.Key, Pixels: Squeeze(one.Value))).ToArray();
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write(version);
        writer.Write(0u);   // the sum follows
        writer.Write(packed.Length);
        foreach (var (entry, pixels) in packed)
        {
            writer.Write(entry.Name);
            writer.Write(entry.Stamp);
            writer.Write(entry.Width);
            writer.Write(entry.Height);
            writer.Write(pixels.Length);
        }
        foreach (var (_, pixels) in packed) writer.Write(pixels);
        byte[] content = file.ToArray();
        BitConverter.TryWriteBytes(content.AsSpan(4), SumOf(content));
        return content;
    }

    /// <summary>Drawn art has large even areas: a tenth of the room, at hardly any cost.</summary>
    static unsafe byte[] Squeeze(SKImage image)
    {
        var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        byte[] pixels = new byte[info.BytesSize];
        fixed (byte* at = pixels) image.ReadPixels(info, (nint)at, info.RowBytes, 0, 0);
        var packed = new MemoryStream();
        using (var squeeze = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true)) squeeze.Write(pixels);
        return packed.ToArray();
    }

    // ---- reading

    static readonly Lock reading = new();

    /// <summary>Gives the pictures of the scene's file back to their names.</summary>
    public static void Read(string scene)
    {
        lock (reading) ReadOnce(scene);   // who comes second finds them there
    }

    static void ReadOnce(string scene)
    {
        string path = PathOf(scene);
        HashSet<Entry>? before;
        lock (written) before = written.GetValueOrDefault(scene);   // read or made in this run
        if (before?.All(Claim) ?? !File.Exists(path)) return;
        try
        {
            var entries = Unpack(File.ReadAllBytes(path), again: before is not null);
            lock (written) written[scene] = entries;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException
            or InvalidDataException or ArgumentException or AggregateException)
        {
            lock (written) written[scene] = [];   // said once
            Log.Warning($"The kept pictures of {scene} cannot be used: {problem.Message}");
        }
    }

    /// <summary>Not let go meanwhile. Drawings that nobody has asked for yet still wait.</summary>
    static bool Claim(Entry entry) => Pictures.Known(entry.Name) is { } picture ? picture.Claim(entry.Width, entry.Height) : Pictures.IsEarly(entry.Name);

    static HashSet<Entry> Unpack(byte[] content, bool again)
    {
        var reader = new BinaryReader(new MemoryStream(content));
        if (reader.ReadInt32() != version || reader.ReadUInt32() != SumOf(content)) throw new InvalidDataException("it is of another version, or damaged");
        var entries = new (Entry Entry, int At, int Length)[reader.ReadInt32()];
        for (int i = 0; i < entries.Length; i++)
            entries[i] = (new Entry(reader.ReadString(), reader.ReadInt64(), reader.ReadInt32(), reader.ReadInt32()), 0, reader.ReadInt32());
        int at = (int)reader.BaseStream.Position;
        for (int i = 0; i < entries.Length; at += entries[i++].Length) entries[i].At = at;
        Parallel.ForEach(entries, one =>
        {
            var (entry, from, length) = one;
            if (entry.Stamp != StampOf(entry.Name) || (again && Claim(entry))) return;
            byte[] pixels = new byte[entry.Bytes];
            using (var packed = new ZLibStream(new MemoryStream(content, from, length), CompressionMode.Decompress)) packed.ReadExactly(pixels);
            Pictures.Give(entry.Name, SKImage.FromPixelCopy(new SKImageInfo(entry.Width, entry.Height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels));
        });
        return [.. entries.Select(static one => one.Entry)];
    }

    static uint SumOf(ReadOnlySpan<byte> content)
    {
        const int head = 8;
        uint sum = 0;
        foreach (ulong word in MemoryMarshal.Cast<byte, ulong>(content[head..])) sum = BitOperations.Crc32C(sum, word);
        return sum;
    }
}
