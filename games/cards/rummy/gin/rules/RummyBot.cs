namespace Rummy;

/// <summary>The opponent. It calls as soon as eight cards are melded.</summary>
public sealed class RummyBot(Random random) : RummyPlayer
{
    const int callsAt = 8;

    public bool Calls => Melded >= callsAt;

    /// <summary>Its hand lies closed, so it never lies in the wrong order.</summary>
    public override void CheckMatch()
    {
        AllmatchCardList.Clear();
        CardSortButton();
    }

    /// <summary>Whether the open card makes a meld or finds a partner among the unmatched cards.</summary>
    public bool Wants(RummyCard open)
    {
        List<RummyCard> cards = [.. playableCardList, open];
        return CheckTwoCards(open, cards) || RummyUtility.CheckCardMatch(RummyUtility.BySuit(cards)).Count > 0
            || RummyUtility.CheckCardMatch(RummyUtility.ByValue(cards)).Count > 0;
    }

    static bool CheckTwoCards(RummyCard card, IEnumerable<RummyCard> others) =>
        others.Any(other => other != card && (RummyUtility.IsNext(card, other) || card.cardValue == other.cardValue));

    /// <summary>Any card without a partner, else any that is not melded.</summary>
    public RummyCard AI_PlayerSelectCard()
    {
        var unmatched = playableCardList;
        if (unmatched.Count == 0) return Spare ?? cardsList[^1];
        var alone = unmatched.Where(card => !CheckTwoCards(card, unmatched)).ToList();
        var candidates = alone.Count > 0 ? alone : unmatched;
        return candidates[random.Next(candidates.Count)];
    }
}
