namespace Hunter;

using System.Numerics;

public static class Utility
{
    /// <summary>The middle of the cell that holds a point.</summary>
    public static Vector3 GetImprovedPos(Vector3 pos) => new(MathF.Floor(pos.X) + 0.5f, 0, MathF.Floor(pos.Z) + 0.5f);
}
