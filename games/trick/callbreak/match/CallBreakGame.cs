namespace CallBreak;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

public sealed class CallBreakCallSystem : TrickCallSystem;

public sealed class CallBreakRound : TrickRound;

/// <summary>A deal: from the second one on the strongest hand helps the last, and at its end every seat gets its bid or loses it.</summary>
public sealed class CallBreakGame : TrickGame
{
    IEnumerable<CallBreakPlayer> Seats => players.Cast<CallBreakPlayer>();

    protected override IReadOnlyList<List<ICard>> AssignHands(List<List<ICard>> hands) =>
        currentGameIndex == 0 ? hands : CallBreakUtility.CatchUp(hands, [.. Seats.Select(player => player.hundredths)], World.Random);

    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas)
    {
        Log.Info("CALLBREAK_GAME : Calculate Score");
        var scores = Seats.Select(player => CallBreakRules.Score(player.Call, player.winCount)).ToArray();
        foreach (var player in Seats)
        {
            var score = scores[player.indexInPlayerPool];
            player.Book(score);
            player.Call = 0;
            Log.Info($"CALLBREAK_GAME : Player {player.indexInPlayerPool} Scored {score.Points}.{score.Overtricks}");
        }
        uiManager?.ShowScores([.. scores.Select(score => score.Hundredths / 100f)], [.. Seats.Select(player => player.total)]);
        uiManager?.ShowAllBidInUI();
        return players.ToDictionary(player => player.indexInPlayerPool, player => scores[player.indexInPlayerPool].Points);
    }

    public override Dictionary<int, float> GetExtraScore() => Seats.ToDictionary(player => player.indexInPlayerPool, player => (float)player.extraPoints[^1]);
}
