using System.Numerics;
using Zolo.Engine;

namespace Zolo.Tests;

public class SpaceTests
{
    public static TheoryData<string, Mesh> Meshes => new()
    {
        { "ball", Forms.Ball() },
        { "sharp box", Forms.Box(1, 2, 3) },
        { "soft box", Forms.Box(1, 2, 3, 0.3f) },
        { "plate", Forms.Plate(3, 2, 0.2f, 0.4f) },
        { "ring", Forms.Ring(1, 0.2f) },
        { "pot", Forms.Turned(24, new(0, 0), new(1, 0.1f), new(1.2f, 1), new(1, 1)) },
    };

    [Theory, MemberData(nameof(Meshes))]
    public void Every_triangle_faces_outward(string name, Mesh mesh)
    {
        Assert.NotEmpty(mesh.Triangles);
        foreach (int[] triangle in mesh.Triangles.Chunk(3))
        {
            var (a, b, c) = (mesh.Corners[triangle[0]], mesh.Corners[triangle[1]], mesh.Corners[triangle[2]]);
            float facing = Vector3.Dot(Vector3.Cross(b.Position - a.Position, c.Position - a.Position), a.Normal + b.Normal + c.Normal);
            Assert.True(facing > -1e-6f, $"{name}: {a.Position} {b.Position} {c.Position}");
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void A_point_is_found_again_under_its_picture(float flatHeight)
    {
        var space = new Space();
        var view = new SpaceView(space).Sized(720, 1280);
        space.Eye.FlatHeight = flatHeight;
        Assert.True(view.ToView(new(1, 1, 0)) is { X: > 360, Y: < 640 });   // right and up
        var point = new Vector3(0.7f, -1.2f, 0);
        Assert.True(Vector3.Distance(point, view.ToSpace(view.ToView(point), 10)) < 1e-4f);

        space.Eye.Position = new(4, 5, -6);
        space.Eye.LookAt(point);
        Assert.True(Vector2.Distance(new(360, 640), view.ToView(point)) < 0.01f);
    }
}
