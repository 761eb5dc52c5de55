namespace Zolo.Engine;

using System.Numerics;

/// <summary>Where a space is seen from. Looks along z until it is turned.</summary>
public sealed class Eye
{
    public Vector3 Position { get; set; } = new(0, 0, -10);
    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    /// <summary>Degrees from the lower to the upper edge of the picture.</summary>
    public float ViewAngle { get; set; } = 40;

    /// <summary>Above 0 nothing grows smaller with distance, and the picture is this high.</summary>
    public float FlatHeight { get; set; }

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 100;

    /// <summary>A turn that lasts no longer than a shake does; it comes on top.</summary>
    public Quaternion Shake { get; set; } = Quaternion.Identity;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public void LookAt(Vector3 point, Vector3? up = null)
    {
        var forward = Vector3.Normalize(point - Position);
        var right = Vector3.Normalize(Vector3.Cross(up ?? Vector3.UnitY, forward));
        var above = Vector3.Cross(forward, right);
        Rotation = Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, above.X, above.Y, above.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>From the space to the picture: x and y from -1 to 1, y up, depth from 0 to 1.</summary>
    public Matrix4x4 Matrix(float aspect)
    {
        var turn = Rotation * Shake;
        var view = Matrix4x4.CreateTranslation(-Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(turn));
        return view * (FlatHeight > 0
            ? Matrix4x4.CreateOrthographicLeftHanded(FlatHeight * aspect, FlatHeight, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(ViewAngle * MathF.PI / 180, aspect, Near, Far));
    }

    /// <summary>The point at that place of the picture, so far in front of the eye along its view.</summary>
    public Vector3 Point(Vector2 picture, float aspect, float ahead)
    {
        float half = FlatHeight > 0 ? FlatHeight / 2 : MathF.Tan(ViewAngle * MathF.PI / 360) * ahead;
        return Position + Vector3.Transform(new Vector3(picture.X * half * aspect, picture.Y * half, ahead), Rotation);
    }
}
