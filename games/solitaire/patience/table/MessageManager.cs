namespace Zolo.Patience;

using Zolo.Engine;

/// <summary>The panels of a patience: its rules, the statistics, and the two ends of a game.</summary>
public sealed class MessageManager
{
    public MessageManager(string rules, SettingsManager statistics)
    {
        rulesPanel = new() { Text = rules };
        scoreBoardPanel = new(statistics);
        gameWinPanel = new("You win!") { Next = ("New game", () => NewGame()), Other = ("Menu", "home", PatienceScene.LoadMainScene) };
        gameOverPanel = new("Game over") { Next = ("Undo", () => Undo()), Other = ("New game", "restart", () => NewGame()), CanClose = true };
    }

    public RulesPanel rulesPanel { get; }
    public StatisticsPanel scoreBoardPanel { get; }
    public ResultPanel gameWinPanel { get; }
    public ResultPanel gameOverPanel { get; }

    /// <summary>What the buttons of the two ends do; the game says it.</summary>
    public Action NewGame { get; set; } = static () => { };
    public Action Undo { get; set; } = static () => { };

    internal void AddTo(Stage stage)
    {
        foreach (Component panel in (Component[])[rulesPanel, scoreBoardPanel, gameWinPanel, gameOverPanel]) stage.Add(new Node(panel.GetType().Name).Fill()).Attach(panel);
    }
}
