namespace Zolo.Engine;

using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Common;
using Vector2 = System.Numerics.Vector2;

/// <summary>
/// What lies where. Queries see solid bodies and triggers; narrow them down by what you look for:
/// <c>physics.Ray(muzzle, way, 20, body => body.Tag == "wall")</c>.
/// </summary>
public sealed partial class FlatPhysics
{
    /// <summary>The first body on a straight way. Who starts inside a body does not see it.</summary>
    public FlatHit? Ray(Vector2 from, Vector2 direction, float length, Predicate<FlatBody>? among = null)
    {
        if (direction == Vector2.Zero || length <= 0) return null;
        var way = Vector2.Normalize(direction) * length;
        FlatHit? first = null;
        plane.RayCast((part, point, normal, fraction) =>
        {
            var body = (FlatBody)part.Body.Tag;
            if (among is not null && !among(body)) return -1;
            first = new FlatHit(body, Outside(point), new(normal.X, normal.Y), fraction * length);
            return fraction;   // from here on only what is nearer
        }, Inside(from), Inside(from + way));
        return first;
    }

    /// <summary>Everything that a circle touches.</summary>
    public List<FlatBody> InCircle(Vector2 centre, float radius, Predicate<FlatBody>? among = null) =>
        Touching(FlatShape.Circle(radius, centre), among);

    List<FlatBody> Touching(FlatShape area, Predicate<FlatBody>? among)
    {
        var found = new List<FlatBody>();
        var origin = Transform.Identity;
        area.inner.ComputeAABB(out var box, ref origin, 0);
        plane.QueryAABB(part =>
        {
            var body = (FlatBody)part.Body.Tag;
            if (found.Contains(body) || (among is not null && !among(body))) return true;
            part.Body.GetTransform(out var there);
            for (int i = 0; i < part.Shape.ChildCount; i++)
            {
                if (!Collision.TestOverlap(area.inner, 0, part.Shape, i, ref origin, ref there)) continue;
                found.Add(body);
                break;
            }
            return true;
        }, ref box);
        return found;
    }
}

/// <param name="Normal">away from the surface that was hit</param>
/// <param name="Distance">from the start of the ray</param>
public readonly record struct FlatHit(FlatBody Body, Vector2 Point, Vector2 Normal, float Distance);
