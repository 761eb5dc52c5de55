namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The ring and the hand that show where to tap.</summary>
sealed class Pointing(SpaceView view, Outlook outlook) : Component
{
    Func<Vector3> place = static () => default;
    Image pointer = null!, hand = null!;

    public static Pointing? Instance => World.Published<Pointing>();

    protected override void Awake()
    {
        Publish();
        pointer = view.Pin(new Image("hunter3d/ring") { Colour = Palette.Gold }.Sized(100, 100), () => place()).Hidden();
        hand = view.Pin(new Image("hunter3d/hand").Sized(104, 104).Turned(40), () => place() + outlook.Seen(-0.45f, 0.5f, -1.05f)).Hidden();
    }

    public void ShowPointer(Func<Vector3> target)
    {
        place = target;
        pointer.Active = true;
        pointer.StopMotion();
        pointer.Scale = new(1.25f);
        pointer.ScaleTo(0.85f, 0.5).Ease(Ease.InOutQuad).Repeat(-1, Loop.ThereAndBack);
    }

    public void ShowHand()
    {
        hand.Active = true;
        hand.StopMotion();
        hand.Scale = Vector2.One;
        hand.ScaleTo(0.86f, 0.5).Ease(Ease.InOutQuad).Repeat(-1, Loop.ThereAndBack);
    }

    public void Hide() => pointer.Active = hand.Active = false;
}
