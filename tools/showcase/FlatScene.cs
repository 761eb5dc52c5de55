/*
 * Drops seventy balls and bricks into a tray and lets a tap blow them apart. Build makes the
 * physics space and a fixed outline for the tray, then attaches the space and Rain to one
 * full-screen node. Rain adds bodies over time and binds each to a Piece that draws it, while Blow
 * changes the velocity of bodies near the tap. Bodies live in world units and drawings in stage
 * units, so sizes and places are converted between the two.
 */
namespace Zolo.Showcase;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>The 2D physics corner: balls and bricks heap up in a tray. A tap blows them apart.</summary>
public sealed class FlatScene : Scene
{
    const float unit = Camera.UnitsPerWorld;

    public FlatScene() => Name = "showcase_flat";

    protected override void Build(Stage stage)
    {
        stage.Room();
        var space = new FlatSpace { Physics = { Gravity = new(0, -12) } };
        var tray = stage.Add(new Inset().Sized(664, 1000)).At(360, 640);
        // The tray's sides and floor, where the camera shows them.
        Vector2 Corner(float x, float y) => Camera.ToWorld(tray.Position + new Vector2(x * 326, y * 494));
        // One open line runs down the left side, along the floor and up the right. The sides start
        // at -3, which is 640 - 3 * 494 = -842 on the stage, far above the screen, so pieces
        // thrown high still meet a wall.
        space.Physics.Add(new FlatBody(FlatShape.Line(Corner(-1, -3), Corner(-1, 1), Corner(1, 1), Corner(1, -3))) { Kind = FlatKind.Fixed });

        var heap = stage.Add(new Node("Heap").Fill());
        heap.Attach(space);
        heap.Attach(new Rain(space));
        heap.Tapped = pointer => Blow(space.Physics, Camera.ToWorld(pointer.Position));
        stage.Add(Texts.Title("Tap the heap")).Anchored(0.5f, 0).At(0, 56);
    }

    static void Blow(FlatPhysics physics, Vector2 place)
    {
        // The filter takes free bodies within 1.4 world units, which leaves the fixed tray out.
        foreach (var body in physics.InCircle(place, 1.4f, body => body.Kind == FlatKind.Free))
            body.Velocity += Vector2.Normalize(body.Position - place + new Vector2(0, 0.2f)) * 9;
    }

    sealed class Rain(FlatSpace space) : Component
    {
        protected override void Start() => Run(All());

        IEnumerator<Wait> All()
        {
            for (int i = 0; i < 70; i++)
            {
                float size = 0.4f + 0.35f * World.Random.NextSingle();
                // Every third piece, beginning with the first, is a brick, which gives 24 bricks
                // and 46 balls.
                bool isBall = i % 3 != 0;
                var body = space.Physics.Add(new FlatBody(isBall ? FlatShape.Circle(size / 2) : FlatShape.Box(size * 1.5f, size))
                {
                    Position = new(World.Random.NextSingle() * 3 - 1.5f, 4.6f), Bounce = isBall ? 0.5f : 0.1f, Spin = 90,
                });
                // The drawing is sized from the same numbers as the body's shape, times the unit,
                // so what is seen matches what collides.
                space.Bind(body, Node.Add(new Piece(Palette.Players[i % 4], isBall).Sized((isBall ? size : size * 1.5f) * unit, size * unit)));
                yield return Wait.Seconds(0.09);
            }
        }
    }

    /// <summary>A ball or a brick in a player's colour.</summary>
    sealed class Piece(PlayerTone tone, bool isBall) : Surface
    {
        /// <summary>
        /// Joins the tone and the shape, the two things besides size that Paint depends on.
        /// </summary>
        protected override string Look { get; } = tone.Name + isBall;

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            var box = Box(0, 0, width, height);
            float radius = isBall ? height / 2 : 8;
            canvas.Fill(box, radius, tone.Dark);
            // The radius shrinks by the same 3 as the box, which keeps the dark edge equally wide
            // round the corners.
            canvas.Fill(SKRect.Inflate(box, -3, -3), radius - 3, [tone.Light, tone.Main]);
            canvas.Rim(SKRect.Inflate(box, -height / 4, -height / 4), isBall ? height / 4 : 4, 3, [White(0.5f), White(0.5f)]);
        }
    }
}
