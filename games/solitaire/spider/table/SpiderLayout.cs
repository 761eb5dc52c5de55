namespace Spider;

using System.Numerics;
using Zolo.Engine;
using Zolo.Patience;

/// <summary>
/// Ten columns with all the height. On the wide canvas the finished runs and the stock lie below them, small; on the upright
/// one above them.
/// </summary>
public sealed class SpiderLayout(SpiderTable game, Stage stage) : ITableLayout
{
    public const float UprightScale = 0.59f;

    const float small = 0.45f, narrowest = 14;
    const int packets = 5;

    /// <summary>The middle of all that lies below the columns on the wide canvas.</summary>
    public const float Below = 663;

    bool IsWide => stage.IsWide;
    (float Left, float Top, float Width, float Lowest) Columns => IsWide ? (168, 98, 114.5f, 545) : (85.75f, 458, 116.5f, 1840);

    public Vector2 CardSize => new(112, 157);
    public float Step => IsWide ? 36 : 50;
    float HiddenStep => IsWide ? 9 : 18;

    public Vector2 PlaceOf(Pile pile, int place)
    {
        // Each deal that is left shows beside the others, the next always in the same place.
        if (pile == game.deck)
            return IsWide
                ? new(1226 - 30 * (Packet(pile.Count - 1) - Packet(place)), Below)
                : new(1134.25f - 40 * (Packet(pile.Count - 1) - Packet(place)), 268);
        int run = place / SpiderTable.RunLength;
        if (pile == game.emptyDeck) return IsWide ? new(150 + 30 * run, Below) : new(85.75f + 40 * run, 268);
        var (left, top, columnWidth, _) = Columns;
        float y = top + HiddenStep * Math.Min(place, pile.Hidden);
        if (place > pile.Hidden)
        {
            var (first, next) = StepsOf(pile);
            for (int i = pile.Hidden; i < place; i++) y += Follows(pile, i) ? next : first;
        }
        return new(left + columnWidth * (pile.Number - 1), y);
    }

    /// <summary>Before the game all cards lie there, in no more packets.</summary>
    static int Packet(int place) => Math.Min(place / SpiderTable.Columns, packets - 1);

    public float ScaleOf(Pile pile) => IsWide && (pile == game.deck || pile == game.emptyDeck) ? small : 1;

    /// <summary>
    /// A long column draws together, so that its last card stays on the table: first where the ranks go on by themselves,
    /// so that the first card of each run can still be read.
    /// </summary>
    (float First, float Next) StepsOf(Pile pile)
    {
        int steps = pile.Count - pile.Hidden - 1, runs = 0;
        float room = Columns.Lowest - Columns.Top - HiddenStep * pile.Hidden;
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
        var (left, _, columnWidth, _) = Columns;
        var nearest = game.Tableaus[Math.Clamp((int)MathF.Round((middle.X - left) / columnWidth), 0, SpiderTable.Columns - 1)];
        return game.CanDrop(from, place, nearest) ? nearest : null;
    }
}
