namespace NineCardGame;

using FENNIK_KIT;

/// <summary>One deal after another until the player leaves. Nothing is taken up again: every visit begins afresh.</summary>
public sealed class NineCardGameController : GameController
{
    public required NineCardUiManager uiManager { get; init; }

    public override void PromptPreviousGameDataLoaded(Action<bool> answer) => answer(false);

    public override void OnGameControllerInitialized()
    {
        uiManager.RegisterPlayers(players.Cast<NineCardPlayer>());
        for (int seat = 0; seat < players.Count; seat++) ProfileLoader.instance?.UpdateScore(seat, 0);
        base.OnGameControllerInitialized();
    }

    public override bool ProceedToNextGame()
    {
        mGameData.AllGameData.Clear();
        return true;
    }

    /// <summary>There is always another deal.</summary>
    public override void FinalScoreCalculation() { }
}
