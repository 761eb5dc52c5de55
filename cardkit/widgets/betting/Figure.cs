namespace Zolo.CardKit;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A number behind its sign, on a plate as wide as both need.</summary>
public sealed class Figure : Node
{
    readonly Node sign;
    readonly Counter number;
    readonly float size, margin;

    /// <param name="tail">room at the right end that lies under something else</param>
    public Figure(string name, Surface plate, Node sign, float height, float size, float tail = 0) : base(name)
    {
        (this.sign, this.size, margin) = (sign, size, height * 0.3f);
        Tail = tail;
        Height = height;
        Add(plate.Fill());
        Add(sign);
        number = Add(new Counter(0, size, size >= 30 ? 800 : 700) { Align = Align.Left });
        Fit(0);
    }

    float Tail { get; }

    /// <summary>A chip in the sign: it is always one of those that make the amount.</summary>
    public Image? Chip { get; init; }

    /// <summary>Runs to the number in so many seconds and ends exactly on it.</summary>
    public void Show(long amount, double seconds = 0)
    {
        if (Chip is not null) Chip.Art = Chips.Art(Chips.Of(amount)[0]);
        Fit(Math.Max(amount, number.Value));
        number.CountTo(amount, seconds).Then(() => Fit(amount));
    }

    void Fit(long amount)
    {
        number.Width = TextLayout.Measure(amount.ToString("N0", CultureInfo.InvariantCulture), size, number.Height > 37 ? 800 : 700);
        Width = margin + sign.Width + margin * 0.6f + number.Width + margin * 1.3f + Tail;
        sign.Position = new(margin + sign.Width / 2, Height / 2);
        number.Position = new(margin + sign.Width + margin * 0.6f + number.Width / 2, Height / 2);
    }
}
