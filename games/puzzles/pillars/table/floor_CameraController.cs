namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;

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

    protected override void Awake()
    {
        Publish();
        ball = Sphere.Position;
        World.Screen.Resized += UpdateFOV;
        UpdateFOV();
    }

    protected override void OnDestroy() => World.Screen.Resized -= UpdateFOV;

    public void UpdateFOV()
    {
        view.FillWindow(Scene.Root.IsWide ? Wide.horizontalFoV : horizontalFoV);
        Look();
    }

    public void Follow()
    {
        ball = Sphere.ShownPosition with { Y = ball.Y };
        Look();
    }

    void Look()
    {
        var (stand, aim) = Scene.Root.IsWide ? (Wide.CameraOffset, Wide.LookatOffset) : (CameraOffset, LookatOffset);
        view.Space.Eye.Position = ball + stand;
        view.Space.Eye.LookAt(ball + aim);
    }

    /// <summary>The display shows the ball between two steps of the physics; so must the camera.</summary>
    protected override void Update()
    {
        if (floor_SphereMovement.instance is { shouldFollowCamera: true }) Follow();
    }
}
