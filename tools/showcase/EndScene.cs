/*
 * Plays through the ways a game can end, as a timed sequence. Build sets the table and attaches
 * Course, whose Start runs Show on the stage's node. Show puts up the final score board first,
 * then six end panels in turn, each for three seconds and each destroyed before the next appears.
 */
namespace Zolo.Showcase;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>Every kind of ending, one after another, three seconds each.</summary>
public sealed class EndScene : Scene
{
    public EndScene() => Name = "showcase_endings";

    public override Orientation Orientation => Orientation.Any;

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new FeltTable(Felt.Peacock)).Sized(640, 800).At(360, 640).Wide(450, 360, 660, 660);
        stage.Attach(new Course());
    }

    sealed class Course : Component
    {
        protected override void Start() => Run(Show(Node));
    }

    static IEnumerator<Wait> Show(Node stage)
    {
        // These four are starting values: a with expression makes a changed copy, so blanking your
        // score for one ending leaves 12 for the next. Standings are handed over in rank order,
        // highest first, as in 24, 12, 9, -3, so a changed score may call for a changed order.
        Ranked you = new("You", "12", Faces.You.Picture) { IsOwn = true }, other = new("Olive", "24", Faces.All[2].Picture),
            third = new("Kiran", "9", Faces.All[0].Picture), fourth = new("Maximiliana", "-3", Faces.All[4].Picture);
        (Ending, string, Func<EndPanel>)[] endings =
        [
            (Ending.Won, "", () => new() { StandsBeside = true, CanViewBoard = true,
                Paper = new FaceToFace(you with { Score = "" }, other with { Score = "" }, 0, "cheering") }),
            (Ending.Lost, "", () => new() { StandsBeside = true, CanViewBoard = true, Paper = new FaceToFace(you, other, 1, "crying") }),
            (Ending.Drawn, "", () => new() { StandsBeside = true, CanViewBoard = true,
                Paper = new FaceToFace(you, other with { Score = "12" }, -1, "thumbs-up") }),
            (Ending.Lost, "Olive wins", () => new() { StandsBeside = true, Paper = new Standings([other, you, third, fourth]) }),
            (Ending.Won, "", () => new() { Paper = new Standings([you with { Score = "1,230" }, other, third with { Score = "24" }, fourth]) }),
            (Ending.Won, "First to 1,000 points", () => new()),
        ];
        var board = stage.Add(new Node("Final board")).Attach(new BasicFinalScoreBoard { IsInPairs = true,
            ReportsResult = false, Badges = [Pictures.Get("table/seat/badge-sky"), Pictures.Get("table/seat/badge-ruby")] });
        board.SetNames("You", "Olive", "Kiran", "Maximiliana");
        // The board is in pairs, so the scores come as two equal neighbours: You and Olive have
        // 512, Kiran and Maximiliana 498.
        board.SetScores(512, 512, 498, 498);
        board.SetTitle(1);
        yield return Wait.Seconds(3);
        board.Node.Destroy();
        // Each entry holds a function instead of a panel, so a panel is built when its turn comes.
        foreach (var (outcome, story, make) in endings)
        {
            var panel = stage.Add(make());
            panel.Show(outcome, story);
            yield return Wait.Seconds(3);
            panel.Destroy();
        }
    }
}
