namespace ZOLO_BlackJack;

/// <summary>
/// How the dealer plays in this house: knowing what the player stands on. It draws until it is above that, is content with
/// the same from 18 on, and wins with six cards. Against a split pair it stops at 18.
/// </summary>
public static class House
{
    const int content = 18;

    /// <param name="open">the hands that the player stands on</param>
    public static bool Draws(Hand dealer, IReadOnlyCollection<Hand> open, bool isSplit)
    {
        if (dealer.Cards.Count >= Hand.Full) return false;
        return dealer.Value < content ? open.Any(hand => hand.Value >= dealer.Value) : !isSplit && open.Any(hand => hand.Value > dealer.Value);
    }

    /// <summary>What a hand is worth to the player once the dealer draws no more.</summary>
    public static Result Judge(Hand hand, Hand dealer)
    {
        if (dealer.IsBust) return Result.Won;
        if (dealer.IsDealt21) return Result.Lost;
        if (hand.Value == dealer.Value) return Result.Pushed;
        return hand.Value > dealer.Value && dealer.Cards.Count < Hand.Full ? Result.Won : Result.Lost;
    }
}
