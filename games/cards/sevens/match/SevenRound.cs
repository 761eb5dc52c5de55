using FENNIK_KIT;
using Zolo.CardKit;

/// <summary>A deal is one round: the seats move in turn until one has no card left.</summary>
public sealed class SevenRound : Round
{
    public override void StartRound() => AskNext();

    void AskNext()
    {
        // One that is empty already: the match was left at the very end of a deal.
        int empty = players.FindIndex(static player => player.distributedCards.Count == 0);
        if (empty < 0)
        {
            NextHand(currentPlayerIndex, OnCardDealt);
            return;
        }
        currentPlayerIndex = empty;
        onAllHandCompleted();
    }

    void OnCardDealt()
    {
        // A seat moves many times, and the record has one place for each.
        currentRoundData.playedCards.Clear();
        if (players[currentPlayerIndex].distributedCards.Count > 0)
        {
            currentPlayerIndex = (currentPlayerIndex + 1) % players.Count;
            CardTableScene.GameOf<SevenGame>(this).SaveTurn(currentPlayerIndex);
        }
        AskNext();
    }

    public override int GetWinnerPlayerIndex() => currentPlayerIndex;
}
