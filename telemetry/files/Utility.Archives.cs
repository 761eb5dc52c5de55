namespace ZQ;

using System.IO.Compression;
using System.Text;

static partial class Utility
{
    /// <summary>An archive is a row of headers of this size, each followed by its file, filled up to a multiple of it.</summary>
    const int block = 512;
    const int nameLength = 100, sizePlace = 124, sizeLength = 12;

    /// <summary>A small archive can hold more than the machine has room for; nothing that is meant well unpacks to so much.</summary>
    internal static long MostUnpacked { get; set; } = 256 << 20;

    /// <summary>Unpacks one file, named after the source up to its first "-". Gives its path, or nothing when it is there already.</summary>
    public static string UncompressFile(string path, string extractPath)
    {
        string source = Path.GetFullPath(path), name = Path.GetFileName(source).Split('-')[0];
        string target = Path.TrimEndingDirectorySeparator(Path.GetFullPath(extractPath)) + Path.DirectorySeparatorChar + name;
        if (File.Exists(target)) return "";
        ZQLogger.error($"FileName is {source} newFileName is {target}");
        using var packed = new GZipStream(File.OpenRead(source), CompressionMode.Decompress);
        try
        {
            using var unpacked = File.Create(target);
            Unpack(packed, unpacked);
        }
        catch
        {
            // Half a file would pass for the whole one next time.
            File.Delete(target);
            throw;
        }
        return target;
    }

    public static void ExtractTarGz(string filename, string extractPath, string extractFolder)
    {
        using var file = File.OpenRead(filename);
        ExtractTarGz(file, extractPath, extractFolder);
    }

    static void ExtractTarGz(Stream stream, string outputDir, string extractFolder)
    {
        using var packed = new GZipStream(stream, CompressionMode.Decompress);
        using var archive = new MemoryStream();
        Unpack(packed, archive);
        archive.Position = 0;
        ExtractTar(archive, outputDir, extractFolder);
    }

    static void Unpack(GZipStream packed, Stream target)
    {
        byte[] part = new byte[1 << 16];
        for (long sum = 0; packed.Read(part) is > 0 and var count; target.Write(part, 0, count))
            if ((sum += count) > MostUnpacked) throw new InvalidDataException($"It unpacks to more than {MostUnpacked >> 20} MB.");
    }

    /// <summary>The archive's top folder becomes <paramref name="extractFolder"/>. What would land outside of it is passed over.</summary>
    static void ExtractTar(MemoryStream stream, string outputDir, string extractFolder)
    {
        string root = Path.GetFullPath(Path.Combine(outputDir, extractFolder));
        byte[] header = new byte[block];
        while (stream.ReadAtLeast(header, block, throwOnEndOfStream: false) == block)
        {
            string name = Encoding.ASCII.GetString(header, 0, nameLength).Trim('\0');
            if (name == "") return;
            if (name.StartsWith("./")) name = name[2..];
            long size = Convert.ToInt64(Encoding.ASCII.GetString(header, sizePlace, sizeLength).Trim('\0', ' '), 8);
            if (size > stream.Length - stream.Position) throw new InvalidDataException($"The archive ends within \"{name}\".");
            byte[] content = new byte[size];
            stream.ReadExactly(content);
            stream.Position = Math.Min(stream.Length, (stream.Position + block - 1) / block * block);
            Directory.CreateDirectory(root);
            if (PlaceOf(name, root) is { } place) Put(place, name.EndsWith('/') ? null : content);
        }
    }

    /// <summary>Where an entry belongs under the root, without the archive's own top folder; null when it leads out of it.</summary>
    static string? PlaceOf(string name, string root)
    {
        string[] parts = name.Split('/');
        if (parts.Length > 1) parts = parts[1..];
        // On other systems a backslash parts folders too.
        if (name.Split('/', '\\').Contains("..")) return null;
        string place = Path.GetFullPath(Path.Combine([root, .. parts]));
        return (place == root && name.EndsWith('/'))
            || place.StartsWith(Path.TrimEndingDirectorySeparator(root) + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? place : null;
    }

    /// <summary>Without a content it is a folder.</summary>
    static void Put(string place, byte[]? content)
    {
        Directory.CreateDirectory(content is null ? place : Path.GetDirectoryName(place)!);
        if (content is not null) File.WriteAllBytes(place, content);
    }
}
