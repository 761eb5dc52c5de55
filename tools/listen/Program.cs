using System.Globalization;
using Zolo.Engine;
using Zolo.Listen;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
string[] games = args is [] ? ["callbreak_game", "teenpatti", "ludo", "carrom_game", "candy", "pillars", "hunter2d", "hunter3d"] : args;
bool good = true;

Console.WriteLine($"{"a minute of",-26}{"LUFS",7}{"loudest",9}{"peak",7}{"laptop",8}");
foreach (string game in games)
{
    var minute = Ear.Play(game, 60);
    var reading = Meter.Read(minute.Heard);
    Say(game, reading, Rules.BrokenBy(reading, Ear.Win.Loudest + Rules.Company), "at " + reading.LoudestAt.ToString("0.0") + " s: " + string.Join(", ", minute.AskedAround(reading.LoudestAt)));
}
if (args is [])
{
    Console.WriteLine();
    Console.WriteLine($"{"sound",-26}{"LUFS",7}{"loudest",9}{"peak",7}{"laptop",8}");
    Ear.VisitEveryGame();
    foreach (var (name, reading) in Sounds.Names.Select(static name => (name, Meter.Read(Ear.Hear(name)))).OrderByDescending(static one => one.Item2.Loudest))
        Say(name, reading, Rules.BrokenBy(name, reading), "");
}
return good ? 0 : 1;

void Say(string name, Reading heard, string[] broken, string more)
{
    good &= broken.Length == 0;
    Console.WriteLine($"{name,-26}{heard.Whole,7:0.0}{heard.Loudest,9:0.0}{heard.Peak,7:0.0}{heard.High,8:0%}  {string.Concat(broken.Select(static fault => $"BROKEN: {fault}; "))}{more}".TrimEnd(' ', ';'));
}
