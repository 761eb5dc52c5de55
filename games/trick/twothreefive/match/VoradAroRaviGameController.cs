namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>A match: six deals, so that everybody owes every number twice. The most tricks win.</summary>
public sealed class VoradAroRaviGameController : TrickGameController
{
    VoradAroRaviPlayer[] Players => [.. Seats.Cast<VoradAroRaviPlayer>()];

    public override bool IsMatchOver() => mGameData.AllGameData.Count >= VoradAroRaviRules.MAX_GAME_COUNT;

    protected override void RestoreDeal(GameData deal)
    {
        foreach (var seat in Players) seat.total += deal.scoreOfAllPlayers[seat.indexInPlayerPool];
        uiManager?.ShowScores([.. Players.Select(seat => (float)deal.scoreOfAllPlayers[seat.indexInPlayerPool])],
            [.. Players.Select(static seat => (float)seat.total)]);
    }

    public override void SetExtraData()
    {
        base.SetExtraData();
        var record = (VoradAroRaviGameData)mGameData;
        record.AllPlayerWinCounts = Players.ToDictionary(static seat => seat.indexInPlayerPool, static seat => seat.winCount);
        record.AllPlayerTotals = Players.ToDictionary(static seat => seat.indexInPlayerPool, static seat => seat.total);
        record.AllPlayerTricks = Players.ToDictionary(static seat => seat.indexInPlayerPool, static seat => seat.trick);
        record.AllPlayerTTFDatas =
            Players.ToDictionary(static seat => seat.indexInPlayerPool, seat => mGameData.AllGameData.Select((deal, number) => new TTFData
        {
            roundIndex = number + 1, trick = VoradAroRaviRules.TargetsOf(number)[seat.indexInPlayerPool],
            trickedWoned = deal.scoreOfAllPlayers[seat.indexInPlayerPool],
        }).ToList());
        (record.gameRoundCount, record.gameCounter) = (record.PreviousRoundData.Count, mGameData.AllGameData.Count);
    }

    public override bool? HasWon => VoradAroRaviRules.Winner([.. Players.Select(static seat => seat.total)]) == 0;

    public override void FinalScoreCalculation() => uiManager?.ShowResult([.. Players.Select(static seat => (float)seat.total)], isWon: HasWon is true);
}
