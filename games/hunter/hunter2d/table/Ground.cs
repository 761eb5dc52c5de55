namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Between the world, whose y runs up, and the picture of it. In an upright window up is up; in a wide one the yard lies
/// across the picture, and its upper end is at the right.
/// </summary>
public static class Ground
{
    public static bool IsAcross => CameraController.instance is { Scene.Root.IsWide: true };

    /// <summary>A place or a way as it is seen; up is still up.</summary>
    public static Vector2 Seen(Vector2 world) => IsAcross ? new(world.Y, -world.X) : world;
    public static Vector2 FromSeen(Vector2 seen) => IsAcross ? new(-seen.Y, seen.X) : seen;

    /// <summary>On the layer that holds the world.</summary>
    public static Vector2 ToLayer(Vector2 world) => Seen(world) * new Vector2(Camera.UnitsPerWorld, -Camera.UnitsPerWorld);
    public static float ToLayer(float length) => length * Camera.UnitsPerWorld;

    /// <summary>Where what was put on the layer belongs now that the window has turned.</summary>
    public static Vector2 Turned(Vector2 place) => IsAcross ? new(-place.Y, place.X) : new(place.Y, -place.X);
}
