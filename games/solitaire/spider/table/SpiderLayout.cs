using System.Numerics;
using Zolo.Patience;

namespace Spider;

/// <summary>Ten columns with all the height; below them only the upper edges of the finished runs and of the stock.</summary>
sealed class SpiderLayout(SpiderTable game) : ITableLayout
{
    const float top = 98, left = 172, columnWidth = 115, lowest = 566, hiddenStep = 9, edgeY = 744;

    public Vector2 CardSize => new(112, 157);
    public float Step => 36;

    public Vector2 PlaceOf(Pile pile, int place)
    {
        // Each deal that is left shows beside the others.
        if (pile == game.deck) return new(1066 + 34 * (place / SpiderTable.Columns), edgeY);
        if (pile == game.emptyDeck) return new(190 + 27 * (place / SpiderTable.RunLength), edgeY);
        int hidden = Math.Min(place, pile.Hidden), open = Math.Max(0, place - pile.Hidden);
        return new(left + columnWidth * (pile.Number - 1), top + hiddenStep * hidden + StepOf(pile) * open);
    }

    /// <summary>A long column draws together, so that its last card stays on the table.</summary>
    float StepOf(Pile pile)
    {
        int steps = pile.Count - pile.Hidden - 1;
        return steps <= 0 ? Step : Math.Min(Step, (lowest - top - hiddenStep * pile.Hidden) / steps);
    }

    /// <summary>The column nearest to the held card, if it takes it.</summary>
    public Pile? FindTaker(Pile from, int place, Vector2 middle)
    {
        var nearest = game.Tableaus[Math.Clamp((int)MathF.Round((middle.X - left) / columnWidth), 0, SpiderTable.Columns - 1)];
        return game.CanDrop(from, place, nearest) ? nearest : null;
    }
}
