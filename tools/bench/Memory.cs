namespace Zolo.Bench;

using System.Diagnostics;
using System.Globalization;
using Zolo.App;
using Zolo.Desktop;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>How much a whole evening leaves behind: every game is opened and closed again, in a process of its own.</summary>
static class Memory
{
    const double frame = 0.1, shown = 2, betweenLooks = 12.5;
    const int looks = 5;

    /// <summary>What the second process does: it prints its megabytes before and after.</summary>
    public static void OpenEveryGame()
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("zolo-").FullName;
        using var eye = Headless.Open();
        var world = new World(seed: 1, inline: false);
        Composition.Compose(world);
        world.Screen.Resize(1280, 720);
        Pictures.Aside = true;
        void Play(double seconds) { for (double now = 0; now < seconds; now += frame) world.Step(frame, Draw); }
        void Draw()
        {
            eye.Draw(world);
            Graphics.Gpu?.Submit(synchronous: true);   // a window does so when it shows the picture
        }
        void Wait(Func<bool> done)
        {
            for (var clock = Stopwatch.StartNew(); !done(); Thread.Sleep(1))
            {
                if (clock.Elapsed.TotalSeconds > 60) throw new InvalidOperationException("It never happened.");
                Play(frame);
            }
        }
        long Settled()
        {
            for (int i = 0; i < looks; i++)
            {
                Play(betweenLooks);
                Thread.Sleep(700);   // memory is given back beside the game, which runs ahead here
            }
            return Environment.WorkingSet >> 20;
        }

        Wait(Composition.IsInLobby);
        long before = Settled();
        foreach (var game in GameManager.Instance!.AllGames!.Where(static game => game.GameType != Game.Type.LIVE).ToArray())
        {
            GameManager.Instance.OpenGame(game);
            Wait(() => !GameManager.Instance.m_SceneLoader.IsSwapping);
            Play(shown);
            GameManager.Instance.CloseGame();
            Wait(Composition.IsInLobby);
        }
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{mark}{before} {Settled()}"));
    }

    const string mark = "megabytes ";

    public static (double Ratio, long After) Measure()
    {
        using var process =
            Process.Start(new ProcessStartInfo(Environment.ProcessPath!, "--memory") { RedirectStandardOutput = true, RedirectStandardError = true })!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        (double, long)? measured = null;
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith(mark))
                measured = line[mark.Length..].Split(' ') is [var before, var after] ? (double.Parse(after,
                    CultureInfo.InvariantCulture) / double.Parse(before, CultureInfo.InvariantCulture), long.Parse(after, CultureInfo.InvariantCulture)) : null;
        return measured ?? throw new InvalidOperationException("The games could not be opened one after another.");
    }
}
