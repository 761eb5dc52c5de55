namespace KeyboardVehicles;

using Zolo.Engine;

/// <summary>A walker who gets into the vehicle he looks at, and out again, with E.</summary>
public sealed class PlayerLook(Physics3D physics) : Component
{
    /// <summary>The tag of a vehicle's node; its body belongs to that node.</summary>
    public const string VehicleTag = "Vehicle";

    const float reach = 3, pause = 0.2f;

    public required Viewpoint Cam { get; init; }
    /// <summary>What lets him walk.</summary>
    public required Component PlayerController { get; init; }
    /// <summary>Shown while he drives.</summary>
    public required Node PlayerVehicleUI { get; init; }

    public Node? CurrentVehicle { get; private set; }
    public Hit3D? hit { get; private set; }
    /// <summary>Seconds since he got in or out.</summary>
    public float TimeT { get; private set; }

    Node? home;

    protected override void Start() => PlayerVehicleUI.Active = false;

    protected override void Update()
    {
        TimeT += World.Delta;
        bool isPressed = World.Input.WasPressed(Key.E);
        hit = physics.Ray(Cam.Place, Cam.Place + Cam.Forward * reach);
        if (isPressed && TimeT > pause && hit?.Body.Owner is Node { Tag: VehicleTag } vehicle && vehicle.Get<VehicleController>() is { InVehicle: false } free)
            GetIn(vehicle, free);
        if (isPressed && TimeT > pause && CurrentVehicle?.Get<VehicleController>() is { InVehicle: true } driven) GetOut(driven);
    }

    void GetIn(Node vehicle, VehicleController controls)
    {
        controls.InVehicle = true;
        Walks(false);
        controls.FirstPersonCam.Active = true;
        home = Node.Parent;
        Node.MoveUnder(vehicle);
        CurrentVehicle = vehicle;
        TimeT = 0;
    }

    void GetOut(VehicleController controls)
    {
        controls.InVehicle = false;
        Walks(true);
        controls.FirstPersonCam.Active = controls.ThirdPersonCam.Active = false;
        Node.MoveUnder(home!);
        CurrentVehicle = null;
        TimeT = 0;
    }

    void Walks(bool walks)
    {
        Cam.Enabled = PlayerController.Enabled = walks;
        PlayerVehicleUI.Active = !walks;
    }
}
