namespace BubbleShooter;

using BubbleShooterEditor;

/// <summary>Which level comes next, and how. It outlives the scene, which is loaded anew for every level.</summary>
public sealed class LevelChoice
{
    public const int NumberOfLevels = 500;

    /// <summary>After so many tries in a row a generated level gives way to an easier one.</summary>
    const int patience = 5;

    const int bonus = 5;

    int _previousLevel, _repeatedValue;

    /// <summary>Chosen on the map, or to be tried again; otherwise the player goes on.</summary>
    public int? Asked { get; set; }

    /// <summary>Stones and the like that a won level left: a few of them bring more shots in its next try.</summary>
    public int _failedLevelDropBubbleCount { get; set; }

    /// <summary>The player sees only the beginning of a shot's way.</summary>
    public bool shortRay { get; set; }

    public int Next()
    {
        int level = Asked ?? OfflineDataHandler.NextLevel;
        Asked = null;
        return level;
    }

    public (LevelData Level, int Bonus) GenerateNewLevelToPlay(int levelIndex, OfflineDataHandler saves)
    {
        bool isAgain = levelIndex == _previousLevel;
        _previousLevel = levelIndex;
        _repeatedValue = isAgain ? _repeatedValue + 1 : 0;
        bool isAuthored = levelIndex < LevelReader.AllLevels.Count;
        if (_repeatedValue == patience)
        {
            _repeatedValue = 0;
            return (isAuthored ? LevelReader.AllLevels[levelIndex] : saves.Generate(levelIndex, Difficulty.EASY), 0);
        }
        return (isAuthored ? LevelReader.AllLevels[levelIndex] : saves.LoadProceduralLevelData(levelIndex),
            isAgain && _failedLevelDropBubbleCount is >= 1 and <= 14 ? bonus : 0);
    }
}
