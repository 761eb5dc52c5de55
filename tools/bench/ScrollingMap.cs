namespace Zolo.Bench;

using Zolo.Engine;
using Zolo.LevelMaps;

/// <summary>A map of 500 levels that never stands still.</summary>
sealed class ScrollingMap : Scene
{
    readonly LevelMap map = new(500, "bubbles");

    protected override void Build(Stage stage)
    {
        stage.Add(map);
        map.Show(static level => 1 + level % 3, 300);   // all won: every frame has as much to draw
        stage.Attach(new Finger(map));
    }

    sealed class Finger(LevelMap map) : Component
    {
        double way;

        /// <summary>There and back over all levels, four of them a frame.</summary>
        protected override void Update() => map.View.Offset = (float)(1 - Math.Abs((way += 0.008) % 2 - 1)) * map.View.Longest;
    }
}
