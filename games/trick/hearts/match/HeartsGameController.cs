namespace Hearts;

using FENNIK_KIT;
using Zolo.TrickGames;

public sealed class HeartsGameData : TrickGameData
{
    /// <summary>The three cards of this deal have changed hands.</summary>
    public bool IsPassed { get; set; }

    /// <summary>The points that each seat has taken so far in the deal in progress.</summary>
    public Dictionary<int, int> AllPlayerWinPointsInLastGame { get; set; } = [];

    // Older files have the points in the place of the tricks.
    public override Dictionary<int, int> Won
    {
        get => AllPlayerWinPointsInLastGame.Count > 0 ? AllPlayerWinPointsInLastGame : AllPlayerWinCountInLastGame;
        set => (AllPlayerWinPointsInLastGame, AllPlayerWinCountInLastGame) = (value, []);
    }
}

public sealed class HeartsGameDataController : TrickGameDataController<HeartsGameData, HeartsCard>;

/// <summary>A match ends with the deal that brings somebody to 100; whoever has the least wins.</summary>
public sealed class HeartsGameController : TrickGameController
{
    HeartsPlayer[] Players => [.. Seats.Cast<HeartsPlayer>()];

    public override bool IsMatchOver() => Players.Any(static player => player.total >= HeartsRules.THRESHOLD_SCORE);

    protected override void RestoreDeal(GameData deal)
    {
        foreach (var player in Players) player.total += deal.scoreOfAllPlayers[player.indexInPlayerPool];
        uiManager?.ShowScores([.. Players.Select(player => (float)deal.scoreOfAllPlayers[player.indexInPlayerPool])],
            [.. Players.Select(static player => (float)player.total)]);
    }

    public override bool? HasWon => Players[0].total == Players.Min(static player => player.total);

    public override void FinalScoreCalculation() => uiManager?.ShowResult([.. Players.Select(static player => (float)player.total)], isWon: HasWon is true);
}
