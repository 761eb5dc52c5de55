namespace PavrikImproved;

using Zolo.Engine;

/// <summary>The game's trace in the log.</summary>
public abstract class PVM3Console : GameConsole<PVM3Console>, IConsoleSign
{
    public static string Tag => "PVM3Con:";
    public static string Family => "PavrikMatch3";
}
