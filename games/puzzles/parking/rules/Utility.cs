namespace VuzoVuzovo;

using System.Numerics;

/// <summary>What drawn lines and places on the ground are measured with.</summary>
public static partial class Utility
{
    public static Vector3 AveragePos(params ReadOnlySpan<Vector3> _positions)
    {
        var sum = Vector3.Zero;
        foreach (var position in _positions) sum += position;
        return sum / _positions.Length;
    }

    /// <summary>Blunts corners while a line is drawn: each one sharper than allowed moves towards the middle of its neighbours.</summary>
    /// <param name="_minAngleToCorrect">in degrees; a straight line has 180</param>
    /// <param name="_interpolationThreshold">1 moves it all the way</param>
    public static void DoPathCorrectionV2(CarPath _path, float _minAngleToCorrect, float _interpolationThreshold)
    {
        for (int i = 1; i < _path.Count - 1; i++)
        {
            Vector3 before = _path[i - 1], corner = _path[i], after = _path[i + 1];
            if (Angle(corner - before, corner - after) > _minAngleToCorrect) continue;
            var middle = AveragePos(before, after);
            _path[i] = corner + Unit(AveragePos(corner, middle) - corner) * (Vector3.Distance(middle, corner) * _interpolationThreshold);
        }
    }

    /// <summary>Blunts corners when a line is finished.</summary>
    public static void DoPathCorrection(CarPath _path, float _minAngleToCorrect)
    {
        for (int i = 1; i < _path.Count - 1; i++)
        {
            if (Angle(_path[i] - _path[i - 1], _path[i] - _path[i + 1]) > _minAngleToCorrect) continue;
            for (int times = 0; times < 3; times++) _path[i] = AveragePos(_path[i - 1], _path[i], _path[i + 1]);
        }
    }

    /// <summary>Degrees between two ways; 0 when there is no way.</summary>
    public static float Angle(Vector3 a, Vector3 b) =>
        a == default || b == default ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(Unit(a), Unit(b)), -1, 1)) * 180 / MathF.PI;

    public static Vector3 Unit(Vector3 way) => way.LengthSquared() > 0 ? Vector3.Normalize(way) : default;

    /// <summary>How far apart two places lie on the ground.</summary>
    public static float Apart(Vector3 a, Vector3 b) => new Vector2(a.X - b.X, a.Z - b.Z).Length();

    /// <summary>The turn about the upright axis that looks along a way.</summary>
    public static float Heading(Vector3 way) => MathF.Atan2(way.X, way.Z);

    public static float Heading(Quaternion turn) => Heading(Vector3.Transform(Vector3.UnitZ, turn));

    public static Quaternion Facing(float heading) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, heading);
}
