namespace DropBalls;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Kinds;

/// <summary>
/// Goes off a moment after a ball, another bomb, a spike or the pot has touched it. Balls near it are blown out of the
/// rack, other bombs follow, and a pot that it touched goes with it.
/// </summary>
public sealed class DB_Bomb : Piece
{
    const int mostFound = 210;
    const float reach = 2, deadly = 1.5f, force = 20;

    readonly List<Body3D> Cols = new(mostFound);

    public SKColor BombExplosivePhaseColor { get; init; } = new(0xFF, 0x3B, 0x1F);

    /// <summary>The warm-up has begun; it goes off once.</summary>
    public bool isDestroyed { get; private set; }

    /// <summary>What it touched last before that; the pot is never forgotten.</summary>
    public string OtherName { get; private set; } = "";

    protected override void OnEnable()
    {
        var body = Field.Physics.AddFree(name, position, Shape3D.Ball(Looks.BombSize / 2));
        body.Freedom = Freedom.Upright;
        body.Touched = OnCollisionEnter;
        Build(body, Looks.Bomb());
        body.Spin = new(0, 0, 5);
    }

    /// <summary>Only its shell rolls: cap, fuse and spark stay on top, so that nobody takes it for a ball.</summary>
    protected override void LateUpdate()
    {
        if (rigidBody is null) return;
        foreach (var sign in Parts.AsSpan(1)) (sign.Body, sign.Position) = (null, rigidBody.ShownPosition);
    }

    void OnCollisionEnter(Contact3D contact)
    {
        string other = contact.Other.Name;
        if (other == PotName) TouchPot();
        if (isDestroyed) return;
        OtherName = other;
        if (other is BombName or ColoredBallName or GreyBallName or SpikeName) WarmUp();
    }

    /// <summary>The pot goes with it, even when it goes off in the mouth before it has met the bottom.</summary>
    public void TouchPot()
    {
        if (OtherName == PotName) return;
        Log.Info(" <b>collide  with pot</b>");
        OtherName = PotName;
        WarmUp();
    }

    public void WarmUp()
    {
        if (isDestroyed) return;
        isDestroyed = true;
        var cold = meshRenderer!.Material;
        Node.Tween(0.7, part => Shown(look =>
            look.Material = cold with { Colour = NodeMotion.Mix(cold.Colour, BombExplosivePhaseColor, part), Glow = part * 0.6f }));
        Node.Tween(1.1, part => Shown(look => look.Scale = new(1 + 0.15f * part))).Then(Explode);

        void Shown(Action<Solid> change) { if (meshRenderer is { } look) change(look); }
    }

    void Explode()
    {
        if (rigidBody is null) return;
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        DB_GameManager.instance?.PlayBombExplosionSfx();
        if (OtherName == PotName) DB_Pot.instance?.BeDestroyedByBomb();
        else
        {
            Cols.Clear();
            Field.Physics.Overlap(position, reach, Cols, mostFound);
            bool freed = CheckObjectsToDestroy();
            var centre = new Vector3(position.X, position.Y, freed ? 0.2f : 0);
            foreach (var found in Cols)
                if (found.Name is ColoredBallName or GreyBallName) found.Blast(centre, reach, force);
        }
        PullPinEffects.instance?.Explosion(position);
        Node.Destroy();
    }

    /// <summary>Wakes the other bombs, and frees the balls that nothing shields. Whether there were any: then the level is lost.</summary>
    bool CheckObjectsToDestroy()
    {
        bool hit = false;
        var centre = new Vector3(position.X, position.Y, 0);
        foreach (var found in Cols)
        {
            if (found.Name == BombName && found.Owner is DB_Bomb other && other != this) { other.WarmUp(); continue; }
            var way = found.Position - position;
            if (new Vector2(way.X, way.Y).Length() > deadly) continue;
            if (Field.Physics.Ray(centre, found.Position) is not { Body.Name: ColoredBallName or GreyBallName } || !found.IsFree) continue;
            found.Freedom = Freedom.All;
            hit = true;
        }
        if (hit) DB_GameManager.instance?.OnLevelFailed("A bomb blew balls away!");
        return hit;
    }
}
