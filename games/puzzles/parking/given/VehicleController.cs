namespace KeyboardVehicles;

using System.Globalization;
using System.Numerics;
using Zolo.Engine;

/// <summary>The two wheels of an axle.</summary>
/// <param name="motor">is driven</param>
/// <param name="reverseTurn">steers the opposite way</param>
public sealed record Vehicle_Wheels(WheelCollider leftWheel, WheelCollider rightWheel,
    Solid leftWheelMesh, Solid rightWheelMesh, bool motor, bool steering, bool reverseTurn);

/// <summary>A vehicle that is driven with W, A, S and D; the space bar brakes and V changes the view.</summary>
public sealed class VehicleController(Body3D body) : Component
{
    const float rests = 1, turnsRound = 0.3f, brakes = 0.001f;
    const float switchPause = 0.2f;

    public float maxMotorTorque { get; init; }
    /// <summary>Degrees.</summary>
    public float maxSteeringAngle { get; init; }
    public required Node ThirdPersonCam { get; init; }
    public required Node FirstPersonCam { get; init; }
    public Label? SpeedText { get; init; }
    public Node? Exhaust { get; init; }
    public required EngineSound Sound { get; init; }
    public Vector3 CenterOfMass { get; init; }
    public List<Vehicle_Wheels> Vehicle_Info { get; init; } = [];

    public Body3D Body => body;

    /// <summary>A player drives it.</summary>
    public bool InVehicle { get; set; }
    /// <summary>0 from the seat, 1 from behind.</summary>
    public int View { get; private set; }
    /// <summary>0 forward, 1 reverse.</summary>
    public int Direction { get; private set; }

    public float motor { get; private set; }
    public float steering { get; private set; }
    public float brakeTorque { get; private set; }
    /// <summary>Seconds since the view was changed.</summary>
    public float TimeT { get; private set; }

    bool hidesMouse;

    protected override void Update()
    {
        float speed = body.Velocity.Length();
        Vehicle(speed);
        foreach (var axle in Vehicle_Info) axle.leftWheel.centerOfMass = axle.rightWheel.centerOfMass = CenterOfMass;
        HideMouse(InVehicle);
        FirstPersonCam.Active = InVehicle && View == 0;
        ThirdPersonCam.Active = InVehicle && View == 1;
        if (InVehicle) VehicleControl(speed);
        Sound.Enabled = InVehicle;
        if (Exhaust is not null) Exhaust.Active = InVehicle;
        Sound.Pitch = 0.9f + speed / 15 * 0.8f;

        TimeT += World.Delta;
        if (!World.Input.WasPressed(Key.V) || TimeT <= switchPause) return;
        View = 1 - View;
        TimeT = 0;
    }

    /// <summary>Gives the wheels what they are to do. The brake is that of the frame before.</summary>
    void Vehicle(float speed)
    {
        bool ahead = World.Input.IsHeld(Key.W), back = World.Input.IsHeld(Key.S);
        if (speed < rests && IsIdle()) motor = 0;
        if (ahead && Direction == 1 && speed < turnsRound) Direction = 0;
        if (back && Direction == 0 && speed < turnsRound) Direction = 1;
        if (brakeTorque > brakes || IsIdle()) (brakeTorque, motor) = (maxMotorTorque, 0);
        else brakeTorque = 0;

        foreach (var axle in Vehicle_Info)
        {
            if (axle.steering) axle.leftWheel.steerAngle = axle.rightWheel.steerAngle = axle.reverseTurn ? -steering : steering;
            if (axle.motor) axle.leftWheel.motorTorque = axle.rightWheel.motorTorque = motor;
            axle.leftWheel.brakeTorque = axle.rightWheel.brakeTorque = brakeTorque;
            Follow(axle.leftWheelMesh, axle.leftWheel);
            Follow(axle.rightWheelMesh, axle.rightWheel);
        }

        // The key of its direction is not held.
        bool IsIdle() => Direction == 0 ? !ahead : !back;

        static void Follow(Solid mesh, WheelCollider wheel)
        {
            wheel.GetWorldPose(out var position, out var rotation);
            (mesh.Position, mesh.Rotation) = (position, rotation);
        }
    }

    void VehicleControl(float speed)
    {
        motor = maxMotorTorque * Axis(Key.S, Key.W);
        steering = maxSteeringAngle * Axis(Key.A, Key.D);
        brakeTorque = Axis(Key.None, Key.Space);
        if (SpeedText is not null) SpeedText.Text = (speed * 3.6f).ToString("f0", CultureInfo.InvariantCulture) + " km";
    }

    int Axis(Key less, Key more) => (World.Input.IsHeld(more) ? 1 : 0) - (World.Input.IsHeld(less) ? 1 : 0);

    /// <summary>It comes back with the driver's feet on the ground, and with the end of the scene.</summary>
    void HideMouse(bool hides)
    {
        if (hidesMouse == hides) return;
        hidesMouse = hides;
        World.Screen.ShowsMouse = !hides;
    }

    protected override void OnDisable() => HideMouse(false);
}
