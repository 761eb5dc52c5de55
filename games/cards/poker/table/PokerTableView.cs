namespace PokerCardGame;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>All that is seen of a table, and the pace at which it is shown.</summary>
public sealed class PokerTableView
{
    /// <summary>Nobody there pretends for a player who is out of the hand and has nothing to press.</summary>
    const double hurry = 0.2;

    public required PokerTable Table { get; init; }
    public required UIManager Screen { get; init; }
    public required PokerPlayerVisual[] Seats { get; init; }
    public required PokerCardPool Cards { get; init; }
    public required PotManager Pots { get; init; }
    public required HandStrengthMeter Meter { get; init; }
    public required FlyingChips Chips { get; init; }

    public void ShowPlayerAction(string text) => Screen.SetNotificationText(text);
    public static void Sound(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
    public static string Text(int number) => number.ToString("N0", CultureInfo.InvariantCulture);
    public static string NameOf(int seat) => seat == 0 ? "You have" : ProfileLoader.instance?.GetNameByIndex(seat) + " has";

    /// <summary>The player has folded. In a match for coins the others are people, who take their time.</summary>
    public bool IsOnlyWatched => Table.Seats[0] is { IsPlaying: false, Cards.Count: > 0 } && !ServerManager.isOnlineMatch;

    /// <summary>The player is all in and only looks on.</summary>
    public bool IsAllIn => Table.Seats[0].IsAllIn && !ServerManager.isOnlineMatch;

    public Wait Pause(double seconds) => Wait.Seconds(IsOnlyWatched ? hurry * seconds : seconds);

    // ---- chips

    /// <summary>What a seat has just put in flies to its place.</summary>
    public void TakeAwayCoins(int seat, int paid)
    {
        Seats[seat].ShowBet(Table.Seats[seat].InStage);
        Chips.Bet(paid, Seats[seat].Place, Seats[seat].BetPlace);
        Seats[seat].ShowChips(Table.Seats[seat].Chips, 0.4);
    }

    /// <summary>What a seat has won flies to it.</summary>
    public void GiveCoinsToPlayer(int seat, int amount, int pot)
    {
        foreach (int worth in Zolo.CardKit.Chips.Of(amount)) Chips.Give(worth, Pots.PlaceOf(pot), Seats[seat].Place, 0.7);
    }

    /// <summary>What lies before the seats comes into the pots.</summary>
    public IEnumerator<Wait> CollectBets()
    {
        bool isAny = Seats.Any(static seat => seat.HasBet);
        if (isAny) Chips.Pay(Pots.Place);
        foreach (var seat in Seats) seat.ShowBet(0);
        if (isAny || !IsOnlyWatched) yield return Wait.Seconds(IsOnlyWatched ? 0.4 : 0.7);
        ClearChips();
        Pots.SetPotAmountText([.. CheckForSidePot().Select(static pot => pot.SidePotAmount)]);
    }

    /// <summary>One pot until somebody is all in.</summary>
    List<SidePot> CheckForSidePot() =>
        Table.Seats.Any(static seat => seat.IsAllIn)
            ? SidePot.Of([.. Table.Seats.Select(static seat => (seat.GetTotalChipsInPot(), seat.IsPlaying))])
            : [new([], Table.Pot)];

    public void ClearChips()
    {
        foreach (var chip in Chips.Lying.ToArray()) FlyingChips.Free(chip);
    }
}
