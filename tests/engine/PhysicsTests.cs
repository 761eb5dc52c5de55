namespace Zolo.Tests;

using System.Numerics;
using Zolo.Engine;

public class PhysicsTests
{
    readonly FlatPhysics physics = new();

    FlatBody Disc(float x, float y, float speedX = 0, float speedY = 0) => physics.Add(new FlatBody(FlatShape.Circle(0.12f))
    {
        Position = new(x, y), Velocity = new(speedX, speedY), Bounce = 0.8f, Friction = 0.1f, Drag = 6, IsFast = true,
    });

    FlatBody Wall(float x, float y, float width, float height) =>
        physics.Add(new FlatBody(FlatShape.Box(width, height)) { Kind = FlatKind.Fixed, Position = new(x, y), Bounce = 0.8f, Tag = "wall" });

    void Step(double seconds)
    {
        for (int i = 0; i < seconds / FlatPhysics.StepTime; i++) physics.Step();
    }

    [Fact]
    public void A_push_lasts_one_step_and_drag_ends_in_real_rest()
    {
        var disc = Disc(0, 0);
        disc.Mass = 0.5f;
        disc.AddForce(new(150, 0));   // 150 x 0.02 / 0.5 = 6 units a second
        physics.Step();
        Assert.Equal(6 - 6 * 0.02f, disc.Velocity.X, 0.01f);
        Step(1.1);
        Assert.Equal(Vector2.Zero, disc.Velocity);
        Assert.True(physics.IsAtRest);
        Assert.Equal(3, disc.Position.X, 0.1f);   // v² / 2a
    }

    [Fact]
    public void Contacts_tell_their_speed_and_bounce_gives_its_share_back()
    {
        var disc = Disc(0, 0, 3);
        disc.Drag = 0;
        var wall = Wall(1, 0, 0.2f, 4);
        var told = new List<FlatContact>();
        disc.Touched = told.Add;
        Step(1);
        var contact = Assert.Single(told);
        Assert.Equal((disc, wall), (contact.Body, contact.Other));
        Assert.Equal(3, contact.Speed, 0.01f);
        Assert.Equal(0.9f, contact.Point.X, 0.02f);
        Assert.Equal(-3 * 0.8f, disc.Velocity.X, 0.01f);
    }

    [Fact]
    public void Nothing_fast_jumps_over_a_disc_a_thin_wall_or_a_trigger()
    {
        for (int i = 0; i < 40; i++)
        {
            float speed = 25 + i * 0.35f, y = i * 0.5f;
            var shot = Disc(-i * 0.013f, y, speed);
            var aim = Disc(3, y);
            var hole = physics.Add(new FlatBody(FlatShape.Circle(0.02f)) { Kind = FlatKind.Fixed, IsTrigger = true, Position = new(1.5f, y) });
            int entered = 0, left = 0;
            bool hit = false;
            hole.Entered = body => { Assert.Same(shot, body); entered++; };
            hole.Left = body => { if (!hit) left++; };
            aim.Touched = _ => hit = true;
            Wall(6, y, 0.01f, 0.5f);
            Step(0.3);
            Assert.Equal((1, 1, true), (entered, left, hit));
            Assert.True(aim.Position.X < 6 && shot.Position.X < 6);
            foreach (var body in physics.Bodies.ToArray()) physics.Remove(body);
        }
    }

    [Fact]
    public void Layers_can_be_kept_apart()
    {
        physics.Separate("ghost", FlatPhysics.PlainLayer);
        var ghost = Disc(0, 0, 5);
        ghost.Layer = "ghost";
        var plain = Disc(0, 1, 5);
        Wall(0.6f, 0, 0.2f, 4);
        Step(0.5);
        Assert.True(ghost.Position.X > 1 && plain.Position.X < 0.5f);
    }

    [Fact]
    public void Queries_find_what_is_asked_for()
    {
        var near = Disc(2, 0);
        var wall = Wall(4, 0, 0.2f, 2);
        var air = Disc(1, 0);
        air.IsSolid = false;
        Assert.Equal(near, physics.Ray(Vector2.Zero, Vector2.UnitX, 10)!.Value.Body);
        var hit = physics.Ray(Vector2.Zero, Vector2.UnitX, 10, body => body.Tag == "wall")!.Value;
        Assert.Equal(wall, hit.Body);
        Assert.Equal(3.9f, hit.Distance, 0.01f);
        Assert.Equal(-1, hit.Normal.X, 0.01f);
        Assert.Null(physics.Ray(Vector2.Zero, Vector2.UnitX, 1.5f));
        Assert.Equal([wall], physics.InCircle(new(3.4f, 0.9f), 0.6f));
    }

    [Fact]
    public void A_heap_falls_and_comes_to_rest_the_same_way_each_time()
    {
        List<Vector2> Fall()
        {
            var heap = new FlatPhysics { Gravity = new(0, -10) };
            heap.Add(new FlatBody(FlatShape.Line(new(-2, 4), new(-2, 0), new(2, 0), new(2, 4))) { Kind = FlatKind.Fixed });
            for (int i = 0; i < 40; i++)
                heap.Add(new FlatBody(i % 2 == 0 ? FlatShape.Circle(0.2f) : FlatShape.Box(0.4f, 0.3f)) { Position = new(i % 7 * 0.5f - 1.5f, 1 + i * 0.3f) });
            for (int i = 0; i < 500; i++) heap.Step();
            Assert.True(heap.IsAtRest);
            Assert.All(heap.Bodies, body => Assert.InRange(body.Position.Y, 0, 4));
            return heap.Bodies.Select(body => body.Position).ToList();
        }
        Assert.Equal(Fall(), Fall());
    }

    [Fact]
    public void In_a_scene_nodes_follow_their_bodies()
    {
        var world = new World();
        Node node = null!;
        var space = new FlatSpace();
        world.Open(new TestScene(stage =>
        {
            stage.Attach(space);
            node = stage.Add(new Node().Sized(20, 20));
        }));
        space.Bind(space.Physics.Add(new FlatBody(FlatShape.Circle(0.1f)) { Velocity = new(1, 0.5f) }), node);
        Assert.Equal(new(360, 640), node.Position);
        world.Step(1);
        Assert.Equal(360 + 128, node.X, 3f);
        Assert.Equal(640 - 64, node.Y, 3f);
    }

    /// <summary>Steps come 50 times a second, frames 60 times.</summary>
    [Fact]
    public void Every_frame_shows_an_even_piece_of_the_way()
    {
        var world = new World();
        var node = new Node();
        var space = new FlatSpace();
        world.Open(new TestScene(stage => stage.With(space).Add(node)));
        space.Bind(space.Physics.Add(new FlatBody(FlatShape.Circle(0.1f)) { Velocity = new(3, 0) }), node);
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(36, 64));
        var painter = new Painter();
        var places = new List<float>();
        for (int i = 0; i < 40; i++) world.Step(World.FrameTime, () => { painter.Draw(world, surface.Canvas); places.Add(node.X); });
        for (int i = 10; i < 40; i++) Assert.Equal(3 * 128 / 60f, places[i] - places[i - 1], 0.1f);
    }
}
