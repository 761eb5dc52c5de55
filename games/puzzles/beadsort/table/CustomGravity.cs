using System.Numerics;
using Zolo.Engine;

/// <summary>What pulls a bead: each has a gravity of its own, so that heaps press and what is let go drops at once.</summary>
public sealed class CustomGravity
{
    public const float Pouring = 1, Resting = 8, Dropped = 15;

    public static readonly float globalGravity = -9.81f * 100;

    public float gravityScale { get; set; } = Pouring;

    public void Pull(Body3D body) => body.Pull(new Vector3(0, globalGravity * gravityScale * Physics3D.StepTime, 0));
}
