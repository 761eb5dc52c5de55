namespace Zolo.Engine;

using System.Numerics;

public enum Loop
{
    /// <summary>Each round starts from the beginning.</summary>
    Restart,
    /// <summary>There and back: every second round runs backwards.</summary>
    ThereAndBack,
    /// <summary>Each round goes on from where the last one ended.</summary>
    Incremental,
}

/// <summary>The properties of a node that motions compete for.</summary>
[Flags]
enum Changed : byte { Nothing, X = 1, Y = 2, Place = X | Y, Turn = 4, Scale = 8, Opacity = 16, Swelling = 32, Tremble = 64 }

/// <summary>
/// A motion over time. It belongs to a node and ends with it, without its completion callback; it goes on while
/// that node is deactivated. It begins by itself at the next moment: set it up by chaining, for example
/// <c>card.MoveTo(place, 0.24f).Ease(Ease.OutCubic).After(0.06f).Then(Land);</c>
/// </summary>
public class Tween : Awaited
{
    const double sameMoment = 1e-9;

    readonly Action? begin;
    readonly Action<float>? apply;
    private protected double duration;
    double delay, at;
    int rounds = 1;
    int round;
    Loop loop;
    Ease ease;
    Func<float, float>? curve;
    Changed changed;
    Action? started, done;
    bool begun, paused, overtaken, adapts;
    (Vector2 Place, Vector2 Scale, float Rotation)? stood;

    /// <param name="owner">ends the tween when it is destroyed</param>
    /// <param name="begin">called when the motion really starts, after its delay: read the start values here</param>
    /// <param name="apply">gets the eased progress: 0 at the start, 1 at the end, more in later incremental rounds</param>
    public Tween(Node owner, double duration, Action? begin, Action<float>? apply)
    {
        Owner = owner;
        this.duration = Math.Max(0, duration);
        this.begin = begin;
        this.apply = apply;
        owner.Timeline.Add(this);
    }

    public Node Owner { get; }
    public bool IsPlaying => !IsDone && !paused;
    public bool InRealTime { get; private set; }
    internal double Lag { get; set; }

    bool Rests => rounds < 0 && begun && World.Current.LoopsRest;

    double End => rounds < 0 ? double.PositiveInfinity : delay + duration * rounds;

    // ---- set up

    public Tween Ease(Ease ease) { this.ease = ease; return this; }
    public Tween Ease(Func<float, float> curve) { this.curve = curve; return this; }
    public Tween After(double seconds) { delay = Math.Max(0, seconds); return this; }

    /// <summary>Repeats; a negative number repeats until stopped.</summary>
    public Tween Repeat(int rounds, Loop loop = Loop.Restart) { this.rounds = rounds < 0 ? -1 : Math.Max(1, rounds); this.loop = loop; return this; }

    /// <summary>Runs on the player's clock, also while the game's time stands still.</summary>
    public Tween RealTime() { InRealTime = true; return this; }

    /// <summary>Called when the motion starts, after its delay.</summary>
    public Tween OnStart(Action action) { started += action; return this; }

    /// <summary>Called once when the end is reached; not when the tween is stopped.</summary>
    public Tween Then(Action action) { done += action; return this; }

    /// <summary>What it changes. A newer motion of the same takes over; the older one only keeps its time and its callbacks.</summary>
    internal Tween Changes(Changed what) { changed = what; return this; }

    internal void OvertakeBy(Tween newer)
    {
        if (newer != this && begun && changed != 0 && (changed & ~newer.changed) == 0 && newer.Owner == Owner) overtaken = true;
    }

    /// <summary>It finds its way from any place: its goal is asked for anew, or counted from where the node stands.</summary>
    internal Tween Adapts() { adapts = true; return this; }

    /// <summary>The window is about to turn.</summary>
    internal virtual void BeforeTurn() => stood = (Owner.Position, Owner.Scale, Owner.Rotation);

    /// <summary>
    /// The window has turned. A node that was put elsewhere stands where it belongs now: a motion to a place of the old canvas
    /// is over and only keeps its time and its callbacks, any other goes on from there.
    /// </summary>
    internal virtual void AfterTurn()
    {
        if (stood is not { } before) return;   // begun for the new canvas
        stood = null;
        bool isElsewhere = (changed.HasFlag(Changed.Turn) && Owner.Rotation != before.Rotation) ||
            (changed.HasFlag(Changed.Scale) && Owner.Scale != before.Scale) || ((changed & Changed.Place) != 0 && Owner.Position != before.Place);
        if (!isElsewhere) return;
        if (!adapts && rounds > 0) overtaken = true;
        else if (begun) begin?.Invoke();
    }

