namespace Where_is_the_floor;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The ring of light on the finishing floor. It shines through the fog, however far it is.</summary>
sealed class Gate(SpaceView view, Floor floor, Node beacon) : Component
{
    const float size = 1.5f;

    readonly Solid ring = view.Space.Add(new Solid(Forms.Ring(size, 0.15f, 48, 10), default));
    readonly Solid veil = view.Space.Add(new Solid(Shapes.Flat, new(SKColors.White, Glow: 1.5f, Art: Night.Glow("veil", 256, 0xFFE0A0, 0.9f)))
        { Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2), Scale = new(size * 2) });

    protected override void LateUpdate()
    {
        ring.Position = veil.Position = floor.Place + new Vector3(0, size + 0.05f, 0);
        float far = Vector3.Distance(view.Space.Eye.Position, floor.Place);
        ring.Material = new(Palette.Of(0xFFBE48), Gloss: 0.9f, Glow: 0.1f * MathF.Exp(far * view.Space.FogDensity * 2.3f));
        var place = view.ToView(ring.Position);
        beacon.Active = float.IsFinite(place.X);
        if (!beacon.Active) return;
        // Where the way leads far aside, its light still shines in from that edge.
        place.X = Math.Clamp(place.X, 0, view.Width);
        beacon.Position = view.Position + place;
        beacon.Scale = new(0.4f + 8 / far);
    }
}
