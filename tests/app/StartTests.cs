namespace Zolo.Tests;

using System.Diagnostics;
using Zolo.App;
using Zolo.Engine;

public class StartTests
{
    /// <summary>The program itself, without a display.</summary>
    static Process Start(params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet",
            ["exec", typeof(Composition).Assembly.Location, .. arguments]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        return Process.Start(start)!;
    }

    [Fact]
    public void A_copy_that_plays_unseen_makes_room_for_one_that_can_be_seen_and_for_no_other()
    {
        using var files = new TestFolder();
        using var unseen = Start("--data", files.Path);
        Assert.Contains("plays unseen", unseen.StandardError.ReadLine());
        Assert.False(DataFolder.Knock(canBeSeen: false));
        Assert.Null(DataFolder.Claim());

        // On a busy machine it may still be starting.
        Assert.True(SpinWait.SpinUntil(static () =>
        {
            Assert.False(DataFolder.Knock(canBeSeen: true));   // it doesn't answer for a window that it doesn't have
            using var free = DataFolder.Claim();
            return free is not null;
        }, 60_000));
        Assert.True(unseen.WaitForExit(10_000) && unseen.ExitCode == 0);
    }

    /// <summary>Whoever closes Zolo and opens it at once starts the second copy while the first still saves.</summary>
    [Fact]
    public void A_copy_that_waits_for_another_one_to_end_begins_with_what_that_one_saved_last()
    {
        using var files = new TestFolder();
        var first = DataFolder.Claim()!;
        Preferences.SetInt("coins", 1);
        Preferences.Save();

        using var second = Start("--data", files.Path, "--frames", "5");
        Assert.True(SpinWait.SpinUntil(() => File.Exists(DataFolder.PathOf("knock")), 20_000));
        Thread.Sleep(300);   // time enough to read too early
        Preferences.SetInt("coins", 2);
        Preferences.Save();
        first.Dispose();
        string said = second.StandardError.ReadToEnd() + second.StandardOutput.ReadToEnd();
        second.WaitForExit();

        string left = File.ReadAllText(DataFolder.PathOf("preferences.json"));
        Assert.True(second.ExitCode == 0 && left.Length > 40 && left.Contains("\"coins\":2"), left + said);
    }
}
