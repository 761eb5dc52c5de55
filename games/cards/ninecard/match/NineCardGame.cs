namespace NineCardGame;

using FENNIK_KIT;
using Zolo.Arrange;
using ZoloKit.Analytics;

/// <summary>A deal of Nine Card: everybody's chips fly into the pot, then three rounds; whoever wins two takes it.</summary>
public sealed class NineCardGame : ArrangeGame
{
    public required NineCardChipsController Chips { get; init; }
    public required NineCardBulbController Bulbs { get; init; }

    readonly int[] pointsOfVisit = new int[4];

    /// <summary>The deals of this visit.</summary>
    public int distributeCardCount;

    public override void DistributeCards()
    {
        base.DistributeCards();
        // The first start is reported with the match; the second deal still belongs to it.
        if (distributeCardCount >= 2 && Hub.Instance?.CurrentGame is not null)
            SystemAnalyticsHandler.OnGameStarted(AnalyticsEventsExtras.GameModes.GMODE_3P, -1);
        distributeCardCount++;
    }

    public override void OnGameInitialized()
    {
        base.OnGameInitialized();
        roundCounter = 0;
        Chips.BringChipsToTable(() =>
        {
            Screen.BringCardsToUI();
            LetArrange();
        });
        Bulbs.ClearAll();
    }

    /// <summary>Points are counted through the whole visit; a deal is won by its rounds.</summary>
    protected override int PointsAfter(RoundData round) => pointsOfVisit[round.winnerPlayerIndex] += ArrangeRound.PointsOf(round);

    /// <summary>Everybody's rounds won in this deal.</summary>
    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        playerScoreTab = NoScores();
        foreach (var round in allRoundDatas) playerScoreTab[round.winnerPlayerIndex]++;
        return playerScoreTab;
    }

    public override void ShowScoreboard(Action callback) => ((NineCardUiManager)Screen).EndCurrentGame(playerScoreTab, callback);
}
