namespace PavrikImproved;

using System.Globalization;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The prize wheel. Sectors and numbers turn, frame and pointer stand still.</summary>
public sealed class WheelView : Node
{
    const float scale = 1.09f, size = 560 * scale, axis = 280 * scale, sectors = 480 * scale;

    readonly PrizeWheel wheel;
    readonly Node turning = new("Sectors");
    readonly SectorLight light;
    readonly Trails trails = new();
    readonly Particles sparks = new();
    readonly Label[] numbers;
    int index;

    public WheelView(PrizeWheel wheel) : base("Wheel")
    {
        this.wheel = wheel;
        Size = new(size, size);
        var middle = new System.Numerics.Vector2(axis, 274 * scale);
        Add(new Image("cardgrid/wheel-frame")).Sized(size, size).At(size / 2, size / 2);
        Add(turning).Sized(sectors, sectors).At(middle);
        turning.Add(new Image("cardgrid/wheel-sectors")).Sized(sectors, sectors).At(turning.Size / 2);
        light = turning.Add(new SectorLight(360f / wheel.Prizes.Count)).Sized(sectors, sectors).At(turning.Size / 2);
        numbers = new Label[wheel.Prizes.Count];
        for (int i = 0; i < numbers.Length; i++)
        {
            // Each number stands at the top of a disc of its own, which is turned to its sector.
            var disc = turning.Add(new Node("Prize " + i)).Sized(sectors, sectors).At(turning.Size / 2).Turned(i * 360f / wheel.Prizes.Count);
            numbers[i] = disc.Add(new Label(wheel.Prizes[i].ToString("N0", CultureInfo.InvariantCulture), 28, 800, Palette.Ivory)).At(sectors / 2, 68 * scale);
        }
        Add(trails).Sized(sectors, sectors).At(middle);
        Add(new Image("cardgrid/wheel-hub")).Sized(132 * scale, 138 * scale).At(middle.X, 279 * scale);
        Add(new Image("cardgrid/wheel-pointer")).Sized(92 * scale, 116 * scale).At(axis, 20 * scale);
        Add(sparks.Fill());
        index = wheel.IndexAt(0);
        light.Rotation = index * 360f / wheel.Prizes.Count;
    }

    /// <summary>By which it has turned, in degrees against the clock. The light jumps on with each tick of the pointer.</summary>
    public float Angle
    {
        get;
        set
        {
            trails.Strength = Math.Clamp(Math.Abs(value - field) / 12, 0, 1);
            field = value;
            turning.Rotation = -value;
            if (wheel.IndexAt(Resting) is var now && now == index) return;
            index = now;
            light.Rotation = now * 360f / wheel.Prizes.Count;
            AudioManager.instance?.PlayAudioClip("tick", 0.6f);
        }
    }

    /// <summary>The angle without its whole turns.</summary>
    public float Resting => (Angle % 360 + 360) % 360;

    public int Prize => wheel.PrizeAt(Resting);

    /// <summary>It has stopped: the prize under the pointer shows itself.</summary>
    public void Rest()
    {
        trails.Strength = 0;
        numbers[index].Punch(0.6f, 0.8, 1);
        sparks.Burst(Spray.Sparks with { Count = 26, Speed = (160, 460), Seconds = (0.5f, 0.9f) }, new(axis, 96 * scale));
    }

    /// <summary>Two ivory lines round the sector under the pointer.</summary>
    sealed class SectorLight(float degrees) : Node("Sector light")
    {
        protected override void Draw(Painter painter)
        {
            float middle = Width / 2;
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                var (sin, cos) = MathF.SinCos(side * degrees / 2 * MathF.PI / 180);
                painter.Line(new(middle + sin * 60, middle - cos * 60), new(middle + sin * 252, middle - cos * 252), Palette.Ivory, 8);
            }
        }
    }

    /// <summary>White streaks along the rim, the stronger the faster it turns.</summary>
    sealed class Trails : Node
    {
        public float Strength { get; set; }

        protected override void Draw(Painter painter)
        {
            if (Strength <= 0.02f) return;
            for (int i = 0; i < 6; i++)
                painter.Arc(Width / 2, Height / 2, 236 - i % 2 * 16, i * 60 + 8, 34, SKColors.White.Fade(0.5f * Strength), 7 - i % 2 * 3);
        }
    }
}
