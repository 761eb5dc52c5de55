namespace Hazari;

using Zolo.Arrange;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The table of Hazari: four seats, a button that makes the best hands, and the score card after each deal.</summary>
public sealed class HazariUiManager : ArrangeUiManager
{
    public static HazariUiManager? instance => World.Published<HazariUiManager>();

    public required PushButton BestSortBtn { get; init; }
    public required HazariScoreCardUI ScoreCard { get; init; }

    protected override string ResumeQuestion => "Resume Last Game?";
    protected override string ResumeHeading => "New Game";

    protected override string TextOfDeal(int deal) => $"Deal {deal + 1} · First to 1,000";

    protected override void Awake() => Publish();

    public void ShowBestSortButton(Action onBestSortClick) => BestSortBtn.Clicked = () =>
    {
        onBestSortClick();
        Hand.RepositionFixedCards(0.4);
    };

    /// <summary>The end of a deal, and of the match when somebody has enough points.</summary>
    /// <param name="scoreCard">the totals by seat</param>
    public void ShowScoreCardAfterAllRound(Dictionary<int, int> scoreCard, Action? callback)
    {
        RemoveSavedCardArrangement();
        ScoreCard.LoadScoreCard(scoreCard, HazariUtil.IsOver(scoreCard), callback);
        After(SCOREBOARD_SHOW_DELAY, ScoreCard.ShowScoreCard);
    }
}
