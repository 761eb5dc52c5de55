namespace Zolo.Tests;

using System.Diagnostics;
using Zolo.Engine;

public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zolo-files").FullName;

    public FileTests() => DataFolder.Path = folder;
    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_damaged_file_is_set_aside_and_the_next_save_does_not_touch_it()
    {
        string path = DataFolder.PathOf("match.sav");
        byte[] whole = new RecordCatalog().Write(new Dictionary<string, int> { ["chips"] = 250 });
        int errors = 0;
        void Count(LogLevel level, string text) { if (level == LogLevel.Error) errors++; }
        Log.Written += Count;
        for (int round = 1; round <= 2; round++)
        {
            SafeFile.Write(path, whole.AsSpan(0, whole.Length / 2));   // as a full disk leaves it
            Assert.Null(SafeFile.Load(path, new RecordCatalog().Read<Dictionary<string, int>>));
            Assert.Equal((round, false), (errors, SafeFile.Exists(path)));
        }
        Log.Written -= Count;
        SafeFile.Write(path, whole);
        Assert.Equal(250, SafeFile.Load(path, new RecordCatalog().Read<Dictionary<string, int>>)!["chips"]);
        Assert.Equal(["match.sav", "match.sav.damaged", "match.sav.damaged-2"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        SafeFile.Write(path, [(byte)'"', 0xC3, (byte)'"']);
        Assert.Null(SafeFile.LoadText(path, Json.Read<string>));   // half a letter is damage, too
    }

    [Fact]
    public void The_replaced_file_counts_again_when_the_newer_one_is_damaged_and_only_then()
    {
        string path = DataFolder.PathOf("level.json");
        foreach (string damage in new[] { "{\"a", "" })
        {
            for (int level = 1; level <= 3; level++) SafeFile.Write(path, Json.Write(level));
            File.WriteAllText(path, damage);
            for (int again = 0; again < 2; again++) Assert.Equal(2, SafeFile.LoadText(path, Json.Read<int>));
            SafeFile.Write(path, "4");
            File.WriteAllText(path, damage);
            SafeFile.Write(path, "5");   // nobody has looked at the damaged one
            Assert.Equal(5, SafeFile.LoadText(path, Json.Read<int>));
        }

        SafeFile.Delete(path);
        Assert.All(Directory.GetFiles(folder), static file => Assert.Contains(".damaged", file));
        SafeFile.Write(path, "6");
        File.WriteAllText(path, "?");
        Assert.Equal(0, SafeFile.LoadText(path, Json.Read<int>));   // what was deleted never comes back
    }

    [Fact]
    public void A_file_that_another_program_has_is_waited_for_once_and_never_written_over()
    {
        string path = DataFolder.PathOf("chips.sav");
        foreach (string chips in new[] { "1", "123456" }) SafeFile.Write(path, chips);
        var held = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
        Assert.True(SafeFile.MayBeHeld(folder));
        new Thread(() => { Thread.Sleep(60); held.Dispose(); }).Start();
        SafeFile.AwaitOthers(folder);
        Assert.False(SafeFile.MayBeHeld(folder));
        Assert.Equal(123456, SafeFile.LoadText(path, Json.Read<int>));

        using (new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            var clock = Stopwatch.StartNew();
            SafeFile.AwaitOthers(folder);
            var wait = clock.Elapsed;
            clock.Restart();
            SafeFile.AwaitOthers(folder);
            Assert.Equal(0, SafeFile.LoadText(path, Json.Read<int>));
            Assert.Throws<IOException>(() => SafeFile.Write(path, "5000"));
            SafeFile.WriteAside(path, "5100"u8.ToArray());
            SafeFile.Write(DataFolder.PathOf("other"), "1");
            Assert.Equal(5100, SafeFile.LoadText(path, Json.Read<int>));   // the visit goes on with it
            SafeFile.WriteAside(path, []);
            Assert.Equal(0, SafeFile.LoadText(path, Json.Read<int>));
            Assert.InRange(clock.Elapsed, TimeSpan.Zero, wait);
            Assert.True(SafeFile.IsFailing);
        }
        SafeFile.Finish();
        Assert.Equal(123456, SafeFile.LoadText(path, Json.Read<int>));
        Assert.False(SafeFile.IsFailing);
        SafeFile.Write(path, "5000");
        Assert.Equal(5000, SafeFile.LoadText(path, Json.Read<int>));
    }

    [Fact]
    public void A_file_is_not_damaged_because_the_program_lacks_a_part_of_itself()
    {
        string path = DataFolder.PathOf("chips.sav");
        SafeFile.Write(path, "777000");
        Assert.Equal(0, SafeFile.LoadText<int>(path, static _ => throw new TypeInitializationException("Reader", new FileLoadException())));
        Assert.Throws<IOException>(() => SafeFile.Write(path, "50000"));
        Assert.Equal(777000, SafeFile.LoadText(path, Json.Read<int>));
    }

    [Fact]
    public void A_disk_that_gives_no_answer_is_not_taken_for_an_empty_one()
    {
        if (OperatingSystem.IsWindows()) return;   // links need rights there
        Directory.CreateSymbolicLink(DataFolder.PathOf("circle"), "circle");
        Assert.True(SafeFile.Exists(DataFolder.PathOf("circle/chips")));
        Assert.False(SafeFile.Exists(DataFolder.PathOf("nothing/chips")));
    }

    [Fact]
    public void A_disk_that_comes_after_the_start_keeps_what_it_holds()
    {
        if (!OperatingSystem.IsLinux()) return;
        string place = Path.Combine(folder, "disk"), chips = Path.Combine(place, "zolo", "chips");
        File.WriteAllText(place, "");   // nobody can make a folder there
        DataFolder.Path = Path.GetDirectoryName(chips)!;
        DataFolder.Claim();
        Assert.Equal(0, SafeFile.LoadText(chips, Json.Read<int>));
        Assert.Throws<IOException>(() => SafeFile.Write(chips, "49950"));

        File.Delete(place);
        Directory.CreateDirectory(DataFolder.Path);
        File.WriteAllText(chips, "777000");
        Assert.Throws<IOException>(() => SafeFile.Write(chips, "49900"));
        Assert.Equal(777000, SafeFile.LoadText(chips, Json.Read<int>));
        SafeFile.Write(chips, "777050");
        Assert.Equal("777050", File.ReadAllText(chips));
        Assert.Null(DataFolder.Claim());   // no other copy saves there meanwhile
    }

    [Fact]
    public void A_folder_that_its_owner_deletes_while_we_play_is_made_anew()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var open = DataFolder.Claim();
        Directory.Delete(folder, recursive: true);
        SafeFile.Write(DataFolder.PathOf("chips"), "1");
        Assert.Equal("1", File.ReadAllText(DataFolder.PathOf("chips")));
    }

    [Fact]
    public void What_the_disk_refuses_counts_and_is_tried_again()
    {
        string path = DataFolder.PathOf("chips");
        SafeFile.Write(path, "1");
        string obstacle = Directory.CreateDirectory(path + ".new").FullName;
        Assert.Throws<IOException>(() => SafeFile.Write(path, "2"));
        Assert.Equal((2, "1"), (SafeFile.LoadText(path, Json.Read<int>), File.ReadAllText(path)));
        Directory.Delete(obstacle);
        SafeFile.Finish();
        Assert.Equal("2", File.ReadAllText(path));
    }

    [Fact]
    public void What_is_saved_beside_the_game_is_found_at_once_and_the_last_save_counts()
    {
        string path = DataFolder.PathOf("deep/er/match");
        for (int i = 0; i < 50; i++) SafeFile.WriteAside(path, [(byte)i]);
        Assert.True(SafeFile.Exists(path));
        Assert.Equal(49, SafeFile.Load(path, static bytes => bytes)![0]);
        SafeFile.WriteAside(path, [1]);
        SafeFile.Write(path, [2]);
        SafeFile.Finish();
        Assert.Equal([2], File.ReadAllBytes(path));
        SafeFile.WriteAside(path, [3]);
        SafeFile.Delete(path);
        SafeFile.Finish();
        Assert.False(File.Exists(path));
    }

    [Fact]
    public void Only_one_program_at_a_time_has_the_data_folder()
    {
        using (DataFolder.Claim()) Assert.Null(DataFolder.Claim());
        using var again = DataFolder.Claim();
        Assert.NotNull(again);
    }

    [Fact]
    public void Nobody_else_reads_the_players_files_but_a_folder_that_others_share_stays_open_to_them()
    {
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite,
            shared = owner | UnixFileMode.UserExecute | UnixFileMode.GroupRead | UnixFileMode.GroupExecute;
        Directory.CreateDirectory(folder);
        File.SetUnixFileMode(folder, shared);
        using (DataFolder.Claim())
        {
            Preferences.SetText("device", "secret");
            Preferences.Save();
            Assert.Equal((shared, owner), (File.GetUnixFileMode(folder), File.GetUnixFileMode(DataFolder.PathOf("preferences.json"))));
        }
        Directory.Delete(folder, true);
        using var open = DataFolder.Claim();
        Assert.Equal(owner | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
    }

    [Fact]
    public async Task A_second_start_calls_the_open_program_and_does_not_wait_for_one_that_has_ended()
    {
        var open = DataFolder.Claim();
        var call = Task.Run(() => DataFolder.Knock());
        Assert.True(SpinWait.SpinUntil(DataFolder.WasKnocked, TimeSpan.FromSeconds(30)));
        Assert.True(await call);
        open!.Dispose();
        Assert.False(DataFolder.Knock());
        Assert.False(DataFolder.WasKnocked());
    }

    [Theory]
    [InlineData("../escape"), InlineData("/etc/passwd"), InlineData("a/../../b")]
    public void A_name_cannot_lead_out_of_the_data_folder(string name) => Assert.Throws<ArgumentException>(() => DataFolder.PathOf(name));

    [Fact]
    public void The_data_folder_may_be_given_with_a_slash_at_its_end()
    {
        DataFolder.Path = folder + Path.DirectorySeparatorChar;
        Assert.Equal(Path.Combine(folder, "a"), DataFolder.PathOf("a"));
    }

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

    [Fact]
    public void Preferences_that_could_not_be_opened_count_again_once_they_can_be()
    {
        string file = DataFolder.PathOf("preferences.json");
        File.WriteAllText(file, """{"Ints":{"chips":7777},"Floats":{},"Texts":{}}""");
        using (new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None)) Assert.Equal(5000, Preferences.GetInt("chips", 5000));
        Preferences.SetInt("chips", 4950);
        Preferences.SetInt("level", 2);
        Preferences.ReadAgain();
        Preferences.Save();
        Assert.Equal("""{"Ints":{"chips":7777,"level":2},"Floats":{},"Texts":{}}""", File.ReadAllText(file));
    }

    [Fact]
    public void Preferences_keep_the_form_of_their_file_and_pass_over_what_they_do_not_know()
    {
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "preferences.json"),
            """{"Ints":{"a":-3},"Later":{"x":[1,{}]},"Floats":{"b":0.1,"c":"NaN"},"Texts":{"d":"\u00e9 \"two\""}}""");
        Assert.Equal((-3, 0.1f, float.NaN, "é \"two\""),
            (Preferences.GetInt("a", 0), Preferences.GetFloat("b", 0), Preferences.GetFloat("c", 0), Preferences.GetText("d", "")));
        Preferences.SetInt("a", 4);
        Preferences.Save();
        Assert.Equal("""{"Ints":{"a":4},"Floats":{"b":0.1,"c":"NaN"},"Texts":{"d":"é \"two\""}}""", File.ReadAllText(Path.Combine(folder, "preferences.json")));
    }

    /// <summary>A second process saves without end and is killed at random moments: what it leaves is always there and whole.</summary>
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
            for (long end = Environment.TickCount64 + random.Next(60); Environment.TickCount64 < end;) Assert.True(File.Exists(path));
            process.Kill();
            process.WaitForExit();
            foreach (string file in new[] { path, path + ".old" })
            {
                byte[] left = File.ReadAllBytes(file);
                Assert.Equal(SavingProcess.Length, left.Length);
                Assert.All(left, value => Assert.Equal(left[0], value));
            }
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
            if (number == 2) Console.WriteLine("saving");
        }
    }
}
