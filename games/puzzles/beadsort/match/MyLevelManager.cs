using BeadSort;

/// <summary>Mixes one and the same board.</summary>
public sealed class MyLevelManager : LevelManager
{
    static readonly LevelData board = LevelReader.Read("practice", ["trays circleHalf", "yellow 100  yellow 50  blue 50", "blue 100  blue 50  yellow 50"]);

    public MyLevelManager() : base([board], course: null) { }

    protected override BeadHolder NewHolder(BeadHolderData data) => new MyBeadHolder(data, Game.View, Game.Physics);
    protected override void OnBeadCountUpdate(int val) { }
}
