namespace Zolo.LevelMaps;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>You are here: the player's own face over their level.</summary>
sealed class Marker : Node
{
    const float wide = 78, high = 100, tip = 94, aboveDisc = 56, face = 40;

    readonly Image pin = new("levelmap/marker");

    public Marker() : base("You are here")
    {
        TakesInput = false;
        Add(pin).Sized(wide, high).At(0, high / 2 - tip - aboveDisc);
        var round = pin.Add(new Node("Face") { Clips = true, ClipRadius = face / 2 }).Sized(face, face).At(39, 37.5f);
        round.Add(new Image(OnlineServices.OwnFace)).Fill();
    }

    /// <summary>Hops gently, so that the eye finds it.</summary>
    protected override void OnActive(bool active)
    {
        if (active) pin.MoveBy(new(0, -8), 0.7).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
    }
}
