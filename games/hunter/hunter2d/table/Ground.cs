namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>Between the world, whose y runs up, and the nodes that lie on its layer.</summary>
static class Ground
{
    public static Vector2 ToLayer(Vector2 world) => new(world.X * Camera.UnitsPerWorld, -world.Y * Camera.UnitsPerWorld);
    public static float ToLayer(float length) => length * Camera.UnitsPerWorld;
}
