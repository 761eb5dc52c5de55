namespace Rummy;

/// <summary>A seat's hand in the order in which it lies, and the melds found in it.</summary>
public class RummyPlayer
{
    public const int HandSize = 10;

    public List<RummyCard> cardsList { get; private set; } = [];

    /// <summary>The melded cards, in the order in which they were found.</summary>
    public List<RummyCard> AllmatchCardList { get; } = [];

    public List<RummyCard> playableCardList => [.. cardsList.Where(card => !AllmatchCardList.Contains(card))];

    public int Melded => AllmatchCardList.Count;

    public int unmatchingScore => playableCardList.Sum(static card => card.point);

    /// <summary>Every run and every set, one list each.</summary>
    public List<List<RummyCard>> Melds => [.. RummyUtility.GetGroupMatchCardList(AllmatchCardList).SelectMany(RummyUtility.Apart)];

    /// <summary>A new hand, sorted by suits.</summary>
    public void SortCard(IEnumerable<RummyCard> cards)
    {
        cardsList = RummyUtility.BySuit(cards);
        CheckMatch();
    }

    /// <summary>Finds the melds anew, as the cards lie now.</summary>
    public virtual void CheckMatch()
    {
        AllmatchCardList.Clear();
        AddMatchCard(RummyUtility.CheckCardMatch(cardsList));
    }

    /// <summary>Records melded cards; they lie before all others.</summary>
    void AddMatchCard(IEnumerable<RummyCard> cards)
    {
        AllmatchCardList.AddRange(cards.Where(card => !AllmatchCardList.Contains(card)).ToList());
        ArrangeMelds(Melds);
        cardsList = [.. AllmatchCardList, .. playableCardList];
    }

    /// <summary>
    /// A meld can take the first card of the one behind it, as a set does of a run that begins with its value: the next look
    /// would then find one meld fewer. Of the up to three melds there is an order in which all are found again.
    /// </summary>
    void ArrangeMelds(List<List<RummyCard>> melds)
    {
        for (int swaps = 0; swaps < 5 && melds.Count > 1 && RummyUtility.CheckCardMatch(AllmatchCardList).Count < Melded; swaps++)
        {
            melds.Reverse(melds.Count > 2 ? swaps % 2 : 0, 2);   // in turn the first two and the last two: that makes every order
            RecordMelds(melds);
        }
    }

    void RecordMelds(List<List<RummyCard>> melds)
    {
        AllmatchCardList.Clear();
        AllmatchCardList.AddRange(melds.SelectMany(static meld => meld));
    }

    /// <summary>Melds the hand so that the fewest points are left over. Melds that lie there stay where nothing is better.</summary>
    public void CardSortButton()
    {
        var best = RummyUtility.Ways(RummyUtility.BySuit(cardsList)).MinBy(LeftOver)!;
        if (LeftOver(best).CompareTo(LeftOver(Melds)) < 0)
        {
            best = [.. best.OrderBy(meld => meld.Min(cardsList.IndexOf))];
            RecordMelds(best);
            ArrangeMelds(best);
        }
        cardsList = [.. AllmatchCardList, .. RummyUtility.BySuit(playableCardList)];
    }

    /// <summary>With ten melded cards the eleventh costs nothing: it is thrown away.</summary>
    (int Points, int Cards) LeftOver(List<List<RummyCard>> melds)
    {
        var left = cardsList.Except(melds.SelectMany(static meld => meld)).ToList();
        return (cardsList.Count - left.Count >= HandSize ? 0 : left.Sum(static card => card.point), left.Count);
    }

    // ---- cards come and go

    /// <param name="place">in the hand; at its end by default</param>
    public void AddCards(RummyCard card, int? place = null)
    {
        cardsList.Insert(Math.Clamp(place ?? cardsList.Count, 0, cardsList.Count), card);
        CheckMatch();
    }

    public void RemoveCards(RummyCard card)
    {
        cardsList.Remove(card);
        AllmatchCardList.Remove(card);
        CheckMatch();
    }

    /// <summary>Moves a card to a place of the hand, counted without it.</summary>
    public void SwapCard(RummyCard card, int place)
    {
        cardsList.Remove(card);
        AddCards(card, place);
    }

    /// <summary>With eleven melded cards: one that its meld can spare, so that ten stay melded.</summary>
    public RummyCard? Spare => AllmatchCardList.FindLast(spare => RummyUtility.CheckCardMatch(cardsList.FindAll(card => card != spare)).Count == HandSize);
}
