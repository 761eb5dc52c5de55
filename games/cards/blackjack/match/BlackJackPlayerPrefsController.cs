namespace ZOLO_BlackJack;

using Zolo.Engine;

/// <summary>The player's chips between two visits. What is on the device is always what stands on the screen.</summary>
public static class BlackJackPlayerPrefsController
{
    const string bjChipsString = "bjchips";

    public static void SetPlayerChips(int chips)
    {
        Preferences.SetInt(bjChipsString, chips);
        Preferences.SaveAside();
    }

    /// <summary>A new player begins with fresh chips.</summary>
    public static int GetPlayerChips()
    {
        if (!Preferences.Has(bjChipsString)) SetPlayerChips(BlackJackPlayer.Refill);
        return Preferences.GetInt(bjChipsString, 0);
    }
}
