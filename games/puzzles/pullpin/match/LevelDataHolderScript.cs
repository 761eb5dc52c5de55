namespace DropBalls;

using System.Numerics;

/// <summary>A bar or a peg of the rack.</summary>
/// <param name="BlockRotation">degrees about each axis</param>
public readonly record struct BlockInfo(Block BlockPrefab, Vector2 BlockPosition, Vector3 BlockRotation, Vector3 BlockScale);

/// <param name="PinPosition">where the body ends and the handle begins</param>
/// <param name="ZRotation">the way on which it slides out, in degrees; 0 is to the right</param>
/// <param name="XScale">how long the body is</param>
public readonly record struct PinInfo(Vector2 PinPosition, float ZRotation, float XScale);

/// <summary>Balls that appear at one point and push each other apart.</summary>
public readonly record struct BallSpawnInfo(Vector2 SpawnPosition, int TotalBallsToSpawn);

public readonly record struct SpikeInfo(Vector2 SpikePosition);

/// <summary>All of one level. <see cref="LevelReader"/> reads them from the files in levels/.</summary>
public sealed class LevelDataHolderScript
{
    public IReadOnlyList<BlockInfo> BlockInfos { get; init; } = [];
    public IReadOnlyList<PinInfo> PinInfos { get; init; } = [];
    public IReadOnlyList<BallSpawnInfo> ColoredBallSpawnInfo { get; init; } = [];
    public IReadOnlyList<BallSpawnInfo> GreyBallSpawnInfo { get; init; } = [];
    /// <summary>One big ball each; the count is not used.</summary>
    public IReadOnlyList<BallSpawnInfo>? BigBallSpawnInfo { get; init; }
    /// <summary>How many balls the pot must take.</summary>
    public int TotalBallCount { get; init; }
    public IReadOnlyList<SpikeInfo>? SpikeInfos { get; init; }
    public IReadOnlyList<Vector3>? BombSpawnPosition { get; init; }
    public Vector3 PotPosition { get; init; } = new(0, -1.42f, 0);
}
