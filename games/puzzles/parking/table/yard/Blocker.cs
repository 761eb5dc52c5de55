namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>A post in the road. It rises some time after a car has driven over its plate, unless a car stands over it then.</summary>
public sealed class Blocker : Piece
{
    const float height = 1, radius = 0.2f;
    const double warning = 0.5, rise = 0.8, solidAfter = 0.1, fall = 0.2;

    Body3D body = null!;
    TimedStep? waiting;

    protected override Tag Role => Tag.ROAD_BLOCKER;

    public float cylinderDownThreshold { get; init; } = 5.5f;
    public float cylinderUpThreshold { get; init; } = -0.15f;

    public Solid glowCap { get; private set; } = null!;
    public Solid cylinder { get; private set; } = null!;
    public Tween? blockTweener { get; private set; }

    /// <summary>It is up, or high enough to crash a car.</summary>
    public bool isBlocked { get; private set; }

    /// <summary>How far it stands out of the road, as the level sets it; below 0 it is sunk.</summary>
    float Height
    {
        get => cylinder.Position.Y - position.Y;
        set => cylinder.Position = position + new Vector3(0, value, 0);
    }

    float Down => -localScale.Y * cylinderDownThreshold;

    protected override void Awake()
    {
        glowCap = Show(ObstacleForms.Cap, default);
        cylinder = Show(ObstacleForms.Post, ObstacleForms.Painted);
        body = Own(Yard.Physics.AddFixed(Node.Name, position + new Vector3(0, height / 2, 0), Shape3D.Cylinder(radius, height)));
        Init();
    }

    public void Init()
    {
        Glow(false);
        SetIsBlocked(false);
        Height = Down;
    }

    void Glow(bool isOn) => glowCap.Material = isOn ? ObstacleForms.Lit : ObstacleForms.Unlit;

    public void Block()
    {
        Glow(true);
        Halt();
        waiting = After(warning, () =>
        {
            var foot = position - new Vector3(0, 5 * localScale.Y, 0);
            if (Utility.Raycast(new(foot, Vector3.UnitY), out _, 20, Tag.CAR, _debug: true)) Log.Info("YES");
            else MoveUp();
        });
    }

    public void MoveUp()
    {
        Halt();
        Move(cylinderUpThreshold, rise);
        waiting = After(solidAfter, SetIsBlockedTrue);
    }

    public void SetIsBlockedTrue() => SetIsBlocked(true);

    /// <summary>Before that it stops nobody; a car that stands in it by then has met it.</summary>
    void SetIsBlocked(bool isBlocked) => this.isBlocked = body.IsSolid = isBlocked;

    public void Reset()
    {
        Halt();
        Init();
    }

    Tween Move(float to, double seconds)
    {
        float from = Height;
        return blockTweener = Node.Tween(seconds, part => Height = from + (to - from) * part).Ease(Ease.OutQuad);
    }

    void Halt()
    {
        blockTweener?.Stop();
        waiting?.Stop();
    }

    // ---- given

    public void Unblock()
    {
        Halt();
        Move(Down, fall).Then(() =>
        {
            SetIsBlocked(false);
            Glow(false);
        });
    }
}

/// <summary>Marks what belongs to a road blocker.</summary>
public sealed class RoadBlocker : Component;
