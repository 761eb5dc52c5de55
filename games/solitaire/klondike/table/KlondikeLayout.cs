namespace ClassicSolitaire;

using System.Numerics;
using Zolo.Engine;
using Zolo.Patience;

/// <summary>
/// On the wide canvas stock and waste on the left, seven columns, the foundations one below another on the right; on the
/// upright one foundations, waste and stock in a row above the columns.
/// </summary>
public sealed class KlondikeLayout(Klondike game, Stage stage) : ITableLayout
{
    public const float UprightScale = 0.8f;

    const float top = 106.5f, left = 172, right = 1192, below = 169;
    const float upperRow = 236, firstColumn = 85.7f;

    bool IsWide => stage.IsWide;
    (float Left, float Top, float Width) Columns => IsWide ? (310, top, 124) : (firstColumn, 422, 121.4f);

    public Vector2 CardSize => new(112, 157);
    public float Step => IsWide ? 38 : 48;
    float HiddenStep => IsWide ? 10 : 16;

    public Vector2 PlaceOf(Pile pile, int place)
    {
        var columns = Columns;
        if (pile == game.deck) return IsWide ? new(left, top) : new(firstColumn + 6 * columns.Width, upperRow);
        if (pile == game.emptyDeck)
        {
            // The last three cards of the waste are fanned.
            int fanned = Math.Max(0, place - Math.Max(0, pile.Count - 3));
            return IsWide ? new(left, 287.5f + Step * fanned) : new(firstColumn + 5 * columns.Width + 40 * (fanned - 2), upperRow);
        }
        if (game.IsUpperSlot(pile))
            return IsWide ? new(right, top + below * (pile.Number - 1)) : new(firstColumn + columns.Width * (pile.Number - 1), upperRow);
        return new(columns.Left + columns.Width * (pile.Number - 1),
            columns.Top + HiddenStep * Math.Min(place, pile.Hidden) + Step * Math.Max(0, place - pile.Hidden));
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

    Pile? GetNerestLowerSlot(Vector2 middle)
    {
        var (first, _, width) = Columns;
        bool isOverColumns = IsWide ? middle.X is >= 240 and <= 1124 : middle.Y > upperRow + 90;
        return isOverColumns ? game.LowerSlots[Math.Clamp((int)MathF.Round((middle.X - first) / width), 0, 6)] : null;
    }
}
