namespace Zolo.Patience;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The panels of a patience: its rules, the statistics, and the two ends of a game.</summary>
public sealed class MessageManager
{
    readonly EndPanel gameWinPanel = new() { HoldsGame = true }, gameOverPanel;

    /// <param name="wayBack">where the button from the board back to the result covers nothing in a wide window</param>
    public MessageManager(string rules, SettingsManager statistics, System.Numerics.Vector2 wayBack)
    {
        gameOverPanel = new() { HoldsGame = true, CanViewBoard = true, WayBack = new(270, 58), WideWayBack = wayBack };
        rulesPanel = new() { Text = rules };
        scoreBoardPanel = new(statistics);
        Offer(gameWinPanel, gameWinPanel.Main, "Play again", () => NewGame());
        Offer(gameOverPanel, gameOverPanel.Main, "Undo", () => Undo());
        Offer(gameOverPanel, gameOverPanel.Other, "New game", () => NewGame());
        gameOverPanel.Other.Sign = "restart";
        gameOverPanel.Back = gameOverPanel.Hide;   // the table still has its Undo
    }

    static void Offer(EndPanel panel, PushButton button, string text, Action next)
    {
        button.Text = text;
        button.Clicked = () =>
        {
            panel.Hide();
            next();
        };
    }

    public RulesPanel rulesPanel { get; }
    public StatisticsPanel scoreBoardPanel { get; }

    /// <summary>What the buttons of the two ends do; the game says it.</summary>
    public Action NewGame { get; set; } = static () => { };
    public Action Undo { get; set; } = static () => { };

    public void UpdateGameComplete(int score, float seconds, int moves, string line)
    {
        gameWinPanel.Paper = new Figures(score, seconds, moves, line);
        gameWinPanel.Show(Ending.Won);
    }

    public void UpdateGameOver(int score, float seconds, int moves, string reason)
    {
        gameOverPanel.Paper = new Figures(score, seconds, moves);
        gameOverPanel.Show(Ending.Lost, reason, "Game over");
    }

    internal void AddTo(Stage stage)
    {
        foreach (Component panel in (Component[])[rulesPanel, scoreBoardPanel]) stage.Add(new Node(panel.GetType().Name).Fill()).Attach(panel);
        stage.Add(gameWinPanel);
        stage.Add(gameOverPanel);
    }
}
