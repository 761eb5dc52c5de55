namespace Hunter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Rings on the ground that open or close for a moment: where somebody fell, and where the hunter takes over.</summary>
sealed class Rings(SpaceView view, Hunt hunt) : Component
{
    const float cell = 72;

    static readonly SKColor fallen = new(255, 255, 0), lost = new(255, 0, 0);

    Vector3 deathPlace;
    Image deathIndicator = null!, playerIndicator = null!;

    protected override void Awake()
    {
        deathIndicator = view.Pin(new Image("hunter3d/ring").Sized(cell, cell), () => deathPlace with { Y = 0.7f }).Hidden();
        playerIndicator = view.Pin(new Image("hunter3d/ring").Sized(cell, cell), () => hunt.Player.Position).Hidden();
        hunt.Level.DeathIndicated += Open;
        hunt.Player.Entered += Close;
    }

    /// <summary>One at a time: the first of two that fall together is marked.</summary>
    void Open(Vector3 place, bool isPlayer)
    {
        if (deathIndicator.Active) return;
        deathPlace = place;
        deathIndicator.Colour = isPlayer ? lost : fallen;
        Show(deathIndicator, 0.5f);
        deathIndicator.ScaleTo(2.5f, 0.3).Then(() => deathIndicator.FadeTo(0, 0.3).Then(() => deathIndicator.Active = false));
    }

    void Close()
    {
        Show(playerIndicator, 5);
        playerIndicator.ScaleTo(1, 0.3).Then(() => playerIndicator.FadeTo(0, 0.2).Then(() => playerIndicator.Active = false));
    }

    static void Show(Image ring, float scale)
    {
        ring.StopMotion();
        (ring.Active, ring.Opacity, ring.Scale) = (true, 1, new(scale));
    }
}
