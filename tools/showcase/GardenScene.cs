/*
 * Builds a walled garden in 3D with a turning lantern beam and a ball that rolls to and fro over a
 * path of stones. Build fills one Space with what is seen and one Physics3D with what is solid,
 * giving each stone and wall a matching entry in both. Lantern and Roller share these two: Lantern
 * casts rays against the walls to shape its light, and Roller adds the ball and turns it round at
 * the ends. The body name "wall" ties Build to Lantern.
 */
namespace Zolo.Showcase;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Palette;

/// <summary>The 3D corner for games on the ground: a lantern whose light ends at walls, a picture on the grass, and a ball that feels no seams.</summary>
public sealed class GardenScene : Scene
{
    const int stones = 50;
    const float stone = 0.24f, path = 2.5f;

    public GardenScene() => Name = "showcase_garden";

    protected override void Build(Stage stage)
    {
        var physics = new Physics3D();
        // The lamp stands behind the garden, so that shadows fall towards the viewer.
        var space = new Space
        {
            Light = Of(0xFFF0C6), LightStrength = 0.9f, LightWay = Vector3.Normalize(new(0.35f, -1, -0.3f)),
            Sky = Of(0x9494BE), Ground = Of(0xE2B4A2), Shadows = (Vector3.Zero, 10), ShadowDepth = 0.75f,
        };
        space.Eye.Position = new(0, 40, -16);
        (space.Eye.ViewAngle, space.Eye.Near) = (19, 10);
        space.Eye.LookAt(new(0, 0, 0.3f));

        // Everything that stands goes into one mesh and the flat ground into another, because
        // shadow casting is set per Solid and the ground has it switched off.
        Mesh standing = new(), ground = new();
        ground.Add(Forms.Sheet(), Of(0x4FA85E), default, new(12, 1, 18));
        Mesh slab = Forms.Block(1.1f, 0.2f, stone, 0.03f);
        for (int i = 0; i < stones; i++)
        {
            // Centres the row on z = 0: the first stone lies at -24.5 * 0.24 = -5.88 and the last
            // at 5.88. Stones are as deep as the step between them, so they touch. The integer
            // half needs an even count to stay centred.
            var at = new Vector3(path, 0, (i - stones / 2 + 0.5f) * stone);
            ground.Add(slab, Of(i % 2 == 0 ? 0xFFE3B8u : 0xEBC48Cu), at);
            // The body is placed by its centre, half its height up, so its top is at 0.2. Roller
            // starts the ball from that height.
            physics.AddFixed("stone", at + new Vector3(0, 0.1f, 0), Shape3D.Box(1.1f, 0.2f, stone));
        }
        // The first four entries are the outer walls, the other three the blocks inside. Each
        // gives x, z, width and depth.
        foreach (var (x, z, width, depth) in (ReadOnlySpan<(float, float, float, float)>)
            [(0, 6.6f, 8, 0.6f), (0, -6.6f, 8, 0.6f), (-3.7f, 0, 0.6f, 12.6f), (3.7f, 0, 0.6f, 12.6f),
                (-2.6f, 2.6f, 1.4f, 0.7f), (1, 4, 0.7f, 1.3f), (0.6f, 0.6f, 0.9f, 0.7f)])
        {
            standing.Add(Forms.Block(width, 0.8f, depth, 0.1f), Of(0xB07BD4), new(x, 0, z));
            // Lantern's rays look for this name, so a body named otherwise would let the light
            // through.
            physics.AddFixed("wall", new(x, 0.4f, z), Shape3D.Box(width, 0.8f, depth));
        }
        space.Add(new Solid(standing, new Material(SKColors.White)));
        space.Add(new Solid(ground, new Material(SKColors.White)) { CastsShadow = false });
        // The picture lies 0.02 above the grass, since two surfaces at the same height would
        // flicker through each other.
        space.Add(new Solid(Forms.Sheet(),
            new Material(SKColors.White, Art: Pictures.Get("showcase/ludo/board"))) { Position = new(-1, 0.02f, -3.2f), Scale = new(3.6f, 1, 3.6f) });
        space.Add(new Solid(Forms.Turned(24, new(0.5f, 0), new(0.5f, 1.4f)), new Material(Of(0xBFE8FF).WithAlpha(90), Gloss: 0.9f)).At(-2.7f, 0, 0.4f));
        space.Add(new Solid(Forms.Ball(), new Material(Of(0xD81F45), Gloss: 0.8f)).At(-2.7f, 0.35f, 0.4f).Scaled(0.7f));

        var view = stage.Add(new SpaceView(space).Fill());
        view.Attach(new PhysicsClock(physics));
        view.Attach(new Lantern(physics, space, new(-0.7f, 0, 2.2f)));
        view.Attach(new Roller(physics, space));
        stage.Add(Texts.Title("Fifty stones")).Anchored(0.5f, 0).At(0, 56);
    }

