namespace Zolo.Engine;

using SkiaSharp;

/// <summary>
/// A number that may change every frame: its digits are kept, so counting up costs nothing. While it counts, every digit
/// has the same room, so that none jumps; at rest it stands as text does.
/// </summary>
public class Counter : Node
{
    readonly SKTextBlob?[] digits = new SKTextBlob?[12];   // 0 to 9, the comma, the minus
    readonly float[] widths = new float[12];
    readonly float size;
    long value;
    Tween? motion;

    public Counter(long value = 0, float size = 26, int weight = 700, SKColor? colour = null)
    {
        this.value = value;
        this.size = size;
        Colour = colour ?? new SKColor(0xFF, 0xE0, 0x7A);
        const string signs = "0123456789,-";
        for (int i = 0; i < signs.Length; i++)
        {
            string sign = signs[i].ToString();
            digits[i] = SKTextBlob.Create(sign, Fonts.Get(size, weight));
            widths[i] = TextLayout.Measure(sign, size, weight);
        }
        Height = size * 1.25f;
        Width = WidthOf(value);
    }

    public SKColor Colour { get; set; }
    public Align Align { get; set; } = Align.Centre;

    public long Value
    {
        get => value;
        set { motion?.Stop(); this.value = value; }
    }

    /// <summary>Counts to a number and ends exactly on it.</summary>
    public Tween CountTo(long to, double seconds)
    {
        motion?.Stop();
        long from = 0;
        return motion = new Tween(this, seconds, () => from = value, t => value = t >= 1 ? to : from + (long)Math.Round((to - from) * (double)t));
    }

    float Room(int sign) => sign < 10 && motion is { IsPlaying: true } ? widths[0] : widths[sign];

    /// <summary>The room that a number takes now.</summary>
    public float WidthOf(long number)
    {
        float width = number < 0 ? Room(11) : 0;
        ulong left = (ulong)Math.Abs(number);
        for (int place = 0; place == 0 || left > 0; place++, left /= 10) width += Room((int)(left % 10)) + (place > 0 && place % 3 == 0 ? Room(10) : 0);
        return width;
    }

    protected override void Draw(Painter painter)
    {
        float width = WidthOf(value);
        float x = Align switch { Align.Left => width, Align.Centre => (Width + width) / 2, _ => Width }, baseline = Height / 2 + size * 0.364f;
        ulong left = (ulong)Math.Abs(value);
        // From the last digit to the first.
        for (int place = 0; place == 0 || left > 0; place++, left /= 10)
        {
            if (place > 0 && place % 3 == 0) Sign(10);
            Sign((int)(left % 10));
        }
        if (value < 0) Sign(11);

        void Sign(int sign)
        {
            float room = Room(sign);
            x -= room;
            painter.Text(digits[sign], x + (room - widths[sign]) / 2, baseline, Colour);
        }
    }
}
