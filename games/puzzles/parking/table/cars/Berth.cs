namespace VuzoVuzovo;

using System.Numerics;

/// <summary>
/// How a driver keeps off the walls: where his way would scrape along one he swings out a little. What lies squarely in his
/// way he meets all the same.
/// </summary>
public sealed class Berth
{
    /// <summary>As far as that a line keeps clear of a wall when a car beside it would not.</summary>
    const float most = 0.55f;

    /// <summary>Left between him and the wall.</summary>
    const float air = 0.04f;

    /// <summary>So many steps before and after he begins to swing out and is back on his line.</summary>
    const int early = 8;

    /// <summary>One wall may push him towards the next.</summary>
    const int rounds = 2;

    static readonly Vector2[] waysOut = [.. Enumerable.Range(0, 16).Select(static i => new Vector2(MathF.Sin(i * MathF.Tau / 16), MathF.Cos(i * MathF.Tau / 16)))];

    readonly Pose[] steps;
    readonly Vector2[] aside;
    readonly float[] wanted, widest;

    Berth(Pose[] steps) => (this.steps, aside, wanted, widest) = (steps, new Vector2[steps.Length], new float[steps.Length], new float[steps.Length]);

    /// <summary>Moves the steps of a drive clear of the walls.</summary>
    public static void Give(Pose[] steps, IEnumerable<Wall> walls)
    {
        var berth = new Berth(steps);
        Oblong[] stones = [.. walls.Select(static wall => new Oblong(Flat(wall.position), Utility.Heading(wall.rotation), Flat(wall.localScale) / 2))];
        for (int round = 0; round < rounds; round++) foreach (var wall in stones) berth.KeepOff(wall);
        for (int i = 0; i < steps.Length; i++) steps[i].Place += new Vector3(berth.aside[i].X, 0, berth.aside[i].Y);
    }

    void KeepOff(Oblong wall)
    {
        for (int from = 0; from < steps.Length; from++)
        {
            if (!Scrapes(from)) continue;
            int to = from + 1;
            while (to < steps.Length && Scrapes(to)) to++;
            var wayOut = waysOut.MinBy(way => Farthest(from, to, way));
            if (Farthest(from, to, wayOut) <= most)
            {
                Array.Clear(wanted);
                for (int i = from; i < to; i++) wanted[i] = At(i).ToClear(wall, wayOut);
                SwingOut(Math.Max(0, from - 2 * early), Math.Min(steps.Length, to + 2 * early), wayOut);
            }
            from = to;
        }

        bool Scrapes(int i) => At(i).ToClear(wall, Vector2.UnitX) > 0;

        float Farthest(int from, int to, Vector2 way)
        {
            float most = 0;
            for (int i = from; i < to; i++) most = MathF.Max(most, At(i).ToClear(wall, way));
            return most;
        }
    }

    Oblong At(int i) => new(Flat(steps[i].Place) + aside[i], steps[i].Heading, new(CarBody.Width / 2 + air, CarBody.Length / 2 + air));

    /// <summary>Gently, and yet nowhere less than wanted; but he sets out and arrives on the line.</summary>
    void SwingOut(int from, int to, Vector2 way)
    {
        Array.Clear(widest);
        for (int i = from; i < to; i++) widest[i] = Near(wanted, i).Max();
        for (int i = from; i < to; i++) aside[i] += way * (Near(widest, i).Average() * MathF.Min(1, Math.Min(i, wanted.Length - 1 - i) / (float)early));

        static IEnumerable<float> Near(float[] values, int i) => values.Take(Math.Max(0, i - early)..(i + early + 1));
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    /// <summary>A car or a wall seen from above.</summary>
    /// <param name="Half">half its width, and half its length along the heading</param>
    readonly record struct Oblong(Vector2 Middle, float Heading, Vector2 Half)
    {
        Vector2 Along => new(MathF.Sin(Heading), MathF.Cos(Heading));
        Vector2 Across => new(MathF.Cos(Heading), -MathF.Sin(Heading));

        float Reach(Vector2 way) => MathF.Abs(Vector2.Dot(Across, way)) * Half.X + MathF.Abs(Vector2.Dot(Along, way)) * Half.Y;

        /// <summary>How far it has to move that way to let go of another one; 0 when they are apart.</summary>
        public float ToClear(Oblong other, Vector2 way)
        {
            float least = float.PositiveInfinity;
            foreach (var axis in (ReadOnlySpan<Vector2>)[Across, Along, other.Across, other.Along])
            {
                float apart = Vector2.Dot(Middle - other.Middle, axis), reach = Reach(axis) + other.Reach(axis), moves = Vector2.Dot(way, axis);
                if (MathF.Abs(apart) >= reach) return 0;
                if (MathF.Abs(moves) > 0.01f) least = MathF.Min(least, (reach - MathF.Sign(moves) * apart) / MathF.Abs(moves));
            }
            return least;
        }
    }
}
