namespace Zolo.Patience;

using Zolo.Engine;

/// <summary>The panels of a patience: its rules, the statistics, and the two ends of a game.</summary>
public sealed class MessageManager(string rules, SettingsManager statistics)
{
    public RulesPanel rulesPanel { get; } = new() { Text = rules };
    public StatisticsPanel scoreBoardPanel { get; } = new(statistics);
    public ResultPanel gameWinPanel { get; } = new("You win!") { Next = ("New game", PatienceScene.ReloadScene), Other = ("Menu", "home", PatienceScene.LoadMainScene) };
    public ResultPanel gameOverPanel { get; } = new("Game over") { Next = ("Keep playing", static () => { }), Other = ("New game", "restart", PatienceScene.ReloadScene), CanClose = true };

    internal void AddTo(Stage stage)
    {
        foreach (Component panel in (Component[])[rulesPanel, scoreBoardPanel, gameWinPanel, gameOverPanel]) stage.Add(new Node(panel.GetType().Name).Fill()).Attach(panel);
    }
}
