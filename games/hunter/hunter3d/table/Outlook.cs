namespace Hunter;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// From which side the garden is seen: an upright window looks into it from the gate. In a wide one it lies across the
/// picture, with the gate at the left, and is as large as the window allows.
/// </summary>
sealed class Outlook(SpaceView view)
{
    /// <summary>From the garden as it is seen to the garden as it is.</summary>
    public static readonly Matrix4x4 Across = new(0, 0, 1, 0, 0, 1, 0, 0, -1, 0, 0, 0, 0, 0, 0, 1);

    public bool IsAcross => view.Scene!.Root.IsWide;

    /// <summary>What lies to the right, higher, and farther away on the picture.</summary>
    public Vector3 Seen(float right, float up, float away) => IsAcross ? new(-away, up, right) : new(right, up, away);
}
