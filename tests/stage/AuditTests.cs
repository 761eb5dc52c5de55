namespace Zolo.Tests;

using Zolo.Engine;
using Zolo.Look;
using Zolo.StageTool;

public sealed class AuditTests
{
    sealed class Sketch(Action<Stage> build) : Scene
    {
        protected override void Build(Stage stage) => build(stage);
    }

    static IReadOnlyCollection<string> Findings(Action<Stage> build)
    {
        var world = new World();
        world.Open(new Sketch(build));
        world.Play(0.1);
        using var audit = new Audit(world, new Player(world));
        audit.Look();
        return audit.Found;
    }

    static void Half(Stage stage)
    {
        stage.Add(new Label("Half a word")).At(300, 300);
        stage.Add(new Plate().Sized(200, 100)).At(400, 300);
    }

    public static TheoryData<string, Action<Stage>> Faults => new()
    {
        { "text is hidden", Half },
        { "text is hidden", static stage => stage.Add(new Label("Off the edge")).At(700, 300) },
        { "text does not fit", static stage => stage.Add(new Label("Far too long for its place").Sized(100, 40)).At(300, 300) },
        { "text smaller", static stage => stage.Add(new Label("Tiny", 14)).At(300, 300) },
        { "too small for a thumb", static stage => stage.Add(new RoundButton("gear", size: 30)).At(300, 300) },
        { "off the screen", static stage => stage.Add(new RoundButton("gear")).At(710, 300) },
        { "covered", static stage => { stage.Add(new RoundButton("gear")).At(300, 300); stage.Add(new Panel().Sized(100, 100)).At(350, 300); } },
    };

    [Theory, MemberData(nameof(Faults))]
    public void Finds(string fault, Action<Stage> build) => Assert.StartsWith(fault, Assert.Single(Findings(build)));

    [Fact]
    public void Leaves_alone_what_waits_behind_a_dialog() => Assert.Empty(Findings(static stage =>
    {
        Half(stage);
        stage.Add(new Dim());
        stage.Add(new DialogFrame().Sized(500, 400)).At(360, 640).Add(Texts.Title("Leave?")).At(250, 46);
    }));
}
