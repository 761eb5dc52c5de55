namespace Rummy;

/// <summary>A seat's hand in the order in which it lies, and the melds found in it.</summary>
public class RummyPlayer
{
    public const int HandSize = 10;

    /// <summary>With so many melded cards no more melds are looked for.</summary>
    const int enough = 8;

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
    protected void AddMatchCard(IEnumerable<RummyCard> cards)
    {
        if (Melded < enough) AllmatchCardList.AddRange(cards.Where(card => !AllmatchCardList.Contains(card)).ToList());
        cardsList = [.. AllmatchCardList, .. playableCardList];
    }

    /// <summary>Looks for runs among the unmatched cards, then for sets.</summary>
    public void CardSortButton()
    {
        AddMatchCard(RummyUtility.CheckCardMatch(RummyUtility.BySuit(playableCardList)));
        AddMatchCard(RummyUtility.CheckCardMatch(RummyUtility.ByValue(playableCardList)));
        cardsList = [.. AllmatchCardList, .. RummyUtility.BySuit(playableCardList)];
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
