using System.Globalization;
using System.Runtime.InteropServices;
using Zolo.App;
using Zolo.Desktop;
using Zolo.Engine;

const string help = """
    ./play                  opens Zolo
        --data DIR          keeps its files there
        --size 720x1280     opens the window this large, not as it was left
        --frames N          closes by itself after so many frames
    """;

if (OperatingSystem.IsWindows()) _ = AttachConsole(-1);   // else it says nothing there, not even in the terminal that started it

int frames = 0;
(int, int)? size = null;
for (int i = 0; i < args.Length; i++)
{
    string? value = i + 1 < args.Length ? args[i + 1] : null;
    bool understood = args[i] switch
    {
        "--frames" => int.TryParse(value, CultureInfo.InvariantCulture, out frames) && frames > 0,
        "--size" => value?.Split('x') is [var wide, var high] && int.TryParse(wide, out int width) && int.TryParse(high, out int height)
            && width > 0 && height > 0 && (size = (width, height)) is not null,
        "--data" => value is { Length: > 0 } && (DataFolder.Path = value) is not null,
        _ => false,
    };
    if (!understood)
    {
        Console.WriteLine(help);
        return args[i] is "--help" or "-h" ? 0 : 2;
    }
    i++;
}

var free = DataFolder.Claim();
if (free is null && DataFolder.Knock(Host.CanBeSeen))
{
    Host.Say("Zolo is open already: its window has come to the front.", inWindow: false);
    return 0;
}
// Held until the process has ended: only then the last try is made to save what the disk has refused.
if ((free ?? DataFolder.Claim()) is null)
{
    Host.Say("Zolo is open already, and doesn't answer. End that copy first, or start it again in a moment.", inWindow: frames == 0);
    return 1;
}
Composition.WarmUp();   // not before: until it has let go of the folder, another copy saves there
bool hasPlayed = new Host { Icon = "hub/icon/whole", Frames = frames, Size = size, Ready = Composition.IsInLobby }.Run(() =>
{
    // Not the clock: it counts from the machine's start, so that whoever plays soon after that would meet old deals again.
    var world = new World(Random.Shared.Next(), inline: false);
    Composition.Compose(world);
    return world;
});
return hasPlayed ? 0 : 1;

[DllImport("kernel32")]
static extern int AttachConsole(int process);
