namespace CallBridge;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>How the computer's seats bid and choose their cards. A seat that has its bid and one trick more ducks.</summary>
public static class CallBridgeBot
{
    public static int CalculateCall(int strength, Random random) => strength switch
    {
        <= 1 => CallBridgeRules.LowestBid,
        >= 8 => random.NextDouble() > 0.5 ? 8 : 7,
        _ => strength,
    };

    /// <param name="hand">sorted, as the seat holds it</param>
    /// <param name="trick">the cards on the table in the order of play</param>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    public static ICard Choose(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone, int bid, int won)
    {
        bool needs = bid < CallBridgeRules.LowestBid || won <= bid;
        if (trick.Count == 0) return Lead(hand, gone, needs);
        var (highest, trumped) = TrickBot.Scan(trick, CallBridgeRules.Tricks.Trump);
        if (hand.OfSuit(trick[0].CardType) is { Count: > 0 } following) return Follow(following, trick.Count, gone, needs, trumped ? 15 : highest);
        return needs && hand.OfSuit(CallBridgeRules.Tricks.Trump).FindLast(card => !trumped || card.Value > highest) is { } trump ? trump : Fallback(hand);
    }

    static ICard Fallback(IReadOnlyList<ICard> hand) => TrickBot.PlayAnyLowestCard(hand, CallBridgeRules.Tricks.Trump);

    static ICard Lead(IReadOnlyList<ICard> hand, IReadOnlyCollection<ICard> gone, bool needs)
    {
        var best = hand[0];
        foreach (var card in hand) if (card.Value > best.Value) best = card;
        var suit = best.CardType;
        if (suit == CallBridgeRules.Tricks.Trump && !CallBridgeRules.Tricks.IsBroken(gone)) suit = Fallback(hand).CardType;

        var cards = hand.OfSuit(suit);
        if (cards[0].Value == 14 || (needs && TrickBot.CheckPrevData(cards[0], gone))) return cards[0];
        return cards.Count >= 3 ? cards[2] : Fallback(hand);
    }

    /// <param name="toBeat">more than any card has, once the suit has been trumped</param>
    static ICard Follow(List<ICard> cards, int played, IReadOnlyCollection<ICard> gone, bool needs, int toBeat)
    {
        if (!needs || cards.FindLast(card => card.Value > toBeat) is not { } winning) return cards[^1];
        if (played == CallBridgeRules.Tricks.Seats - 1) return winning;
        // With seats still to play only a card that nothing can beat any more is worth its price.
        return TrickBot.CheckPrevData(cards[0], gone) ? cards[0] : cards[^1];
    }
}
