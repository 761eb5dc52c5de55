namespace Zolo.Tests;

using Zolo.Engine;

public class LifeCycleTests
{
    readonly World world = new();
    readonly List<string> lines = [];

    Scene Open(Action<Stage> build) => world.Open(new TestScene(build));

    sealed class Manager : Component
    {
        public static Manager? Instance => World.Published<Manager>();
        protected override void Awake() => PublishOrLeave();
    }

    sealed class Looks(Action look) : Component
    {
        protected override void Awake() => look();
    }

    [Fact]
    public void All_objects_exist_before_the_first_wakes_and_all_wake_before_any_starts()
    {
        Node? found = null, tagged = null;
        Open(stage =>
        {
            stage.Add(new Node("first")).Attach(new Looks(() => (found, tagged) = (world.Find("last"), world.FindByTag("seat"))));
            stage.Add(new Node("late")).Attach(new Diary("late", lines, order: 5));
            stage.Add(new Node("early")).Attach(new Diary("early", lines, order: -5));
            stage.Add(new Node("last").Hidden().Tagged("seat"));
        });
        Assert.NotNull(found);
        Assert.Same(found, tagged);
        world.Step(0.01);
        Assert.Equal(["early awake", "late awake", "early on", "late on", "early start", "late start"], lines);
    }

    [Fact]
    public void An_object_made_by_code_wakes_in_that_call_and_starts_later()
    {
        var scene = Open(_ => { });
        world.Step(0.01);
        scene.Root.Add(new Node()).Attach(new Diary("a", lines));
        Assert.Equal(["a awake", "a on"], lines);
        world.Step(0.01);
        Assert.Equal("a start", lines[^1]);
    }

    [Fact]
    public void A_panel_that_hides_itself_as_it_wakes_starts_when_it_is_first_shown()
    {
        Node panel = null!;
        Open(stage =>
        {
            panel = stage.Add(new Node("panel"));
            panel.Attach(new Diary("p", lines));
            panel.Attach(new Looks(() => panel.Active = false));
        });
        world.Step(0.01);
        Assert.Equal(["p awake"], lines);
        panel.Active = true;
        world.Step(0.01);
        Assert.Equal(["p awake", "p on", "p start"], lines);
    }

    [Fact]
    public void An_inactive_object_sleeps_until_activated_and_plays_a_trigger_set_before()
    {
        Node panel = null!;
        Animator animator = null!;
        int ends = 0;
        Open(stage =>
        {
            panel = stage.Add(new Node("panel").Hidden());
            panel.Attach(new Diary("p", lines));
            animator = panel.Attach(new Animator()).Clip("Forward", 0.25, node => node.FadeTo(0.5f, 0.2), () => ends++);
        });
        world.Step(1);
        Assert.Empty(lines);
        animator.Trigger("Forward");
        panel.Active = true;
        Assert.Equal(["p awake", "p on"], lines);
        world.Step(1);
        world.Step(1);
        Assert.Equal((0.5f, 1), (panel.Opacity, ends));
        panel.Active = false;
        panel.Active = true;
        Assert.Equal(["p awake", "p on", "p start", "p off", "p on"], lines);
    }

    [Fact]
    public void A_destroyed_object_reads_as_missing_everywhere()
    {
        Node node = null!;
        var scene = Open(stage => (node = stage.Add(new Node("table"))).Attach(new Diary("t", lines)));
        var manager = scene.Root.Add(new Node()).Attach(new Manager());
        scene.Root.Add(new Node()).Attach(new Manager());
        Assert.Same(manager, Manager.Instance);
        node.Destroy();
        Assert.True(node.Exists());
        world.Step(0.01);
        Assert.False(node.Exists());
        Assert.Null(world.Find("table"));
        Assert.Equal(["off", "gone"], lines[^2..].Select(line => line[2..]));
        Assert.Same(manager, Manager.Instance);   // the second copy left, the first stayed
        world.Close(scene);
        Assert.Null(Manager.Instance);
    }

    [Fact]
    public void Objects_can_outlive_their_scene_and_a_suspended_scene_stands_still()
    {
        Node carrier = null!, mover = null!;
        int calls = 0;
        var scene = Open(stage => { carrier = stage.Add(new Node("carrier")); mover = stage.Add(new Node("mover")); });
        carrier.Every(1, 1, () => calls++);
        mover.MoveX(100, 1).Ease(Ease.Linear);
        var (film, dialog) = (scene.Hold(), scene.Hold());
        dialog.Dispose();
        dialog.Dispose();
        world.Step(10);
        Assert.Equal((0, 0f), (calls, mover.X));
        film.Dispose();
        world.Step(0.5);
        Assert.Equal(50, mover.X, 3);
        carrier.OutliveScene();
        world.Close(scene);
        world.Step(2);
        Assert.True(carrier.Exists() && carrier.IsActive);
        Assert.False(mover.Exists());
    }

    [Fact]
    public void One_broken_component_is_logged_and_stops_nobody_else()
    {
        int errors = 0;
        void Count(LogLevel level, string text) { if (level == LogLevel.Error) errors++; }
        Log.Written += Count;
        Open(stage =>
        {
            stage.Add(new Node()).Attach(new Looks(() => throw new InvalidOperationException("broken on purpose")));
            stage.Add(new Node()).Attach(new Diary("b", lines));
        });
        world.Step(0.01);
        Log.Written -= Count;
        Assert.Equal(1, errors);
        Assert.Contains("b start", lines);
    }

    sealed class WithoutArt : Scene
    {
        public override IEnumerable<string> Art => throw new IOException("Too many open files");
        protected override void Build(Stage stage) { }
    }

    [Fact]
    public void A_scene_whose_pictures_cannot_be_listed_opens_without_them()
    {
        var world = new World(inline: false);
        var opening = world.OpenAsync(static () => new WithoutArt());
        world.Step(1);
        Assert.True(opening.IsDone);
        Assert.NotNull(opening.Scene);
    }
}
