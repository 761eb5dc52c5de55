namespace CallBridge;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>The first deal of a match is played without bids.</summary>
public sealed class CallBridgeCallSystem : TrickCallSystem
{
    public override void StartCallIteration(List<IPlayerCall?> callablePlayers, int gameCount, Action callIterationComplete)
    {
        if (gameCount == 0)
        {
            callIterationComplete();
            return;
        }
        ((CallbridgeUIManager?)TrickTableScene.InterfaceOf(this))?.TellRule(gameCount, isBidding: true);
        base.StartCallIteration(callablePlayers, gameCount, callIterationComplete);
    }
}

public sealed class CallBridgeRound : TrickRound
{
    public override void StartRound()
    {
        if (previousRoundsData.Count == 0 && players[0].distributedCards.Count == CallBridgeRules.Tricks.HandSize)
            ((CallbridgeUIManager?)TrickTableScene.InterfaceOf(this))?.TellRule(TrickTableScene.GameOf(this).currentGameIndex, isBidding: false);
        base.StartRound();
    }
}

/// <summary>A deal: at its end every seat gets its bid or loses it.</summary>
public sealed class CallBridgeGame : TrickGame
{
    IEnumerable<CallBridgePlayer> Seats => players.Cast<CallBridgePlayer>();

    // The card's flight is the pace of this table.
    public override double TimeToPlay => 0;
    public override double TimeToBid => 1 + 1.5 * World.Random.NextDouble();
    public override double PauseAfterBids => 0;

    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        Log.Info("CALLBRIDGE_GAME : Calculate Score");
        var scores = Seats.ToDictionary(player => player.indexInPlayerPool, player => CallBridgeRules.Score(player.Call, player.winCount));
        foreach (var player in Seats)
        {
            player.total += scores[player.indexInPlayerPool];
            player.Call = 0;
            Log.Info($"CALLBRIDGE_GAME : Player {player.indexInPlayerPool} Scored {scores[player.indexInPlayerPool]}");
        }
        uiManager?.ShowScores([.. Seats.Select(player => (float)scores[player.indexInPlayerPool])], [.. Seats.Select(player => (float)player.total)]);
        uiManager?.ShowAllBidInUI();
        return scores;
    }
}
