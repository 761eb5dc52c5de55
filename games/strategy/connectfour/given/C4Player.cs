namespace Connect4;

public enum PlayerType
{
    BOT = 0,
    /// <summary>A person at this screen.</summary>
    CLIENT = 1,
    NOBODY = 2,
}

public sealed record C4Player(PlayerType type, int playerIndex);
