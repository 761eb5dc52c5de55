namespace VuzoVuzovo;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Throws its sprays when it appears, and shows what hangs below it until it is over.</summary>
public sealed class Effect : Node
{
    readonly Particles particles;
    Spray[] sprays;

    public Effect(Particles particles, float lasts, params Spray[] sprays)
    {
        (this.particles, this.sprays) = (particles, sprays);
        TakesInput = false;
        Attach(new DestroyMe { killDuration = lasts });
    }

    public void Tint(SKColor colour)
    {
        sprays = [.. sprays.Select(spray => spray with { Colours = [colour] })];
        foreach (var child in Children.OfType<Image>()) if (child.Name != "Coin3dFX") child.Colour = colour;
    }

    protected override void OnActive(bool active)
    {
        if (active) foreach (var spray in sprays) particles.Burst(spray, Position);
    }

    // ---- the four of the game

    static readonly SKColor[] fire = [Palette.Of(0xFFE07A), Palette.Of(0xFFA41A), Palette.Of(0xFF5A2A)],
        dust = [Palette.Of(0xC8BEDC), Palette.Of(0xA79BC4), Palette.Of(0xE8E0F4)];

    public static Effect Arrival(Particles particles) => new(particles, 1,
        new Spray { Count = 26, Speed = (240, 560), Size = (8, 20), Seconds = (0.4f, 0.8f), Gravity = 500, Drag = 2.5f });

    public static Effect Shock(Particles particles)
    {
        var effect = new Effect(particles, 0.7f,
            new Spray { Count = 14, Speed = (60, 240), Size = (30, 76), Seconds = (0.4f, 0.9f), Gravity = -80, Drag = 3, Colours = dust },
            new Spray { Count = 20, Speed = (260, 680), Size = (8, 20), Seconds = (0.3f, 0.6f), Gravity = 500, Drag = 2, Colours = fire });
        var star = effect.Add(new Image("parking/crash-star")).Sized(230, 230);
        star.Attach(new ScaleUp { m_Duration = 0.28f, m_Ease = Ease.OutBack });
        star.FadeTo(0, 0.25).After(0.4);
        return effect;
    }

    /// <summary>The coin flies on into the purse.</summary>
    public static Effect Collected(Particles particles)
    {
        var effect = new Effect(particles, 1, Spray.Sparks with { Count = 16 });
        effect.Attach(new FlightToPurse());
        return effect;
    }

    public static Effect RoadDust(Particles particles) =>
        new(particles, 0.6f, new Spray { Count = 3, Speed = (20, 70), Size = (8, 16), Seconds = (0.2f, 0.4f), Gravity = 0 });

    sealed class FlightToPurse : Component
    {
        protected override void Start()
        {
            if (UIManager.instance is { } screens) Node.Parent!.Send(Pictures.Get("parking/coin"), 44, Node.Position, screens.Purse, 1, screens.Receive);
        }
    }
}
