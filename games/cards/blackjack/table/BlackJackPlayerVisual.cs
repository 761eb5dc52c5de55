namespace ZOLO_BlackJack;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's chips as they are seen: the balance, the pot, the insurance, and all that flies between them.</summary>
public sealed class BlackJackPlayerVisual
{
    /// <summary>For the balance, between its coin and the end of the plate.</summary>
    const float room = 124;

    public required BlackJackRound Table { get; init; }
    public required FlyingChips Chips { get; init; }
    /// <summary>The player's face, from which chips come, and the number beside it.</summary>
    public required Node Face { get; init; }
    public required Counter CoinText { get; init; }
    public required PotPlace Pot { get; init; }
    public required InsurancePlace Insurance { get; init; }
    /// <summary>The crown at the player's face.</summary>
    public required AvatarLoader WinningObject { get; init; }
    /// <summary>Tells beside the balance what comes back.</summary>
    public required Caption PlayerChipsNotification { get; init; }

    /// <summary>Won, but not told yet: the balance waits for it, or it would rise while the other half is lost.</summary>
    public int Untold { get; set; }

    public void ShowChips(double seconds = 0.4)
    {
        int chips = Table.Player.Chips - Untold;
        CoinText.CountTo(chips, seconds);
        // The coin would hide the first digit of a million. Asked while it counts, when all digits are equally wide and none can grow on the way.
        CoinText.Scaled(Math.Min(1, room / CoinText.WidthOf(Math.Max(chips, CoinText.Value))));
        Pot.SetPotCoinText(Table.GetCurrentPotValue());
    }

    /// <summary>A stake flies to its hand.</summary>
    public void SendChipsToTable(int amount, BlackJackCardPool hand)
    {
        Chips.Bet(amount, Face.CanvasCentre, hand.BetPosition);
        ShowChips();
    }

    public void SendChipsToInsurance(int amount)
    {
        Insurance.Show(amount);
        Chips.Bet(amount, Face.CanvasCentre, Insurance.Heap);
        ShowChips();
    }

    public void GetChipsToPlayerFromInsurance(int amount)
    {
        Return(amount, Insurance.Heap);
        TakeInsurance(Face);
    }

    /// <summary>It is settled: what was put in goes to whom it belongs now.</summary>
    public void TakeInsurance(Node winner)
    {
        Chips.Empty(Insurance.Heap, winner.CanvasCentre);
        Insurance.Show(0);
    }

    public void GetCoinsToPlayer(int amount, BlackJackCardPool hand) => Return(amount, hand.BetPosition);

    void Return(int amount, Node from)
    {
        foreach (int worth in Zolo.CardKit.Chips.Of(amount)) Chips.Give(worth, from.CanvasCentre, Face.CanvasCentre, 0.6);
        ShowPlayerChipsNotification("+" + amount.ToString("N0", CultureInfo.InvariantCulture));
        ShowChips();
    }

    void ShowPlayerChipsNotification(string text) => PlayerChipsNotification.Say(text, 1.8);

    public void ShowHideWinningObject(bool value) => WinningObject.ShowTopScorerIndication(value, _isOnRight: false);

    /// <summary>Nothing lies on the table any more.</summary>
    public void ClearTable()
    {
        foreach (var chip in Chips.Lying.ToArray()) FlyingChips.Free(chip);
        Insurance.Show(0);
        ShowHideWinningObject(false);
    }
}

/// <summary>A place of its own for the bet that the dealer holds 21, where its button was.</summary>
public sealed class InsurancePlace : Node
{
    readonly Label amount = new("", 24, 800, Palette.Gold);

    public InsurancePlace() : base("Insurance place")
    {
        Size = new(120, 72);
        Add(new Image("blackjack/insurance-place")).Fill();
        Heap = Add(new Node("Heap")).Sized(24, 14).At(60, 32);
        Add(amount).At(60, 92);
        Active = false;
    }

    public Node Heap { get; }

    public void Show(int insured)
    {
        Active = insured > 0;
        if (insured == 0) return;
        amount.Text = insured.ToString("N0", CultureInfo.InvariantCulture);
        this.PopIn();
    }
}
