namespace IndianRummy;

/// <summary>A seat that plays by itself.</summary>
public sealed class IndianRummyBot(int playerIndex) : IndianRummyPlayer(playerIndex)
{
    /// <summary>Taken from the open pile because it made the hand cheaper; thrown only if that wins.</summary>
    IndianRummyCard? lastAddCard;

    // ---- drawing

    /// <summary>Takes the open card if that helps, else the top of the closed pile.</summary>
    public IndianRummyCard? AI_GetDeckCard(IndianRummyDeck deck)
    {
        if (deck.OpenCard is { } open)
        {
            var groups = IndianRummyGrouping.AiCardsCheck([.. playerCards, open]);
            bool isCheaper = IndianRummyUtility.GetScore(IndianRummyUtility.GetComboList(groups), groups) < Score;
            if (isCheaper) lastAddCard = open;
            if (isCheaper || OpenDeckCheck(open)) return Take(deck.GetOpenDeckCard());
        }
        return Take(deck.GetHideDeckCard());
    }

    IndianRummyCard? Take(IndianRummyCard? card)
    {
        if (card is not null) AddCard(card);
        return card;
    }

    /// <summary>Whether the open card is wild or completes a group.</summary>
    bool OpenDeckCheck(IndianRummyCard open)
    {
        if (open.jokerCard) return true;
        if (playerCards.Exists(card => !card.jokerCard && card.IsTwinOf(open))) return false;
        var groups = IndianRummyGrouping.AiCardsCheck(playerCards);
        var labels = IndianRummyUtility.GetComboList(groups);
        return groups.Where((group, i) => labels[i] == ComboType.NotCorrect && group.Count > 0)
            .Any(group => IndianRummyUtility.OpenDeckCheck([.. group, open]));
    }

    // ---- discarding

    /// <summary>The highest card that is of no use. A wild card goes only if that wins.</summary>
    public IndianRummyCard AI_SelectCard()
    {
        var groups = IndianRummyGrouping.AiCardsCheck(playerCards);
        var loose = groups.Where(static group => !IndianRummyUtility.OpenDeckCheck(group)).ToList();
        List<IndianRummyCard>[] choices = [Useless(loose.Where(static group => group.Count > 2).SelectMany(static group => group)),
            Useless(groups[^1]), Useless(loose.SelectMany(static group => group))];
        return Highest(Array.Find(choices, static cards => cards.Count > 0)) ?? Spare ?? Highest(Useless(playerCards))!;
    }

    /// <summary>A card without which the hand is complete.</summary>
    IndianRummyCard? Spare => playerCards.Find(card =>
    {
        var groups = IndianRummyGrouping.AiCardsCheck([.. playerCards.Where(other => other != card)]);
        return IndianRummyUtility.GetScore(IndianRummyUtility.GetComboList(groups), groups) == 0;
    });

    List<IndianRummyCard> Useless(IEnumerable<IndianRummyCard> cards) => [.. cards.Where(card => !card.jokerCard && card != lastAddCard)];

    static IndianRummyCard? Highest(IEnumerable<IndianRummyCard>? cards) => cards?.OrderBy(static card => card.cardValue).Last();
}
