namespace Hunter;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Looks down on the garden. One that fits between the header and the edges of the canvas stands still; in a larger one
/// the picture follows the hunter as far as the walls.
/// </summary>
sealed class CameraController(SpaceView view, Outlook outlook, PlayerController player) : Component
{
    /// <summary>Who stands under the header can't be seen.</summary>
    const float header = 104, margin = 14, wallHeight = 0.7f;

    /// <summary>Between them lies the angle that shows a whole garden in a wide window.</summary>
    const float nearest = 5, farthest = 20;

    float maxBoundX, maxBoundZ, cellSize = 1;
    Vector3 place;

    public int smooting { get; init; } = 4;
    /// <summary>From the left to the right edge of an upright canvas.</summary>
    public float degreesAcross { get; init; } = 9.7f;

    protected override void Start()
    {
        LevelManager.levelManager!.OnLevelLoaded += SetCamBounds;
        World.Screen.Resized += SetCamBounds;
        SetCamBounds();
    }

    protected override void OnDestroy() => World.Screen.Resized -= SetCamBounds;

    void SetCamBounds()
    {
        var level = LevelManager.levelManager!;
        (maxBoundX, maxBoundZ, cellSize) = (level.currentLevelWidth, level.currentLevelHeight, level.currentCellSize);
        view.FillWindow(degreesAcross);
        if (outlook.IsAcross) Fit();
        place = Goal;
        Look();
    }

    /// <summary>All of the garden is in the picture.</summary>
    void Fit()
    {
        var eye = view.Space.Eye;
        (float least, float most) = (nearest, farthest);
        // Halving finds the angle: what is seen grows with it.
        for (int i = 0; i < 12; i++)
        {
            eye.ViewAngle = (least + most) / 2 * view.Height / Scene.Root.Height;
            place = default;
            Look();
            var (low, high) = Seen;
            if (high.X - low.X < Along || high.Y - low.Y < Deep) least = (least + most) / 2;
            else most = (least + most) / 2;
        }
    }

    // The garden as it lies in the picture: to the right, and away.
    float Along => cellSize * (outlook.IsAcross ? maxBoundZ : maxBoundX);
    float Deep => cellSize * (outlook.IsAcross ? maxBoundX : maxBoundZ);

    /// <summary>The ground between the header and the edges of the canvas, counted from where the camera stands: to the right, and away.</summary>
    (Vector2 Low, Vector2 High) Seen
    {
        get
        {
            var canvas = Scene.Root.Size;
            Vector2 left = Ground(new(margin, canvas.Y - margin), 0), right = Ground(canvas - new Vector2(margin), 0), top = Ground(new(canvas.X / 2, header), wallHeight);
            return (left, new(right.X, top.Y));
        }
    }

    /// <summary>The point under a place of the canvas.</summary>
    Vector2 Ground(Vector2 canvas, float height)
    {
        Vector3 eye = view.Space.Eye.Position, way = view.ToSpace(canvas - view.Position, 1) - eye;
        return Flat(eye + way * ((height - eye.Y) / way.Y) - place);
    }

    Vector2 Flat(Vector3 point) => outlook.IsAcross ? new(point.Z, -point.X) : new(point.X, point.Z);

    Vector3 Goal
    {
        get
        {
            // An odd number of cells reaches one farther to the right and away.
            int width = (int)maxBoundX, height = (int)maxBoundZ;
            Vector2 near = Flat(new(-width / 2, 0, -height / 2)), far = Flat(new(width - width / 2, 0, height - height / 2));
            Vector2 low = Vector2.Min(near, far) * cellSize, high = Vector2.Max(near, far) * cellSize, hunter = Flat(player.Position);
            var seen = Seen;
            var middle = hunter - (seen.Low + seen.High) / 2;
            return outlook.Seen(Between(middle.X, low.X - seen.Low.X, high.X - seen.High.X), 0, Between(middle.Y, low.Y - seen.Low.Y, high.Y - seen.High.Y));
        }
    }

    /// <summary>In the middle when everything is in sight.</summary>
    static float Between(float wanted, float least, float most) => least > most ? (least + most) / 2 : Math.Clamp(wanted, least, most);

    protected override void LateUpdate()
    {
        if (GameManager.gameManager!.isPlayerDead || !player.isActive) return;
        place = Vector3.Lerp(place, Goal, MathF.Min(1, World.Delta * smooting));
        Look();
    }

    void Look()
    {
        var eye = view.Space.Eye;
        eye.Position = place + outlook.Seen(0, 57, -32.6f);
        eye.LookAt(place + outlook.Seen(0, 0, 0.1f));
        // The lamp stands behind the garden, so that shadows fall towards the viewer.
        view.Space.LightWay = Vector3.Normalize(outlook.Seen(0.3f, -1, -0.3f));
        view.Space.Shadows = (place, Reach);
    }

    /// <summary>Shadows fall as far as one sees: in wide windows far into the woods.</summary>
    float Reach => 8.2f + 4.3f * view.Width / Scene.Root.Width;
}
