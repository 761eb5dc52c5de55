namespace CallBridge;

using FENNIK_KIT;
using Zolo.TrickGames;

public sealed class CallBridgeGameData : TrickGameData;

public sealed class CallBridgeGameDataController : TrickGameDataController<CallBridgeGameData, CallBridgeCard>;

/// <summary>A match lasts until somebody has 13 points.</summary>
public sealed class CallBridgeGameController : TrickGameController
{
    CallBridgePlayer[] Players => [.. Seats.Cast<CallBridgePlayer>()];

    public override bool IsMatchOver() => Players.Any(static player => player.total >= CallBridgeRules.THRESHOLD_SCORE);

    protected override void RestoreDeal(GameData deal)
    {
        foreach (var player in Players) player.total += deal.scoreOfAllPlayers[player.indexInPlayerPool];
        uiManager?.ShowScores([.. Players.Select(player => (float)deal.scoreOfAllPlayers[player.indexInPlayerPool])], [.. Players.Select(static player => (float)player.total)]);
    }

    public override void FinalScoreCalculation()
    {
        int[] totals = [.. Players.Select(static player => player.total)];
        uiManager?.ShowResult([.. totals.Select(static total => (float)total)], isWon: CallBridgeRules.Winner(totals) == 0);
    }
}
