namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>Follows the hunter, leans towards the nearest guard, trembles with every blow, and comes closer at his death.</summary>
/// <param name="camTransform">what trembles</param>
public sealed class CameraController(Node camTransform) : Component
{
    const float near = 5, lean = 1.25f, firstLook = 1.5f;

    public static CameraController? instance => World.Published<CameraController>();

    public bool closestEnemyOffset { get; init; } = true;

    /// <summary>The hunter, or the guard who shot him.</summary>
    public Mover? target { get; set; }
    public float smoothness { get; init; } = 3;

    /// <summary>How close the middle of the picture may come to the side walls.</summary>
    public Vector2 boundaryOffset { get; init; } = new(2.5f, 0);
    public Vector2 closestEnemyDir { get; private set; }
    public bool followPlayer { get; private set; }

    GameManager? game;

    protected override void Awake()
    {
        if (instance is not null) Log.Error("Multiple Camera Controller instances");
        else Publish();
    }

    protected override void Start()
    {
        game = GameManager.instance;
        if (game is not null) game.onPlayerDeath += Zoom;
        if (LevelManager.instance?.Yard is null) return;
        if (game is { isFirst: true })
        {
            FollowPlayer();
            return;
        }
        // The level opens on its guards.
        Scene.Camera.Position = new(Scene.Camera.Position.X, LevelManager.instance.GetBoundaryOfLevel().Y - 4);
        After(firstLook, FollowPlayer);
    }

    public void FollowPlayer() => followPlayer = true;

    protected override void LateUpdate()
    {
        if (!followPlayer || target is null) return;
        var wanted = target.position;
        if (game?.player is { } player && EnemyManager.instance?.GetClosestEnemy(player.position) is { } closest && closest != target)
        {
            var way = closest.position - wanted;
            closestEnemyDir = way == default ? default : Vector2.Normalize(way);
            if (way.Length() < near && closestEnemyOffset) wanted += closestEnemyDir * lean;
        }
        var boundary = LevelManager.instance!.GetBoundaryOfLevel();
        float aside = MathF.Max(0, boundary.X - boundaryOffset.X);
        wanted = new(Math.Clamp(wanted.X, -aside, aside), Math.Clamp(wanted.Y, -0.5f, MathF.Max(-0.5f, boundary.Y - 3.5f)));
        Scene.Camera.Position = Vector2.Lerp(Scene.Camera.Position, wanted, MathF.Min(1, smoothness * World.Delta));
    }

    public void ShakeCamera(float duration, float strenght)
    {
        // Half of it: the picture swings to both sides.
        camTransform.Shake(Ground.ToLayer(strenght) / 2, duration);
    }

    /// <summary>One unit less in height from the middle of the picture.</summary>
    public void Zoom()
    {
        float height = Scene.Root.Height / 2 / Camera.UnitsPerWorld;
        var camera = Scene.Camera;
        Node.Tween(() => camera.Zoom, zoom => camera.Zoom = zoom, height / (height - 1), 0.5);
    }

    protected override void OnDestroy()
    {
        if (game is not null) game.onPlayerDeath -= Zoom;
    }
}
