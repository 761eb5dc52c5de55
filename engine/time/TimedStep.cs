namespace Zolo.Engine;

/// <summary>
/// A method that runs over time, stretch by stretch, between its waits. It belongs to a node: when that is
/// deactivated or destroyed the step ends silently. Made by <see cref="Node.Run"/> and <see cref="Component.Run"/>.
/// </summary>
public sealed class TimedStep : Awaited
{
    readonly Stack<IEnumerator<Wait>> frames = new(1);
    readonly Node node;
    readonly Component? component;
    int ticket;
    bool inside;

    internal TimedStep(Node node, Component? component, IEnumerator<Wait> steps)
    {
        this.node = node;
        this.component = component;
        frames.Push(steps);
    }

    internal Component? Component => component;

    /// <summary>It looks round in every frame: nothing falls due for it at a certain time.</summary>
    internal bool Polls { get; private set; }

    /// <summary>Ends the step where it stands. Whoever waits for it goes on.</summary>
    public void Stop()
    {
        if (IsDone) return;
        ticket++;
        node.Forget(this);
        // A step that stops itself is still running its current stretch: its iterators are put away after that.
        if (!inside) Dispose();
        Release();
    }

    internal void ContinueNow(int ticket)
    {
        if (!IsDone && ticket == this.ticket) Timeline.Schedule(this, ticket, 0, real: false);
    }

    internal Timeline Timeline => node.Timeline;

    internal bool IsCurrent(int ticket) => !IsDone && ticket == this.ticket;

    /// <summary>Runs up to the next wait.</summary>
    internal void Advance()
    {
        inside = true;
        try
        {
            while (!IsDone)
            {
                if (!frames.TryPeek(out var steps)) { End(); return; }
                if (!steps.MoveNext())
                {
                    if (IsDone) return;
                    frames.Pop().Dispose();
                    continue;
                }
                if (IsDone || !WaitFor(steps.Current)) return;
            }
        }
        catch (Exception problem)
        {
            Log.Error($"A timed step of {node.Path} broke off: {problem}");
            End();
        }
        finally
        {
            inside = false;
            if (IsDone) Dispose();
        }
    }

    /// <summary>Arranges the next call; true when there is nothing to wait for.</summary>
    bool WaitFor(Wait wait)
    {
        int mine = ++ticket;
        Polls = wait.kind == Wait.Kind.Frame;
        switch (wait.kind)
        {
            case Wait.Kind.Steps:
                frames.Push((IEnumerator<Wait>)wait.subject!);
                return true;
            case Wait.Kind.Awaited:
                var awaited = (Awaited?)wait.subject;
                if (awaited is null || awaited.IsDone) return true;
                awaited.AddWaiting(this, mine);
                return false;
            case Wait.Kind.Until:
                var condition = (Func<bool>)wait.subject!;
                if (condition()) return true;
                frames.Push(Poll(condition));
                return true;
            case Wait.Kind.EndOfFrame:
                node.World.AtEndOfFrame(this, mine);
                return false;
            case Wait.Kind.RealSeconds:
                Timeline.Schedule(this, mine, wait.seconds, real: true);
                return false;
            default:
                Timeline.Schedule(this, mine, wait.kind == Wait.Kind.Frame ? World.FrameTime : wait.seconds, real: false);
                return false;
        }
    }

    static IEnumerator<Wait> Poll(Func<bool> condition)
    {
        do yield return Wait.Frame; while (!condition());
    }

    void End()
    {
        if (IsDone) return;
        node.Forget(this);
        Release();
    }

    void Dispose()
    {
        while (frames.TryPop(out var steps)) steps.Dispose();
    }
}
