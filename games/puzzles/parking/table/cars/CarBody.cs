namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The car itself: a toy on four wheels that leans into curves and sees stars when it has crashed.</summary>
public sealed class CarBody : Piece
{
    public const float LightMass = 20;

    /// <summary>So heavy that a crash changes its speed by about 1.</summary>
    const float mass = 50;
    public const float Width = 1.2f, Length = 2.36f;
    const float height = 0.9f, restHeight = 0.09f, driveHeight = 0.15f;

    readonly Solid[] wheels = new Solid[4];
    readonly Solid[] stars = new Solid[3];
    Solid look = null!;
    CarModel model = null!;
    Vector3 last;
    float gone, lean, steer, heading, dizzy;
    double bumped = double.NegativeInfinity;
    bool jumps, seesStars;

    protected override Tag Role => Tag.CAR;

    public Body3D Body { get; private set; } = null!;

    protected override void Awake()
    {
        Body = Own(Yard.Physics.AddFree(Node.Name, position, Shape3D.Box(Width, height, Length).At(0, height / 2 - restHeight, 0)));
        (Body.Mass, Body.IsSwift, Body.Friction, Body.IsSolid) = (mass, false, 0.7f, false);
        Body.Damping = (0.004f, 0.02f);
        Node.Attach(new CarTest(this));
    }

    /// <summary>Of all models only the chosen one is kept.</summary>
    public void Dress(CarSkin skin, PlayerTone tone)
    {
        model = CarModels.Of(skin, tone);
        look = Show(new Solid(model.Mesh, new(SKColors.White, Gloss: 0.5f)));
        for (int i = 0; i < wheels.Length; i++) wheels[i] = Show(new Solid(CarModels.Wheel, new(SKColors.White, Gloss: 0.2f)));
        for (int i = 0; i < stars.Length; i++)
            stars[i] = Show(new Solid(CarModels.Star, new(SKColors.White, Glow: 0.6f)) { Visible = false, CastsShadow = false });
        last = Body.Position;
    }

    /// <summary>It is squeezed. After a crash it jumps too, and stars circle over its roof for as long as it stands there.</summary>
    public void Bump(bool isCrash) => (bumped, jumps, seesStars) = (Scene.Now, isCrash, isCrash);

    protected override void LateUpdate()
    {
        if (look is null) return;
        var place = Body.ShownPosition;
        var turn = Body.ShownRotation;
        float passed = MathF.Max(World.Delta, 0.001f), now = Utility.Heading(turn);
        float turned = MathF.IEEERemainder(now - heading, MathF.Tau) / passed, moved = Vector3.Dot(place - last, Vector3.Transform(Vector3.UnitZ, turn));
        (heading, last) = (now, place);
        bool drives = Node.Parent?.Get<CarPack>()?.pathTweer is not null;
        gone += moved;
        float soft = 1 - MathF.Exp(-12 * passed);
        lean += ((drives ? Math.Clamp(turned * 0.06f, -0.2f, 0.2f) : 0) - lean) * soft;
        steer += ((drives ? Math.Clamp(turned * 0.22f, -0.6f, 0.6f) : 0) - steer) * soft;

        // Over the ground it floats a little; nobody shall see that.
        place.Y = MathF.Max(0, place.Y - (drives ? driveHeight : restHeight));
        var (jump, squeeze) = Shock((float)(Scene.Now - bumped));
        look.Position = place + new Vector3(0, (jumps ? jump : 0) + (drives ? 0.02f * MathF.Sin(gone * 9) : 0), 0);
        look.Rotation = turn * Quaternion.CreateFromYawPitchRoll(0, 0, lean);
        look.Scale = new(1 + squeeze * 0.6f, 1 - squeeze * 0.4f, 1 - squeeze);
        for (int i = 0; i < 4; i++)
        {
            bool isFront = i > 1;
            var axle = new Vector3((i % 2 - 0.5f) * model.Track, model.WheelSize / 2, isFront ? model.Axles.Front : model.Axles.Back);
            wheels[i].Position = look.Position + Vector3.Transform(axle, turn);
            wheels[i].Rotation = turn * Quaternion.CreateFromYawPitchRoll(isFront ? steer : 0, gone / (model.WheelSize / 2), 0);
            wheels[i].Scale = new(model.WheelWidth / 0.24f, model.WheelSize / 0.52f, model.WheelSize / 0.52f);
        }
        CircleStars(place, passed);
    }

    /// <summary>How high it jumps after a bump, and how much it is squeezed.</summary>
    static (float Jump, float Squeeze) Shock(float time)
    {
        const float air = 0.42f, high = 0.7f;
        if (time is < 0 or > 1) return default;
        float hop = time < air ? time / air : time < air * 1.6f ? (time - air) / (air * 0.6f) : 0;
        return ((time < air ? high : high * 0.25f) * 4 * hop * (1 - hop), 0.28f * MathF.Exp(-time * 5) * MathF.Cos(time * 22));
    }

    void CircleStars(Vector3 place, float passed)
    {
        seesStars &= Node.Parent?.Get<CarPack>() is { destructed: true };
        dizzy = Math.Clamp(dizzy + (seesStars ? passed : -passed) * 4, 0, 1);
        for (int i = 0; i < stars.Length; i++)
        {
            stars[i].Visible = dizzy > 0;
            if (dizzy == 0) continue;
            float angle = (float)Scene.LoopNow * 4 + i * MathF.Tau / stars.Length;
            stars[i].Position = place + new Vector3(MathF.Sin(angle) * 0.62f, model.Height + 0.55f + 0.08f * MathF.Sin(angle * 2), MathF.Cos(angle) * 0.62f);
            stars[i].Rotation = Utility.Facing(-angle);
            stars[i].Scale = new(dizzy);
        }
    }
}
