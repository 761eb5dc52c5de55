namespace BeadSort;

using System.Numerics;

public enum BeadType { red, green, blue, cyan, white, yellow, purple, black }

/// <summary>The form of a tray.</summary>
public enum BeadHolderType { squareHalf = 1, squareOneForth, circleHalf, circleOneThird, circleOneForth, bati }

/// <summary>So many beads of a colour fall into a tray.</summary>
public readonly record struct BeadSpawnDivision(BeadType beadType, int beadCount);

public readonly record struct TransFormData(Vector3 position, Quaternion rotation, Vector3 scale);

/// <param name="maxBeadCount">how many beads of its colour fill the tray</param>
/// <param name="canvasData">where its percentage stands</param>
public sealed record BeadHolderData(Vector3 position, Quaternion rotation,
    BeadHolderType beadHolderType, BeadType beadType, int maxBeadCount, TransFormData canvasData)
{
    /// <summary>What falls into it at the start, in this order.</summary>
    public IReadOnlyList<BeadSpawnDivision> allSpawnDivisions { get; init; } = [];
}

public sealed record LevelData(IReadOnlyList<BeadHolderData> allHolderData, IReadOnlyList<TransFormData> allDeviders)
{
    /// <summary>All beads of the level.</summary>
    public int maxBeadCount { get; } = allHolderData.Sum(static holder => holder.allSpawnDivisions.Sum(static part => part.beadCount));
}
