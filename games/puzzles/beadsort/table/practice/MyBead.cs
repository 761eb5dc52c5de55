namespace BeadSort;

using System.Numerics;
using Zolo.Engine;

/// <summary>A practice bead: it falls out of the sucker no faster than it rests.</summary>
public sealed class MyBead(Space space, Physics3D physics, BeadShape shape) : Bead(space, physics, shape)
{
    public override void Drop(Vector3 place, Vector3 speed) => Loosen(place, speed, CustomGravity.Resting);
}
