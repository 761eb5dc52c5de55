namespace BubbleShooter;

/// <summary>Points and stars of a level.</summary>
/// <param name="stars">the scores for one, two and three stars</param>
public sealed class BubbleShooterScoreManager(IReadOnlyList<int> stars)
{
    public const int currentBubbleScoreIncrementValue = 10, ForEachShotLeft = 300;

    /// <summary>A star is given a little early.</summary>
    const int early = 100;

    public int currentLevelScore { get; private set; }
    public int currentLevelStarCount { get; private set; }

    /// <summary>A larger haul counts several times.</summary>
    public static int ScoreOf(int bubbles) => bubbles * currentBubbleScoreIncrementValue * bubbles switch { < 5 => 1, < 8 => 2, < 13 => 3, < 16 => 4, _ => 5 };

    public int AddCurrentbubblePopAndDropScore(int bubbles)
    {
        int points = ScoreOf(bubbles);
        AddRemainingBubbleScore(points);
        return points;
    }

    /// <summary>At most one star for each call.</summary>
    public void AddRemainingBubbleScore(int value)
    {
        currentLevelScore += value;
        if (currentLevelStarCount < 3 && currentLevelScore >= stars[currentLevelStarCount] - early) currentLevelStarCount++;
    }
}
