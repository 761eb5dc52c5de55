namespace Zolo.Tests;

using System.Numerics;
using Zolo.Engine;

public class TimeTests
{
    readonly World world = new(seed: 3);
    readonly Node node;
    readonly List<string> lines = [];

    public TimeTests() => node = world.Open(new TestScene()).Root.Add(new Node("node"));

    void Note(string text) => lines.Add($"{text}@{world.Now:0.###}");

    [Fact]
    public void One_long_step_runs_everything_due_in_order_of_time()
    {
        node.Run(Steps());
        node.After(1.5, () => { Note("call"); node.After(0.2, () => Note("follow-up")); });
        node.MoveX(10, 1.6).Then(() => Note("tween"));
        Assert.Equal(["first stretch@0"], lines);
        world.Step(10);
        Assert.Equal(["first stretch@0", "one@1", "call@1.5", "tween@1.6", "follow-up@1.7", "inner@2", "outer@2.25"], lines);

        IEnumerator<Wait> Steps()
        {
            Note("first stretch");
            yield return Wait.Seconds(1);
            Note("one");
            yield return Wait.For(Inner());
            yield return node.MoveY(5, 0.25);
            Note("outer");
        }
        IEnumerator<Wait> Inner()
        {
            yield return Wait.Seconds(1);
            Note("inner");
        }
    }

    [Fact]
    public void Steps_end_with_their_owner_or_when_they_stop_themselves()
    {
        int ticks = 0;
        TimedStep? step = null;
        step = node.Every(1, 1, () => { if (++ticks == 2) step!.Stop(); });
        var other = node.Every(1, 1, () => Note("other"));
        world.Step(5);
        Assert.Equal((2, true), (ticks, step.IsDone));
        node.Active = false;
        Assert.True(other.IsDone);
        int before = lines.Count;
        node.Active = true;
        world.Step(5);
        Assert.Equal(before, lines.Count);
    }

    [Fact]
    public void Time_can_stand_still_for_the_game_but_not_for_the_player()
    {
        node.After(1, () => Note("game"));
        node.Run(Real());
        world.TimeScale = 0;
        world.Step(5);
        Assert.Equal(["real@0"], lines);
        world.TimeScale = 2;
        world.Step(0.5);
        Assert.Equal("game@1", lines[^1]);

        IEnumerator<Wait> Real()
        {
            yield return Wait.RealSeconds(1);
            Note("real");
        }
    }

    [Fact]
    public void Tweens_outlast_deactivation_and_end_silently_with_their_target()
    {
        node.MoveX(10, 1).Then(() => Note("done"));
        node.Active = false;
        world.Step(2);
        Assert.Equal((10f, "done@1"), (node.X, lines.Single()));
        node.MoveX(20, 1).Then(() => Note("never"));
        node.Destroy();
        world.Step(2);
        Assert.Single(lines);
    }

    [Fact]
    public void A_tween_of_no_length_ends_at_the_next_update_not_in_the_call()
    {
        node.MoveX(10, 0).Then(() => Note("done"));
        Assert.Equal(0, node.X);
        world.Step(0.001);
        Assert.Equal((10f, 1), (node.X, lines.Count));
    }

    [Fact]
    public void Tweens_repeat_pause_and_finish()
    {
        var back = node.MoveX(10, 1).Ease(Ease.Linear).Repeat(2, Loop.ThereAndBack);
        world.Step(1.25);
        Assert.Equal(7.5f, node.X, 3);
        back.Pause();
        world.Step(5);
        Assert.Equal(7.5f, node.X, 3);
        back.Finish();
        Assert.Equal(0, node.X, 3);

        node.MoveY(10, 1).Ease(Ease.Linear).Repeat(3, Loop.Incremental);
        world.Step(2.5);
        Assert.Equal(25, node.Y, 3);
        node.StopMotion();

        node.TurnTo(350, 1).Ease(Ease.Linear);
        world.Step(0.5);
        Assert.Equal(-5, node.Rotation, 3);
    }

    [Fact]
    public void A_newer_motion_takes_over_and_the_older_one_still_ends()
    {
        node.MoveTo(100, 0, 1).Then(() => Note("older"));
        world.Step(0.1);
        node.MoveTo(20, 0, 0.2).Then(() => Note("newer"));
        world.Step(2);
        Assert.Equal((20f, "newer@0.3", "older@1"), (node.X, lines[0], lines[1]));
    }

    [Fact]
    public void Who_is_stopped_while_it_trembles_and_swells_lies_where_it_did()
    {
        var before = node.CanvasMatrix;
        node.Shake(8, 0.25);
        node.Punch();
        world.Step(0.1);
        Assert.NotEqual(before, node.CanvasMatrix);
        node.StopMotion();
        Assert.Equal(before, node.CanvasMatrix);
    }

