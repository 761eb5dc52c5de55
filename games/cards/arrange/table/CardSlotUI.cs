namespace Zolo.Arrange;

using System.Numerics;

/// <summary>Where the cards of a hand lie, slot after slot, and how far each is turned.</summary>
public sealed record CardSlotUI(IReadOnlyList<Vector2> Positions, IReadOnlyList<float> Rotations)
{
    const float arcStep = 2;

    public static CardSlotUI Row(IEnumerable<Vector2> positions)
    {
        Vector2[] places = [.. positions];
        return new(places, new float[places.Length]);
    }

    /// <summary>Hands of three, the last of which takes what is left over, with a gap between them.</summary>
    /// <param name="step">from card to card</param>
    /// <param name="gap">how much farther it is to the next hand</param>
    public static CardSlotUI GetCardSlots_Division(int count, Vector2 middle, float step, float gap)
    {
        var x = new float[count];
        for (int i = 1; i < count; i++) x[i] = x[i - 1] + step + (i % 3 == 0 && count - i >= 3 ? gap : 0);
        return Row(x.Select(x1 => middle + new Vector2(x1 - x[^1] / 2, 0)));
    }

    /// <summary>All in one row.</summary>
    public static CardSlotUI GetCardSlots_Normal(int count, Vector2 middle, float step) =>
        Row(Enumerable.Range(0, count).Select(i => middle + new Vector2((i - (count - 1) / 2f) * step, 0)));

    /// <summary>All on an arc that is highest in the middle.</summary>
    public static CardSlotUI GetCardSlots_Round(int count, Vector2 middle, float radius = 2000)
    {
        float[] turns = [.. Enumerable.Range(0, count).Select(i => (2 * i - (count - 1)) * arcStep / 2)];
        return new([.. turns.Select(turn =>
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            return middle + radius * new Vector2(sin, 1 - cos);
        })], turns);
    }

    /// <summary>The slots that lie beside each other and nearest to that height.</summary>
    public (int First, int Last) RowAt(float y)
    {
        int near = Enumerable.Range(0, Positions.Count).MinBy(slot => Math.Abs(Positions[slot].Y - y)), first = near, last = near;
        while (first > 0 && IsBeside(first - 1)) first--;
        while (last < Positions.Count - 1 && IsBeside(last)) last++;
        return (first, last);

        bool IsBeside(int slot) => Math.Abs(Positions[slot].Y - Positions[slot + 1].Y) < 80;
    }

    /// <summary>These slots and then those.</summary>
    public CardSlotUI With(CardSlotUI more) => new([.. Positions, .. more.Positions], [.. Rotations, .. more.Rotations]);
}

/// <summary>How the player's hand lies; the numbers are stored.</summary>
public enum CardViewOptions { NONE, STRAIGHT, ROUND, SPLIT }
