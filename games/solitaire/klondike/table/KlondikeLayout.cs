namespace ClassicSolitaire;

using System.Numerics;
using Zolo.Patience;

/// <summary>Stock and waste on the left, seven columns, the foundations one below another on the right.</summary>
sealed class KlondikeLayout(Klondike game) : ITableLayout
{
    const float top = 106.5f, hiddenStep = 10, columnsLeft = 310, columnWidth = 124;

    public Vector2 CardSize => new(112, 157);
    public float Step => 38;

    public Vector2 PlaceOf(Pile pile, int place)
    {
        if (pile == game.deck) return new(172, top);
        // The last three cards of the waste are fanned.
        if (pile == game.emptyDeck) return new(172, 287.5f + Step * Math.Max(0, place - Math.Max(0, pile.Count - 3)));
        if (game.IsUpperSlot(pile)) return new(1192, top + 169 * (pile.Number - 1));
        return new(columnsLeft + columnWidth * (pile.Number - 1), top + hiddenStep * Math.Min(place, pile.Hidden) + Step * Math.Max(0, place - pile.Hidden));
    }

    /// <summary>
    /// The foundation under the middle of the held card, else the column nearest to it. It must take the cards: there is no
    /// second choice.
    /// </summary>
    public Pile? FindTaker(Pile from, int place, Vector2 middle)
    {
        return Taker(GetSnapableUpperSlot(middle)) ?? Taker(GetNerestLowerSlot(middle));

        Pile? Taker(Pile? pile) => pile is not null && game.CanDrop(from, place, pile) ? pile : null;
    }

    Pile? GetSnapableUpperSlot(Vector2 middle)
    {
        foreach (var pile in game.UpperSlots)
            if (Vector2.Abs(middle - PlaceOf(pile, 0)) is { X: <= 68, Y: <= 84.5f }) return pile;
        return null;
    }

    Pile? GetNerestLowerSlot(Vector2 middle) =>
        middle.X is < 240 or > 1124 ? null : game.LowerSlots[Math.Clamp((int)MathF.Round((middle.X - columnsLeft) / columnWidth), 0, 6)];
}
