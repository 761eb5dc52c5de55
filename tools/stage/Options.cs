namespace Zolo.StageTool;

using System.Globalization;

/// <summary>What the command line asks for.</summary>
sealed class Options
{
    public const string Help = """
        ./stage list                        every scene by name
        ./stage SCENE                       plays it with no window, as fast as it goes
        ./stage zolo                        plays the whole program from its start
        ./stage zolo_online                 the same with a login, profiles, a chat and games for coins, all made up
            --seconds 12  --seed 7          how long, and which luck
            --size 720x1280                 the window's pixels
            --data DIR                      keeps its files there; without it every run starts with none
            --tap "Play@2"                  taps what is called so or reads so, at that second; on the canvas also --tap 360,640@2
            --drag "Card 3>Pile@4"          drags from one place to another; also --drag 100,200>300,400>500,400@4
            --key Escape@5  --type "Asha@6" presses a key, types a text; --key "Left 2@5" holds it for 2 seconds
            --turn 1280x720@5               gives the window another size
            --shot out.png  --at 3,8        pictures of what a player would see, at the end or at those seconds
            --monkey 5000                   so many random taps, drags and back keys
            --audit                         text that does not fit, parts off the screen or under each other,
                                            buttons too small for a thumb
            --log                           prints all that the log says, not only what went wrong
            --talk                          plays on as the lines of the standard input say: tap Play, drag 100,200>300,400,
                                            key Escape, type Asha, turn 1280x720, wait 2.5, see, shot out.png; each is answered
            --window                        opens it in a window instead, to play by hand
        """;

    public string Scene = "";
    public double? Seconds;
    public int Seed = 1;
    public (int Width, int Height)? Size;
    public List<Deed> Deeds = [];
    public string? Shot;
    public double[] At = [];
    public int Monkey;
    public bool Audit;
    public bool Window;
    public bool Talk;
    public bool Log;
    public string? Data;

    public static Options Parse(string[] words)
    {
        var options = new Options();
        for (int i = 0; i < words.Length; i++)
        {
            string word = words[i];
            if (!word.StartsWith("--"))
            {
                options.Scene = options.Scene == "" ? word : throw new UsageException($"One scene at a time: \"{options.Scene}\" or \"{word}\"?");
                continue;
            }
            if (word == "--audit") { options.Audit = true; continue; }
            if (word == "--window") { options.Window = true; continue; }
            if (word == "--talk") { options.Talk = true; continue; }
            if (word == "--log") { options.Log = true; continue; }
            string value = i + 1 < words.Length ? words[++i] : throw new UsageException($"{word} needs a value.");
            switch (word)
            {
                case "--seconds": options.Seconds = Number(value); break;
                case "--seed": options.Seed = (int)Number(value); break;
                case "--size": options.Size = Pair(value); break;
                case "--data": options.Data = value; break;
                case "--shot": options.Shot = value; break;
                case "--at": options.At = [.. value.Split(',').Select(Number).Order()]; break;
                case "--monkey": options.Monkey = (int)Number(value); break;
                case "--tap" or "--drag" or "--key" or "--type" or "--turn": options.Add(word[2..], value); break;
                default: throw new UsageException($"There is no option {word}.");
            }
        }
        return options;
    }

    void Add(string kind, string value)
    {
        // Without a time it happens a second after what was named before.
        double time = Deeds.Count == 0 ? 1 : Deeds[^1].Time + 1;
        int at = value.LastIndexOf('@');
        if (at > 0 && double.TryParse(value[(at + 1)..], CultureInfo.InvariantCulture, out double given)) (time, value) = (given, value[..at]);
        Deeds.Add(new Deed(kind, value, time));
    }

    static double Number(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : throw new UsageException($"\"{text}\" is no number.");

    public static (int Width, int Height) Pair(string text) =>
        text.Split('x') is [var a, var b] ? ((int)Number(a), (int)Number(b)) : throw new UsageException($"\"{text}\" is no size; write 720x1280.");
}

/// <summary>Something that a player does at a certain second.</summary>
sealed record Deed(string Kind, string What, double Time);

sealed class UsageException(string message) : Exception(message);
