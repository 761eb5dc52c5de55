namespace Connect4;

using Zolo.Engine;

/// <summary>The answers to the game's first questions, by name.</summary>
public sealed class C4Menu(ConnectFourScene game)
{
    /// <summary>The colour that was chosen last.</summary>
    public bool yellowChoosed { get; private set; }

    public void PlayGame(bool pvcom) => game.Answer(pvcom ? 0 : 1);

    public void ChooseGamePiece(bool yellow)
    {
        yellowChoosed = yellow;
        game.Answer(yellow ? 1 : 0);
    }

    /// <summary>Tells the log what was chosen, whoever chose it.</summary>
    internal static void Report(bool pvcom, bool yellow)
    {
        foreach (string line in (string[])[pvcom ? "PVCOM" : "PVP", "PLAY GAME: ", yellow ? "GREEN" : "RED", $"CHOOSE GAME PIECE GREEN: {yellow}"])
            Log.Info(line);
    }
}
