namespace TeenPattie;

using Zolo.CardKit;
using Zolo.Engine;

/// <summary>A seat's chips on their way: its bets into the pot, the pot to the seat.</summary>
public sealed class TeenPattieCardAnimate : Component
{
    const int tip = 500;

    /// <summary>Where the chips of the pot come to lie.</summary>
    public required Node coinHolder { get; init; }

    /// <summary>Where the chips of this seat start.</summary>
    public required Node dummyCoins { get; init; }

    /// <summary>Says what the seat has put in.</summary>
    public required Figure chaalAmountText { get; init; }

    /// <summary>A bet flies into the pot; "-1" is the boot.</summary>
    public void StartLoad(string amount, Node? bidHolder = null) =>
        BidCoinManager.Instance?.Bet(amount == "-1" ? TeenPattieGame.BootLimit : int.Parse(amount), dummyCoins.CanvasCentre, coinHolder);

    /// <summary>A chip of the seat goes to the dealer.</summary>
    public void StartTipAmountAni(Node dealer) => BidCoinManager.Instance?.Give(tip, dummyCoins.CanvasCentre, dealer.CanvasCentre);

    /// <summary>The pot flies to the winner. Of a shared pot each takes every other chip.</summary>
    public void StartMoving(Node bidHolder, Action? callback, int winner = 0, int winners = 1)
    {
        Log.Info("Hellochilds " + BidCoinManager.Instance?.Lying.Count());
        BidCoinManager.Instance?.Pay(bidHolder.CanvasCentre, winner, winners);
        callback?.Invoke();
    }

    // ---- given

    public int GetNumberOfCoins(int amount) => Chips.Of(amount).Length;

    public void SetChaalText(int amount) => chaalAmountText.Show(amount);
}
