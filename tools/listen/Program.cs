using System.Globalization;
using Zolo.Engine;
using Zolo.Listen;
using Zolo.StageTool;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Log.Echo = false;
string[] games = args is [] ? ["callbreak_game", "teenpatti", "ludo", "carrom_game", "candy", "pillars", "hunter2d", "hunter3d"] : args;
bool good = true;

try { foreach (string game in games) Scenes.Find(game); }
catch (UsageException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 2;
}

Head("a minute of");
foreach (string game in games)
{
    var minute = Ear.Play(game, 60);
    var reading = Meter.Read(minute.Heard);
    string[] broken = Rules.BrokenBy(reading, Ear.Win.Loudest + Rules.Company);
    Say(game, reading, broken, $"at {reading.LoudestAt:0.0} s: {string.Join(", ", minute.AskedAround(reading.LoudestAt))}");
}
if (args is [])
{
    Console.WriteLine();
    Head("sound");
    Ear.VisitEveryGame();
    foreach (var (name, reading) in Sounds.Names.Select(static name => (name, Meter.Read(Ear.Hear(name)))).OrderByDescending(static one => one.Item2.Loudest))
        Say(name, reading, Rules.BrokenBy(name, reading));
}
return good ? 0 : 1;

static void Head(string first) => Console.WriteLine($"{first,-26}{"LUFS",7}{"loudest",9}{"peak",7}{"laptop",8}");

void Say(string name, Reading heard, string[] broken, string more = "")
{
    good &= broken.Length == 0;
    string remarks = string.Join("; ", [.. broken.Select(static fault => "BROKEN: " + fault), more]);
    Console.WriteLine($"{name,-26}{heard.Whole,7:0.0}{heard.Loudest,9:0.0}{heard.Peak,7:0.0}{heard.High,8:0%}  {remarks}".TrimEnd(' ', ';'));
}
