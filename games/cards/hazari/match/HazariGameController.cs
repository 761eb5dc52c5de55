namespace Hazari;

using FENNIK_KIT;
using ZoloKit.Analytics;

/// <summary>A match: deal after deal until somebody has 1,000 points.</summary>
public sealed class HazariGameController : GameController
{
    public required HazariUiManager uiManager { get; init; }

    public override void PromptPreviousGameDataLoaded(Action<bool> answer) => uiManager.ResumeWindow(answer);

    public override void OnGameControllerInitialized()
    {
        uiManager.SeatPeople(mGameData);
        uiManager.RegisterPlayers(players.Cast<HazariPlayer>());
        if (IsMatchOver()) uiManager.ShowScoreCardAfterAllRound(mGameData.AllGameData[^1].scoreOfAllPlayers, null);
        base.OnGameControllerInitialized();
    }

    public override bool IsMatchOver() => mGameData.AllGameData.LastOrDefault() is { } last && HazariUtil.IsOver(last.scoreOfAllPlayers);

    public override bool ProceedToNextGame() => !IsMatchOver();

    public override void FinalScoreCalculation()
    {
        if (Hub.Instance?.CurrentGame is null) return;   // a table that stands alone reports nothing
        int total = mGameData.AllGameData.LastOrDefault()?.scoreOfAllPlayers.GetValueOrDefault(0) ?? 0;
        SystemAnalyticsHandler.OnGameComplete(HazariUtil.HasWon(total) ? 1 : -1, AnalyticsEventsExtras.GameModes.GMODE_1P, -1);
    }
}
