namespace Spider;

using System.Numerics;
using Zolo.Patience;

/// <summary>Ten columns with all the height; below them, small, the finished runs and the stock.</summary>
sealed class SpiderLayout(SpiderTable game) : ITableLayout
{
    const float top = 98, left = 172, columnWidth = 115, lowest = 545, hiddenStep = 9, small = 0.45f, narrowest = 14;

    /// <summary>The middle of all that lies below the columns.</summary>
    public const float Below = 663;

    public Vector2 CardSize => new(112, 157);
    public float Step => 36;

    public Vector2 PlaceOf(Pile pile, int place)
    {
        // Each deal that is left shows beside the others.
        if (pile == game.deck) return new(1106 + 30 * (place / SpiderTable.Columns), Below);
        if (pile == game.emptyDeck) return new(150 + 30 * (place / SpiderTable.RunLength), Below);
        float y = top + hiddenStep * Math.Min(place, pile.Hidden);
        if (place > pile.Hidden)
        {
            var (first, next) = StepsOf(pile);
            for (int i = pile.Hidden; i < place; i++) y += Follows(pile, i) ? next : first;
        }
        return new(left + columnWidth * (pile.Number - 1), y);
    }

    public float ScaleOf(Pile pile) => pile == game.deck || pile == game.emptyDeck ? small : 1;

    /// <summary>
    /// A long column draws together, so that its last card stays on the table: first where the ranks go on by themselves,
    /// so that the first card of each run can still be read.
    /// </summary>
    (float First, float Next) StepsOf(Pile pile)
    {
        int steps = pile.Count - pile.Hidden - 1, runs = 0;
        float room = lowest - top - hiddenStep * pile.Hidden;
        if (steps * Step <= room) return (Step, Step);
        for (int i = pile.Hidden; i < pile.Count - 1; i++) if (!Follows(pile, i)) runs++;
        float next = runs < steps ? Math.Max(narrowest, (room - runs * Step) / (steps - runs)) : 0;
        return (runs > 0 ? (room - (steps - runs) * next) / runs : 0, next);
    }

    /// <summary>Whether the card goes on a run that begins above it.</summary>
    static bool Follows(Pile pile, int place) => place > pile.Hidden && SpiderCard.IsNextCardInOrder(pile.Cards[place - 1], pile.Cards[place]);

    /// <summary>The column nearest to the held card, if it takes it.</summary>
    public Pile? FindTaker(Pile from, int place, Vector2 middle)
    {
        var nearest = game.Tableaus[Math.Clamp((int)MathF.Round((middle.X - left) / columnWidth), 0, SpiderTable.Columns - 1)];
        return game.CanDrop(from, place, nearest) ? nearest : null;
    }
}
