using System.Diagnostics;
using Zolo.Engine;

namespace Zolo.Tests;

public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zolo-files").FullName;

    public FileTests() => DataFolder.Path = folder;
    public void Dispose() => Directory.Delete(folder, recursive: true);

    interface ICard { }
    enum Suit { Club, Heart = 2 }
    sealed class Card : ICard { public Suit Suit; public int Value; }
    sealed class Trick { public Dictionary<int, List<ICard>> Played = []; public int Winner = -1; }
    sealed class Match
    {
        public string Name = "";
        public float[] Scores = [];
        public List<string?> Notes = [];
        public List<Trick> Tricks = [];
        public Dictionary<string, bool> Flags = [];
        public Card? Trump;
        public Match? Self;
        int secret = 3;
        public int Secret { get => secret; set => secret = value; }
    }

    static RecordCatalog Catalog => new RecordCatalog()
        .Add<ICard>("Kit.ICard", "Kit").Add<Suit>("Kit.Suit", "Kit").Add<Card>("Kit.Card", "Kit").Add<Trick>("Kit.Trick", "Kit").Add<Match>("Games.Match", "Games");

    [Fact]
    public void Binary_records_keep_nesting_order_and_identity()
    {
        var ace = new Card { Suit = Suit.Heart, Value = 14 };
        var match = new Match
        {
            Name = "चार", Scores = [1.5f, -2], Notes = ["a", null, "a"], Trump = ace, Secret = 9,
            Tricks = [new Trick { Played = { [3] = [ace], [0] = [new Card { Value = 2 }, ace] }, Winner = 3 }, new Trick()],
            Flags = Enumerable.Range(0, 30).ToDictionary(i => "k" + i, i => i % 2 == 0),
        };
        match.Self = match;
        var read = Catalog.Read<Match>(Catalog.Write(match))!;
        Assert.Equal((match.Name, 9, 2), (read.Name, read.Secret, read.Tricks.Count));
        Assert.Equal(match.Scores, read.Scores);
        Assert.Equal(match.Notes, read.Notes);
        Assert.Equal(match.Flags, read.Flags);
        Assert.Equal([3, 0], read.Tricks[0].Played.Keys);
        Assert.Same(read, read.Self);
        Assert.Same(read.Trump, read.Tricks[0].Played[3][0]);
        Assert.Same(read.Trump, read.Tricks[0].Played[0][1]);
        Assert.Equal((Suit.Heart, 14), (read.Trump!.Suit, read.Trump.Value));
    }

    [Fact]
    public void Binary_records_never_create_what_the_catalogue_lacks()
    {
        byte[] file = new RecordCatalog().Add<Card>("Evil.Thing", "Evil").Add<Suit>("Kit.Suit", "Kit").Write(new Card());
        Assert.ThrowsAny<Exception>(() => Catalog.Read<Card>(file));
        string path = DataFolder.PathOf("match.sav");
        SafeFile.Write(path, file);
        Assert.Null(SafeFile.Load(path, Catalog.Read<Card>));
        Assert.Equal(["match.sav.damaged"], Directory.GetFiles(folder).Select(Path.GetFileName));
    }

    [Theory]
    [InlineData("../escape"), InlineData("/etc/passwd"), InlineData("a/../../b")]
    public void A_name_cannot_lead_out_of_the_data_folder(string name) => Assert.Throws<ArgumentException>(() => DataFolder.PathOf(name));

    [Fact]
    public void Preferences_hold_one_value_of_one_kind_and_survive()
    {
        Preferences.SetInt("a", 1);
        Preferences.SetText("a", "one");
        Preferences.SetFloat("b", 0.5f);
        Preferences.Save();
        DataFolder.Path = Path.Combine(folder, "elsewhere");
        Assert.False(Preferences.Has("a"));
        DataFolder.Path = folder;
        Assert.Equal((7, "one", 0.5f), (Preferences.GetInt("a", 7), Preferences.GetText("a", ""), Preferences.GetFloat("b", 0)));
    }

    /// <summary>A second process saves without end and is killed at random moments: what it leaves is always whole.</summary>
    [Fact]
    public void A_kill_during_a_save_leaves_the_old_or_the_new_file()
    {
        string path = DataFolder.PathOf("save");
        var random = new Random(5);
        for (int round = 0; round < 12; round++)
        {
            var start = new ProcessStartInfo("dotnet")
            {
                RedirectStandardOutput = true,
                ArgumentList = { "exec", typeof(SavingProcess).Assembly.Location },
                Environment = { [SavingProcess.Switch] = path },
            };
            using var process = Process.Start(start)!;
            process.StandardOutput.ReadLine();   // it has begun
            Thread.Sleep(random.Next(60));
            process.Kill();
            process.WaitForExit();
            byte[] left = File.ReadAllBytes(path);
            Assert.Equal(SavingProcess.Length, left.Length);
            Assert.All(left, value => Assert.Equal(left[0], value));
        }
    }
}

/// <summary>This test program started with a switch: it saves one file again and again, each time full of another number.</summary>
static class SavingProcess
{
    public const string Switch = "ZOLO_TEST_SAVES";
    public const int Length = 200_000;

    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Begin()
    {
        if (Environment.GetEnvironmentVariable(Switch) is not { } path) return;
        byte[] content = new byte[Length];
        for (byte number = 1; ; number++)
        {
            Array.Fill(content, number);
            SafeFile.Write(path, content);
            if (number == 1) Console.WriteLine("saving");
        }
    }
}
