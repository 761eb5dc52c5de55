namespace CARROM;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>The slider that moves the striker along its base line.</summary>
public sealed class StrikeMeter : Slider
{
    // The knob's middle runs from 38 to 562 on a track of 600.
    const float way = 524, beyond = 38, knobWidth = 76, middle = 29;

    public const float Track = way + 2 * beyond, High = 68;

    static readonly Picture track = Pictures.Get("carrom/slider-track"), knob = Pictures.Get("carrom/slider-knob");

    public StrikeMeter(string name) : base(0.5f, name) => (Size, FadesAsOne) = (new(way, High), true);

    public override bool Contains(Vector2 local) => local.X > -beyond && local.X < Width + beyond && local.Y > -8 && local.Y < Height + 8;

    protected override void Draw(Painter painter)
    {
        painter.Picture(track, SKRect.Create(-beyond, 0, Track, 64));
        painter.Picture(knob, SKRect.Create(Value * Width - knobWidth / 2, middle - knobWidth / 2, knobWidth, knobWidth));
    }
}
