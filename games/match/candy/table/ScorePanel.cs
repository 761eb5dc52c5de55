namespace CandyMatch;

using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>Moves, goals and score, always in view.</summary>
public sealed class ScorePanel : Node
{
    static readonly SKColor brown = Palette.Of(0x8A5A2B), berry = Palette.Of(0xB0123C);

    readonly Label m_MoveOrTimeText = new("", 62, 800, berry), caption = new("Moves", 22, 700, brown);
    readonly Counter m_ScoreText = new(0, 34, 800, Palette.Plum) { Align = Align.Right };
    ScoreBar? bar;

    public ScorePanel() : base("Score panel")
    {
        Size = new(664, 164);
        Add(new Panel { Radius = 30 }).Fill();
        Add(new Hollow()).Sized(128, 120).At(82, 78).Wide(82, 68, 128, 108);
        Add(caption).At(82, 42).Wide(82, 36);
        Add(m_MoveOrTimeText).At(82, 91).Wide(82, 81);
        Add(GoalUI).At(170, 52);
        Add(new Label("Score", 22, 700, brown)).Pivoted(1, 0.5f).At(636, 40).Wide(416, 42);
        Add(m_ScoreText).Pivoted(1, 0.5f).At(636, 72).Wide(416, 86, scale: 1.4f);
    }

    public GoalUI GoalUI { get; } = new(align: 0);

    public int Score { set => m_ScoreText.CountTo(value, 0.3); }

    /// <summary>What is left of the level's moves or minutes.</summary>
    public void ShowLeft(int left, bool isTime)
    {
        caption.Text = isTime ? "Time" : "Moves";
        if (m_MoveOrTimeText.Text == $"{left}") return;
        m_MoveOrTimeText.Text = $"{left}";
        // The last ones are worth a look.
        if (left is > 0 and <= 5) m_MoveOrTimeText.Punch(0.3f);
    }

    /// <param name="marks">the scores that win a star each</param>
    public void Begin(int[] marks)
    {
        bar?.Destroy();
        bar = Add(new ScoreBar(marks)).Scaled(0.94f).At(400, 122).Wide(221, 250, scale: 0.81f);
        // On the wide canvas the goals have a row of their own.
        float grown = MathF.Min(1.5f, 404 / GoalUI.Length);
        GoalUI.Scaled(1).At(170, 52).Wide(221 - GoalUI.Length * grown / 2, 172, scale: grown);
    }

    public void ShowStars(int score) => bar?.SetScore(score);

    sealed class Hollow : Node
    {
        protected override void Draw(Painter painter) => painter.Rect(0, 0, Width, Height, Palette.Of(0xF9DDB2), 22);
    }
}
