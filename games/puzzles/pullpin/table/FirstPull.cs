namespace DropBalls;

using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>In the first level, and in the first with grey balls, a hand pulls at the right ring until the player has done so.</summary>
sealed class FirstPull(Lesson lesson) : Component
{
    const float ring = 0.3f, pull = 1.5f;

    static string? Words => DB_LevelManager.instance switch
    {
        { IsNewcomer: true } => "Pull the pin by its ring",
        { BringsGrey: true } => "Colour the grey balls first",
        _ => null,
    };

    protected override void Update()
    {
        if (Words is not { } words) { Destroy(); return; }
        if (DB_PinPuller.instance is not { isTouchLocked: false, Pins: [var pin, ..] pins }) return;
        if (pins.Any(static one => one.isUnpinned))
        {
            lesson.Active = false;
            Destroy();
        }
        else if (!lesson.Active)
        {
            var view = Playfield.instance!.View;
            lesson.Teach(words, part => view.Position + view.ToView(pin.position + pin.WayOut * (ring + pull * part)));
        }
    }
}
