using Zolo.App;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

namespace Zolo.StageTool;

/// <summary>What is played: one scene by itself, or the whole program.</summary>
sealed class Subject
{
    /// <summary>Under this name the whole program starts as it does for a player.</summary>
    const string whole = "zolo";

    readonly Func<Scene>? make;
    Scene? scene;

    public Subject(string name)
    {
        Name = name;
        make = name == whole ? null : Scenes.Find(name);
    }

    public string Name { get; }
    public Orientation Orientation => (scene ??= make?.Invoke())?.Orientation ?? Orientation.Portrait;

    public void Open(World world)
    {
        Composition.Compose(world, opensLobby: make is null);
        if (make is not null) Open(world, scene ??= make());
    }

    /// <summary>Opens the scene once more when it has closed itself or gone to the lobby.</summary>
    public void KeepOpen(World world)
    {
        if (make is null || GameManager.Instance is { m_SceneLoader.IsSwapping: true }) return;
        for (int i = 0; i < world.Scenes.Count; i++) if (world.Scenes[i].GetType() == scene!.GetType()) return;
        Open(world, scene = make());
    }

    static void Open(World world, Scene scene)
    {
        foreach (var other in world.Scenes.Where(one => one != world.Persistent).ToArray()) world.Close(other);
        world.Screen.Orientation = scene.Orientation;
        GameManager.Instance?.Adopt(scene);
        world.Open(scene);
    }
}
