namespace Zolo.Tests;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>A game that shows what a test adds to it.</summary>
sealed class Sketch(Action<Stage> build) : Scene
{
    protected override void Build(Stage stage) => build(stage);

    public static GameTable Open(Action<Stage> build, int seed = 1, string name = "sketch_game_scene") =>
        new(new Game { Id = "1", GameScenes = [new SceneReference(name, () => new Sketch(build))] }, seed);
}
