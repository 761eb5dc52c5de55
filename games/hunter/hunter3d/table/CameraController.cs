namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>
/// Looks down on the garden, which begins below the header. A wide window shows all of it and stands still. An upright one
/// follows the hunter, as far as the walls, where the garden is larger than the picture.
/// </summary>
sealed class CameraController(SpaceView view, Outlook outlook, PlayerController player) : Component
{
    const float header = 104, margin = 14, wallHeight = 0.7f;

    public static CameraController? Instance => World.Published<CameraController>();

    float maxBoundX, maxBoundZ, cellSize = 1;
    Vector3 place;
    bool isAside;
    Tween? stepping;

    public int smooting { get; init; } = 4;
    /// <summary>From the left to the right edge of an upright canvas.</summary>
    public float degreesAcross { get; init; } = 9.7f;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        LevelManager.levelManager!.OnLevelLoaded += () =>
        {
            isAside = false;
            SetCamBounds();
        };
        World.Screen.Resized += SetCamBounds;
        SetCamBounds();
    }

    protected override void OnDestroy() => World.Screen.Resized -= SetCamBounds;

    void SetCamBounds()
    {
        var level = LevelManager.levelManager!;
        (maxBoundX, maxBoundZ, cellSize) = (level.currentLevelWidth, level.currentLevelHeight, level.currentCellSize);
        stepping?.Stop();
        view.FillWindow(degreesAcross);
        place = default;
        Look();
        if (outlook.IsAcross) ShowAll();
        else
        {
            place = Goal;
            Look();
        }
    }

    // An odd number of cells reaches one farther to the right and away.
    Vector3 Low => new Vector3(-(int)maxBoundX / 2, 0, -(int)maxBoundZ / 2) * cellSize;
    Vector3 High => Low + new Vector3(maxBoundX, 0, maxBoundZ) * cellSize;

    /// <summary>On the ground and on top of the walls.</summary>
    Vector3[] Corners =>
        [.. new[] { 0, wallHeight }.SelectMany(up => new Vector3[] { new(Low.X, up, Low.Z),
            new(Low.X, up, High.Z), new(High.X, up, Low.Z), new(High.X, up, High.Z) })];

    Vector2 UpperLeft => new(margin, header);
    Vector2 LowerRight => new(isAside ? LevelFrame.BesideTheEnd : Scene.Root.Width - margin, Scene.Root.Height - margin);

    void ShowAll()
    {
        if (maxBoundX > 0) view.Frame(Corners, UpperLeft, LowerRight);
    }

    /// <summary>In a wide window the garden makes room for what is told beside it, until the next one is built.</summary>
    public void StepAside()
    {
        isAside = true;
        if (outlook.IsAcross) stepping = view.FrameWithin(0.6, Corners, UpperLeft, LowerRight);
    }

    // ---- an upright window

    /// <summary>Where the camera has to be for the hunter to be in the middle of what is seen, or as near to it as the walls allow.</summary>
    Vector3 Goal
    {
        get
        {
            var canvas = Scene.Root.Size;
            // The ground between the header and the edges, counted from where the camera stands.
            Vector3 left = Ground(new(margin, canvas.Y - margin), 0),
                right = Ground(canvas - new Vector2(margin), 0), top = Ground(new(canvas.X / 2, header), wallHeight);
            return new(Between(player.Position.X, Low.X - left.X, High.X - right.X), 0,
                Between(player.Position.Z - (left.Z + top.Z) / 2, Low.Z - left.Z, High.Z - top.Z));
        }
    }

    /// <summary>The point under a place of the canvas.</summary>
    Vector3 Ground(Vector2 canvas, float height)
    {
        Vector3 eye = view.Space.Eye.Position, way = view.ToSpace(canvas - view.Position, 1) - eye;
        return eye + way * ((height - eye.Y) / way.Y) - place;
    }

    /// <summary>In the middle when everything is in sight.</summary>
    static float Between(float wanted, float least, float most) => least > most ? (least + most) / 2 : Math.Clamp(wanted, least, most);

    protected override void LateUpdate()
    {
        if (outlook.IsAcross || GameManager.gameManager!.isPlayerDead || !player.isActive) return;
        // Worked out from where the camera stands, the goal trembles a little for ever.
        if (Goal is var goal && Vector3.Distance(place, goal) > 0.001f) place = Vector3.Lerp(place, goal, MathF.Min(1, World.Delta * smooting));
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
