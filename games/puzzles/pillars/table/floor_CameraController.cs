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

    float initialPosY, initialLootAtY;

    protected override void Awake()
    {
        Publish();
        initialPosY = Sphere.Position.Y + CameraOffset.Y;
        initialLootAtY = Sphere.Position.Y + LookatOffset.Y;
        World.Screen.Resized += UpdateFOV;
        UpdateFOV();
        Follow();
    }

    protected override void OnDestroy() => World.Screen.Resized -= UpdateFOV;

    /// <summary>A wide window has no header over the way, and shows it from nearer.</summary>
    public void UpdateFOV() => view.FillWindow(Scene.Root.IsWide ? horizontalFoV * 0.85f : horizontalFoV);

    public void Follow()
    {
        var ball = Sphere.ShownPosition;
        var eye = view.Space.Eye;
        eye.Position = new(ball.X + CameraOffset.X, initialPosY, ball.Z + CameraOffset.Z);
        eye.LookAt(new(ball.X + LookatOffset.X, initialLootAtY, ball.Z + LookatOffset.Z));
    }

    /// <summary>The display shows the ball between two steps of the physics; so must the camera.</summary>
    protected override void Update()
    {
        if (floor_SphereMovement.instance is { shouldFollowCamera: true }) Follow();
    }
}
