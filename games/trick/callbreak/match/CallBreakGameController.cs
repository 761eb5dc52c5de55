namespace CallBreak;

using FENNIK_KIT;
using Zolo.TrickGames;
using ZOLOTV;

public sealed class CallBreakGameData : TrickGameData;

public sealed class CallBreakGameDataController : TrickGameDataController<CallBreakGameData, CallBreakCard>;

/// <summary>A match of five deals; the highest total wins.</summary>
public sealed class CallBreakGameController : TrickGameController
{
    public const int MAX_GAME_COUNT = 5;

    public override bool IsMatchOver() => mGameData.AllGameData.Count >= MAX_GAME_COUNT;

    protected override void RestoreDeal(GameData deal)
    {
        CallBreakPlayer[] seats = [.. Seats.Cast<CallBreakPlayer>()];
        var scores = seats.Select(player => new DealScore(deal.scoreOfAllPlayers[player.indexInPlayerPool],
            (int)(deal.extraDataOfAllPlayers?.GetValueOrDefault(player.indexInPlayerPool) ?? 0))).ToArray();
        foreach (var player in seats) player.Book(scores[player.indexInPlayerPool]);
        uiManager?.ShowScores([.. scores.Select(score => score.Hundredths / 100f)], [.. seats.Select(player => player.total)]);
    }

    protected override IEnumerable<GameData> DealsBefore(TV_MatchData match) =>
        match.AllScoresPerGame.Zip(match.AllBagScoresPerGame, static (points, overtricks) => new GameData
        {
            scoreOfAllPlayers = points.Index().ToDictionary(),
            extraDataOfAllPlayers = overtricks.Index().ToDictionary(static seat => seat.Index, static seat => (float)seat.Item),
        });

    /// <summary>The player wins unless somebody has more.</summary>
    public override bool? HasWon =>
        Seats.Cast<CallBreakPlayer>().ToArray() is var seats && seats[0].hundredths >= seats.Max(static player => player.hundredths);

    public override void FinalScoreCalculation()
    {
        if (myGame.isTvMatch)
        {
            After(1, () => uiManager?.GoBackToMainMenu());
            return;
        }
        uiManager?.ShowResult([.. Seats.Cast<CallBreakPlayer>().Select(static player => player.total)], isWon: HasWon is true);
    }
}
