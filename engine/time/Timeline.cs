namespace Zolo.Engine;

/// <summary>
/// A scene's own time: its clocks, the timed steps that wait on them, and its tweens. It stands still while
/// the scene is suspended, so nothing falls due behind a closed curtain.
/// </summary>
internal sealed class Timeline
{
    readonly PriorityQueue<(TimedStep Step, int Ticket), (double Due, long Order)> game = new(), real = new();
    readonly List<Tween> tweens = [];
    double gameNow, realNow, tweensAt, tweensRealAt;
    bool tweensLeft;

    public double Now => gameNow;
    public double LoopNow { get; private set; }

    public void Schedule(TimedStep step, int ticket, double seconds, bool real)
    {
        var order = World.Current.NextOrder();
        if (real) this.real.Enqueue((step, ticket), (realNow + seconds, order));
        else game.Enqueue((step, ticket), (gameNow + seconds, order));
    }

    /// <summary>The tweens may stand a little behind the clock; a new one must not be given that time.</summary>
    public void Add(Tween tween)
    {
        tween.Lag = tween.InRealTime ? realNow - tweensRealAt : gameNow - tweensAt;
        tweens.Add(tween);
    }

    /// <summary>Real seconds until the next step or the next end of a tween; infinity when nothing waits.</summary>
    public double UntilNext(double scale)
    {
        double next = double.PositiveInfinity;
        if (Peek(real, out double due)) next = Math.Max(0, due - realNow);
        if (scale > 0 && Peek(game, out due)) next = Math.Min(next, Math.Max(0, due - gameNow) / scale);
        for (int i = 0; i < tweens.Count; i++)
        {
            var tween = tweens[i];
            double until = tween.UntilEvent;
            if (double.IsPositiveInfinity(until)) continue;
            // The tweens may be a little behind the clock: see Advance.
            if (tween.InRealTime) next = Math.Min(next, Math.Max(0, until - (realNow - tweensRealAt)));
            else if (scale > 0) next = Math.Min(next, Math.Max(0, until - (gameNow - tweensAt)) / scale);
        }
        return next;
    }

    /// <summary>The same for a picture at rest: what only looks round in every frame can wait.</summary>
    public double UntilDue(double scale)
    {
        double next = double.PositiveInfinity;
        foreach (var ((step, ticket), (due, _)) in real.UnorderedItems) if (!step.Polls && step.IsCurrent(ticket)) next = Math.Min(next, due - realNow);
        if (scale > 0)
            foreach (var ((step, ticket), (due, _)) in game.UnorderedItems)
                if (!step.Polls && step.IsCurrent(ticket)) next = Math.Min(next, (due - gameNow) / scale);
        foreach (var tween in tweens)
            if (!double.IsPositiveInfinity(tween.UntilEvent))
                next = Math.Min(next, tween.InRealTime ? tween.UntilEvent : scale > 0 ? tween.UntilEvent / scale : double.PositiveInfinity);
        return Math.Max(0, next);
    }

    static bool Peek(PriorityQueue<(TimedStep Step, int Ticket), (double Due, long Order)> queue, out double due)
    {
        while (queue.TryPeek(out var entry, out var at))
        {
            if (entry.Step.IsCurrent(entry.Ticket)) { due = at.Due; return true; }
            queue.Dequeue();
        }
        due = 0;
        return false;
    }

    /// <summary>Moves the clocks on. Nothing may fall due in between.</summary>
    public void Advance(double gameSeconds, double realSeconds)
    {
        gameNow += gameSeconds;
        if (!World.Current.LoopsRest) LoopNow += gameSeconds;
        realNow += realSeconds;
    }

    /// <summary>Runs what is due at this moment: steps first, then tweens.</summary>
    public void RunDue()
    {
        const double sameMoment = 1e-9;
        // Half a frame of lag is not seen; more would let a step read a stale position.
        if (gameNow - tweensAt > World.FrameTime / 2) MoveTweens();
        long upTo = World.Current.NextOrder();
        while (RunOne(game, gameNow + sameMoment, upTo) || RunOne(real, realNow + sameMoment, upTo)) { }
        MoveTweens();
    }

    static bool RunOne(PriorityQueue<(TimedStep Step, int Ticket), (double Due, long Order)> queue, double now, long upTo)
    {
        if (!queue.TryPeek(out var entry, out var at) || at.Due > now || at.Order > upTo) return false;
        queue.Dequeue();
        if (entry.Step.IsCurrent(entry.Ticket)) entry.Step.Advance();
        return true;
    }

    public void MoveTweens()
    {
        double game = gameNow - tweensAt, real = realNow - tweensRealAt;
        tweensAt = gameNow;
        tweensRealAt = realNow;
        int count = tweens.Count;   // those that start now move from the next moment on
        for (int i = 0; i < count; i++)
        {
            var tween = tweens[i];
            if (!tween.IsDone) tween.Advance(tween.InRealTime ? real : game);
            tweensLeft |= tween.IsDone;
        }
        if (!tweensLeft) return;
        tweensLeft = false;
        tweens.RemoveAll(static tween => tween.IsDone);
    }

    public void Overtake(Tween newer)
    {
        for (int i = 0; i < tweens.Count; i++) tweens[i].OvertakeBy(newer);
    }

    public void ForEachTween(Action<Tween> action)
    {
        for (int i = 0; i < tweens.Count; i++) if (!tweens[i].IsDone) action(tweens[i]);
    }
}
