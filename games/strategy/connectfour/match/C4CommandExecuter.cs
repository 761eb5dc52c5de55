namespace Connect4;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>What a restarted scene is to play at once, instead of showing its menu.</summary>
public struct COMMAND
{
    public bool isvalid;
    public bool pvcom;
    public bool isyellow;
}

/// <summary>Carries a restart over the reloading of the scene. A command is obeyed once.</summary>
public static class C4CommandExecuter
{
    const string connect4Key = "CONNECT4";

    public static bool IsCommandExist(out COMMAND command)
    {
        command = PlayerSettings.HasKey(connect4Key) ? PlayerSettings.Load<COMMAND>(connect4Key) : default;
        ResetCommand();
        return command.isvalid;
    }

    public static void InjectCommand(COMMAND command)
    {
        try { PlayerSettings.SaveAnew(connect4Key, command); }
        catch (IOException problem) { Log.Error("The match could not be kept for a restart: " + problem.Message); }
    }

    public static void ResetCommand() => InjectCommand(default);
}
