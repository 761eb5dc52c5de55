namespace TeenPattie;

using Zolo.CardKit;
using Zolo.TeenPatti;
using ZoloKit.GameManagementSystem;
using ZoloKit.Utility;

/// <summary>The player's chips: every change is on the disk at once; the number on the screen follows in its own time.</summary>
public sealed partial class TeenPattieUIManager
{
    const string chipsKey = "ClientPlayer";

    static readonly FilmReward film = new("Reward Video Not Available ", IsGenerous: true) { Broken = "Reward Video Closed ", Stay = 0.5f };

    Action? _mHoldAction;
    int defaultValue = 1;

    /// <summary>The last pot that has been shown going to its winner.</summary>
    Outcome? shownOutcome;

    /// <summary>What the player came with; whoever has nothing starts afresh.</summary>
    public int TotalCoin => DataManager.Instance?.GetInt(chipsKey, Table.Refill) is > 0 and var chips ? chips : Table.Refill;

    static void StoreChips(int chips) => DataManager.Instance?.SetInt(chipsKey, chips);

    public void InitializedPlayerChipsAmount(int amount)
    {
        foreach (var seat in Table.Seats) seat.Chips = amount;
        ShowChips(amount);
        UpdateInfoPanel();
    }

    /// <summary>Runs the shown number to the chips. A pot that is still on its way to the player is not counted yet.</summary>
    public void UpdateClientPlayerAmountInUI()
    {
        int onTheWay = Table.Outcome is { } outcome && !ReferenceEquals(outcome, shownOutcome) ? outcome.ShareOf(0) : 0;
        ShowChips(Table.Human.Chips - onTheWay, 0.5);
    }

    void ShowChips(int amount, double seconds = 0)
    {
        Seats[0].BidHolder.Show(amount, seconds);
        TeenPattieGiftManager.Instance?.Purse.Show(amount, seconds);
    }

    /// <summary>Pays for a gift or a tip. False, and nothing is taken, when the chips do not suffice, in a turn also for the bets.</summary>
    public bool UpdatePlayerAmountOnGift(int amount)
    {
        if (!Table.Spend(amount))
        {
            ToastNotification.Instance?.Show("Not enough chips");
            return false;
        }
        UpdateClientPlayerAmountInUI();
        return true;
    }

    /// <summary>The pot has arrived; it was booked when the hand was decided.</summary>
    public void WinnigMoney(Outcome outcome)
    {
        shownOutcome = outcome;
        SetBoardAmount(0);
        UpdateClientPlayerAmountInUI();
    }

    // ---- fresh chips

    /// <param name="kind">1 before a hand, -1 in the player's turn</param>
    public void EnableRewardPanel(Action callback, int kind)
    {
        _mHoldAction = callback;
        defaultValue = kind;
        const string offer = "A short film brings 50,000 chips.";
        RewardPanel.Words = kind == 1 ? $"Bets here go up to {TeenPattieGame.CHAAL_LIMIT:N0}.\n{offer}" : offer + "\nIf you leave, this hand is lost.";
        RewardPanel.Open();
    }

    public void YesAd()
    {
        if (_mHoldAction is null) return;   // granted already
        if (defaultValue == 1) ReWatchAd(_mHoldAction);
        else WatchAd(_mHoldAction);
    }

    public void NoAd()
    {
        RewardPanel.Close();
        Hub.Instance?.CloseGame();
    }

    public void WatchAd(Action? held) => Earn(() => { if (held is not null) OpenTurn(held); });

    public void ReWatchAd(Action? held) => Earn(() => held?.Invoke());

    void Earn(Action goOn) => film.Earn(() =>
    {
        _mHoldAction = null;
        Table.Human.Chips += Table.Refill;
        UpdateClientPlayerAmountInUI();
        RewardPanel.Close();
        goOn();
    });
}
