namespace Two048;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The score of this game, and the best of all.</summary>
public sealed class ScorePanel : Node
{
    readonly Label m_CurrentScoreText = new("0", 56, 800, Palette.Of(0xA0123C)), m_HighScoreText = new("0", 38, 800, Palette.Plum);

    public ScorePanel() : base("Scores")
    {
        Size = new(664, 140);
        Add(new Panel { Solid = false }).Fill();   // swipes go through it
        Add(new Label("Score", 24, 600, Palette.Mauve)).At(202, 38).Wide(221, 40);
        Add(m_CurrentScoreText).At(202, 84).Wide(221, 100, scale: 1.3f);
        Add(new Label("Highscore", 24, 600, Palette.Mauve)).At(494, 38).Wide(221, 172);
        Add(m_HighScoreText).At(494, 84).Wide(221, 214);
    }

    public void Show(int score, int best)
    {
        if (m_CurrentScoreText.Text != $"{score:N0}") m_CurrentScoreText.Punch(0.1f);
        (m_CurrentScoreText.Text, m_HighScoreText.Text) = ($"{score:N0}", $"{best:N0}");
    }
}
