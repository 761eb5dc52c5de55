namespace Duzuvaro2D;

using System.Numerics;

/// <summary>Headings, and the half-unit cells on whose middles everything is placed.</summary>
public static class MathHelpers
{
    /// <summary>Rounds to a step; with <paramref name="fixEdges"/> what then lies on a whole or a half moves a quarter towards zero. Zero stays.</summary>
    public static float RoundTransform(float value, float snapValue, bool fixEdges)
    {
        float rounded = MathF.Round(value / snapValue) * snapValue;
        if (!fixEdges || !IsEdge(rounded) || rounded == 0) return rounded;
        return rounded > 0 ? rounded - 0.25f : rounded + 0.25f;
    }

    /// <summary>The same for both coordinates of a place, except that zero moves down. With a step of 0.25 a place ends in the middle of its cell.</summary>
    public static Vector2 RoundTransform(Vector2 v, float snapValue, bool fixEdges)
    {
        return new(Round(v.X), Round(v.Y));

        float Round(float value)
        {
            float rounded = MathF.Round(value / snapValue) * snapValue;
            if (!fixEdges || !IsEdge(rounded)) return rounded;
            return rounded >= 0 ? rounded - 0.25f : rounded + 0.25f;
        }
    }

    static bool IsEdge(float value) => MathF.Abs(GetFraction(value)) is 0 or 0.5f;

    public static float GetFraction(float value) => value % 1;

    public static Vector2 GetVectorFromAngle(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        return new(cos, sin);
    }

    /// <summary>From 0 up to 360.</summary>
    public static float GetAngleFromVectorFloat(Vector2 dir)
    {
        float angle = MathF.Atan2(dir.Y, dir.X) * 180 / MathF.PI;
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>The middle of a cell within half a unit of a place.</summary>
    /// <param name="boundary">half the level's width, and its upper edge</param>
    public static Vector2 GetRandomPositionAround(Vector2 pos, Vector2 boundary, float snapValue, Random random)
    {
        var place = pos + GetRandomInsideCircle(random) * 0.5f;
        return RoundTransform(Vector2.Clamp(place, -boundary, boundary), snapValue, fixEdges: true);
    }

    /// <summary>Spread evenly over the unit circle.</summary>
    public static Vector2 GetRandomInsideCircle(Random random) =>
        GetVectorFromAngle(random.NextSingle() * 360) * MathF.Sqrt(random.NextSingle());

    public static float Range(this Random random, float from, float to) => from + (to - from) * random.NextSingle();
    public static float Range(this Random random, Vector2 range) => random.Range(range.X, range.Y);

    /// <summary>From -180 to 180: how far it is from one heading to another on the shorter way.</summary>
    public static float DeltaAngle(float from, float to) => MathF.IEEERemainder(to - from, 360);

    // ---- given

    /// <summary>0, 90, 180 or 270.</summary>
    public static float GetRandomAngleRotation(Random random) => random.Next(0, 4) * 90;
}
