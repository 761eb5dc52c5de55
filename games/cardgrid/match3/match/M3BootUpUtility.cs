namespace Match3;

using FENNIK_KIT;

public struct BOOTUP_DATA
{
    public bool isHowToPlayShown;
    public int highScore;
}

/// <summary>Shows the rules before the first game on a device, and keeps the highest score.</summary>
public static class M3BootUpUtility
{
    public static void Boot()
    {
        var data = PlayerSettings.Load<BOOTUP_DATA>(M3Globals.M3_KEY);
        if (data.isHowToPlayShown)
        {
            M3UIManager.StartGame();
            return;
        }
        M3UIManager.instance!.ShowHowToPlay(true);
        PlayerSettings.Keep(M3Globals.M3_KEY, data with { isHowToPlayShown = true });
    }

    public static void SaveHighScore(int score)
    {
        if (!PlayerSettings.HasKey(M3Globals.M3_KEY))
        {
            ResetData();
            return;
        }
        var data = PlayerSettings.Load<BOOTUP_DATA>(M3Globals.M3_KEY);
        PlayerSettings.Keep(M3Globals.M3_KEY, data with { highScore = Math.Max(data.highScore, score) });
    }

    public static void ResetData() => PlayerSettings.Keep(M3Globals.M3_KEY, new BOOTUP_DATA());
}
