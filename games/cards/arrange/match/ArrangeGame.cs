namespace Zolo.Arrange;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>A deal: the computer's hands are made at once, the player makes his own, then they are played round by round.</summary>
public abstract class ArrangeGame : Game
{
    /// <summary>Each seat takes its cards from its own quarter of the pack.</summary>
    const int quarter = 13;

    public required ArrangeUiManager Screen { get; init; }

    /// <summary>The finished rounds of the deal.</summary>
    public int roundCounter;

    /// <summary>What the player's next sort goes by.</summary>
    public SortType lastSortType = SortType.BY_RANK;

    /// <summary>What a game counts for each seat.</summary>
    public Dictionary<int, int> playerScoreTab = NoScores();

    protected ArrangeRules Values => Screen.Values;
    protected ArrangeGameData Saved => (ArrangeGameData)gameData;

    protected static Dictionary<int, int> NoScores() => Enumerable.Range(0, 4).ToDictionary(static seat => seat, static _ => 0);

    // ---- the cards

    public override void DistributeCards()
    {
        Saved.IsArranged = false;
        Util.Shuffle(cards, World.Random);
        foreach (var player in players) player.SetCards(cards.GetRange(quarter * player.indexInPlayerPool, Values.HandSize));
        ApplyBestComboForAI();
    }

    void ApplyBestComboForAI()
    {
        foreach (var player in players.Skip(1)) Values.ApplyBestCombo(ref player.distributedCards, clientHand: false, iterationCheck: true);
    }

    // ---- what the player does with the hand

    /// <summary>Lets the player make the hands, and play them.</summary>
    protected virtual void LetArrange()
    {
        lastSortType = SortType.BY_RANK;
        Screen.Hand.Rearranged = KeepOrder;
        Screen.ShowPlayButton(PlayHands);
        Screen.ShowSortButton(SortHand);
    }

    /// <summary>The list takes the order that the player sees, and is saved with it.</summary>
    protected void KeepOrder()
    {
        ArrangeRules.RearrangeViaUIIndex(ref players[0].distributedCards);
        SaveDeal();
    }

    void SortHand()
    {
        Values.SortHand(ref players[0].distributedCards, lastSortType);
        lastSortType = lastSortType == SortType.BY_RANK ? SortType.BY_COLOR : SortType.BY_RANK;
        SaveDeal();
    }

    /// <summary>The player's hands stay as they are made, but the strongest is played first.</summary>
    void PlayHands()
    {
        ArrangeRules.RearrangeViaUIIndex(ref players[0].distributedCards);
        Values.ApplyBestCombo(ref players[0].distributedCards, clientHand: true, iterationCheck: true);
        Saved.IsArranged = true;
        SaveDeal();
        StartGame();
    }

    // ---- the rounds

    public override bool ProceedToNextRound()
    {
        int winner = previousRoundData[^1].winnerPlayerIndex;
        ProfileLoader.instance?.UpdateScore(winner, PointsAfter(previousRoundData[^1]));
        ProfileLoader.instance?.AnimateScore(winner);
        return ++roundCounter < Values.Rounds;
    }

    /// <summary>What the winner of this round has now.</summary>
    protected abstract int PointsAfter(RoundData round);
}
