/*
 * Checks the outline of a sight cone and the ray casts against boxes beneath it. The cone asks for
 * rays through the ViewCast callback, which counts them and casts them through the shared Walls,
 * so a test adds its boxes before calling Trace. The points that come out are compared as
 * distances from the eye or as places. Angles are in degrees, with 0 along x and 90 along y.
 */
using System.Numerics;
using Zolo.Sight;

/// <summary>An eye above the ground that looks along x, with boxes round it.</summary>
public class ConeTests
{
    static readonly Vector2 eye = new(1, 2);
    const float radius = 5;

    readonly Walls walls = new();
    readonly SightCone cone;
    int rays;

    public ConeTests() => cone = new(ViewCast) { meshResolution = 1 };

    ViewCastInfo ViewCast(float angle)
    {
        rays++;
        var way = Way(angle);
        // A miss reports the full range as its distance, so the point then lies on the rim.
        bool hit = walls.Cast(eye, way, radius, out float distance);
        return new(hit, new(eye + way * distance, 0), distance, angle);
    }

    static Vector2 Way(float angle) => new(MathF.Cos(angle * MathF.PI / 180), MathF.Sin(angle * MathF.PI / 180));

    float[] Lengths() => [.. cone.Points.ToArray().Select(point => Vector2.Distance(eye, new(point.X, point.Y)))];

    [Fact]
    public void In_the_open_the_rim_is_an_even_arc()
    {
        cone.meshResolution = 10;
        cone.Trace(heading: 90, viewAngle: 45);

        // 45 degrees at 10 rays a degree make 450 steps and so 451 points, centred on the heading:
        // 67.5 to 112.5.
        Assert.Equal(451, cone.Points.Length);
        Assert.All(Lengths(), length => Assert.Equal(radius, length, 3));
        AssertAt(eye + Way(67.5f) * radius, cone.Points[0]);
        AssertAt(eye + Way(112.5f) * radius, cone.Points[^1]);
    }

    [Fact]
    public void At_the_side_of_a_box_the_rim_turns_sharply()
    {
        walls.Add(eye + new Vector2(3, 2), new(2, 4));     // its corner lies dead ahead, 2 away
        // Rays run from -19.5 to 20.5 degrees. The half degree puts the corner at 0 between two
        // rays, so the edge must be searched for.
        cone.Trace(heading: 0.5f, viewAngle: 40);

        int edge = Array.FindIndex(Lengths(), length => length < 4);
        Vector3 before = cone.Points[edge - 1], corner = cone.Points[edge];
        AssertAt(eye + new Vector2(radius, 0), before, 0.1f);
        AssertAt(eye + new Vector2(2, 0), corner, 0.1f);
        // 41 rays plus one point on each side of the edge. The search costs one further ray per
        // iteration.
        Assert.Equal(41 + 2, cone.Points.Length);
        Assert.Equal(41 + cone.edgeResolveIterations, rays);
    }

    [Theory]
    [InlineData(1.5f, 2)]      // one box well behind the other: two more points
    [InlineData(0.5f, 0)]      // almost flush: the rim just runs on
    public void Between_two_boxes_there_is_an_edge_when_they_stand_far_apart(float behind, int found)
    {
        // The near faces lie at 2 and at 2 + behind, and the boxes meet in height at the eye, so
        // the step in depth is the only difference between the cases.
        walls.Add(eye + new Vector2(3, 5), new(2, 10));
        walls.Add(eye + new Vector2(3 + behind, -5), new(2, 10));
        cone.Trace(0.5f, 20);
        Assert.Equal(21 + found, cone.Points.Length);
    }

    [Fact]
    public void A_steady_cone_leaves_no_garbage()
    {
        walls.Add(eye + new Vector2(3, 2), new(2, 4));
        // A first trace lets buffers reach their size; the hundred after it must not allocate a
        // single byte.
        cone.Trace(0, 45);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) cone.Trace(0, 45);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Rays_end_at_the_nearest_box_in_their_way()
    {
        // A box is given by its centre and full size, so these cover x 4 to 6 and x 8 to 10, both
        // with y -1 to 1.
        walls.Add(new(5, 0), new(2, 2));
        walls.Add(new(9, 0), new(2, 2));

        Assert.True(walls.Cast(default, Vector2.UnitX, 20, out float distance));
        Assert.Equal(4, distance);
        Assert.False(walls.Cast(default, Vector2.UnitX, 3.9f, out distance));
        Assert.Equal(3.9f, distance);
        Assert.False(walls.Cast(default, -Vector2.UnitX, 20, out _));
        Assert.False(walls.Cast(new(0, 1.5f), Vector2.UnitX, 20, out _));
        // A ray that starts inside a box does not hit that box.
        Assert.False(walls.Cast(new(9, 0), Vector2.UnitX, 20, out _));
        Assert.False(walls.IsFree(default, new(7, 0)));
        Assert.True(walls.IsFree(default, new(3, 0)) && walls.IsFree(default, default));
        Assert.True(walls.Touches(new(3.8f, 0), 0.3f));
        // The corner (4, 1) is about 0.283 away, beyond 0.25, although each axis alone differs by
        // only 0.2: the shape is round, not square.
        Assert.False(walls.Touches(new(3.8f, 1.2f), 0.25f));
    }

    static void AssertAt(Vector2 expected, Vector3 point, float near = 0.001f) =>
        Assert.True(Vector2.Distance(expected, new(point.X, point.Y)) < near, $"{point}, not {expected}");
}
