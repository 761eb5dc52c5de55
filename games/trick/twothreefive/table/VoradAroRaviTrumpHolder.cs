namespace VoradAroRavi;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Shows the trump: large in the middle of the table first, then in its place.</summary>
public sealed class VoradAroRaviTrumpHolder : Node
{
    readonly Image sign = new((Picture?)null, "Trump sign");
    readonly Node plate;

    readonly Vector2 middle, wideMiddle;
    bool isLarge;

    /// <param name="middle">where it appears, on the canvas</param>
    public VoradAroRaviTrumpHolder(Vector2 middle, Vector2 wideMiddle) : base("Trump")
    {
        (this.middle, this.wideMiddle, Size) = (middle, wideMiddle, new(98, 130));
        TakesInput = false;
        plate = Add(new Plate { Radius = 16 }).Sized(120, 38).At(Width / 2, 118).Hidden();
        plate.Add(new Label("Trump", 20, 700)).At(60, 19);
        Add(sign).Sized(98, 98).At(Width / 2, 46).Hidden();
    }

    public void Clear() => sign.Active = plate.Active = isLarge = false;

    /// <summary>The window may have turned while it is shown large.</summary>
    public void KeepInMiddle()
    {
        if (isLarge) sign.CanvasPosition = Scene!.Root.IsWide ? wideMiddle : middle;
    }

    /// <summary>Shows it in its place at once.</summary>
    public void DirectInit(CardType suit)
    {
        sign.StopMotion();
        sign.Art = Pictures.Get("cards/trump-" + suit.ToString().ToLowerInvariant());
        sign.At(Width / 2, 46);
        sign.Scale = new(1);
        sign.Active = plate.Active = true;
    }

    public IEnumerator<Wait> Init(CardType suit)
    {
        DirectInit(suit);
        (plate.Active, isLarge) = (false, true);
        KeepInMiddle();
        sign.Scale = default;
        sign.ScaleTo(3.4f, 0.5).Ease(Ease.OutBack);
        yield return Wait.Seconds(0.6);
        isLarge = false;
        sign.MoveTo(new Vector2(Width / 2, 46), 0.6).Ease(Ease.InOutCubic);
        sign.ScaleTo(1, 0.6);
        yield return Wait.Seconds(0.6);
        plate.Active = true;
    }
}