    /// <summary>Turns, and lights the ground as far as no wall stands in its way.</summary>
    sealed class Lantern(Physics3D physics, Space space, Vector3 place) : Component
    {
        const int rays = 60;
        const float angle = 1.1f, reach = 5;

        /// <summary>
        /// Added to the space once; Update then refills this same mesh each frame.
        /// </summary>
        readonly Solid beam = space.Add(new Solid(new Mesh(), new Material(Of(0xFFD23C).WithAlpha(150), Glow: 0.2f)));

        protected override void Awake() =>
            space.Add(new Solid(Forms.Turned(12, new(0.22f, 0), new(0.16f, 0.5f), new(0.26f, 0.6f), new(0.2f, 0.9f), new(0, 1)),
                new Material(Of(0xFFC12E), Gloss: 0.6f))).At(place.X, 0, place.Z);

        /// <summary>
        /// Rebuilds the light as a fan of triangles: point 0 is the lantern, followed by 61 rim
        /// points, each where its ray meets a wall or else at full reach.
        /// </summary>
        protected override void Update()
        {
            var mesh = beam.Mesh;
            mesh.Clear();
            mesh.Point(place with { Y = 0.05f }, Vector3.UnitY);
            for (int i = 0; i <= rays; i++)
            {
                // Spreads the rays over 1.1 radians, from -0.55 to 0.55 round a heading that grows
                // by half a radian a second, a full turn in about 12.6 seconds. The cast keeps the
                // division from being done in integers.
                var (x, z) = MathF.SinCos((float)Scene.Now * 0.5f + angle * (i / (float)rays - 0.5f));
                var end = place + new Vector3(x, 0, z) * reach + new Vector3(0, 0.4f, 0);
                // The ray runs level at 0.4, half the height of the walls. Stones and the ball are
                // filtered out, and with no hit the end stays at full reach.
                end = physics.Ray(place with { Y = 0.4f }, end, static body => body.Name == "wall")?.Point ?? end;
                mesh.Point(end with { Y = 0.05f }, Vector3.UnitY);
                // Rim point i has index i + 1 because the centre took 0, so this joins the
                // previous rim point to the new one; i = 1 gives 0, 1, 2. At i = 0 there is no
                // previous one yet.
                if (i > 0) mesh.Triangle(0, i, i + 1);
            }
        }
    }

    /// <summary>Sends a ball over the stones, and back.</summary>
    sealed class Roller(Physics3D physics, Space space) : Component
    {
        const float radius = 0.4f, speed = 2.5f, end = 5.2f;

        /// <summary>
        /// Starts at the near end of the path, resting on the stones: their top at 0.2 plus the
        /// radius.
        /// </summary>
        readonly Body3D ball = physics.AddFree("ball", new(path, 0.2f + radius, -end), Shape3D.Ball(radius));

        protected override void Awake()
        {
            ball.RollsEvenly = true;
            // Without damping the ball keeps its speed between the ends, where Roller sets it
            // anew.
            ball.Damping = (0, 0);
            // The ball form is 1 across, so scaling by twice the radius fits it to the body. The
            // band bulges to 0.505, just outside the ball's 0.5, so that it shows.
            space.Add(new Solid(new Mesh().Add(Forms.Ball(), Of(0x2459CE), default).Add(Forms.Turned(24, new(0.5f, -0.1f), new(0.505f, 0), new(0.5f, 0.1f)),
                Of(0xFFE07A), default), new Material(SKColors.White, Gloss: 0.7f)).Scaled(radius * 2).On(ball));
            Send(speed);
        }

        protected override void FixedUpdate()
        {
            // Turns the ball when it is past the end and still heading outwards, which is when
            // position and velocity have the same sign. At z = 5.21 and speed 2.5 it is sent back
            // at -2.5; on the next step the product is negative and it is left alone.
            if (MathF.Abs(ball.Position.Z) > end && ball.Position.Z * ball.Velocity.Z > 0) Send(-MathF.Sign(ball.Position.Z) * speed);
        }

        void Send(float along)
        {
            ball.Velocity = new(0, 0, along);
            // Speed divided by radius is the spin of a ball that rolls without slipping: 2.5 / 0.4
            // = 6.25 radians a second, with the sign following the direction.
            ball.Spin = new(along / radius, 0, 0);
        }
    }
}
