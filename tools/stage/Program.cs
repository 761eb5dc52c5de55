using Zolo.Desktop;
using Zolo.Engine;
using Zolo.StageTool;

if (args is [] or ["--help"])
{
    Console.WriteLine(Options.Help);
    return 0;
}
DirectoryInfo? newPlayer = null;
try
{
    var options = Options.Parse(args);
    Log.Echo = options.Log;
    if (options.Scene == "list")
    {
        foreach (string name in Scenes.Names) Console.WriteLine(name);
        return 0;
    }
    DataFolder.Path = options.Data ?? (newPlayer = Directory.CreateTempSubdirectory("zolo-")).FullName;
    if (!options.Log) Log.Written += static (level, text) => { if (level != LogLevel.Info) Console.Error.WriteLine(text); };

    var subject = new Subject(options.Scene);
    if (!options.Window) return new Session(options, subject).Play() ? 0 : 1;
    new Host { Title = options.Scene, Size = options.Size }.Run(() =>
    {
        var world = new World(options.Seed, inline: false);
        subject.Open(world);
        return world;
    });
    return 0;
}
catch (UsageException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 2;
}
finally
{
    SafeFile.Finish();
    newPlayer?.Delete(recursive: true);
}
