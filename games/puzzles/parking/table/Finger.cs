namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>The one touch that all cars follow. Each frame sees it begin, last or end; a quick tap takes two.</summary>
public sealed class Finger(SpaceView view) : Component
{
    Pointer? pointer;
    bool hasBegun, hasEnded;

    public static Finger? instance => World.Published<Finger>();

    public override int Order => -50;

    public bool Began { get; private set; }
    /// <summary>From the frame in which it began.</summary>
    public bool IsHeld { get; private set; }
    public bool Ended { get; private set; }

    /// <summary>Broken off, by a dialog for example: nothing was let go on purpose.</summary>
    public bool IsCancelled { get; private set; }

    /// <summary>On the view.</summary>
    public Vector2 Place { get; private set; }

    protected override void Awake()
    {
        Publish();
        World.Input.OneFingerOnly = true;
        view.Pressed = touch => { if (pointer is null) (pointer, hasBegun, hasEnded) = (touch, true, false); };
        view.Released = touch => { if (touch == pointer) hasEnded = true; };
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    protected override void Update()
    {
        (Began, hasBegun) = (hasBegun, false);
        Ended = hasEnded && !Began;
        IsHeld = pointer is not null && !Ended;
        if (pointer is null) return;
        Place = pointer.On(view);
        IsCancelled = pointer.IsCancelled;
        if (Ended) (pointer, hasEnded) = (null, false);
    }
}
