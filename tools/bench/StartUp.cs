namespace Zolo.Bench;

using System.Diagnostics;
using SkiaSharp;
using Zolo.Desktop;

/// <summary>From the start of a process to its first picture: the program against a window with nothing in it.</summary>
static class StartUp
{
    const int rounds = 15;

    /// <summary>What the second process does.</summary>
    public static void ShowBareWindow()
    {
        Window.Prepare();
        using var window = Window.Open("Bare", WindowPlace.First());
        window.Show();
        window.Frame(static canvas => canvas.Clear(SKColors.Plum));
        Console.WriteLine(Host.FirstFrame);
    }

    public static (double Ratio, double Seconds) Measure(string program)
    {
        string files = Directory.CreateTempSubdirectory("zolo-").FullName;
        Time(program, "--frames", "40", "--data", files);   // the very first start fills the caches
        double ours = double.MaxValue, bare = double.MaxValue;
        for (int i = 0; i < rounds; i++)
        {
            ours = Math.Min(ours, Time(program, "--frames", "40", "--data", files));
            bare = Math.Min(bare, Time(Environment.ProcessPath!, "--bare"));
        }
        Directory.Delete(files, recursive: true);
        return (ours / bare, ours);
    }

    static double Time(string program, params string[] words)
    {
        long start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        while (process.StandardOutput.ReadLine() is { } line)
            if (line == Host.FirstFrame)
            {
                double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
                process.StandardOutput.ReadToEnd();
                process.WaitForExit();
                return seconds;
            }
        throw new InvalidOperationException($"{program} showed no picture.");
    }
}
