namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// The ball, and the finger that steers it: the ball rolls towards where the finger is as seen from where it went down, the
/// faster the farther. Let go, and it rolls on.
/// </summary>
public sealed class floor_SphereMovement(SpaceView view, Body3D rb) : Component
{
    public const string ObjectiveName = "obj", EndPointName = "end", GroundName = "gd";
    const float glide = 1;

    public static floor_SphereMovement? instance => World.Published<floor_SphereMovement>();

    /// <summary>250 roll it five units in a second.</summary>
    public float force { get; init; } = 250;
    /// <summary>So long a drag, in units of the world, gives full speed.</summary>
    public float SwipeMaxDistance { get; init; } = 3;
    /// <summary>The share of its turning that a ball loses in each step while nobody steers it.</summary>
    public float InitialAngularDrag { get; init; } = 0.06f;

    public required Trigger3D End { get; init; }
    public required Trigger3D Ground { get; init; }

    /// <summary>Called where a diamond has been taken.</summary>
    public Action<Vector3>? ObjEffect { get; set; }

    public Body3D rb { get; } = rb;
    public float SwipeDist { get; private set; }
    public bool isDragging { get; private set; }
    public bool isTouchLocked { get; private set; } = true;
    public bool shouldFollowCamera { get; private set; } = true;

    /// <summary>How far in front of the eye the ball is; there the finger touches the world.</summary>
    float ExtraForwardVector;
    Pointer? finger;
    Vector2 pressed;

    protected override void Awake()
    {
        Publish();
        view.Pressed = Press;
        view.Released = pointer =>
        {
            if (pointer != finger) return;
            if (!pointer.IsCancelled) Steer();   // a tap, or the end of a stroke, may be over before the next step
            LetGo();
        };
        End.Entered = _ => Finish();
        Ground.Entered = _ => Fall();
        AngularDrag = InitialAngularDrag;
    }

    float AngularDrag { set => rb.Damping = (0, value); }

    // ---- steering

    public void UnlockTouch() => isTouchLocked = false;

    void Press(Pointer pointer)
    {
        if (isTouchLocked || finger is not null) return;
        (finger, pressed, isDragging, AngularDrag) = (pointer, pointer.On(view), true, 0);
        ExtraForwardVector = Vector3.Distance(rb.Position, view.Space.Eye.Position);
    }

    void LetGo() => (finger, isDragging, AngularDrag) = (null, false, InitialAngularDrag);

    protected override void FixedUpdate()
    {
        if (shouldFollowCamera) floor_CameraController.instance?.Follow();
        if (isDragging) Steer();
    }

    void Steer()
    {
        // From where the finger went down to where it is; both move with the camera.
        var drag = view.ToSpace(finger!.On(view), ExtraForwardVector) - view.ToSpace(pressed, ExtraForwardVector);
        SwipeDist = MathF.Min(drag.Length(), SwipeMaxDistance);
        drag.Y = 0;
        var way = drag == default ? default : Vector3.Normalize(drag) * (force * Physics3D.StepTime * SwipeDist / SwipeMaxDistance);
        rb.Velocity = way with { Y = rb.Velocity.Y };
    }

    // ---- what it meets

    public void Take(Diamond diamond)
    {
        ObjEffect?.Invoke(diamond.Position);
        diamond.Take();
    }

    /// <summary>It glides to the middle of the finishing floor, wherever that lies in the world.</summary>
    void Finish()
    {
        Lock();
        rb.IsSolid = false;
        (rb.Velocity, rb.Spin, rb.Freedom) = (default, default, Freedom.None);
        var (from, to, turn) = (rb.Position, End.Position with { Y = rb.Position.Y }, rb.Rotation);
        Node.Tween(glide, part => (rb.Position, rb.Rotation) = (Vector3.Lerp(from, to, part), Quaternion.Slerp(turn, Quaternion.Identity, part)));
        floor_GameManager.instance?.OnLevelComplete();
    }

    void Fall()
    {
        if (floor_GridManager.instance is { } grid) grid.isdead = true;
        Lock();
        shouldFollowCamera = false;
        // By then it is out of sight. Else it falls, and is drawn, for as long as the result is shown.
        After(4, () => (rb.Velocity, rb.Freedom) = (default, Freedom.None));
        floor_GameManager.instance?.OnLevelFailed();
    }

    void Lock()
    {
        isTouchLocked = true;
        LetGo();
        End.Enabled = Ground.Enabled = false;
    }
}
