namespace Zolo.TrickGames;

using FENNIK_KIT;

/// <summary>What the computer's seats of several games ask about their cards.</summary>
public static class TrickBot
{
    /// <summary>Whether every higher card of its suit has been played, so that only a trump can beat it.</summary>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    public static bool CheckPrevData(ICard card, IReadOnlyCollection<ICard> gone) =>
        gone.Count(other => other.CardType == card.CardType && other.Value > card.Value) == 14 - card.Value;

    public static ICard PlayLowestCard(IEnumerable<ICard> cards) => cards.MinBy(card => card.Value)!;

    /// <summary>The lowest card of the longest side suit; trumps are kept to the end.</summary>
    public static ICard PlayAnyLowestCard(IReadOnlyList<ICard> hand, CardType trump)
    {
        var longest = Enum.GetValues<CardType>().Where(suit => suit != CardType.NONE && suit != trump)
            .Select(suit => hand.OfSuit(suit)).MaxBy(side => side.Count)!;
        return longest.Count > 0 ? longest[^1] : PlayLowestCard(hand);
    }

    /// <summary>
    /// What a card has to beat, and whether a side suit has been trumped. A high card that follows after the trump still
    /// counts: then the seat trumps higher, or not at all.
    /// </summary>
    public static (int Highest, bool Trumped) Scan(IReadOnlyList<ICard> trick, CardType trump)
    {
        var lead = trick[0].CardType;
        int highest = 0;
        bool trumped = false;
        foreach (var card in trick)
        {
            bool trumps = lead != trump && card.CardType == trump;
            if (trumps && !trumped) (highest, trumped) = (0, true);
            if (trumps || card.CardType == lead) highest = Math.Max(highest, card.Value);
        }
        return (highest, trumped);
    }

    /// <summary>How many tricks a hand is good for: a long trump suit, honours and short side suits count.</summary>
    public static int GetCardPackStrength(IEnumerable<ICard> hand, CardType trump, Random random)
    {
        var cards = hand.ToList();
        var trumps = cards.OfSuit(trump);
        List<ICard>[] sides = [.. from suit in Enum.GetValues<CardType>() where suit != CardType.NONE && suit != trump select cards.OfSuit(suit)];
        int shortest = sides.Min(static side => side.Count), strength;
        if (!trumps.Exists(card => card.Value >= 12)) strength = trumps.Count - Math.Min(shortest, trumps.Count);
        else if (trumps[0].Value == 14) strength = Math.Max(1, trumps.Count - shortest + 2);
        else strength = trumps.Count - shortest;

        foreach (var side in sides) ManipulateCall(side, ref strength, random);
        return strength;
    }

    /// <summary>What a side suit adds: its ace, a king that is neither bare nor buried, now and then a fourth queen.</summary>
    public static void ManipulateCall(List<ICard> side, ref int strength, Random random)
    {
        if (Holds(14)) strength++;
        if (side.Count is >= 2 and <= 4 && Holds(13)) strength++;
        if (side.Count == 4 && Holds(12) && random.NextDouble() > 0.65) strength++;

        bool Holds(int value) => side.Exists(card => card.Value == value);
    }
}
