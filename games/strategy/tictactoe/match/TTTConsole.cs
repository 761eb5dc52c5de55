namespace TicTacToe;

using Zolo.Engine;

/// <summary>The game's trace in the log.</summary>
public abstract class TTTConsole : GameConsole<TTTConsole>, IConsoleSign
{
    public static string Tag => "TTTCon:";
    public static string Family => "VoradAroRavi";
}
