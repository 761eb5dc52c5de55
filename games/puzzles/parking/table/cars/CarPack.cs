namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// A car with its two pads and the line drawn for it. This part sets it up; the others draw its path (CarPack.Touch.cs) and
/// drive it (CarPack.Drive.cs).
/// </summary>
public sealed partial class CarPack : Component
{
    /// <summary>Each line lies a little higher than the one before.</summary>
    const float lineHeight = 0.03f, lineStep = 0.014f;
    const double setUpAfter = 0.1;

    // ---- what the level says

    public CarType CarType { get; set; } = CarType.DESTINATION_TYPE;
    public SKColorF color { get; set; } = CarColors.Of(CarColor.YELLOW);
    public CarSkin CarSkin { get; set; } = CarSkin.CAR_02;

    // ---- its parts

    public CarBody car { get; } = new();
    public Pad start { get; } = new(Tag.START);
    public Pad destination { get; } = new(Tag.DESTINATION);
    public CarPath path { get; } = new();
    public StartMarker StartVFXPrefabs { get; private set; } = null!;
    public DrawingTip RoadVFX { get; private set; } = null!;

    // ---- the filters of new points

    /// <summary>Points lie above the ground, and that counts: with less a resting finger adds one in every frame.</summary>
    public float minDistanceThreshold { get; init; } = 0.35f;
    public float minAngleThreshold { get; init; } = 45;
    public float minAngleCurrectThreshold { get; init; } = 45;
    /// <summary>Smooths a finished line once more.</summary>
    public bool PathSimplify { get; init; }
    /// <summary>Dust at every new point in place of the tip that runs along.</summary>
    public bool RoadVFX2enabled { get; init; }

    // ---- how it stands

    /// <summary>It has arrived since it last set out.</summary>
    public bool destinationReached { get; set; }
    /// <summary>It has crashed or met a wall.</summary>
    public bool destructed { get; set; }
    /// <summary>It is being moved back to its start: nothing counts on the way.</summary>
    public bool ingage { get; private set; }
    /// <summary>The level is complete.</summary>
    public bool lockInput { get; set; }

    public PlayerTone Tone { get; private set; } = null!;

    /// <summary>The node that carries it, with its parts.</summary>
    public Node OnNode()
    {
        var group = new Node("Car").With(new VuzoVuzovoTag(Tag.CAR)).With(this);
        foreach (var part in (ReadOnlySpan<Piece>)[car, start, destination]) group.Add(part.OnNode());
        return group;
    }

    protected override void Start()
    {
        Tone = CarColors.Tone(color);
        var space = Yard.instance!.Space;
        line = new(path, space, Tone, lineHeight + lineStep * Node.Index);
        RoadVFX = new(Node, space, Tone.Light);
        StartVFXPrefabs = new(space, Tone.Light);
        car.Body.Velocity = default;
        After(setUpAfter, Init);
    }

    PathLine line = null!;
    bool isReady;

    public void Init()
    {
        SetupCarModel();
        if (CarType == CarType.NON_DESTINATION_TYPE)
        {
            car.Body.Mass = CarBody.LightMass;
            destination.Hide();
        }
        start.Settle();
        destination.Settle();
        ResetPath();
        (car.Body.Position, car.Body.Rotation) = (start.position, start.rotation);
        SetupColor();
        line.Goal = CarType == CarType.DESTINATION_TYPE ? destination : null;
        Scene.Root.Turned += Repaint;
        isReady = true;
    }

    void Repaint()
    {
        if (CarType == CarType.DESTINATION_TYPE) PaintDestination();
    }

    protected override void OnDestroy() => Scene.Root.Turned -= Repaint;

    public void SetupCarModel()
    {
        car.Dress(CarSkin, Tone);
        car.Body.IsSolid = true;
    }

    public void SetupColor()
    {
        start.Paint(Bay.Mesh, new(Tone.Light), Vector3.One);
        if (CarType == CarType.DESTINATION_TYPE) SetUpDestinationSprite();
    }

    /// <summary>A car or a letter, with the sign of its colour. A colour that is none of the four gets a plain pad.</summary>
    public void SetUpDestinationSprite()
    {
        isLetter = World.Random.Next(2) == 1;
        PaintDestination();
    }

    bool isLetter;

    /// <summary>A letter is upright for whoever looks at it, however the pad lies.</summary>
    void PaintDestination()
    {
        float up = GameController.instance?.mainCamera?.UpHeading ?? 0;
        int quarters = (int)MathF.Round((Utility.Heading(destination.rotation) - up) / (MathF.PI / 2)) & 3;
        string style = !isLetter ? "car" : quarters % 2 == 0 ? "letter" : "letter-across";
        destination.Paint(Forms.Sheet(), CarColors.Kind(color) is null ? new(Tone.Main)
            : new(SKColors.White, Art: Pictures.Get($"parking/pads/{Tone.Name}-{style}")), Pad.Size with { Y = 1 }, isTurned: isLetter && quarters > 1);
    }

    protected override void Update()
    {
        if (!isReady) return;
        if (!lockInput) FollowTouch(Finger.instance!);
        UpdateVFX();
        line.Show(IsDrawing ? fingerOnGround : null, (float)Scene.LoopNow);
    }

    /// <summary>A ring on the start pad shows where a new line begins, once the car has left it.</summary>
    void UpdateVFX()
    {
        const float near = 0.1f;
        var place = car.Body.Position;
        bool isSmall = pathTweer is not null || Utility.Apart(place, destination.position) < near;
        StartVFXPrefabs.Show(Utility.Apart(place, start.position) >= near && !lockInput ? start.position : null, isSmall ? 0.5f : 1, (float)Scene.LoopNow);
    }
}
