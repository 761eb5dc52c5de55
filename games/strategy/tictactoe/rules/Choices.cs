namespace TicTacToe;

// The numbers are kept in the restart record.

public enum GAMEPLAY_MODE
{
    /// <summary>Two people at one screen.</summary>
    PVP_MODE = 0,
    /// <summary>A person against the computer.</summary>
    PVCOM_MODE = 1,
    /// <summary>Not chosen yet.</summary>
    MOODLESS = 2,
}

public enum PLAYER_TYPE
{
    /// <summary>A person at this screen.</summary>
    CLIENT = 0,
    BOT = 1,
    /// <summary>A seat that nobody has taken.</summary>
    NO_BRAIN = 2,
}

public enum SYMBOLS { CIRCLE = 0, CROSS = 1, NOT_ANYTHING = 2 }

public enum BOARD_MODE
{
    BOARD_3X3 = 0,
    /// <summary>Not chosen yet.</summary>
    MOODLESS_OR_SOMETHIN = 1,
}

public enum GAMEPLAY_BUTTONS { PLAY_AGAIN = 0, NEXT = 1, NO_BUTTONS = 2 }
