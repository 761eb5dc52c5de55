namespace BubbleShooter;

using System.Numerics;
using Zolo.Engine;

/// <summary>The finger on the sea: cannon and dots follow it, and when it lets go the bubble may fly.</summary>
public sealed class AimTouch(BubbleMatch match, BubbleField field, Launcher launcher, TutorialHand hand) : Component
{
    /// <summary>Only points above it aim.</summary>
    public const float LowestValue = 1010;

    /// <summary>Who holds longer aims: that is no click.</summary>
    const double clickTime = 0.3;

    Pointer? finger;
    Vector2 aimed;
    bool hasShot;   // with the last press

    /// <summary>
    /// The launcher is loaded, and nothing of the last shot is left to decide: only now can anything be changed. Who presses
    /// earlier aims as soon as it is so.
    /// </summary>
    public bool readyForShoot { get; set; }

    /// <summary>A hand shows how to aim, whenever nothing happens for a while.</summary>
    public bool Teaches { get; set; }

    /// <summary>Asked at every press; one that is taken, as by a notice that it puts away, aims at nothing.</summary>
    public Func<bool> Takes { get; set; } = static () => false;

    /// <summary>The finger was lifted over this way.</summary>
    public Action<AimPath> Chosen { get; set; } = static _ => { };

    protected override void Awake() => (Node.Pressed, Node.Released) = (Press, Release);

    void Press(Pointer pointer)
    {
        hand.ResetTutorial();
        if (Takes()) return;
        finger = pointer;
        aimed = default;
        if (readyForShoot) HandleTouchMove(pointer.On(Node));
    }

    protected override void Update()
    {
        if ((finger?.On(Node) ?? hand.Tip) is { } place && readyForShoot) HandleTouchMove(place);
        else if (Node.FromCanvas(World.Screen.FromPixel(World.Input.Mouse, Scene.Root.Size)) is { Y: > BubbleField.Ceiling and < LowestValue } mouse)
            launcher.Direction = mouse - Launcher.Place;
    }

    void HandleTouchMove(Vector2 place)
    {
        if (place == aimed) return;
        aimed = place;
        field.Aim = null;
        if (place.Y > LowestValue) return;
        var direction = place - Launcher.Place;
        launcher.Direction = direction;
        (field.Aim, field.AimArt) = (match.Aim(direction), Balls.Of(match));
    }

    void Release(Pointer pointer)
    {
        if (pointer != finger) return;
        if (readyForShoot) HandleTouchMove(pointer.On(Node));
        var path = field.Aim;
        Stop();
        // A double click is one shot.
        bool isAgain = hasShot && World.Input.IsSecondClick && pointer.Meant == pointer.Start && World.RealNow - pointer.PressedAt < clickTime;
        hasShot = readyForShoot && !pointer.IsCancelled && path is not null && !isAgain;
        if (hasShot) Chosen(path!);
        else if (readyForShoot) Teach();
    }

    public void Stop()
    {
        hand.ResetTutorial();
        (finger, field.Aim) = (null, null);
    }

    public void Teach(double after = TutorialHand.TutorialWaitTime)
    {
        if (Teaches) hand.StartTut_Invoke(Node, after);
    }
}
