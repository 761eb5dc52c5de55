/*
 * Reads commands from a text reader, plays the frames each one needs and answers on one line,
 * after any new faults. Listen passes each line to Do, which plans a deed, waits, takes a picture
 * or describes the screen. World time moves only through Step, which calls the session's own step.
 */
namespace Zolo.StageTool;

using System.Globalization;
using Zolo.Engine;

/// <summary>Plays a line at a time, so that whoever plays can look before each move. Time stands still between the lines.</summary>
sealed class Talk(World world, Player player, Action step, Action<string> picture, List<string> faults)
{
    /// <summary>What a deed sets going is seen a little later.</summary>
    const double afterDeed = 0.3;

    /// <summary>
    /// Index of the first fault not yet printed, in the list that the session goes on filling.
    /// </summary>
    int told;

    public void Listen(TextReader lines, TextWriter answers)
    {
        Run(1);
        while (lines.ReadLine()?.Trim() is { } line && line != "end")
        {
            string answer;
            // These two only become the answer and the talk goes on. Any other exception leaves
            // Listen and ends the session's play.
            try { answer = Do(line); }
            catch (Exception problem) when (problem is FailedException or UsageException) { answer = problem.Message; }
            while (told < faults.Count) answers.WriteLine($"ERROR {faults[told++]}");
            answers.WriteLine($"{world.RealNow.ToString("0.0", CultureInfo.InvariantCulture)} {line}: {answer}");
            answers.Flush();
        }
    }

    string Do(string line)
    {
        // Split once only, so "type one two" keeps "one two" whole.
        string[] words = line.Split(' ', 2);
        string what = words.Length > 1 ? words[1] : "";
        switch (words[0])
        {
            case "wait": Run(double.TryParse(what, CultureInfo.InvariantCulture, out double seconds) ? seconds : 1); break;
            case "see": return See();
            case "shot": picture(what); break;
            case "tap" or "drag" or "key" or "type" or "turn":
                player.Plan(new Deed(words[0], what, world.RealNow));
                do Step(); while (player.IsBusy);
                Run(afterDeed);
                break;
            default: throw new UsageException("say tap, drag, key, type, turn, wait, see, shot or end");
        }
        return "done";
    }

    /// <summary>What answers a finger, and all that can be read.</summary>
    string See()
    {
        string touch = string.Join(", ", player.Reachable().Select(Player.NameOf).Distinct());
        string read = string.Join(" | ", player.Shown().Select(Player.TextOf).Where(static text => !string.IsNullOrWhiteSpace(text)).Reverse());
        return $"touch {touch}; read {read}".ReplaceLineEndings(" ");
    }

    void Run(double seconds)
    {
        // The small margin keeps rounding in the summed time from costing an extra frame. Zero or
        // negative seconds play none.
        for (double end = world.RealNow + seconds - 1e-6; world.RealNow < end;) Step();
    }

    void Step()
    {
        // The player acts before the world moves, as in the session's own loop.
        player.Act();
        step();
    }
}
