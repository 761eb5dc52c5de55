namespace Where_is_the_floor;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The ball is the lamp of this world: all stones take their colour from how near it is. </summary>
sealed class Lantern(Space space, Body3D ball, floor_GridManager grid) : Component
{
    readonly Solid pool = space.Add(new Solid(Shapes.Flat, new(SKColors.White, Glow: 0.6f, Art: Night.Glow("pool", 256, 0xFFB050, 0.6f))) { Scale = new(5) });

    /// <summary>The ball, and the hoops round it.</summary>
    public static void Light(Space space, Body3D ball, float radius)
    {
        space.Add(new Solid(Forms.Ball(4), new(Palette.Of(0xFFD873), Gloss: 0.95f, Glow: 0.75f)).Scaled(radius * 1.94f).On(ball));
        space.Add(new Solid(Shapes.Hoops(radius), new(Palette.Of(0xE07A1C), Gloss: 0.8f, Metal: 0.3f, Glow: 0.1f)).On(ball));
    }

    protected override void LateUpdate()
    {
        var at = ball.ShownPosition;
        foreach (var pillar in grid.Pillers)
        {
            if (!pillar.meshRenderer.Visible) continue;
            float grain = MathF.Sin(pillar.Top.X * 5.1f + pillar.Top.Z * 3.7f);
            float depth = Math.Clamp(pillar.Top.Y / grid.PillerInitialYPos, 0, 1);
            pillar.meshRenderer.Material = pillar.Tone.At(Vector3.Distance(pillar.Top, at), depth, 0.94f + 0.06f * grain);
        }
        Shine(grid.StartingFloor, Vector3.Distance(grid.StartingFloor.Place, at) * 0.8f);
        Shine(grid.FinishingFloor, 2);   // its gate lights it

        pool.Position = new(at.X, 0.015f, at.Z);
        pool.Visible = at.Y > 0;
        space.Shadows = (at with { Y = 0 } + new Vector3(0, 0, 2.5f), 7);
    }

    static void Shine(Floor floor, float distance) => floor.Piller.meshRenderer.Material = floor.Piller.Tone.At(distance);
}