    [Fact]
    public void What_moves_while_the_window_turns_ends_where_it_belongs_then()
    {
        world.Screen.Resize(720, 1280);
        var root = world.Open(new TurningScene()).Root;
        Vector2 home = new(360, 734), wideHome = new(640, 304);
        Node Piece() => root.Add(new Node()).At(home).Wide(wideHome);
        Vector2 Home() => root.IsWide ? wideHome : home;

        var (straight, late, joined, bobbing, chasing, inside, scaled) =
            (Piece(), Piece(), Piece(), Piece(), root.Add(new Node()), Piece().Add(new Node()), root.Add(new Node()).Wide(0, 0, scale: 2));
        straight.At(0, 0).MoveTo(home, 1).Then(() => Note("landed"));
        late.At(0, 0).MoveTo(home, 0.2).After(0.7);
        new Sequence(joined.At(0, 0)).Append(joined.MoveY(900, 0.4)).Append(joined.MoveTo(home, 0.4));
        bobbing.MoveBy(new(0, -8), 0.5).Ease(Ease.Linear).Repeat(-1, Loop.ThereAndBack);
        chasing.MoveTo(Home, 1);
        inside.MoveTo(30, 40, 1);
        scaled.Scaled(0).ScaleTo(1, 1);
        world.Play(0.5);
        world.Screen.Resize(1280, 720);
        world.Play(0.75);

        Assert.All([straight, late, joined, chasing], piece => Assert.Equal(wideHome, piece.Position));
        Assert.Equal(new Vector2(30, 40), inside.Position);
        Assert.Equal(new Vector2(2), scaled.Scale);
        Assert.Equal(wideHome.Y - 4, bobbing.Y, 0.2f);
        Assert.Equal("landed@1", lines.Single());

        straight.MoveTo(10, 20, 0.1);   // a motion for the canvas that is there now
        world.Play(0.2);
        Assert.Equal(new Vector2(10, 20), straight.Position);
    }

    sealed class TurningScene : Scene
    {
        public override Orientation Orientation => Orientation.Any;
        protected override void Build(Stage stage) { }
    }

    [Fact]
    public void Ornaments_rest_while_nobody_looks_and_all_that_has_an_end_goes_on()
    {
        var loop = new Sequence(node).Append(node.MoveX(10, 0.25).Ease(Ease.Linear)).Gap(0.25);
        loop.Repeat(-1);
        world.Step(0.1);
        Assert.False(double.IsInfinity(world.UntilDue));
        world.LoopsRest = true;
        Assert.True(double.IsInfinity(world.UntilDue));
        node.MoveY(5, 1).Then(() => Note("landed"));
        world.Play(2);
        Assert.Equal((4, 5, "landed@1.1"), (MathF.Round(node.X), node.Y, lines.Single()));
        world.LoopsRest = false;
        world.Step(0.1);
        Assert.Equal(8, node.X, 2);
    }

    [Fact]
    public void A_sequence_joins_gaps_and_calls_at_their_moments()
    {
        var other = node.Parent!.Add(new Node("other"));
        new Sequence(node)
            .Append(node.MoveX(10, 1)).Join(other.MoveX(4, 0.5).Then(() => Note("joined")))
            .Gap(0.5).Call(() => Note("call"))
            .Append(node.MoveX(0, 1))
            .Then(() => Note("end"));
        world.Step(0.75);
        Assert.Equal(4, other.X, 3);
        world.Step(5);
        Assert.Equal(["joined@0.5", "call@1.5", "end@2.5"], lines);
        Assert.Equal(0, node.X, 3);
    }

    [Fact]
    public void Fixed_steps_come_every_fiftieth_of_a_second()
    {
        var counter = node.Attach(new FixedCounter());
        world.Step(1);
        for (int i = 0; i < 60; i++) world.Step(1 / 60.0);
        Assert.InRange(counter.Count, 99, 101);
    }

    sealed class FixedCounter : Component
    {
        public int Count;
        protected override void FixedUpdate() => Count++;
    }

    [Fact]
    public void One_seed_repeats_a_session()
    {
        Assert.Equal(new World(5).Random.Next(), new World(5).Random.Next());
    }

    [Fact]
    public void Forty_minutes_at_a_card_table_pass_in_a_moment()
    {
        Play(1);   // warm up
        var before = Environment.CpuUsage.TotalTime;
        Play(2400);
        // A tenth of a second; the rest is for slow machines. Time that others take on a busy one doesn't count.
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 1);

        void Play(double seconds)
        {
            var table = node.Parent!.Add(new Node("table"));
            table.Run(Match(table));
            for (int i = 0; i < 8; i++) world.Step(seconds / 8);
            table.Destroy();
            world.Step(0.01);
        }

        static IEnumerator<Wait> Match(Node table)
        {
            var cards = Enumerable.Range(0, 52).Select(_ => table.Add(new Node())).ToArray();
            while (true)
            {
                foreach (var card in cards)
                {
                    card.MoveTo(100, 200, 0.22);
                    yield return Wait.Seconds(0.06);
                }
                for (int trick = 0; trick < 13; trick++)
                {
                    for (int seat = 0; seat < 4; seat++)
                    {
                        yield return Wait.Seconds(1);
                        yield return cards[trick * 4 + seat].MoveTo(360, 500, 0.24);
                    }
                    yield return Wait.Seconds(0.5);
                }
            }
        }
    }
}
