using System.Diagnostics;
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
    return new Session(options).Play() ? 0 : 1;
}
catch (UsageException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 2;
}
