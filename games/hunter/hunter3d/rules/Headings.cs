namespace Hunter;

using System.Numerics;

/// <summary>Headings in degrees: 0 looks along z, away from the viewer, and 90 to the right.</summary>
public static class Headings
{
    const float degrees = 57.29578f;

    public static float Of(Vector3 way) => MathF.Atan2(way.X, way.Z) * degrees;

    public static Vector3 Way(float heading)
    {
        var (x, z) = MathF.SinCos(heading / degrees);
        return new(x, 0, z);
    }

    /// <summary>The shorter way round, from -180 to 180.</summary>
    public static float Between(float from, float to) => MathF.IEEERemainder(to - from, 360);

    public static float Toward(float from, float to, float most) => from + Math.Clamp(Between(from, to), -most, most);
}
