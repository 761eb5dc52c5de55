namespace KeyboardVehicles;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// A wheel under a body: a spring that reaches to the ground, and a tyre that drives, steers, brakes and holds. It has no
/// weight of its own.
/// </summary>
/// <param name="place">where its spring begins, counted from the body</param>
public sealed class WheelCollider(Physics3D physics, Body3D body, Vector3 place) : Component
{
    public float radius { get; init; } = 0.4f;
    public float suspensionDistance { get; init; } = 0.25f;

    /// <summary>The part of the weight that one wheel carries.</summary>
    public float share { get; init; } = 0.25f;

    /// <summary>How much sideways or forward force the tyre takes, as a part of what presses it down.</summary>
    public float grip { get; init; } = 1.2f;

    public float motorTorque { get; set; }
    public float brakeTorque { get; set; }
    /// <summary>Degrees to the right.</summary>
    public float steerAngle { get; set; }

    /// <summary>From here the body's levers are counted.</summary>
    public Vector3 centerOfMass { get; set; }

    public bool isGrounded { get; private set; }

    float sunk = 0.25f, rolled;

    Quaternion Steered => body.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, steerAngle * MathF.PI / 180);
    Vector3 Top => body.Position + Vector3.Transform(place, body.Rotation);

    /// <summary>Where the wheel is seen, and how it has rolled.</summary>
    public void GetWorldPose(out Vector3 position, out Quaternion rotation)
    {
        position = Top - Vector3.Transform(Vector3.UnitY, body.Rotation) * sunk;
        rotation = Steered * Quaternion.CreateFromAxisAngle(Vector3.UnitX, rolled);
    }

    protected override void FixedUpdate()
    {
        // A tyre takes so much of its slip in one step: all of it, and four tyres together would take too much.
        const float time = Physics3D.StepTime, soft = 0.3f;
        var up = Vector3.Transform(Vector3.UnitY, body.Rotation);
        var ground = physics.Ray(Top, Top - up * (suspensionDistance + radius), other => other != body);
        isGrounded = ground is not null;
        sunk = ground is { } hit ? Math.Clamp(Vector3.Distance(Top, hit.Point) - radius, 0, suspensionDistance) : suspensionDistance;
        if (!isGrounded) return;

        // The spring carries its share when it is half pressed in, and is damped so that it does not swing.
        var lever = ground!.Value.Point - body.Position - Vector3.Transform(centerOfMass, body.Rotation);
        var speed = body.Velocity + Vector3.Cross(body.Spin, lever);
        float mass = body.Mass * share, stiffness = mass * physics.Gravity.Length() * 2 / suspensionDistance;
        float press = MathF.Max(0, (suspensionDistance - sunk) * stiffness - Vector3.Dot(speed, up) * 2 * MathF.Sqrt(stiffness * mass) * 0.6f);

        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Steered), side = Vector3.Transform(Vector3.UnitX, Steered);
        float along = Vector3.Dot(speed, ahead), across = Vector3.Dot(speed, side);
        float brake = MathF.Min(brakeTorque / radius, MathF.Abs(along) * mass / time * soft) * MathF.Sign(along);
        var hold = new Vector2(-across * mass / time * soft, motorTorque / radius - brake);
        if (hold.Length() > press * grip) hold = Vector2.Normalize(hold) * press * grip;

        body.Press(up * press + side * hold.X + ahead * hold.Y, body.Position + lever);
        rolled += along / radius * time;
    }
}
