namespace Zolo.Tests;

using System.Diagnostics;
using Zolo.App;
using Zolo.Engine;

public class StartTests
{
    /// <summary>Whoever closes Zolo and opens it at once starts the second copy while the first still saves.</summary>
    [Fact]
    public void A_copy_that_waits_for_another_one_to_end_begins_with_what_that_one_saved_last()
    {
        using var files = new TestFolder();
        var first = DataFolder.Claim()!;
        Preferences.SetInt("coins", 1);
        Preferences.Save();

        using var second = Process.Start(new ProcessStartInfo("dotnet", ["exec", typeof(Composition).Assembly.Location, "--data", files.Path, "--frames", "5"]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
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
