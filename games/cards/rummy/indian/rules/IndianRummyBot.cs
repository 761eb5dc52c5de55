namespace IndianRummy;

using Zolo.Engine;

/// <summary>A seat that plays by itself.</summary>
public sealed class IndianRummyBot(int playerIndex, Random random) : IndianRummyPlayer(playerIndex)
{
    /// <summary>Taken from the open pile because it made the hand cheaper; kept while there is another to throw.</summary>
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
        return groups.Where((group, i) => labels[i] == ComboType.NotCorrect && group.Count > 0).Any(group => IndianRummyUtility.OpenDeckCheck([.. group, open]));
    }

    // ---- discarding

    /// <summary>The highest card that is of no use.</summary>
    public IndianRummyCard AI_SelectCard()
    {
        var hand = playerCards;
        var groups = IndianRummyGrouping.AiCardsCheck(hand);
        var remainder = groups[^1];
        var loose = groups.Where(static group => !IndianRummyUtility.OpenDeckCheck(group)).ToList();

        var large = Useless(loose.Where(static group => group.Count > 2).SelectMany(static group => group));
        List<IndianRummyCard> candidates = large.Count > 0 ? large : Useless(remainder);
        if (candidates.Count == 0) candidates = [.. loose.Where(static group => group.Count == 1).SelectMany(static group => group)];
        if (candidates.Count == 0) candidates = [.. loose.SelectMany(static group => group)];

        var chosen = candidates.Count > 0 ? Highest(candidates) : remainder.Count > 0 ? remainder[^1] : Highest(hand);
        if (chosen != lastAddCard) return chosen;
        Log.Error($"Score Same Card ### :  {chosen.CardType}  {chosen.cardValue}");
        var any = large.Count >= 2 ? large : hand;
        return any[random.Next(any.Count)];
    }

    List<IndianRummyCard> Useless(IEnumerable<IndianRummyCard> cards) => [.. cards.Where(card => !card.jokerCard && card != lastAddCard)];

    static IndianRummyCard Highest(IEnumerable<IndianRummyCard> cards) => cards.OrderBy(static card => card.cardValue).Last();
}
