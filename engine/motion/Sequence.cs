/*
 * Lays tweens and calls out on one clock and plays them as a single tween. Append, Join, Insert,
 * Gap and Call place parts by their start second and stretch duration. Advance in Tween then
 * counts the rounds and reaches Apply, which moves the parts through ShowPart, while UntilInside
 * tells when the next part starts or ends. Set a tween's delay and repeats before adding it,
 * because duration is reckoned at that moment.
 */
namespace Zolo.Engine;

/// <summary>
/// Tweens and calls one after another, or side by side:
/// <c>new Sequence(node).Append(a).Join(b).Gap(0.2f).Call(Land)</c>. It repeats, pauses and ends like one tween.
/// </summary>
public sealed class Sequence : Tween
{
    const double sameMoment = 1e-9;

    readonly List<Part> parts = [];
    /// <summary>
    /// The second shown last; -1 lies before 0, so a call at 0 still counts as newly passed.
    /// </summary>
    double lastStart, shown = -1;

    sealed record Part(double Start, Tween? Tween, Action? Call)
    {
        public double End => Start + (Tween?.TotalTime ?? 0);
    }

    public Sequence(Node owner) : base(owner, 0, null, null) => Ease(Engine.Ease.Linear);

    /// <summary>After everything so far.</summary>
    public Sequence Append(Tween tween) => Insert(duration, tween);

    /// <summary>Beside the part added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>At a given second.</summary>
    public Sequence Insert(double at, Tween tween)
    {
        tween.JoinSequence();
        return Add(new Part(at, tween, null));
    }

    public Sequence Gap(double seconds)
    {
        // A Join after the gap starts with the gap: parts of 0.3 s and Gap(0.2) give lastStart
        // 0.3, duration 0.5.
        lastStart = duration;
        duration += seconds;
        return this;
    }

    public Sequence Call(Action action) => Add(new Part(duration, null, action));

    Sequence Add(Part part)
    {
        if (double.IsInfinity(part.End)) throw new ArgumentException("An endless tween cannot be part of a sequence.");
        // Equal starts keep the order in which they were added.
        int place = parts.FindIndex(other => other.Start > part.Start);
        parts.Insert(place < 0 ? parts.Count : place, part);
        lastStart = part.Start;
        duration = Math.Max(duration, part.End);
        return this;
    }

    private protected override double UntilInside(double at)
    {
        double next = double.PositiveInfinity;
        foreach (var part in parts)
        {
            // A part begins and ends at its exact moment, so that it reads and leaves the right values.
            if (part.Start > at + sameMoment) next = Math.Min(next, part.Start - at);
            if (part.End > at + sameMoment) next = Math.Min(next, part.End - at);
        }
        return next;
    }

    private protected override void Apply(float eased, double seconds)
    {
        bool forward = seconds >= shown;
        double from = shown;
        shown = seconds;
        // Backwards the last part goes first, so the earliest has the final say on a shared value.
        // A callback may stop the sequence midway.
        for (int i = 0; i < parts.Count && !IsDone; i++)
        {
            var part = parts[forward ? i : parts.Count - 1 - i];
            if (part.Tween is null)
            {
                // Calls run only forwards. One reached a hair early moves shown to its start, or
                // the next step would run it again.
                if (forward && part.Start > from && part.Start <= seconds + sameMoment) { if (part.Start > seconds) shown = part.Start; part.Call!(); }
            }
            else if (forward ? part.Start <= seconds + sameMoment && part.End >= from - sameMoment : part.Start <= from)
                part.Tween.ShowPart(Math.Clamp(seconds - part.Start, 0, part.Tween.TotalTime), forward);
        }
    }

    internal override void BeforeTurn()
    {
        foreach (var part in parts) part.Tween?.BeforeTurn();
    }

    internal override void AfterTurn()
    {
        foreach (var part in parts) part.Tween?.AfterTurn();
    }

    private protected override void Rewind()
    {
        // Last to first, so the earliest start values remain.
        for (int i = parts.Count - 1; i >= 0; i--) parts[i].Tween?.ShowPart(0, forward: false);
        shown = -1;
    }
}
