namespace Hunter;

using System.Numerics;
using Zolo.Engine;

/// <summary>Looks down on the garden, and follows the hunter where the garden is larger than the picture.</summary>
public sealed class CameraController(SpaceView view, PlayerController player) : Component
{
    const float seenAcross = 10, seenAlong = 18;

    static readonly Vector3 eye = new(0, 57, -32.6f), aim = new(0, 0, 0.1f);

    float maxBoundX, maxBoundZ, cellSize = 1, maxX, maxZ;
    Vector3 place;

    public int smooting { get; init; } = 4;
    /// <summary>From the left to the right edge of the canvas.</summary>
    public float degreesAcross { get; init; } = 9.7f;

    protected override void Start()
    {
        LevelManager.levelManager!.OnLevelLoaded += SetCamBounds;
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroy() => World.Screen.Resized -= Fit;

    void Fit()
    {
        view.FillWindow(degreesAcross);
        Look();
    }

    /// <summary>Shadows fall as far as one sees: in wide windows far into the woods.</summary>
    float Reach => 8.2f + 4.3f * view.Width / Scene.Root.Width;

    void SetCamBounds()
    {
        var level = LevelManager.levelManager!;
        (maxBoundX, maxBoundZ, cellSize) = (level.currentLevelWidth, level.currentLevelHeight, level.currentCellSize);
        float narrow = view.Width / view.Height <= 0.5f ? 1 : 0;
        maxX = maxBoundX > seenAcross / cellSize ? (maxBoundX - seenAcross / cellSize) / 2 + narrow : 0;
        maxZ = maxBoundZ > seenAlong / cellSize ? (maxBoundZ - seenAlong / cellSize) / 2 : 0;
        place = Goal;
        Look();
    }

    /// <summary>An odd number of cells reaches one farther to the right and away.</summary>
    Vector3 Goal => new(
        Math.Clamp(player.Position.X, maxBoundX > seenAcross && maxBoundX % 2 != 0 ? cellSize - maxX : -maxX, maxX), 0,
        Math.Clamp(player.Position.Z, -maxZ, maxBoundZ > seenAlong && maxBoundZ % 2 != 0 ? maxZ + cellSize : maxZ));

    protected override void LateUpdate()
    {
        if (GameManager.gameManager!.isPlayerDead || !player.isActive) return;
        place = Vector3.Lerp(place, Goal, MathF.Min(1, World.Delta * smooting));
        Look();
    }

    void Look()
    {
        view.Space.Eye.Position = place + eye;
        view.Space.Eye.LookAt(place + aim);
        view.Space.Shadows = (place, Reach);
    }
}
