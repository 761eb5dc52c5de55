namespace Zolo.StageTool;

using Zolo.App;
using Zolo.Engine;
using Zolo.Showcase;
using ZoloKit.GameManagementSystem;

/// <summary>What is played: one scene by itself, or the whole program.</summary>
sealed class Subject
{
    /// <summary>Under this name the whole program starts as it does for a player.</summary>
    const string whole = "zolo";
    /// <summary>The same for a player who can log in, chat and play for coins, with services made up on this machine.</summary>
    const string online = whole + "_online";

    readonly Func<Scene>? make;
    Scene? scene;

    public Subject(string name)
    {
        Name = name;
        make = name is whole or online ? null : Scenes.Find(name);
    }

    public string Name { get; }
    public Orientation Orientation => (scene ??= make?.Invoke())?.Orientation ?? Orientation.Portrait;

    public void Open(World world)
    {
        if (Name == online) ComposeOnline(world);
        else Composition.Compose(world, opensLobby: make is null);
        if (make is not null) Open(world, scene ??= make());
    }

    static void ComposeOnline(World world)
    {
        var services = new MadeUpServices { Seconds = 0.4, Faces = new() };
        var chat = new ChatServer { History = ChatScene.History };
        Composition.Compose(world, release: new Release { Online = new() { ChatURL = chat.Address, BackendURL = SampleBackend.Start() } },
            social: services, profiles: services);
    }

    /// <summary>Opens the scene once more when it has closed itself or gone to the lobby.</summary>
    public void KeepOpen(World world)
    {
        if (make is null || GameManager.Instance is { m_SceneLoader.IsSwapping: true }) return;
        bool isOpen = false, isLeft = false;
        for (int i = 0; i < world.Scenes.Count; i++)
        {
            isOpen |= world.Scenes[i].GetType() == scene!.GetType();
            // The hub closes only what is registered: any other scene would play on beside the lobby.
            isLeft |= world.Scenes[i] != scene && world.Scenes[i].Name.EndsWith("_lobby_scene");
        }
        if (!isOpen || isLeft) Open(world, scene = make());
    }

    static void Open(World world, Scene scene)
    {
        foreach (var other in world.Scenes.Where(one => one != world.Persistent).ToArray()) world.Close(other);
        world.Screen.Orientation = scene.Orientation;
        GameManager.Instance?.Adopt(scene);
        world.Open(scene);
    }
}
