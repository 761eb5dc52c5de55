namespace Zolo.Patience;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>What the player has done so far.</summary>
public sealed class StatisticsPanel(SettingsManager statistics) : Component
{
    const float width = 560, line = 58;

    static readonly string[] names = ["Games played", "Games won", "Games lost", "High score", "Fewest moves", "Shortest time"];
    readonly Label[] values = [.. names.Select(static _ => new Label("", 28, 800, Palette.Plum) { Align = Align.Right })];
    PanelMotion motion = null!;

    protected override void Awake()
    {
        Node.Fill();
        Node.Add(new Dim()).Tapped = _ => motion.Close();
        var frame = Node.Add(new DialogFrame()).Sized(width, DialogFrame.Band + 36 + names.Length * line + 28).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title("Statistics", 40)).At(width / 2, 46);
        frame.Add(new RoundButton("close", () => motion.Close(), 60, name: "Close statistics")).At(width - 48, 44);
        for (int i = 0; i < names.Length; i++)
        {
            float y = DialogFrame.Band + 18 + (i + 0.5f) * line;
            frame.Add(new Label(names[i], 26, 600, Palette.Plum) { Align = Align.Left }).Sized(260, 36).At(190, y);
            frame.Add(values[i]).Sized(200, 36).At(width - 160, y);
        }
        motion = new PanelMotion(Node, frame) { HoldsGame = true, Back = () => motion!.Close() };
        Node.Active = false;
    }

    public void ShowScoreBoard()
    {
        UpdateScoreBoard();
        motion.Open();
    }

    void UpdateScoreBoard()
    {
        var data = statistics.GetPlayerData();
        string[] texts =
        [
            data.gamePlayed.ToString(), data.gameWon.ToString(), data.gameLost.ToString(), data.highScore.ToString(),
            data.lowestMovesTaken > 0 ? data.lowestMovesTaken.ToString() : "-", data.leastTimeTaken > 0 ? UIManager.GetTimeString(data.leastTimeTaken) : "-",
        ];
        for (int i = 0; i < texts.Length; i++) values[i].Text = texts[i];
    }
}
