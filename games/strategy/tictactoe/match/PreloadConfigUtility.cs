namespace TicTacToe;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>A series as it is played, and as a restarted scene is to begin it.</summary>
public struct GameConfig()
{
    /// <summary>Start at once instead of showing the menu.</summary>
    public bool isValid;
    public GAMEPLAY_MODE gameplayMode = GAMEPLAY_MODE.MOODLESS;
    public BOARD_MODE boardMode = BOARD_MODE.MOODLESS_OR_SOMETHIN;
    public SYMBOLS player1Symble = SYMBOLS.NOT_ANYTHING;
}

/// <summary>Carries a series over the reloading of the scene. It is obeyed once.</summary>
public static class PreloadConfigUtility
{
    const string ticTacToeKey = "TICTACTOE";

    public static bool IsPreloadConfigExist(out GameConfig config)
    {
        config = PlayerSettings.HasKey(ticTacToeKey) ? PlayerSettings.Load<GameConfig>(ticTacToeKey) : new();
        ResetPreloadConfig();
        return config is { isValid: true, gameplayMode: not GAMEPLAY_MODE.MOODLESS,
            boardMode: not BOARD_MODE.MOODLESS_OR_SOMETHIN, player1Symble: not SYMBOLS.NOT_ANYTHING };
    }

    public static void InjectPreloadConfig(GameConfig config)
    {
        try { PlayerSettings.SaveAnew(ticTacToeKey, config); }
        catch (IOException problem) { Log.Error("The series could not be kept for a restart: " + problem.Message); }
    }

    public static void ResetPreloadConfig() => InjectPreloadConfig(new());
}
