namespace Zolo.Engine;

/// <summary>
/// Plays named animations of a node: <c>animator.Clip("Forward", 0.24, panel => panel.PopIn())</c>, then
/// <c>animator.Trigger("Forward")</c>. The next trigger ends the running clip; each clip that reaches its end says so
/// exactly once. A trigger set while the node is still inactive plays as soon as it wakes.
/// </summary>
public sealed class Animator : Component
{
    sealed record Motion(double Length, Action<Node> Start, Action? End);

    readonly Dictionary<string, Motion> clips = [];
    TimedStep? playing;
    string? waiting;

    /// <summary>The clip that was triggered last.</summary>
    public string State { get; private set; } = "";

    /// <summary>Called with the clip's name when it has reached its end.</summary>
    public event Action<string>? Ended;

    /// <param name="start">starts the tweens of the clip; they are stopped when another clip takes over</param>
    public Animator Clip(string name, double length, Action<Node> start, Action? end = null)
    {
        clips[name] = new Motion(length, start, end);
        return this;
    }

    public double LengthOf(string name) => clips.TryGetValue(name, out var clip) ? clip.Length : 0;

    public bool IsPlaying => playing is { IsDone: false };

    public void Trigger(string name)
    {
        if (!clips.ContainsKey(name)) { Log.Error($"{Node.Path} has no animation \"{name}\"."); return; }
        if (!IsRunning) { waiting = name; return; }
        playing?.Stop();
        Node.StopMotion();
        State = name;
        playing = Run(Play(name, clips[name]));
    }

    IEnumerator<Wait> Play(string name, Motion clip)
    {
        clip.Start(Node);
        if (clip.Length > 0) yield return Wait.Seconds(clip.Length);
        else yield return Wait.Frame;
        playing = null;   // the end call may trigger the next clip
        clip.End?.Invoke();
        Ended?.Invoke(name);
    }

    protected override void OnEnable()
    {
        if (waiting is not { } name) return;
        waiting = null;
        Trigger(name);
    }
}
