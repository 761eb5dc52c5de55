namespace KeyboardVehicles;

using System.Numerics;
using Zolo.Engine;

/// <summary>A camera: while its node is active, the space is seen from there.</summary>
/// <param name="carrier">what it travels with; without one it stands in the space</param>
public sealed class Viewpoint(Eye eye, Body3D? carrier = null) : Component
{
    /// <summary>Counted from its carrier.</summary>
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    public Vector3 Place => carrier is null ? Position : carrier.ShownPosition + Vector3.Transform(Position, carrier.ShownRotation);
    public Quaternion Turn => carrier is null ? Rotation : carrier.ShownRotation * Rotation;
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Turn);

    protected override void LateUpdate() => (eye.Position, eye.Rotation) = (Place, Turn);
}
