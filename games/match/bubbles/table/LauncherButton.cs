namespace BubbleShooter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A round button beside the launcher, with a word below and a small badge.</summary>
public sealed class LauncherButton : RoundButton
{
    const float side = 96;

    readonly Badge badge = new();

    public LauncherButton(string name, Picture? face, Action clicked) : base("plus", clicked, side, name: name)
    {
        IsSwitch = true;
        Face = face ?? Nothing;
        Add(badge).At(83, 83);
        Add(new Label(name, 22, 700, Palette.Ivory)).At(side / 2, 128);
    }

    static Picture Nothing => Pictures.Drawn(":bubbles nothing", 1, 1, static _ => { });

    /// <summary>Small dots that fly off.</summary>
    public static Picture Ray => Pictures.Drawn(":bubbles ray", 64, 64, static canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(12, 52, 6.5f, paint);
        canvas.DrawCircle(25, 39, 5.5f, paint);
        canvas.DrawCircle(37, 27, 4.6f, paint);
        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, 5);
        canvas.DrawCircle(51, 13, 9, paint);
    });

    /// <summary>How far its next gift is, 0 to 1.</summary>
    public float Filled { get; set; }

    public void Show(Tone tone, string text = "", string? sign = null) => badge.Show(tone, text, sign);

    /// <summary>The badge breathes: there is something to use.</summary>
    public bool Calls
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            badge.StopMotion();
            badge.Scaled(1);
            if (value) badge.ScaleTo(1.15f, 1).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack);
        }
    }

    /// <summary>The word answers too.</summary>
    public override bool Contains(Vector2 local) => base.Contains(local) || (local.X is > 0 and < side && local.Y is > side / 2 and < 144);

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        if (Filled > 0) painter.Arc(side / 2, side / 2 - 4, side / 2 - 2, -90, 360 * Filled, Palette.Gold, 6);
    }

    sealed class Badge : Node
    {
        readonly Label label = new("", 24, 800);
        readonly Image sign = new();
        Tone tone = Palette.Marigold;

        public Badge() : base("Badge")
        {
            TakesInput = false;
            Size = new(38, 38);
            Add(label).At(19, 19);
            Add(sign).Sized(25, 25).At(19, 19);
        }

        public void Show(Tone tone, string text, string? sign)
        {
            this.tone = tone;
            (label.Text, label.Colour) = (text, tone.Label);
            this.sign.Active = sign is not null;
            if (sign is not null) (this.sign.Art, this.sign.Colour) = (Pictures.Get("look/signs/" + sign), tone.Label);
        }

        protected override void Draw(Painter painter)
        {
            painter.Circle(19, 21, 20, tone.Lip);
            painter.Circle(19, 19, 20, Palette.Ivory);
            painter.Circle(19, 19, 17, tone.Light);
        }
    }
}
