namespace Hunter;

public enum EnemyType { assult = 1, guard = 2 }

/// <summary>What guards of one kind can do. Speeds are in units a second, angles in degrees.</summary>
public sealed record EnemyData(EnemyType enemyType)
{
    public static readonly EnemyData
        Assult = new(EnemyType.assult),
        Guard = new(EnemyType.guard) { normalSpeed = 1.1f, agroSpeed = 2.3f, turnSpeed = 200, sightRange = 4, diamondCount = 12 };

    public float sightRange { get; init; } = 4.5f;
    public float viewAngle { get; init; } = 70;
    public float normalSpeed { get; init; } = 1.35f;
    public float agroSpeed { get; init; } = 2.7f;
    public float turnSpeed { get; init; } = 260;
    public float hardChaseTime { get; init; } = 2;
    public float chaseTime { get; init; } = 3;
    public bool isRandomChase { get; init; } = true;

    public float fireInterval { get; init; } = 0.8f;
    public float damge { get; init; } = 1;
    /// <summary>How far a shot moves the hunter.</summary>
    public float damageThrust { get; init; } = 0.2f;

    /// <summary>So near to the hunter a guard hears another one fall.</summary>
    public float senseRange { get; init; } = 6;
    public int diamondCount { get; init; } = 8;
}
