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
        return hand.OfSuit(trick[0].CardType) is { Count: > 0 } following ? Follow(following, trick, gone, needs) : Discard(hand, trick, needs);
    }

    static ICard Fallback(IReadOnlyList<ICard> hand) => TrickBot.PlayAnyLowestCard(hand, CardType.SPADE);

    static ICard Lead(IReadOnlyList<ICard> hand, IReadOnlyCollection<ICard> gone, bool needs)
    {
        var best = hand[0];
        foreach (var card in hand) if (card.Value > best.Value) best = card;
        var suit = best.CardType;
        if (suit == CardType.SPADE && !CallBridgeRules.Tricks.IsBroken(gone)) suit = Fallback(hand).CardType;

        var cards = hand.OfSuit(suit);
        if (cards[0].Value == 14 || (needs && TrickBot.CheckPrevData(cards[0], gone))) return cards[0];
        return cards.Count >= 3 ? cards[2] : Fallback(hand);
    }

    static ICard Follow(List<ICard> cards, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone, bool needs)
    {
        var lead = trick[0].CardType;
        bool trumped = lead != CardType.SPADE && trick.Any(static card => card.CardType == CardType.SPADE);
        int toBeat = trick.Where(card => card.CardType == lead).Max(static card => card.Value);
        var winning = trumped ? [] : cards.Where(card => card.Value > toBeat).ToList();
        if (winning.Count == 0 || !needs) return cards[^1];
        if (trick.Count == CallBridgeRules.Tricks.Seats - 1) return winning[^1];
        // With seats still to play only a card that nothing can beat any more is worth its price.
        return TrickBot.CheckPrevData(cards[0], gone) ? cards[0] : cards[^1];
    }

    static ICard Discard(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, bool needs)
    {
        int highest = trick.Where(static card => card.CardType == CardType.SPADE).Select(static card => card.Value).DefaultIfEmpty().Max();
        var trumps = hand.OfSuit(CardType.SPADE).Where(card => card.Value > highest).ToList();
        return needs && trumps.Count > 0 ? trumps[^1] : Fallback(hand);
    }
}
