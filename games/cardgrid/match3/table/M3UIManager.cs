namespace Match3;

using Zolo.CardLines;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>The screen round the table: rules, settings, exit, and the score card.</summary>
public sealed class M3UIManager : Component
{
    public static M3UIManager? instance => World.Published<M3UIManager>();

    public required LinesRules RulesPanel { get; init; }
    public required ScoreCard scoreCard { get; init; }

    protected override void Awake() => Publish();

    protected override void Start() => SettingsPopup.Instance?.AssignRules(() => ShowHowToPlay(false));

    /// <param name="bootup">the page before the first game of all: whichever way the player leaves it, that game begins</param>
    public void ShowHowToPlay(bool bootup)
    {
        RulesPanel.IsStartPage = bootup;
        RulesPanel.Closed = !bootup ? null : () =>
        {
            RulesPanel.Closed = null;
            StartGame();
        };
        RulesPanel.ShowPanel();
    }

    public static void StartGame() => M3gameManager.instance!.StartGame();

    public static void ShowSettingMenu() => SettingsPopup.Instance?.Show(SettingsGroupID.GAME_WITH_RULE);

    public static void ShowExitWindow() => ConfirmationPanel.AskToExit(GoBackToMainMenu);

    public static void ReloadScene() => Hub.Instance?.RestartCurrentGameLevel();
    public static void GoBackToMainMenu() => Hub.Instance?.CloseGame();

    /// <summary>Shows everybody's rank and tells the hub once how the game ended for the player.</summary>
    public void ShowScoreCard(IReadOnlyList<M3Player> ranking)
    {
        bool isWon = ranking[0].Seat.IsHuman;
        scoreCard.Show(isWon, [.. ranking.Select(static player => new ScoreRow(player.View.Picture.Art,
            player.View.NameText.Text, player.Seat.Score, player.Seat.IsHuman))]);
        if (Hub.Instance?.CurrentGame is not null) SystemAnalyticsHandler.OnGameComplete(isWon ? 1 : -1, GameModes.GMODE_1P, -1);
    }
}
