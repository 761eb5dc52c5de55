namespace IndianRummy;

using Zolo.CardKit;
using Zolo.Engine;

/// <summary>The player's chips: they go from one game to the next.</summary>
public sealed class IndianRummyProfileMenu
{
    const string key = "indianrummychips";
    const int firstChips = 100;

    readonly Figure balance;

    public IndianRummyProfileMenu(Figure balance)
    {
        this.balance = balance;
        if (chips <= 0) chips = firstChips;
        balance.Show(chips);
    }

    static int chips
    {
        get => Preferences.GetInt(key, firstChips);
        set
        {
            Preferences.SetInt(key, value);
            Preferences.SaveAside();
        }
    }

    /// <summary>The pot is the player's at once, and is seen to arrive later.</summary>
    public void Win(int pot) => chips += pot;

    public void ShowChips() => balance.Show(chips, 0.4);

    public void ChipsUpdate(int change)
    {
        chips += change;
        ShowChips();
    }
}
