namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Sight;

/// <summary>A guard's eyes: whether he sees the hunter, and the cone on the ground that shows what he sees.</summary>
public sealed class FieldOfView : Component
{
    const double blending = 0.15;

    readonly SightCone cone;
    ConePaint? idle, searching, found, shown, before;
    double changed;

    public FieldOfView() => cone = new(ViewCast);

    public required EnemyEntity enemyEntity { get; init; }

    public SKColor idleColor { get; init; } = SKColors.Yellow;
    public SKColor searchingColor { get; init; } = SKColors.Yellow;
    public SKColor foundColor { get; init; } = SKColors.Yellow;

    /// <summary>How far he sees.</summary>
    public float viewRadius { get; init; } = 5;
    /// <summary>The opening of the cone in degrees.</summary>
    public float viewAngle { get; set; } = 45;
    /// <summary>So many degrees of the drawn cone see nothing.</summary>
    public float detectionOffset { get; init; } = 1;

    public float meshResolution { get => cone.meshResolution; init => cone.meshResolution = value; }
    public float edgeDistanceThreshold { get => cone.edgeDistanceThreshold; init => cone.edgeDistanceThreshold = value; }

    /// <summary>The rim as last drawn.</summary>
    public ReadOnlySpan<Vector3> viewPoints => cone.Points;

    Vector2 eye => enemyEntity.position;

    protected override void LateUpdate()
    {
        LookForPlayer();
        SetMaterialProperty();
    }

    public void LookForPlayer()
    {
        if (!enemyEntity.activeOnStart || enemyEntity.isDead || GameManager.instance is not { player: { } player }) return;
        if (Sees(player.position)) enemyEntity.enemyState = EnemyEntity.State.Attacking;
        else if (enemyEntity.isShooting) enemyEntity.enemyState = EnemyEntity.State.Alert;
    }

    bool Sees(Vector2 place)
    {
        var way = place - eye;
        if (way.Length() >= viewRadius) return false;
        float aside = MathF.Abs(MathHelpers.DeltaAngle(enemyEntity.heading, MathHelpers.GetAngleFromVectorFloat(way)));
        return aside < (viewAngle - detectionOffset) / 2 && LevelManager.instance!.Yard.Walls.IsFree(eye, place);
    }

    public void SetMaterialProperty()
    {
        var now = enemyEntity.enemyState switch
        {
            EnemyEntity.State.Idle => idle ??= new(idleColor, viewRadius),
            EnemyEntity.State.Alert => searching ??= new(searchingColor, viewRadius),
            _ => found ??= new(foundColor, viewRadius),
        };
        if (now == shown) return;
        (before, shown, changed) = (shown, now, Scene.Now);
    }

    protected override void Draw(Painter painter)
    {
        if (shown is null) return;
        DrawFieldOfView();
        float part = before is null ? 1 : (float)Math.Min(1, (Scene.Now - changed) / blending);
        var place = Ground.ToLayer(eye);
        var rim = new HashCode();
        foreach (var point in viewPoints) rim.Add(point);
        var canvas = painter.CanvasFor((shown, part, place, rim.ToHashCode()));
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        if (part < 1) before!.Draw(canvas, viewPoints, eye, painter.Alpha * (1 - part));
        shown.Draw(canvas, viewPoints, eye, painter.Alpha * part);
        canvas.Restore();
    }

    /// <summary>Finds the outline anew.</summary>
    public void DrawFieldOfView() => cone.Trace(enemyEntity.heading, viewAngle);

    public ViewCastInfo ViewCast(float globalAngle)
    {
        var direction = DirectionFromAngle(globalAngle, isGlobal: true);
        bool hit = LevelManager.instance!.Yard.Walls.Cast(eye, direction, viewRadius, out float distance);
        return new(hit, new(eye + direction * distance, 0), distance, globalAngle);
    }

    public Vector2 DirectionFromAngle(float angle, bool isGlobal) => MathHelpers.GetVectorFromAngle(isGlobal ? angle : angle + enemyEntity.heading);

    protected override void OnDestroy()
    {
        idle?.Dispose();
        searching?.Dispose();
        found?.Dispose();
    }

    // ---- given

    public int edgeResolveIteration { get => cone.edgeResolveIterations; init => cone.edgeResolveIterations = value; }
    public EdgeInfo FindEdge(ViewCastInfo minViewCast, ViewCastInfo maxViewCast) => cone.FindEdge(minViewCast, maxViewCast);
}
