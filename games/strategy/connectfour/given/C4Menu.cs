namespace Connect4;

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
}
