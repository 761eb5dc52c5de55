namespace Hazari;

using FENNIK_KIT;
using Zolo.Arrange;

/// <summary>A deal of Hazari: four rounds for the points of their cards.</summary>
public sealed class HazariGame : ArrangeGame
{
    HazariUiManager Table => (HazariUiManager)Screen;

    public override void OnGameInitialized()
    {
        base.OnGameInitialized();
        roundCounter = previousRoundData.Count;
        playerScoreTab = previousGameData.LastOrDefault() is { } last ? new(last.scoreOfAllPlayers) : NoScores();
        Screen.ShowDeal(currentGameIndex);
        UpdateScoreUI(TotalsWith(previousRoundData));
        if (resumeGameState) Screen.RestoreCards(Saved.IsArranged);
        else Screen.BringCardsToUI();
        if (Saved.IsArranged) StartGame();
        else LetArrange();
    }

    protected override void LetArrange()
    {
        base.LetArrange();
        Table.ShowBestSortButton(() =>
        {
            Values.ApplyBestCombo(ref players[0].distributedCards, clientHand: false, iterationCheck: true);
            SaveDeal();
        });
    }

    /// <summary>The totals of the match with the points of these rounds.</summary>
    Dictionary<int, int> TotalsWith(List<RoundData> rounds)
    {
        var totals = new Dictionary<int, int>(playerScoreTab);
        foreach (var round in rounds) totals[round.winnerPlayerIndex] += ArrangeRound.PointsOf(round);
        return totals;
    }

    protected override int PointsAfter(RoundData round) => TotalsWith(previousRoundData)[round.winnerPlayerIndex];

    /// <summary>Every deal is saved with the totals of the match so far.</summary>
    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        playerScoreTab = TotalsWith(allRoundDatas);
        UpdateScoreUI(playerScoreTab);
        return playerScoreTab;
    }

    public override void ShowScoreboard(Action callback) => Table.ShowScoreCardAfterAllRound(playerScoreTab, callback);

    static void UpdateScoreUI(Dictionary<int, int> totals)
    {
        foreach (var (seat, total) in totals) ProfileLoader.instance?.UpdateScore(seat, total);
    }
}
