namespace PavrikImproved;

/// <summary>Places where the game could report more than the hub hears anyway. Nothing listens yet.</summary>
public static class PVI_Analytics
{
    public static void MatchWin() { }
    public static void MatchLose() { }
    public static void ThemeButtonClick() { }
    public static void StoreCardContentSelected(int index) { }
    public static void StoreBackgroundContentSelected(int index) { }

    // ---- given

    public static void MatchStart() { }
    public static void MatchComplete() { }
    public static void SpinButtonClick() { }
    public static void AdButtonClick() { }
}
