namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;

/// <summary>A pillar that waits in the dark and rises when the ball comes near; or one of the two floors, which never move.</summary>
public sealed class floor_Piller(CellType cellType, Vector3 place, Body3D boxCollider, Solid meshRenderer)
{
    const float half = 1;

    /// <summary>Its stone; the upper side lies at the top.</summary>
    public static Shape3D Body => Shape3D.Box(1, half * 2, 1);

    public CellType cellType { get; } = cellType;
    public bool isFloor => cellType is CellType.First_Floor or CellType.Second_Floor;
    public bool isBorder => cellType is CellType.Dropable_Border or CellType.Non_Dropable_Border;
    public bool isDropable => cellType is CellType.Dropable or CellType.Dropable_With_Diamond;

    /// <summary>Has reached its height for good.</summary>
    public bool hasLifted { get; private set; }

    public Solid meshRenderer { get; } = meshRenderer;
    public Body3D boxCollider { get; } = boxCollider;
    public Diamond? Diamond { get; set; }

    /// <summary>How its stone takes the light.</summary>
    public StoneTone Tone { get; set; }

    /// <summary>Turned off while nobody can see it.</summary>
    public bool IsOn { get; set; } = true;

    /// <summary>The middle of its upper side.</summary>
    public Vector3 Top { get; private set; } = place;

    public bool IsSolid
    {
        get => boxCollider.IsSolid;
        set
        {
            boxCollider.IsSolid = value;
            Settle();
        }
    }

    /// <summary>Rises to where it belongs with the ball so far away.</summary>
    /// <returns>whether it has just come to rest</returns>
    public bool Rise(float away, float depth)
    {
        if (hasLifted) return false;
        float height = HeightAt(away, depth);
        if (!isDropable && height >= (isBorder ? 0.75f : -0.05f)) (height, hasLifted) = (isBorder ? 0.8f : 0, true);
        if (height == Top.Y) return false;
        Top = Top with { Y = height };
        if (IsSolid) Settle();
        return hasLifted;
    }

    /// <param name="depth">how high it lies when it is sunk: below 0</param>
    public float HeightAt(float away, float depth)
    {
        var (sooner, top) = isBorder ? (2, 0.8f) : isDropable ? (0.4f, 0.3f) : (1.8f, 0);
        return Math.Clamp(depth * (away - sooner) / 6, depth, top);
    }

    void Settle() => boxCollider.Position = Top - new Vector3(0, half, 0);
}
