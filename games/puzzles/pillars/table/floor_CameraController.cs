namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>Follows the ball, always at the same height: one that falls drops out of sight.</summary>
public sealed class floor_CameraController(SpaceView view, Body3D Sphere) : Component
{
    public static floor_CameraController? instance => World.Published<floor_CameraController>();

    /// <summary>Where the camera stands and what it looks at, as seen from the ball.</summary>
    public Vector3 CameraOffset { get; init; }
    public Vector3 LookatOffset { get; init; }
    /// <summary>Degrees from the left to the right edge of the canvas.</summary>
    public float horizontalFoV { get; init; } = 90;

    /// <summary>
    /// The same for a wide window. It is low, so the eye stands nearer and looks down more: the ball rolls near the middle then,
    /// as large as before, and the gate stays in sight.
    /// </summary>
    public (Vector3 CameraOffset, Vector3 LookatOffset, float horizontalFoV) Wide { get; init; }

    Vector3 ball;
    float aside;

    protected override void Awake()
    {
        Publish();
        ball = Sphere.Position;
        World.Screen.Resized += UpdateFOV;
        UpdateFOV();
    }

    protected override void OnDestroy() => World.Screen.Resized -= UpdateFOV;

    /// <summary>From farther off and as large as before, nothing looks slanted beside the middle.</summary>
    float Far => Scene.Root.IsWide ? 1 + aside : 1;

    public void UpdateFOV()
    {
        float degrees = Scene.Root.IsWide ? Wide.horizontalFoV : horizontalFoV;
        view.FillWindow(2 * MathF.Atan(MathF.Tan(degrees * MathF.PI / 360) / Far) * 180 / MathF.PI);
        Look();
    }

    public void Follow()
    {
        ball = Sphere.ShownPosition with { Y = ball.Y };
        Look();
    }

    void Look()
    {
        var eye = view.Space.Eye;
        var (stand, aim) = Scene.Root.IsWide ? (Wide.CameraOffset * Far, Wide.LookatOffset) : (CameraOffset, LookatOffset);
        eye.Position = ball + stand;
        eye.LookAt(ball + aim);
        if (Far == 1) return;
        float room = (Scene.Root.Width - LevelFrame.BesideTheEnd) / 2 * aside, away = stand.Length();
        eye.Position += view.ToSpace(new(room, 0), away) - view.ToSpace(default, away);
    }

    /// <summary>In a wide window the ball makes room for what is told beside it.</summary>
    public void StepAside() => Node.Tween(0.8, part =>
    {
        aside = part;
        UpdateFOV();
    }).Ease(Ease.InOutSine);

    /// <summary>The display shows the ball between two steps of the physics; so must the camera.</summary>
    protected override void Update()
    {
        if (floor_SphereMovement.instance is { shouldFollowCamera: true }) Follow();
    }
}
