namespace Zolo.LevelGames;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Above a game that is played for points, or beside it: the score, and the best of all.</summary>
public sealed class ScorePanel : Node
{
    readonly Label m_CurrentScoreText = new("0", 56, 800, Palette.Of(0xA0123C)), m_HighScoreText = new("0", 38, 800, Palette.Plum);

    public ScorePanel() : base("Scores")
    {
        Size = new(664, 140);
        Add(new Panel { Solid = false }).Fill();   // swipes go through it
        Add(new Hollow()).Sized(382, 112).At(207, 68).Wide(221, 84, 410, 136);
        Add(new Label("Score", 24, 600, Palette.Mauve)).At(207, 38).Wide(221, 42);
        Add(m_CurrentScoreText).At(207, 84).Wide(221, 102, scale: 1.3f);
        Add(new Label("Highscore", 24, 600, Palette.Mauve)).At(528, 38).Wide(142, 202);
        Add(new Image("look/signs/trophy") { Colour = Palette.Of(0xE08A10) }).Sized(38, 38).At(442, 84).Wide(48, 202);
        Add(m_HighScoreText).At(550, 84).Wide(326, 202, scale: 1.15f);
    }

    public void Show(int score, int best)
    {
        if (m_CurrentScoreText.Text != $"{score:N0}") m_CurrentScoreText.Punch(0.1f);
        (m_CurrentScoreText.Text, m_HighScoreText.Text) = ($"{score:N0}", $"{best:N0}");
    }

    sealed class Hollow : Node
    {
        protected override void Draw(Painter painter) => painter.Rect(0, 0, Width, Height, Palette.Of(0xF9DDB2), 22);
    }
}
