namespace DropBalls;

using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>In the first level a hand pulls at the ring, until the player has done so.</summary>
sealed class FirstPull(Lesson lesson) : Component
{
    const float ring = 0.3f, pull = 1.5f;

    protected override void Update()
    {
        if (DB_LevelManager.instance is not { IsNewcomer: true }) { Destroy(); return; }
        if (DB_PinPuller.instance is not { isTouchLocked: false, Pins: [var pin, ..] }) return;
        if (pin.isUnpinned)
        {
            lesson.Active = false;
            Destroy();
        }
        else if (!lesson.Active)
        {
            var view = Playfield.instance!.View;
            lesson.Teach("Pull the pin by its ring", part => view.Position + view.ToView(pin.position + pin.WayOut * (ring + pull * part)));
        }
    }
}
