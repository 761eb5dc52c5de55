using BeadSort;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>Two half discs and a hundred beads of each colour, to try the sucker on: nothing is won and nothing is kept.</summary>
public sealed class PracticeScene : BeadSortScene
{
    public PracticeScene() => Name = "beadsort_practice_scene";

    protected override LevelManager Manager(LevelFrame frame, Action goOn) => new MyLevelManager();
    protected override string Title => "Practice";
    protected override BeadCreator Beads(Space space, Physics3D physics) => new(shape => new MyBead(space, physics, shape));
    protected override Draggable Finger(SpaceView view) => new MyDraggable(view);
    protected override void Finish(UiManager screens) => screens.retryButton.Attach(new MyRestartDummy());
}
