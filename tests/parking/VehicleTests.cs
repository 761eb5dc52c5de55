/*
 * Drives a jeep and a walker through simulated key presses, then reads the result from the physics
 * body, the cameras, the label and the sound. xunit makes a new VehicleTests for each fact, so
 * each begins with its own World and a PlainScene that has already run for four seconds. Keys
 * pressed on world.Input take effect as Step or Play moves time on, so a check must follow some
 * played time.
 */
namespace Zolo.Tests;

using System.Numerics;
using KeyboardVehicles;
using Zolo.Engine;

public class VehicleTests
{
    /// <summary>A jeep on a plain, and somebody who stands beside it and looks at it.</summary>
    sealed class PlainScene : Scene
    {
        public VehicleController Jeep = null!;
        public PlayerLook Walker = null!;
        public Viewpoint Eyes = null!;
        public readonly Label Speed = new("");

        sealed class Legs : Component;

        protected override void Build(Stage stage)
        {
            var physics = new Physics3D { Sleeps = false };
            physics.AddFixed("ground", new(0, -1, 0), Shape3D.Box(400, 2, 400));
            var eye = new Eye();
            stage.Attach(new PhysicsClock(physics));

            var body = physics.AddFree("jeep", new(0, 0.9f, 0), Shape3D.Box(1.6f, 0.6f, 3));
            (body.Mass, body.IsSwift) = (800, false);
            var jeep = stage.Add(new Node("Jeep") { Tag = PlayerLook.VehicleTag });
            body.Owner = jeep;
            Node inside = jeep.Add(new Node("Seat").With(new Viewpoint(eye, body))), behind = jeep.Add(new Node("Behind").With(new Viewpoint(eye, body)));
            Jeep = new(body)
            {
                maxMotorTorque = 600, maxSteeringAngle = 25, FirstPersonCam = inside,
                ThirdPersonCam = behind, SpeedText = Speed, Sound = jeep.Attach(new EngineSound("none")),
                CenterOfMass = new(0, -0.3f, 0), Vehicle_Info = [Axle(1.1f, false, true), Axle(-1.1f, true, false)],
            };
            jeep.Attach(Jeep);

            // A quarter turn about Y carries +Z to +X, so from x = -2.5 the walker looks at the
            // jeep's side, which is 0.8 from its middle and therefore 1.7 away.
            Eyes = new(eye) { Position = new(-2.5f, 0.7f, 0), Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2) };
            var legs = new Legs();
            Walker = new(physics) { Cam = Eyes, PlayerController = legs, PlayerVehicleUI = stage.Add(new Node("Controls")) };
            stage.Add(new Node("Walker").With(Eyes).With(legs).With(Walker));

            // With the calls above, the front axle at z = 1.1 steers and the rear one at -1.1
            // drives.
            Vehicle_Wheels Axle(float z, bool motor, bool steering) =>
                new(Wheel(-0.8f, z), Wheel(0.8f, z), new(new Mesh(), default), new(new Mesh(), default), motor, steering, false);
            WheelCollider Wheel(float x, float z) => jeep.Attach(new WheelCollider(physics, body, new(x, -0.1f, z)));
        }
    }

    readonly World world = new();
    readonly PlainScene scene;

    public VehicleTests()
    {
        scene = world.Open(new PlainScene());
        // The jeep starts at y = 0.9 and needs this time to drop onto its springs and come to
        // rest.
        world.Play(4);
    }

    Body3D Body => scene.Jeep.Body;

    /// <summary>
    /// Holds the key for one frame and lets one pass with it up, so two taps in a row are two
    /// presses and not one long one.
    /// </summary>
    void Tap(Key key)
    {
        world.Input.Press(key);
        world.Step(World.FrameTime);
        world.Input.Release(key);
        world.Step(World.FrameTime);
    }

    [Fact]
    public void It_stands_on_its_springs_drives_steers_brakes_and_reverses()
    {
        Assert.InRange(Body.Position.Y, 0.4f, 0.9f);
        Assert.True(Body.Velocity.Length() < 0.02f, $"{Body.Velocity} {Body.Spin} {Body.Position} {Body.Rotation}");
        Assert.Equal(600, scene.Jeep.Vehicle_Info[0].leftWheel.brakeTorque);   // at rest, with no key held
        scene.Jeep.InVehicle = true;
        world.Input.Press(Key.W);
        world.Play(3);
        Assert.InRange(Body.Velocity.Z, 4, 20);
        // Metres per second times 3.6 gives km/h: a speed of 10 must read "36 km".
        Assert.Equal($"{Body.Velocity.Length() * 3.6f:f0} km", scene.Speed.Text);
        // Pitch is 0.9 at rest and gains 0.8 for each 15 of speed, so 7.5 gives 1.3.
        Assert.Equal(0.9f + Body.Velocity.Length() / 15 * 0.8f, scene.Jeep.Sound.Pitch, 0.02f);
        world.Input.Press(Key.D);
        world.Play(1);
        Assert.True(Body.Position.X > 0.5f);
        Assert.True(Vector3.Transform(Vector3.UnitY, Body.Rotation).Y > 0.9f);   // on its wheels
        world.Input.ReleaseAll();
        world.Play(4);
        Assert.True(Body.Velocity.Length() < 0.1f);
        world.Input.Press(Key.S);
        world.Play(2);
        Assert.Equal(1, scene.Jeep.Direction);
        // The jeep has turned by now, so its speed is taken along its own forward axis; below -1
        // means it rolls backwards.
        Assert.True(Vector3.Dot(Body.Velocity, Vector3.Transform(Vector3.UnitZ, Body.Rotation)) < -1);
    }

    [Fact]
    public void E_gets_in_and_out_but_not_within_a_moment_and_V_changes_the_view()
    {
        Tap(Key.E);
        Assert.True(scene.Jeep.InVehicle && scene.Walker.PlayerVehicleUI.Active && !scene.Eyes.Enabled && !world.Screen.ShowsMouse);
        Assert.Equal("Jeep", scene.Walker.Node.Parent!.Name);
        // Only two frames after the first E, so this one must be ignored.
        Tap(Key.E);
        Assert.True(scene.Jeep.InVehicle);
        Assert.True(scene.Jeep.FirstPersonCam.Active);
        Tap(Key.V);
        Assert.True(scene.Jeep.ThirdPersonCam.Active && !scene.Jeep.FirstPersonCam.Active);
        Tap(Key.V);
        Assert.Equal(1, scene.Jeep.View);
        world.Play(0.3);
        Tap(Key.E);
        Assert.True(!scene.Jeep.InVehicle && scene.Eyes.Enabled && world.Screen.ShowsMouse && scene.Walker.CurrentVehicle is null);
        Assert.False(scene.Jeep.ThirdPersonCam.Active);
    }
}
