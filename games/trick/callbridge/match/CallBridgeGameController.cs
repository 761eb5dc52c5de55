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
        uiManager?.ShowScores([.. Players.Select(player => (float)deal.scoreOfAllPlayers[player.indexInPlayerPool])],
            [.. Players.Select(static player => (float)player.total)]);
    }

    public override bool? HasWon => CallBridgeRules.Winner([.. Players.Select(static player => player.total)]) == 0;

    public override void FinalScoreCalculation() => uiManager?.ShowResult([.. Players.Select(static player => (float)player.total)], isWon: HasWon is true);
}
