namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Follows the hunter, leans towards the nearest guard, trembles with every blow, and comes closer at his death. A yard
/// that fits between the header and the edges of the canvas stands still: in a wide window every yard does.
/// </summary>
/// <param name="camTransform">what trembles</param>
public sealed class CameraController(Node camTransform) : Component
{
    const float near = 5, lean = 1.25f, firstLook = 1.5f, wall = 0.5f;

    public static CameraController? instance => World.Published<CameraController>();

    public bool closestEnemyOffset { get; init; } = true;

    /// <summary>The hunter, or the guard who shot him.</summary>
    public Mover? target { get; set; }
    public float smoothness { get; init; } = 3;

    /// <summary>How close the middle of the picture may come to the side walls.</summary>
    public Vector2 boundaryOffset { get; init; } = new(2.5f, 0);
    public Vector2 closestEnemyDir { get; private set; }
    public bool followPlayer { get; private set; }

    /// <summary>The part of the canvas under which nobody can hide from view: not the header.</summary>
    public (Vector2 UpperLeft, Vector2 LowerRight) Free =>
        Scene.Root.IsWide ? (new(14, 100), new(1266, 708)) : (new(0, 128), Scene.Root.Size);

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
        Scene.Root.Turned += Turn;
        // The level opens on its guards.
        Fit(new(0, game is { isFirst: true } ? Yard.Bottom : LevelManager.instance.GetBoundaryOfLevel().Y));
        if (game is { isFirst: true }) FollowPlayer();
        else After(firstLook, FollowPlayer);
    }

    public void FollowPlayer() => followPlayer = true;

    void Turn() => Fit(target?.position ?? default);

    /// <summary>As large as the window allows, and at once where it belongs.</summary>
    void Fit(Vector2 look)
    {
        var (low, high) = Walls;
        var room = (Free.LowerRight - Free.UpperLeft) / ((high - low) * Camera.UnitsPerWorld);
        Scene.Camera.Zoom = Scene.Root.IsWide ? MathF.Min(1, MathF.Min(room.X, room.Y)) : 1;
        Scene.Camera.Position = Within(Ground.Seen(look));
    }

    /// <summary>The outer edges of the yard as it is seen. At the sides of an upright picture half of the wall is enough.</summary>
    (Vector2 Low, Vector2 High) Walls
    {
        get
        {
            var yard = LevelManager.instance!.Yard;
            float side = Scene.Root.IsWide ? wall : Scene.Root.Width / 2 / Camera.UnitsPerWorld - boundaryOffset.X;
            Vector2 one = Ground.Seen(new(-yard.Size.X / 2 - side, Yard.Bottom - wall)), other = Ground.Seen(new(yard.Size.X / 2 + side, yard.Ceiling + wall));
            return (Vector2.Min(one, other), Vector2.Max(one, other));
        }
    }

    /// <summary>Where the camera has to be for a place to lie in the middle, or as near to it as the walls allow.</summary>
    Vector2 Within(Vector2 seen)
    {
        var (low, high) = Walls;
        float scale = Camera.UnitsPerWorld * Scene.Camera.Zoom;
        Vector2 middle = Scene.Root.Size / 2, upperLeft = (Free.UpperLeft - middle) / scale, lowerRight = (Free.LowerRight - middle) / scale;
        return new(Between(seen.X - (upperLeft.X + lowerRight.X) / 2, low.X - upperLeft.X, high.X - lowerRight.X),
            Between(seen.Y + (upperLeft.Y + lowerRight.Y) / 2, low.Y + lowerRight.Y, high.Y + upperLeft.Y));

        static float Between(float wanted, float least, float most) => least > most ? (least + most) / 2 : Math.Clamp(wanted, least, most);
    }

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
        Scene.Camera.Position = Vector2.Lerp(Scene.Camera.Position, Within(Ground.Seen(wanted)), MathF.Min(1, smoothness * World.Delta));
    }

    public void ShakeCamera(float duration, float strenght)
    {
        // Half of it: the picture swings to both sides.
        camTransform.Shake(Ground.ToLayer(strenght) / 2, duration);
    }

    /// <summary>One unit less in height from the middle of the picture.</summary>
    public void Zoom()
    {
        var camera = Scene.Camera;
        float height = Scene.Root.Height / 2 / Camera.UnitsPerWorld / camera.Zoom;
        Node.Tween(() => camera.Zoom, zoom => camera.Zoom = zoom, camera.Zoom * height / (height - 1), 0.5);
    }

    protected override void OnDestroy()
    {
        if (game is not null) game.onPlayerDeath -= Zoom;
    }
}
