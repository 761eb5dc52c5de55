namespace VoradAroRavi;

using Zolo.Engine;

/// <summary>The game's trace in the log.</summary>
public abstract class TTFConsole : GameConsole<TTFConsole>, IConsoleSign
{
    public static string Tag => "TTFCon:";
    public static string Family => nameof(VoradAroRavi);
    public static bool IsOnAtFirst => false;
}
