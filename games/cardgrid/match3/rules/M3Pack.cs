namespace Match3;

/// <summary>The shuffled pack. The first cards are set apart at once, so that their pictures can be made before the deal.</summary>
public sealed class M3Pack
{
    readonly Queue<M3_CARD> first = new();

    public M3Pack(Random random)
    {
        var cards = M3Globals.Get52Cards();
        for (int i = 0; i < 3; i++) cards = M3Globals.Get52ShuffleCards(cards, random);
        Cards = cards;
        while (first.Count < M3Globals.PRE_CACHE_AMOUNT) first.Enqueue(TakeLast());
    }

    /// <summary>Those that are not dealt and not set apart; the last is dealt next.</summary>
    public List<M3_CARD> Cards { get; }

    /// <summary>In the order in which they will be dealt.</summary>
    public IReadOnlyCollection<M3_CARD> SetApart => first;

    public M3_CARD? Next() => Cards.Count == 0 ? null : first.TryDequeue(out var card) ? card : TakeLast();

    M3_CARD TakeLast()
    {
        var card = Cards[^1];
        Cards.RemoveAt(Cards.Count - 1);
        return card;
    }
}
