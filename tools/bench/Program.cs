using System.Globalization;
using Zolo.Bench;
using Zolo.Desktop;
using Zolo.Showcase;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is ["--bare"])
{
    StartUp.ShowBareWindow();
    return 0;
}
if (args is ["--memory"])
{
    Memory.OpenEveryGame();
    return 0;
}

bool good = true;
using (var eye = Headless.Open(idle: true))
{
    var showcase = new Drawing(eye, new ShowcaseScene()).Measure();
    Say(showcase.Ratio <= 1.5, $"a frame of the showcase takes {showcase.Ratio:0.00} times its bare drawing calls, 1.5 at most ({showcase.Microseconds:0} us)");
    var swarm = new Drawing(eye, new Swarm()).Measure();
    Say(swarm.Ratio <= 1.5, $"a frame of 5000 sprites takes {swarm.Ratio:0.00} times its bare drawing calls, 1.5 at most ({swarm.Microseconds:0} us)");
    var map = new Drawing(eye, new ScrollingMap()).Measure();
    Say(map.Ratio <= 1.5,
        $"a frame of a scrolling map of 500 levels takes {map.Ratio:0.00} times its bare drawing calls, 1.5 at most ({map.Microseconds:0} us)");
    Say(map.Bytes == 0, $"it allocates {map.Bytes} bytes, 0 at most");
    var rest = Rest.Measure(eye);
    Say(rest.Drawn == 0, $"of 600 frames of a lobby that nobody touches {rest.Drawn * 600:0} are drawn, 0 at most");
    Say(rest.Ratio <= 0.5, $"one that is not drawn takes {rest.Ratio:0.00} times a drawn one, without the card's work, 0.5 at most");
    string[] restless = Rest.FindRestless(eye);
    Say(restless.Length == 0,
        $"{restless.Length} of all games are drawn on and on though nobody touches them, 0 at most"
            + string.Concat(restless.Select(static game => "; " + game)));
    Say(showcase.Bytes == 0, $"a steady frame of the showcase allocates {showcase.Bytes} bytes, 0 at most");
}
var table = CardTable.Measure();
Say(table.Seconds < 0.1, $"forty minutes at a card table pass in {table.Seconds:0.000} s, 0.1 at most ({table.Tricks} tricks)");
var memory = Memory.Measure();
Say(memory.Ratio <= 1.3,
    $"a minute after the last of all games the program takes {memory.Ratio:0.00} times the memory of its first minute, 1.3 at most ({memory.After} MB)");
if (!Window.HasDisplay()) Console.WriteLine("not measured: how soon the lobby comes; a bare window without a display is no window");
else if (args is [var program])
{
    var start = StartUp.Measure(program);
    Say(start.Ratio <= 2.3, $"the complete lobby comes after {start.Ratio:0.00} times a bare window's time, 2.3 at most ({start.Seconds:0.00} s)");
}
return good ? 0 : 1;

void Say(bool met, string figure)
{
    Console.WriteLine($"{(met ? "good" : "MISSED")}: {figure}");
    good &= met;
}
