namespace PokerCardGame;

using NineCardGame;

/// <summary>Finds the best hand, and guesses what a hand is worth while cards are still to come.</summary>
public static class HandEvaluator
{
    /// <summary>So much more a bot believes in a straight, and in all that beats it.</summary>
    const float madeHand = 1.5f;

    /// <summary>The best five of five to seven cards.</summary>
    public static HandRank Best(IReadOnlyList<NineCard> cards)
    {
        HandRank? best = null;
        var five = new NineCard[5];
        Choose(0, 0);
        return best!;

        void Choose(int from, int taken)
        {
            if (taken == 5)
            {
                var hand = HandRank.OfFive([.. five]);
                if (hand.CompareTo(best) > 0) best = hand;
                return;
            }
            for (int i = from; i <= cards.Count - 5 + taken; i++)
            {
                five[taken] = cards[i];
                Choose(i + 1, taken + 1);
            }
        }
    }

    // ---- the estimates, from about 0 to 1; bots decide by them and the player's meter shows them

    /// <summary>After the deal.</summary>
    public static float TwoCardEvaluation(NineCard one, NineCard two)
    {
        int sum = one.Value + two.Value, gap = Math.Abs(one.Value - two.Value);
        bool isSuited = one.CardType == two.CardType;
        int worth = gap switch
        {
            0 => 2 * sum + 52,
            1 => 2 * sum + 30 + (isSuited ? 15 : 0),
            _ => sum + sum / gap + (isSuited ? 15 : 5),
        };
        return (worth - 5) / 115f;
    }

    /// <summary>After the flop, the turn and the river. Until then a hand is worth at least the chance of what may come.</summary>
    public static float PassedCardEvaluation(IReadOnlyList<NineCard> hole, IReadOnlyList<NineCard> board)
    {
        List<NineCard> cards = [.. hole, .. board];
        var best = Best(cards);
        double worth = Worth(best, hole, cards);
        if (board.Count < 5) worth = Math.Max(worth, IsFourTo(cards) ? 450 : 300);
        return Estimate(best, worth);
    }

    static float Estimate(HandRank best, double worth) => best.Class == HandRanks.ROYALFLUSH ? 1 : (float)((worth - 5) / 895);

    /// <summary>
    /// The estimate as a bot believes in it. On flop and turn a hand that is nothing yet and not one card from a straight or a
    /// flush counts as little as on the river; from a straight on a hand counts one and a half times, unless it lies on the board for everybody.
    /// </summary>
    public static float CourageOf(IReadOnlyList<NineCard> hole, IReadOnlyList<NineCard> board)
    {
        List<NineCard> cards = [.. hole, .. board];
        var best = Best(cards);
        if (best.Class == HandRanks.HIGHCARD && !IsFourTo(cards)) return Estimate(best, Worth(best, hole, cards));
        float estimate = PassedCardEvaluation(hole, board);
        bool isOwn = board.Count < 5 || best.CompareTo(Best(board)) > 0;
        return best.Class >= HandRanks.STRAIGHT && isOwn ? madeHand * estimate : estimate;
    }

    static double Worth(HandRank hand, IReadOnlyList<NineCard> hole, IReadOnlyList<NineCard> cards)
    {
        int first = hand.Kickers[0], second = hand.Kickers.ElementAtOrDefault(1);
        return hand.Class switch
        {
            HandRanks.ROYALFLUSH => 900,
            HandRanks.STRAIGHTFLUSH => 800 + first / 14.0 * 99,
            HandRanks.FOUROFAKIND when hole.Any(card => card.Value == first) => 700 + first / 14.0 * 50 + Kickers(cards, 1, first),
            HandRanks.FOUROFAKIND => Kickers(cards, 5),   // everybody has it
            HandRanks.FULLHOUSE => 600 + first + second / 14.0,
            HandRanks.FLUSH => 500 + Kickers(hand.Cards, 7),
            HandRanks.STRAIGHT => 400 + first / 14.0 * 99,
            HandRanks.THREEOFAKIND => 300 + first / 14.0 * 50 + Kickers(cards, 7, first),
            HandRanks.DOUBLEPAIR => 200 + (first * first + second * second) / 392.0 * 50 + Kickers(cards, 7, first, second),
            HandRanks.PAIR => 100 + 2 * first / 14.0 * 50 + Kickers(cards, 3, first),
            _ => Kickers(cards, 5),
        };
    }

    /// <summary>What the other cards add: each weighs a thirteenth of the one above it.</summary>
    static double Kickers(IReadOnlyList<NineCard> cards, int limit, params ReadOnlySpan<int> without)
    {
        double sum = 0;
        int taken = 0;
        foreach (var card in cards.OrderByDescending(static card => card.Value))
        {
            if (without.Contains(card.Value)) continue;
            if (taken == limit) break;
            sum += Math.Pow(13, cards.Count - 1 - taken++) * (card.Value - 2);
        }
        return sum / 10_000_000;
    }

    /// <summary>One card short of a straight or a flush.</summary>
    static bool IsFourTo(IReadOnlyList<NineCard> cards)
    {
        if (cards.CountBy(static card => card.CardType).Any(static suit => suit.Value == 4)) return true;
        var values = cards.Select(static card => card.Value).ToHashSet();
        return Enumerable.Range(2, 10).Any(low => Enumerable.Range(low, 4).All(values.Contains));
    }
}
