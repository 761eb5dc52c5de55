namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>What is saved beside the cards. Targets, totals and debts follow from the finished deals.</summary>
public sealed class VoradAroRaviGameData : TrickGameData
{
    public CardType selectedTrump { get; set; } = CardType.NONE;
    /// <summary>The debts of the last deal are paid.</summary>
    public bool IsExchanged { get; set; }
}

public sealed class VoradAroRaviGameDataController : TrickGameDataController<VoradAroRaviGameData, VoradAroRaviCard>;

/// <summary>A match: six deals, so that everybody owes every number twice. The most tricks win.</summary>
public sealed class VoradAroRaviGameController : TrickGameController
{
    VoradAroRaviPlayer[] Players => [.. Seats.Cast<VoradAroRaviPlayer>()];

    public override bool IsMatchOver() => mGameData.AllGameData.Count >= VoradAroRaviRules.MAX_GAME_COUNT;

    protected override void RestoreDeal(GameData deal)
    {
        foreach (var seat in Players) seat.total += deal.scoreOfAllPlayers[seat.indexInPlayerPool];
        uiManager?.ShowScores([.. Players.Select(seat => (float)deal.scoreOfAllPlayers[seat.indexInPlayerPool])], [.. Players.Select(static seat => (float)seat.total)]);
    }

    public override void FinalScoreCalculation()
    {
        int[] totals = [.. Players.Select(static seat => seat.total)];
        uiManager?.ShowResult([.. totals.Select(static total => (float)total)], isWon: VoradAroRaviRules.Winner(totals) == 0);
    }
}
