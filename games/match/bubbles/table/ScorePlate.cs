namespace BubbleShooter;

using BubbleShooterEditor;
using Zolo.Engine;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>The score of the level, on its way to three stars.</summary>
public sealed class ScorePlate : Panel
{
    readonly Label score = new("0", 36, 800, Palette.Plum);
    readonly ScoreBar bar;

    public ScorePlate(LevelData level)
    {
        (Radius, Solid) = (28, false);
        bar = new([.. level.scoreToStarValues.Take(3)])
        {
            Full = level.maxPointsForLevelCompletion, Reached = static star => AudioManager.instance?.PlayLink("coin", 0.9f, 2 * star),
        };
        Add(new Label("Score", 22, 600, Palette.Mauve)).Pivoted(0, 0.5f).At(26, 26).Wide(28, 46);
        Add(score).Pivoted(0, 0.5f).At(26, 54).Wide(112, 44, scale: 1.3f);
        Add(bar).Scaled(454f / 480).At(397, 40).Wide(221, 98, scale: 0.81f);
    }

    /// <summary>The figure alone, while shots become points; the bar follows in one go.</summary>
    public int Points { set => score.Text = $"{value:N0}"; }

    public void Show(int points, int stars)
    {
        Points = points;
        bar.StarsWon = stars;
        bar.SetScore(points);
    }

    public void Punch() => score.Punch(0.1f);
}
