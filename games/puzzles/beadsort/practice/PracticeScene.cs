using BeadSort;
using Zolo.Engine;

/// <summary>Two half discs and a hundred beads of each colour, to try the sucker on: nothing is won and nothing is kept.</summary>
public sealed class PracticeScene : BeadSortScene
{
    public PracticeScene() => Name = "beadsort_practice_scene";

    protected override LevelManager Manager { get; } = new MyLevelManager();
    protected override string Title => "Practice";
}

/// <summary>Mixes the same board again and again.</summary>
public sealed class MyLevelManager : LevelManager
{
    static readonly LevelData board = LevelReader.Read("practice", ["trays circleHalf", "yellow 100  yellow 50  blue 50", "blue 100  blue 50  yellow 50"]);

    public MyLevelManager() : base([board]) { }

    public override void LoadLevel()
    {
        Reset();
        LoadLevelData(0);
    }

    protected override int Announced => 0;
    protected override void OnBeadCountUpdate(int val) { }
}
