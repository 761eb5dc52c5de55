namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>A cardboard box. A car without a pad pushes it away, any other one crashes into it.</summary>
public sealed class Box : Piece
{
    public const float Size = 0.86f;
    const float weight = 4;
    const double wayBack = 0.2;

    Tween? move;

    protected override Tag Role => Tag.BOX;

    public Body3D Body { get; private set; } = null!;
    public Vector3 startPos { get; private set; }
    public Quaternion startRot { get; private set; }

    /// <summary>The box whose next touch is passed over: the two have told each other already.</summary>
    public Body3D? ignoreCollider { get; private set; }

    protected override void Awake()
    {
        Body = Own(Yard.Physics.AddFree(Node.Name, position, Shape3D.Box(Size * localScale.X, Size * localScale.Y, Size * localScale.Z)));
        (Body.Mass, Body.IsSwift, Body.Friction) = (weight, false, 0.6f);
        Body.Touched = Meet;
        Show(new Solid(ObstacleForms.Carton, ObstacleForms.Painted) { Scale = localScale }.On(Body));
    }

    protected override void Start()
    {
        const float drop = 0.2f;
        startPos = Yard.GroundAt(position, out var hit) ? position with { Y = hit.Point.Y + Size * localScale.Y / 1.9f + drop } : position;
        startRot = rotation;
        Init();
    }

    /// <summary>Back to its place.</summary>
    public void Init()
    {
        move?.Stop();
        Body.IsSolid = false;
        var (from, turned) = (Body.Position, Body.Rotation);
        move = Node.Tween(wayBack, part =>
        {
            (Body.Position, Body.Rotation) = (Vector3.Lerp(from, startPos, part), Quaternion.Slerp(turned, startRot, part));
            Body.Velocity = Body.Spin = default;
        }).Then(() => Body.IsSolid = true);
    }

    void Meet(Contact3D contact)
    {
        if (VuzoVuzovoTag.Of(contact.Other)?.Node.Get<Box>() is not { } other) return;
        if (ignoreCollider == contact.Other) ignoreCollider = null;
        else other.ignoreCollider = Body;
    }

    // ---- given

    public void Reset() => Init();
}
