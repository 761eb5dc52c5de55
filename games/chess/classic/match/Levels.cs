namespace Zolo.Chess;

using Zolo.Engine;

/// <summary>How strong the computer plays. The stored level follows the person's results.</summary>
public static class Levels
{
    public const string levelKey = "chessLevelKey", levelUPKey = "chessLevelUPKey", countGame = "chessCountGameKey";
    const int defeultLevel = (int)GameLevel.MEDIUM, defeultLevelUP = 10, gamesToSettle = 10;

    static readonly int[] ELOs = [100, 500, 1500, 2500];

    /// <summary>The levels as the panel's buttons name them, and as players read them.</summary>
    public static readonly string[] Names = ["easy", "medium", "hard", "max_hard"], Texts = ["Easy", "Medium", "Hard", "Master"];

    public static int Stored => Math.Clamp(Preferences.GetInt(levelKey, defeultLevel), 0, 3);
    public static int Strength(int level) => ELOs[level];
    public static int Of(int elo) => Array.IndexOf(ELOs, elo);

    /// <summary>Counts a result. The first ten move the level at once; later it takes a run of them.</summary>
    public static void UpdateGameLevelUP(bool isUP, Random random)
    {
        int count = Preferences.GetInt(countGame, 0), level = Stored;
        Preferences.SetInt(countGame, count + 1);
        if (count < gamesToSettle)
        {
            Preferences.SetInt(levelKey, Math.Clamp(level + (isUP ? 1 : -1), 0, 3));
            return;
        }
        int counter = Preferences.GetInt(levelUPKey, defeultLevelUP) + (isUP ? 1 : -1);
        int low = random.Next(6, 9), high = random.Next(12, 15);
        int change = level > 0 && counter < low ? -1 : level < 3 && counter > high ? 1 : 0;
        Preferences.SetInt(levelKey, level + change);
        Preferences.SetInt(levelUPKey, change == 0 ? counter : defeultLevelUP);
    }
}
