namespace DropBalls;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Bursts that are painted over the space: explosions, a big ball that pops.</summary>
public sealed class PullPinEffects(Particles particles) : Component
{
    static readonly Spray
        smoke = new() { Count = 16, Art = Pictures.Get("pullpin/effects/smoke"), Speed = (60, 260), Size = (70, 150), Seconds = (0.5f, 1.1f),
            Gravity = -60, Drag = 3, Colours = [new(0x5B, 0x46, 0x78), new(0x8A, 0x74, 0xA8), new(0xE9, 0xC3, 0xD2)] },
        flames = new() { Count = 26, Speed = (260, 760), Size = (14, 34), Seconds = (0.25f, 0.55f), Gravity = 0,
            Drag = 3, Colours = [new(0xFF, 0xE0, 0x7A), new(0xFF, 0xA4, 0x1A), new(0xFF, 0x5A, 0x2A)] };

    public static PullPinEffects? instance => World.Published<PullPinEffects>();

    protected override void Awake() => Publish();

    static Vector2 At(Vector3 place) => Playfield.instance!.View.ToView(place);

    public void Explosion(Vector3 place)
    {
        particles.Burst(smoke, At(place));
        particles.Burst(flames, At(place));
        var flash = particles.Add(new Image("pullpin/effects/glow")).Sized(520, 520).At(At(place));
        flash.Colour = new SKColor(0xFF, 0xE9, 0xA6);
        flash.ScaleTo(1.4f, 0.25);
        flash.FadeTo(0, 0.3).Then(flash.Destroy);
    }

    public void Burst(Vector3 place, SKColor colour) =>
        particles.Burst(Spray.Sparks with { Count = 22, Speed = (200, 520), Size = (8, 18), Colours = [colour, SKColors.White] }, At(place));
}
