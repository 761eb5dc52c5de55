namespace CallBreak;

using FENNIK_KIT;
using Zolo.TrickGames;
using static CallBreak.CallBreakRules;

/// <summary>How the computer's seats bid and choose their cards. It remembers nothing: everything it knows lies on the table.</summary>
public static class CallBreakBot
{
    /// <summary>The bid that a hand of that strength is good for; people get it as a hint.</summary>
    public static int CalculateCall(int strength, Random random) => strength switch
    {
        <= 0 => LowestBid,
        >= 8 => random.NextDouble() > 0.5 ? 8 : 7,
        _ => strength,
    };

    /// <param name="hand">sorted, as the seat holds it</param>
    /// <param name="trick">the cards on the table in the order of play</param>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    public static ICard Choose(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone) =>
        trick.Count == 0 ? PlayFirstLogicalCard(hand, gone) : PlayLogicalCard(hand, trick, gone);

    /// <summary>Leads the best card if nothing can beat it, else gives away something small.</summary>
    static ICard PlayFirstLogicalCard(IReadOnlyList<ICard> hand, IReadOnlyCollection<ICard> gone)
    {
        var top = hand[0];
        for (int i = hand.Count - 1; i > 0; i--) if (hand[i].Value > top.Value) top = hand[i];
        return TrickBot.CheckPrevData(top, gone) ? top : TrickBot.PlayAnyLowestCard(hand, Tricks.Trump);
    }

    static ICard PlayLogicalCard(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone)
    {
        var legal = LegalCards(hand, trick);
        var best = trick[Tricks.WinningCard(trick)];
        var winning = legal.Where(card => Tricks.Beats(card, best)).ToList();
        bool follows = legal[0].CardType == trick[0].CardType;
        if (winning.Count == 0) return follows ? TrickBot.PlayLowestCard(legal) : TrickBot.PlayAnyLowestCard(hand, Tricks.Trump);

        // With seats still to play, a card that nothing can beat any more is worth its price; else the cheapest will do.
        bool isLast = trick.Count == Tricks.Seats - 1;
        var top = winning.MaxBy(card => card.Value)!;
        return follows && !isLast && TrickBot.CheckPrevData(top, gone) ? top : TrickBot.PlayLowestCard(winning);
    }
}
