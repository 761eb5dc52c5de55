namespace Zolo.Sight;

using System.Numerics;

/// <summary>The end of one ray.</summary>
/// <param name="hit">it stopped at an obstacle</param>
/// <param name="point">where it ended, in the world</param>
/// <param name="dst">its length</param>
/// <param name="angle">its heading in degrees, as it was asked for</param>
public readonly record struct ViewCastInfo(bool hit, Vector3 point, float dst, float angle);

/// <summary>The last ray ends found on both sides of an obstacle's edge. A side that was never met is the zero vector.</summary>
public readonly record struct EdgeInfo(Vector3 pointA, Vector3 pointB);
