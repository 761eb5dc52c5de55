namespace ZoloKit.SceneManagementSystem;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>
/// In a minimised window, and after a sleep until the player is back, the open game stands still, sounds and all, and goes on
/// where it was; a watched match, too. A match for coins plays on, as do the lobbies and games that ask for it.
/// </summary>
public sealed class Standstill : Component
{
    (Scene Scene, IDisposable Hold)? held;

    protected override void Awake() => World.MinimisedChanged += Update;
    protected override void OnDestroy() => World.MinimisedChanged -= Update;

    protected override void Update()
    {
        var scene = World.IsMinimised && !ServerManager.isOnlineMatch ? Played() : null;
        if (scene == held?.Scene) return;
        held?.Hold.Dispose();
        held = scene is null ? null : (scene, scene.Hold());
        Mixer.StandsStill = scene is not null;
    }

    Scene? Played() => GameManager.Instance?.CurrentGame is not { } game ? null
        : World.Scenes.FirstOrDefault(scene => !scene.PlaysMinimised && game.GameScenes.Any(way => way.ScenePath == scene.Name));
}
