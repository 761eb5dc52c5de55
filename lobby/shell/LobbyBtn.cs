using Zolo.Engine;

/// <summary>A game button of the single-game lobby, with an idle animation that plays now and then.</summary>
public sealed class LobbyBtn(Button button)
{
    public IntervalMonitor StopAnimInterval;

    public string SceneName { get; init; } = "";
    public Orientation Orientation { get; init; } = Orientation.Portrait;
    public Button Button { get; } = button;

    /// <summary>Plays the animation only on request and for one clip; otherwise it goes on as it likes.</summary>
    public bool OptimizeAnimtion { get; init; } = true;

    /// <summary>On the node that holds the button first and then its decorations.</summary>
    public Animator? AnimatorObj { get; set; }
    public string AnimationName { get; set; } = "";
    /// <summary>Decorations that show only while the animation plays.</summary>
    public IReadOnlyList<Node> AnimationEnvironment { get; private set; } = [];

    public void Reset() => StopAnimInterval = new IntervalMonitor(StopAnimInterval.timeInterval);

    public void CacheEnvironment() => AnimationEnvironment = AnimatorObj is null ? [] : [.. AnimatorObj.Node.Children.Skip(1)];

    public void StopAnimation()
    {
        if (AnimatorObj is not null) AnimatorObj.Enabled = false;
        foreach (var node in AnimationEnvironment) node.Active = false;
        Reset();
    }

    public void PlayAnimation()
    {
        foreach (var node in AnimationEnvironment) node.Active = true;
        Reset();
        if (AnimatorObj is null) return;
        AnimatorObj.Enabled = true;
        if (AnimationName.Length > 0) AnimatorObj.Trigger(AnimationName);
    }
}

/// <summary>A button for something that is still to come; a tap says so.</summary>
public sealed record ComingSoonBtns(Button button, string msg, string eventID = "");
