namespace Zolo.DiceTable;

using System.Numerics;
using Zolo.Engine;
using ZoloUI;

/// <summary>A pawn; it stands on its foot.</summary>
public sealed class Pawn : Image
{
    const float hop = 14;

    public Pawn(Side colour, float width) : base(Colours.PawnOf(colour))
    {
        this.Sized(width, width * 1.4f);
        Pivot = new(0.5f, 125f / 140);
    }

    /// <summary>One step: it hops there and lands with a knock.</summary>
    public Awaited Hop(Vector2 place, double seconds)
    {
        var from = Position;
        return this.Tween(seconds, time => Position = Vector2.Lerp(from, place, time) - new Vector2(0, 4 * hop * time * (1 - time))).Ease(Ease.InOutSine);
    }

    /// <summary>Several pawns share a place: each game has its own table of where they stand then, and how large.</summary>
    /// <param name="places">for each number of pawns their places, from the middle</param>
    public static void Share(IReadOnlyList<Pawn> pawns, Vector2 place, IReadOnlyList<Vector2[]> places, IReadOnlyList<float> sizes, double seconds)
    {
        if (pawns.Count > 0 && pawns.Count <= places.Count) Stand(pawns, place, places[pawns.Count - 1], sizes[pawns.Count - 1], seconds);
    }

    /// <summary>A crowd on one place: each colour stands in a line of its own, one behind the other, so that the heads can be counted.</summary>
    public static void Crowd(IReadOnlyList<Pawn> pawns, Vector2 place, float step, double seconds)
    {
        Picture?[] colours = [.. pawns.Select(static pawn => pawn.Art).Distinct()];
        var places = new Vector2[pawns.Count];
        for (int i = 0; i < places.Length; i++)
        {
            int colour = Array.IndexOf(colours, pawns[i].Art), behind = pawns.Skip(i + 1).Count(pawn => pawn.Art == pawns[i].Art);
            places[i] = new Vector2((colour - (colours.Length - 1) / 2f) * 3.6f / colours.Length, 0.7f - 0.7f * behind) * step;
        }
        Stand(pawns, place, places, 0.55f, seconds);
    }

    static void Stand(IReadOnlyList<Pawn> pawns, Vector2 place, Vector2[] places, float size, double seconds)
    {
        for (int i = 0; i < pawns.Count; i++)
        {
            pawns[i].StopMotion();
            pawns[i].MoveTo(place + places[i], seconds);
            pawns[i].ScaleTo(size, seconds);
        }
        // Who stands lower stands in front.
        foreach (var pawn in pawns.Zip(places).OrderBy(static one => one.Second.Y)) pawn.First.ToFront();
    }
}
