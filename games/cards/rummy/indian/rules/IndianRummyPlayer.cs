namespace IndianRummy;

/// <summary>A seat's hand: ordered groups of cards, their labels and what they cost.</summary>
public class IndianRummyPlayer(int playerIndex)
{
    public const int HandSize = 13;

    /// <summary>0 is the player.</summary>
    public int playerIndex { get; } = playerIndex;

    public List<List<IndianRummyCard>> allCards { get; protected set; } = [];
    public List<ComboType> comboTypes { get; private set; } = [];
    public int Score { get; private set; }

    public List<IndianRummyCard> playerCards => [.. allCards.SelectMany(static group => group)];

    /// <summary>All 13 cards lie as they must: the game is over. With a card too many it is not yet.</summary>
    public bool HasWon => Score == 0 && playerCards.Count == HandSize;

    /// <summary>Judges the hand anew; needed after every change, and when the joker is cut.</summary>
    public void CheckCard()
    {
        comboTypes = IndianRummyUtility.GetComboList(allCards);
        Score = IndianRummyUtility.GetScore(comboTypes, allCards);
    }

    void Regroup(IEnumerable<List<IndianRummyCard>> groups)
    {
        allCards = [.. groups.Where(static group => group.Count > 0)];
        CheckCard();
    }

    public void SetCards(IEnumerable<IndianRummyCard> cards) => Regroup(IndianRummyUtility.SortCard(cards));

    /// <summary>A drawn card joins the last group.</summary>
    public void AddCard(IndianRummyCard card)
    {
        if (allCards.Count == 0) allCards.Add([]);
        allCards[^1].Add(card);
        CheckCard();
    }

    /// <summary>Takes a card out that was dragged away; the others stay as they lie.</summary>
    public void RemoveCard(IndianRummyCard card) => Regroup(allCards.Select(group => group.Where(other => other != card).ToList()));

    /// <summary>Moves a card before the one at that place of a group. Groups are counted without the card.</summary>
    public void MoveCard(IndianRummyCard card, int group, int place)
    {
        var groups = allCards.ConvertAll(cards => cards.Where(other => other != card).ToList());
        groups.RemoveAll(static cards => cards.Count == 0);
        if (groups.Count == 0) groups.Add([]);
        var target = groups[Math.Clamp(group, 0, groups.Count - 1)];
        target.Insert(Math.Clamp(place, 0, target.Count), card);
        Regroup(groups);
    }

    /// <summary>The chosen cards become the first group; cards left alone in theirs come together in the last.</summary>
    public void CreateGroup(IReadOnlyCollection<IndianRummyCard> chosen)
    {
        if (chosen.Count == 0) return;
        var rest = RemoveSelectCards(chosen);
        if (chosen.Count == 1) rest[^1].AddRange(chosen);
        Regroup([chosen.Count > 1 ? [.. chosen] : [], .. rest]);
    }

    /// <summary>The groups without these cards; the last one has what was left alone in its own.</summary>
    List<List<IndianRummyCard>> RemoveSelectCards(IReadOnlyCollection<IndianRummyCard> cards)
    {
        var rest = allCards.ConvertAll(group => group.Where(card => !cards.Contains(card)).ToList());
        return [.. rest.Where(static group => group.Count > 1), [.. rest.Where(static group => group.Count == 1).SelectMany(static group => group)]];
    }

    /// <summary>Throws a card away, and brings together what that leaves alone.</summary>
    public void Discard(IndianRummyCard card) => Regroup(RemoveSelectCards([card]));

    /// <summary>Whether the hand is complete once this card is gone.</summary>
    public bool WinsWithout(IndianRummyCard card)
    {
        var rest = RemoveSelectCards([card]);
        return rest.Sum(static group => group.Count) == HandSize && IndianRummyUtility.GetScore(IndianRummyUtility.GetComboList(rest), rest) == 0;
    }

    /// <summary>Sorts the hand as the computer does.</summary>
    public void AI_CreateGroup() => Regroup(IndianRummyGrouping.AiCardsCheck(playerCards));
}
