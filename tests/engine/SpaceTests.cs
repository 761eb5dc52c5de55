namespace Zolo.Tests;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

public class SpaceTests
{
    public static TheoryData<string, Mesh> Meshes => new()
    {
        { "ball", Forms.Ball() },
        { "sharp box", Forms.Box(1, 2, 3) },
        { "soft box", Forms.Box(1, 2, 3, 0.3f) },
        { "plate", Forms.Plate(3, 2, 0.2f, 0.4f) },
        { "block", Forms.Block(1, 2, 3) },
        { "sheet", Forms.Sheet() },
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

    /// <summary>Seen from above, without a graphics card: a glass pane over a picture over the floor.</summary>
    [Fact]
    public void What_is_see_through_shows_what_lies_below_it()
    {
        var space = new Space { Sky = SKColors.White, Ground = SKColors.White, LightStrength = 0.4f, LightWay = -Vector3.UnitY };
        space.Eye.Position = new(0, 10, 0);
        space.Eye.FlatHeight = 4;
        space.Eye.LookAt(Vector3.Zero, Vector3.UnitZ);
        var art = Pictures.Drawn("half red, half nothing", 20, 10, static canvas => canvas.DrawRect(0, 0, 10, 10, new SKPaint { Color = SKColors.Red }));
        space.Add(new Solid(Forms.Sheet(), new Material(SKColors.Blue.WithAlpha(128))) { Position = new(0, 0.5f, 1), Scale = new(4, 1, 2) });
        space.Add(new Solid(Forms.Sheet(), new Material(SKColors.White, Art: art)) { Position = new(0, 0.1f, 0), Scale = new(4, 1, 4) });
        space.Add(new Solid(Forms.Sheet(), new Material(SKColors.Lime)) { Scale = new(4, 1, 4), CastsShadow = false });

        var world = new World();
        world.Open(new TestScene(stage => stage.Add(new SpaceView(space).Fill())));
        world.Screen.Resize(72, 128);
        using var bitmap = new SKBitmap(72, 128);
        using var canvas = new SKCanvas(bitmap);
        new Painter().Draw(world, canvas);
        Assert.Equal("FF0000 00FF00", Seen(18, 90) + " " + Seen(54, 90));
        Assert.Equal("800080 008080", Seen(18, 40) + " " + Seen(54, 40));

        string Seen(int x, int y) => bitmap.GetPixel(x, y) is var colour ? Rounded(colour.Red) + Rounded(colour.Green) + Rounded(colour.Blue) : "";
        static string Rounded(byte part) => Math.Min(255, (part + 4) / 8 * 8).ToString("X2");
    }
}
