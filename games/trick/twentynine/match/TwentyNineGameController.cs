namespace TwentyNine;

using FENNIK_KIT;
using Zolo.TrickGames;
using ZoloKit.AdsSystem;
using ZOLOTV;

/// <summary>A match lasts until a team has won or lost six game points.</summary>
public sealed class TwentyNineGameController : TrickGameController
{
    const int dealsBetweenFilms = 3, timeToRead = 6;

    int mRawGameCount;

    TwentyNineUIManager? Screen => (TwentyNineUIManager?)uiManager;

    (int TopDown, int LeftRight) Points => PointsAfter(mGameData.AllGameData);

    /// <summary>The game points of both teams; a saved deal holds the totals of the match, not its own share.</summary>
    public static (int TopDown, int LeftRight) PointsAfter(List<GameData> deals) =>
        deals.LastOrDefault() is { } last ? (last.scoreOfAllPlayers[0], last.scoreOfAllPlayers[1]) : default;

    public override bool IsMatchOver() => !TwentyNineDeal.IsMatchOpen(Points);

    public override void PromptPreviousGameDataLoaded(Action<bool> answer)
    {
        if (IsMatchOver()) answer(false);
        else base.PromptPreviousGameDataLoaded(answer);
    }

    protected override void RestoreDeal(GameData deal) => Screen?.ShowGamePoints(Points);

    protected override IEnumerable<GameData> DealsBefore(TV_MatchData match) => [new() { scoreOfAllPlayers = match.AllScores.Index().ToDictionary() }];

    /// <summary>The deal and the seats write down what they know.</summary>
    public override void SetExtraData()
    {
        base.SetExtraData();
        var record = (TwentyNineGameData)mGameData;
        ((TwentyNineGame)m_Game).Deal.Save(record);
        foreach (var seat in Seats.Cast<TwentyNinePlayer>()) record.notSafeCardType[seat.indexInPlayerPool] = seat.Bot.notSafeCardType;
    }

    public override bool ProceedToNextGame()
    {
        if (++mRawGameCount == dealsBetweenFilms)
        {
            mRawGameCount = 0;
            ShowFilm();
        }
        return base.ProceedToNextGame();
    }

    void ShowFilm()
    {
        if (!myGame.isTvMatch && AdManager.Instance is { } ads && ads.LoadInterstitialAd()) ads.ShowInterstitialAdForced();
    }

    public override bool? HasWon => Points.TopDown >= TwentyNineDeal.MatchPoints || Points.LeftRight <= -TwentyNineDeal.MatchPoints;

    public override void FinalScoreCalculation()
    {
        var (own, others) = Points;
        ShowFilm();
        uiManager?.ShowResult([own, others, own, others], isWon: HasWon is true);
        if (myGame.isTvMatch) After(timeToRead, () => uiManager?.GoBackToMainMenu());
    }
}
