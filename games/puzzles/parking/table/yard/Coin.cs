namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>A car that drives over it takes it; the next run lays it there again.</summary>
public sealed class Coin : Piece
{
    const float hover = 0.5f;

    protected override Tag Role => Tag.COIN;

    public Solid coinObject3d { get; private set; } = null!;
    /// <summary>What it has added to the total in this run.</summary>
    public int coinGiven { get; private set; }
    public bool visible { get; private set; } = true;
    public Tween? coinTweener { get; private set; }

    protected override void Awake()
    {
        coinObject3d = Show(ObstacleForms.Coin, ObstacleForms.Gold);
        coinObject3d.Position = position + new Vector3(0, hover, 0);
        Watch(Shape3D.Ball(0.4f)).Entered = body => { if (visible && DrivingCar(body) is not null) Pop(); };
        Init();
    }

    public void Init()
    {
        coinGiven = 0;
        visible = coinObject3d.Visible = true;
        coinTweener?.Stop();
        coinTweener = Node.Tween(1, part => coinObject3d.Rotation = rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitX, part * MathF.Tau))
            .Ease(Ease.Linear).Repeat(-1, Loop.Incremental);
    }

    public void Pop()
    {
        if (!visible) return;
        coinTweener?.Stop();
        visible = coinObject3d.Visible = false;
        coinGiven++;
        if (GameController.instance is { } game)
        {
            game.Coin++;
            game.PlayCoinCollected();
        }
        VFXSpawner.instance?.Spawn(VFXType.COIN_COLLECT_EFFECT, coinObject3d.Position, SKColors.Black);
    }

    public void Reset()
    {
        if (visible) return;
        if (GameController.instance is { } game) game.Coin -= coinGiven;
        Init();
    }
}
