namespace Zolo.Tests;

using System.Numerics;
using Zolo.Engine;

public class Physics3DTests : IDisposable
{
    readonly Physics3D physics = new();

    public void Dispose() => physics.Dispose();

    void Play(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += Physics3D.StepTime) physics.Step();
    }

    /// <summary>A shaft closed by a pin, over a floor, filled with a hundred balls that appear at one point.</summary>
    static (Body3D Pin, Body3D[] Balls) Shaft(Physics3D physics, Freedom freedom = Freedom.Upright)
    {
        physics.AddFixed("wall", new(-0.8f, 1, 0), Shape3D.Box(0.3f, 8, 2));
        physics.AddFixed("wall", new(0.8f, 1, 0), Shape3D.Box(0.3f, 8, 2));
        physics.AddFixed("wall", new(0, 1, -0.75f), Shape3D.Box(2, 8, 0.3f));
        physics.AddFixed("wall", new(0, 1, 0.75f), Shape3D.Box(2, 8, 0.3f));
        physics.AddFixed("floor", new(0, -4, 0), Shape3D.Box(20, 0.4f, 20));
        var pin = physics.AddFixed("pin", new(0, -1, 0), Shape3D.Box(2, 0.15f, 2));
        var balls = new Body3D[100];
        for (int i = 0; i < balls.Length; i++)
        {
            balls[i] = physics.AddFree("ball", new(0, 3, 0), Shape3D.Ball(0.08f + i % 5 * 0.008f));
            if (freedom != Freedom.All) balls[i].Freedom = freedom;
            physics.Step();
        }
        return (pin, balls);
    }

    [Theory]
    [InlineData(Freedom.Upright)]
    [InlineData(Freedom.All)]
    public void A_heap_of_a_hundred_comes_to_rest_and_falls_when_its_pin_is_pulled(Freedom freedom)
    {
        var (pin, balls) = Shaft(physics, freedom);
        Play(12);
        Assert.All(balls, ball => Assert.True(ball.Velocity.Length() < 0.3f && ball.Position.Y > -1
            && MathF.Abs(ball.Position.X) < 0.65f, $"{ball} {ball.Position} {ball.Velocity}"));
        Assert.All(balls, ball => Assert.True(freedom == Freedom.Upright ? ball.Position.Z == 0 : ball.IsAsleep));
        for (int i = 0; i < 40; i++)
        {
            pin.Position += new Vector3(0.14f, 0, 0);
            physics.Step();
        }
        Play(2);
        Assert.All(balls, ball => Assert.True(ball.Position.Y is < -1.2f and > -4, $"{ball} {ball.Position}"));
    }

    [Theory, InlineData(5), InlineData(13), InlineData(14)]
    public void Balls_of_all_sizes_poured_into_a_box_stay_in_their_plane(int seed)
    {
        var random = new Random(seed);
        physics.AddFixed("wall", new(-1.6f, 0, 0), Shape3D.Box(0.35f, 5, 0.7f));
        physics.AddFixed("wall", new(1.6f, 0, 0), Shape3D.Box(0.35f, 5, 0.7f));
        physics.AddFixed("floor", new(0, -2.6f, 0), Shape3D.Box(3.55f, 0.35f, 0.7f));
        for (int i = 0; i < 110; i++)
        {
            float size = 0.24f + random.NextSingle() * 0.1f;
            physics.AddFree("ball", new(random.NextSingle() - 0.5f, 3.4f, 0), Shape3D.Ball(size / 2)).Freedom = Freedom.Upright;
            for (int step = 0; step < 3; step++) physics.Step();
        }
        Play(4);
        Assert.All(physics.Free, static ball => Assert.True(ball.Position is { Z: 0, Y: > -2.5f } && MathF.Abs(ball.Position.X) < 1.5f, $"{ball.Position}"));
    }

    [Fact]
    public void The_same_steps_end_the_same_to_the_bit()
    {
        using var other = new Physics3D();
        var (_, first) = Shaft(physics);
        var (_, second) = Shaft(other);
        Assert.Equal(first.Select(static ball => ball.Position), second.Select(static ball => ball.Position));
    }

    [Fact]
    public void Steady_steps_allocate_nothing()
    {
        physics.AddTrigger("pot", Vector3.Zero, Shape3D.Box(3, 3, 3)).Stayed = static _ => { };
        Shaft(physics);
        Play(6);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Play(0.5);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Nothing_fast_jumps_through_a_wall()
    {
        physics.Gravity = Vector3.Zero;
        physics.AddFixed("wall", new(5, 0, 0), Shape3D.Box(0.1f, 80, 80));
        for (int i = 0; i < 30; i++) physics.AddFree("ball", new(0, i, 0), Shape3D.Ball(0.1f)).Push(new(40 + i * 4, 0, 0));
        Play(1);
        Assert.All(physics.Free, ball => Assert.True(ball.Position.X < 5));
    }

    [Fact]
    public void A_fixed_body_holds_where_it_was_moved_to()
    {
        var shelf = physics.AddFixed("shelf", Vector3.Zero, Shape3D.Box(2, 0.2f, 2), Shape3D.Box(1, 1, 1).At(3, 0, 0));
        Play(0.1);
        shelf.Position = new(20, -5, 0);
        var ball = physics.AddFree("ball", new(20, 0, 0), Shape3D.Ball(0.2f));
        Play(3);
        Assert.Equal(-4.7f, ball.Position.Y, 0.05f);
    }

    [Fact]
    public void A_trigger_tells_who_comes_stays_and_goes()
    {
        var seen = new List<string>();
        var trigger = physics.AddTrigger("pot", Vector3.Zero, Shape3D.Box(2, 2, 2));
        trigger.Entered = body => seen.Add("in");
        trigger.Stayed = body => { if (seen[^1] != "stays") seen.Add("stays"); };
        trigger.Left = body => seen.Add("out");
        physics.AddFixed("wall", Vector3.Zero, Shape3D.Box(1, 0.1f, 1).At(0, 0, 5));
        physics.AddFree("ball", new(0, 3, 0), Shape3D.Ball(0.2f));
        Play(2);
        Assert.Equal(["in", "stays", "out"], seen);
    }

    [Fact]
    public void Bodies_tell_what_they_touch_and_may_vanish_at_once()
    {
        var floor = physics.AddFixed("floor", Vector3.Zero, Shape3D.Box(5, 1, 5));
        var balloon = physics.AddFree("balloon", new(0, 3, 0), Shape3D.Ball(0.3f));
        Contact3D met = default;
        balloon.Touched = contact => { met = contact; balloon.Remove(); };
        Play(2);
        Assert.Same(floor, met.Other);
        Assert.InRange(met.Speed, 5, 8);
        Assert.True(balloon.IsRemoved);
        Assert.Empty(physics.Free);
    }

    [Fact]
    public void Lines_and_balls_find_what_stands_in_their_way()
    {
        physics.AddFixed("far", new(6, 0, 0), Shape3D.Box(1, 1, 1));
        physics.AddFixed("near", new(3, 0, 0), Shape3D.Box(1, 1, 1));
        physics.AddFixed("round", Vector3.Zero, Shape3D.Ball(1));
        physics.AddFixed("disc", new(0, 8, 0), Shape3D.Cylinder(2, 0.5f));
        var hit = physics.Ray(Vector3.Zero, new(10, 0, 0));   // it begins inside the round one
        Assert.Equal(("near", 2.5f), (hit?.Body.Name, hit?.Point.X ?? 0));
        Assert.Null(physics.Ray(new(0, 5, 0), new(10, 5, 0)));
        Assert.Equal(7.75f, physics.Ray(new(1.9f, 5, 0), new(1.9f, 10, 0))?.Point.Y ?? 0, 0.01f);

        var touched = new List<Body3D>();
        physics.Overlap(new(4.5f, 0, 0), 1.2f, touched);
        Assert.Equal(["far", "near"], touched.Select(static body => body.Name));
        physics.Overlap(new(4.5f, 0, 0), 1.2f, touched, most: 1);
        Assert.Equal(3, touched.Count);
    }

    [Fact]
    public void A_body_that_loses_its_place_leaves_and_the_others_go_on()
    {
        var (_, balls) = Shaft(physics);
        balls[50].Velocity = new(float.NaN);
        var late = physics.AddFree("late", new(8, 5, 0), Shape3D.Ball(0.2f));
        Play(2);
        Assert.True(balls[50].IsRemoved);
        Assert.True(late.Position.Y < 0);
        Assert.All(physics.Free, static body => Assert.True(float.IsFinite(body.Position.Y)));
        Assert.True(physics.Free.Count > 90, $"{physics.Free.Count} are left");
    }

    [Fact]
    public void A_blast_pushes_less_with_distance()
    {
        physics.Gravity = Vector3.Zero;
        var bodies = new[] { 0.5f, 1.5f, 2.5f }.Select(x => physics.AddFree("ball", new(x, 0, 0), Shape3D.Ball(0.1f))).ToArray();
        foreach (var body in bodies) body.Blast(Vector3.Zero, 2, 20);
        Assert.Equal([15f, 5f, 0f], bodies.Select(static body => body.Velocity.X));
    }

    [Theory, InlineData(0, 0), InlineData(0, 0.3f), InlineData(0.5f, 0)]
    public void A_ball_rolls_over_the_seams_of_fifty_boxes_as_over_one(float from, float aside)
    {
        using var smooth = new Physics3D();
        for (int i = 0; i < 50; i++)
            for (int row = -1; row <= 1; row++) physics.AddFixed("stone", new(row, -0.5f, i), Shape3D.Box(1, 1, 1));
        smooth.AddFixed("slab", new(0, -0.5f, 24.5f), Shape3D.Box(3, 1, 50));
        var (ball, other) = (Rolling(physics), Rolling(smooth));
        float lowest = 1, highest = 0;
        for (int step = 0; step < 400; step++)
        {
            physics.Step();
            smooth.Step();
            (lowest, highest) = (MathF.Min(lowest, ball.Position.Y), MathF.Max(highest, ball.Position.Y));
        }
        Assert.InRange(lowest, 0.295f, 0.3f);
        Assert.InRange(highest, 0.295f, 0.301f);
        Assert.True(ball.Position.Z > 20);
        Assert.Equal(other.Position.Z, ball.Position.Z, 0.05f);

        Body3D Rolling(Physics3D world)
        {
            var body = world.AddFree("ball", new(from, 0.3f, 0), Shape3D.Ball(0.3f));
            body.RollsEvenly = true;
            body.Velocity = new(aside, 0, 5);
            body.Spin = new(5 / 0.3f, 0, -aside / 0.3f);
            return body;
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_body_falls_through_what_its_layer_passes_and_through_all_while_it_is_not_solid(bool isSwift)
    {
        physics.AddFixed("net", Vector3.Zero, Shape3D.Box(20, 0.4f, 2)).Layer = 1;
        physics.AddFixed("floor", new(0, -4, 0), Shape3D.Box(20, 0.4f, 2));
        physics.LetPass(1, 2);
        var (caught, passing, ghost) = (Ball(0), Ball(3), Ball(6));
        passing.Layer = 2;
        Play(2);
        Assert.Equal([0.4f, -3.6f, 0.4f], physics.Free.Select(static body => MathF.Round(body.Position.Y, 1)));

        // It lay at rest on the net; now it falls, meets the floor again, and is found by nobody meanwhile.
        ghost.IsSolid = false;
        Play(0.4);
        Assert.True(ghost.Position.Y < 0);
        Assert.Null(physics.Ray(ghost.Position + new Vector3(0, 0, -5), ghost.Position));
        ghost.IsSolid = true;
        caught.Layer = 2;
        Play(2);
        Assert.Equal([-3.6f, -3.6f, -3.6f], physics.Free.Select(static body => MathF.Round(body.Position.Y, 1)));

        Body3D Ball(float x)
        {
            var body = physics.AddFree("ball", new(x, 1, 0), Shape3D.Ball(0.2f));
            body.IsSwift = isSwift;
            return body;
        }
    }

    [Fact]
    public void A_line_finds_one_kind_of_body_or_all_it_crosses()
    {
        physics.AddFixed("wall", new(6, 0, 0), Shape3D.Box(1, 1, 1), Shape3D.Box(1, 1, 1).At(-1.5f, 0, 0));
        physics.AddFixed("man", new(9, 0, 0), Shape3D.Ball(0.5f));
        physics.AddFixed("wall", new(2, 0, 0), Shape3D.Box(1, 1, 1));
        physics.AddFixed("behind", new(14, 0, 0), Shape3D.Ball(0.5f));
        Assert.Equal(8.5f, physics.Ray(Vector3.Zero, new(12, 0, 0), static body => body.Name == "man")?.Point.X ?? 0, 0.01f);
        var crossed = new List<Hit3D>();
        physics.Ray(Vector3.Zero, new(12, 0, 0), crossed);
        Assert.Equal([1.5f, 4, 8.5f], crossed.Select(static hit => MathF.Round(hit.Point.X, 2)));
        physics.Ray(new(12, 0, 0), Vector3.Zero, crossed, static body => body.Name == "wall");
        Assert.Equal([1.5f, 4, 8.5f, 6.5f, 2.5f], crossed.Select(static hit => MathF.Round(hit.Point.X, 2)));
    }
}
