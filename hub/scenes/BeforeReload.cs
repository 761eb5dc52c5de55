namespace ZoloKit.UI;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>The last word of a scene that is about to be opened anew, whoever asked for it: time to keep what the next one begins with.</summary>
public sealed class BeforeReload(Action keep) : Component
{
    protected override void Awake()
    {
        if (GameManager.Instance is { } hub) hub.OnGameStateChanged += Hear;
    }

    protected override void OnDestroy()
    {
        if (GameManager.Instance is { } hub) hub.OnGameStateChanged -= Hear;
    }

    void Hear(object? sender, GameLifeCycleEventArgs step)
    {
        if (step.StateChangeCommand == StateChangeCommand.GAME_SCENE_RELOADED_IMMIDIATE) keep();
    }
}
