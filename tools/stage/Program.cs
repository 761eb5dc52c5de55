using Zolo.App;
using Zolo.Desktop;
using Zolo.Engine;
using Zolo.StageTool;

if (args is [] or ["--help"])
{
    Console.WriteLine(Options.Help);
    return 0;
}
try
{
    var options = Options.Parse(args);
    if (options.Scene == "list")
    {
        foreach (string name in Scenes.Names) Console.WriteLine(name);
        return 0;
    }
    if (options.Window)
    {
        var make = Scenes.Find(options.Scene);
        new Host { Title = options.Scene, Size = options.Size }.Run(() =>
        {
            var world = new World(options.Seed, inline: false);
            Composition.Compose(world, opensLobby: false);
            world.Screen.Orientation = world.Open(make()).Orientation;
            return world;
        });
        return 0;
    }
    return new Session(options).Play() ? 0 : 1;
}
catch (UsageException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 2;
}