    // ---- control

    public void Pause() => paused = true;
    public void Play() => Enlist();

    /// <summary>Jumps to the end now, completion callback included.</summary>
    public void Finish()
    {
        if (IsDone) return;
        if (rounds < 0) rounds = round + 1;
        paused = false;
        if (!begun) Advance(Math.Max(0, delay - at) + Lag);
        if (!IsDone) Advance(Math.Max(0, End - at) + Lag);
    }

    /// <summary>Ends where it stands, without the completion callback. Who trembles or swells comes to rest.</summary>
    public void Stop()
    {
        if (IsDone) return;
        Release();
        if (overtaken) return;
        if (changed == Changed.Tremble) Owner.Tremble = Vector2.Zero;
        if (changed == Changed.Swelling) Owner.Swelling = 1;
    }

    void Enlist()
    {
        paused = false;
        if (!IsDone) return;
        IsDone = false;
        Owner.Timeline.Add(this);
    }

    // ---- called by the timeline and by sequences

    /// <summary>Seconds of its own clock until something happens that others may wait for.</summary>
    internal double UntilEvent
    {
        get
        {
            if (IsDone || paused || Rests) return double.PositiveInfinity;
            if (Owner.IsDestroyed) return 0;
            double until = !begun ? delay - at : Math.Min(End - at, UntilInside(at - delay - round * duration));
            return Math.Max(0, until) + Lag;
        }
    }

    private protected virtual double UntilInside(double at) => double.PositiveInfinity;

    internal void Advance(double seconds)
    {
        if (Owner.IsDestroyed) { Stop(); return; }
        if (paused || Rests) return;
        double late = Math.Min(Lag, seconds);
        Lag -= late;
        seconds -= late;
        at += seconds;
        if (!begun && at >= delay - sameMoment) Begin();
        if (!begun || IsDone) return;

        bool finished = at >= End - sameMoment;
        if (duration <= 0) Show(0, loop == Loop.ThereAndBack && rounds % 2 == 0 ? 0 : 1);
        else ShowAt(Math.Clamp(at - delay, 0, rounds < 0 ? double.MaxValue : duration * rounds));
        if (!finished || IsDone) return;
        Release();
        done?.Invoke();
    }

    void Begin()
    {
        begun = true;
        if (changed != 0 && !overtaken) Owner.Timeline.Overtake(this);
        begin?.Invoke();
        // An endless tween of no length would never let time pass.
        if (rounds < 0 && duration <= 0) duration = World.FrameTime;
        started?.Invoke();
    }

    void ShowAt(double played)
    {
        int now = (int)Math.Floor(played / duration + sameMoment);
        if (rounds > 0) now = Math.Min(now, rounds - 1);
        while (round < now)
        {
            Show(round, RoundEnd(round));
            if (IsDone) return;
            round++;
            if (loop != Loop.ThereAndBack) Rewind();
        }
        round = now;
        double part = Math.Clamp(played / duration - now, 0, 1);
        Show(now, loop == Loop.ThereAndBack && now % 2 == 1 ? 1 - part : part);
    }

    double RoundEnd(int round) => loop == Loop.ThereAndBack && round % 2 == 1 ? 0 : 1;

    void Show(int round, double part)
    {
        float eased = curve is null ? Easing.At(ease, (float)part) : curve((float)part);
        Apply(loop == Loop.Incremental ? eased + round : eased, part * duration);
    }

    private protected virtual void Apply(float eased, double seconds) 
    {
        if (!overtaken) apply?.Invoke(eased);
    }

    /// <summary>A new round starts: sequences put their parts back.</summary>
    private protected virtual void Rewind() { }

    // ---- as a part of a sequence, which then moves it

    internal double TotalTime => End;

    internal void JoinSequence() => Release();

    /// <summary>Shows the state after so many seconds; runs callbacks that are passed on the way forward.</summary>
    internal void ShowPart(double seconds, bool forward)
    {
        if (Owner.IsDestroyed || (!begun && seconds < delay - sameMoment)) return;
        bool wasAtEnd = at >= End - sameMoment && begun;
        at = seconds;
        if (!begun) Begin();
        if (duration <= 0) Show(0, seconds >= delay ? 1 : 0);
        else
        {
            if (!forward) round = 0;
            ShowAt(Math.Clamp(seconds - delay, 0, duration * Math.Max(1, rounds)));
        }
        if (forward && !wasAtEnd && at >= End - sameMoment) done?.Invoke();
    }
}
