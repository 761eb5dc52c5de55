namespace SixteenBeads;

using Zolo.Engine;

/// <summary>A stored level that follows the results: it moves when one side leads by three to five games.</summary>
public static class WinLoseLevel
{
    const int start = 10;

    public static void Count(bool isTopPlayerWin, Random random)
    {
        int level = Preferences.GetInt(GameData.aiLevelPP, 1), counter = Preferences.GetInt(GameData.winlosePP, start) + (isTopPlayerWin ? -1 : 1);
        int low = random.Next(6, 9), high = random.Next(12, 15);
        int change = level >= 1 && counter < low ? -1 : level <= 1 && counter > high ? 1 : 0;
        Preferences.SetInt(GameData.winlosePP, change == 0 ? counter : start);
        if (change != 0) Preferences.SetInt(GameData.aiLevelPP, level + change);
    }
}
