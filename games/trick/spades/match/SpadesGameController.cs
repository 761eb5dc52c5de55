using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

public sealed class SpadesGameData : TrickGameData
{
    /// <summary>The player has bid nil in this deal without seeing the cards.</summary>
    public bool BlindNilBid { get; set; }

    /// <summary>The player has been offered it and has answered.</summary>
    public bool IsBlindNilAnswered { get; set; }
}

public sealed class SpadesGameDataController : TrickGameDataController<SpadesGameData, SpadesCard>;

/// <summary>A match lasts until a team has 500 points.</summary>
public sealed class SpadesGameController : TrickGameController
{
    SpadesDealRecord? Last => mGameData.AllGameData.LastOrDefault() is { } deal ? new(deal) : null;

    public override bool IsMatchOver() => Last is { } last && (last.Total(0) >= SpadesRules.MatchPoints || last.Total(1) >= SpadesRules.MatchPoints);

    public override void OnGameControllerInitialized()
    {
        Log.Info("SpadesGameControllerInitialized");
        base.OnGameControllerInitialized();
    }

    protected override void RestoreDeal(GameData deal) => ((SpadesUIManager?)uiManager)?.ShowDealScore(new(deal));

    public override bool? HasWon => Last is { } last && FinalScore(last, 0) >= FinalScore(last, 1);

    public override void FinalScoreCalculation()
    {
        Log.Info("Show final Score UI");
        if (Last is not { } last) return;
        float one = FinalScore(last, 0), two = FinalScore(last, 1);
        uiManager?.ShowResult([one, two, one, two], isWon: HasWon is true);
    }

    /// <summary>Bags decide between equal totals: each counts a tenth of a point.</summary>
    static float FinalScore(SpadesDealRecord last, int team) => last.Total(team) + last.Carried(team) / 10f;
}
