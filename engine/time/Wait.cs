namespace Zolo.Engine;

/// <summary>
/// What a timed step waits for before it goes on: <c>yield return Wait.Seconds(2);</c>.
/// A tween, a running step, a loading scene can be yielded as they are.
/// </summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, RealSeconds, EndOfFrame, Until, Awaited, Steps }

    internal readonly Kind kind;
    internal readonly double seconds;
    internal readonly object? subject;

    Wait(Kind kind, double seconds = 0, object? subject = null) => (this.kind, this.seconds, this.subject) = (kind, seconds, subject);

    /// <summary>One frame as games count it: 1/60 s of game time, whatever the display does.</summary>
    public static Wait Frame => new(Kind.Frame);

    /// <summary>After this frame has been drawn.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Seconds of game time; they stretch and stop with <see cref="World.TimeScale"/>.</summary>
    public static Wait Seconds(double seconds) => seconds > 0 ? new(Kind.Seconds, seconds) : Frame;

    /// <summary>Seconds on the player's own clock.</summary>
    public static Wait RealSeconds(double seconds) => seconds > 0 ? new(Kind.RealSeconds, seconds) : Frame;

    /// <summary>Looks at the condition at once and then once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);

    /// <summary>Runs other steps inside this one and goes on when they have ended.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Steps, 0, steps);

    public static Wait For(Awaited awaited) => new(Kind.Awaited, 0, awaited);

    /// <summary>Does work that is longer than a frame off the main thread; it must not touch the scene.</summary>
    public static Wait Aside(Action work) => new(Kind.Awaited, 0, World.Current.Aside(work));

    public static implicit operator Wait(Awaited awaited) => For(awaited);
}

/// <summary>Something that ends once, which timed steps can wait for: a tween, a step, a scene being loaded.</summary>
public abstract class Awaited
{
    List<(TimedStep Step, int Ticket)>? waiting;

    public bool IsDone { get; private protected set; }

    internal void AddWaiting(TimedStep step, int ticket) => (waiting ??= []).Add((step, ticket));

    private protected void Release()
    {
        IsDone = true;
        if (waiting is null) return;
        var released = waiting;
        waiting = null;
        foreach (var (step, ticket) in released) step.ContinueNow(ticket);
    }
}

/// <summary>Work of unknown length that reports how far it is.</summary>
public sealed class Operation : Awaited
{
    /// <summary>From 0 to 1.</summary>
    public float Progress { get; set; }

    public void Finish()
    {
        Progress = 1;
        if (!IsDone) Release();
    }
}
