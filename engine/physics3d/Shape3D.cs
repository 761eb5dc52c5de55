namespace Zolo.Engine;

using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

/// <summary>The form of a body or a trigger. Several make one body: <c>Shape3D.Box(1, 1, 1).At(0, 2, 0)</c>.</summary>
public sealed class Shape3D
{
    readonly Func<RigidBodyShape> make;

    Shape3D(Func<RigidBodyShape> make) => this.make = make;

    public static Shape3D Ball(float radius) => new(() => new SphereShape(radius));
    public static Shape3D Box(float width, float height, float depth) => new(() => new BoxShape(width, height, depth));

    /// <summary>Stands upright along y; the length is that of its straight part.</summary>
    public static Shape3D Capsule(float radius, float length) => new(() => new CapsuleShape(radius, length));

    /// <summary>Stands upright along y.</summary>
    public static Shape3D Cylinder(float radius, float height) => new(() => new CylinderShape(height, radius));

    /// <summary>The tightest form without hollows round these points.</summary>
    public static Shape3D Hull(params Vector3[] points) => new(() => new PointCloudShape(points.Select(static point => (JVector)point)));

    /// <summary>The same form elsewhere on the body.</summary>
    public Shape3D At(float x, float y, float z) => At(new Vector3(x, y, z), Quaternion.Identity);

    public Shape3D At(Vector3 place, Quaternion turn) =>
        new(() => new TransformedShape(make(), place, JMatrix.CreateFromQuaternion(turn)));

    internal RigidBodyShape Make() => make();
}
