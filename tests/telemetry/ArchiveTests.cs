namespace Zolo.Telemetry.Tests;

using System.IO.Compression;
using System.Text;
using ZQ;

public sealed class ArchiveTests : IDisposable
{
    readonly TestFolder folder = new();

    public ArchiveTests() => ZQLogger.Init(ZQLogger.Level.Fatal);
    public void Dispose() => folder.Dispose();

    string Pack(params (string Name, int Length, string? Size)[] entries)
    {
        string path = Path.Combine(folder.Path, "archive.tar.gz");
        using var packed = new GZipStream(File.Create(path), CompressionMode.Compress);
        foreach (var (name, length, size) in entries)
        {
            byte[] header = new byte[512];
            Encoding.ASCII.GetBytes(name).CopyTo(header, 0);
            Encoding.ASCII.GetBytes(size ?? Convert.ToString(length, 8).PadLeft(11, '0')).CopyTo(header, 124);
            packed.Write(header);
            packed.Write(Enumerable.Repeat((byte)'x', length).ToArray());
            packed.Write(new byte[(512 - length % 512) % 512]);
        }
        return path;
    }

    string[] Extract(string path)
    {
        Utility.ExtractTarGz(path, Path.Combine(folder.Path, "out"), "in");
        return Found();
    }

    string[] Found() =>
        [.. Directory.GetFiles(folder.Path, "*", SearchOption.AllDirectories).Where(static file => !file.EndsWith(".gz"))
            .Select(file => $"{Path.GetRelativePath(folder.Path, file)} {new FileInfo(file).Length}").Order()];

    [Fact]
    public void The_top_folder_takes_another_name_and_files_are_written_anew()
    {
        Extract(Pack(("top/a", 900, null)));
        Assert.Equal(["out/in/a 513", "out/in/b 1", "out/in/sub/file 2"],
            Extract(Pack(("./top/a", 513, null), ("b", 1, null), ("top/empty/", 0, null), ("top/sub/file", 2, null))));
        Assert.True(Directory.Exists(Path.Combine(folder.Path, "out/in/empty")));
    }

    [Fact]
    public void Nothing_lands_outside_of_the_folder()
    {
        string[] found = Extract(Pack(("top/../../up", 1, null), ("../up", 1, null), ("top/..\\..\\up", 1, null), ("..\\up", 1, null),
            ("..", 1, null), (".", 1, null), ("top/a/../../../up", 1, null), ("/up", 1, null), ("//v/up", 1, null)));
        Assert.All(found, static file => Assert.StartsWith("out/in/", file));
        Assert.False(File.Exists("/up"));
        Assert.ThrowsAny<Exception>(() => Extract(Pack(("top/huge", 10, "77777777777"))));
        Assert.ThrowsAny<Exception>(() => Extract(Pack(("top/odd", 10, "9x"))));
        Assert.Equal(found, Found());
    }

    [Fact]
    public void A_single_file_is_unpacked_once_and_whole()
    {
        string source = Path.Combine(folder.Path, "data-1.gz");
        using (var packed = new GZipStream(File.Create(source), CompressionLevel.NoCompression)) packed.Write(new byte[100_000]);
        byte[] whole = File.ReadAllBytes(source);
        File.WriteAllBytes(source, [.. whole[..50_000], .. new byte[50_000]]);
        Assert.ThrowsAny<Exception>(() => Utility.UncompressFile(source, folder.Path));
        File.WriteAllBytes(source, whole);
        Assert.Equal(Path.Combine(folder.Path, "data"), Utility.UncompressFile(source, folder.Path));
        Assert.Equal("", Utility.UncompressFile(source, folder.Path));
        Assert.Equal(["data 100000"], Found());
    }

    [Fact]
    public void What_unpacks_to_more_than_there_is_room_for_says_so_and_leaves_nothing()
    {
        long usual = Utility.MostUnpacked;
        try
        {
            Utility.MostUnpacked = 1 << 20;
            string bomb = Pack(("top/zeros", 1 << 20, null));
            Assert.Contains("1 MB", Assert.Throws<InvalidDataException>(() => Extract(bomb)).Message);
            Assert.Throws<InvalidDataException>(() => Utility.UncompressFile(bomb, Directory.CreateDirectory(Path.Combine(folder.Path, "single")).FullName));
            Assert.Empty(Found());
        }
        finally { Utility.MostUnpacked = usual; }
    }
}
