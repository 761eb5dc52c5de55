namespace ZOLO_BlackJack;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What a hand is worth, in a bubble whose tip points at the cards.</summary>
/// <param name="pointsLeft">to cards beside it; otherwise down, to cards below</param>
public sealed class ValueBubble(bool pointsLeft) : Surface("Value")
{
    const float high = 60, lip = 7, tip = 12;

    readonly Label number = new("", 36, 800), side = new("", 22, 600);
    bool isBuilt;

    public Tone Tone { get; private set { field = value; look = null; } } = Palette.Paper;

    string? look;
    protected override string Look => look ??= $"{Tone.Main} {pointsLeft}";

    /// <param name="name">of one half of a split pair</param>
    public void SetHandValueText(string text, string name = "")
    {
        if (!isBuilt)
        {
            isBuilt = true;
            Add(number);
            Add(side);
        }
        (number.Text, side.Text) = (text, name);
        float before = name.Length > 0 ? side.Width + 12 : 0;
        Size = new(Math.Max(84, before + number.Width + 44), high);
        number.Position = new((Width + before) / 2, (high - lip) / 2);
        side.Position = new((Width - number.Width) / 2 - 6, (high - lip) / 2 + 2);
    }

    /// <summary>Green for a hand that has won, red for one that has lost.</summary>
    /// <param name="isWaiting">another hand is being played</param>
    public void ChangeHandValueColor(Result result, bool isWaiting)
    {
        Tone = result switch { Result.Won => Palette.Green, Result.Lost => Palette.Ruby, _ => isWaiting ? Palette.Plate : Palette.Paper };
        number.Colour = Tone.Label;
        side.Colour = Tone.Label.WithAlpha(190);
    }

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Brush.Box(0, 0, width, height - lip);
        canvas.Shadow(Brush.Box(3, 2, width - 6, height - 2), 18, 8, 5, 0.4f);
        using var under = new SKPaint { IsAntialias = true, Color = Tone.Lip };
        using var face = new SKPaint { IsAntialias = true, Color = Tone.Main };
        canvas.Fill(Brush.Box(0, lip, width, height - lip), 18, Tone.Lip);
        using (var shape = Tip(width, height, lip)) canvas.DrawPath(shape, under);
        canvas.Fill(box, 18, [Tone.Light, Tone.Main]);
        using (var shape = Tip(width, height, 0)) canvas.DrawPath(shape, face);
    }

    SKPath Tip(float width, float height, float down)
    {
        using var builder = new SKPathBuilder();
        if (pointsLeft)
        {
            float middle = (height - lip) / 2 + down;
            builder.MoveTo(2, middle - 12);
            builder.LineTo(-tip, middle);
            builder.LineTo(2, middle + 12);
        }
        else
        {
            float edge = height - lip - 2 + down;
            builder.MoveTo(width / 2 - 14, edge);
            builder.LineTo(width / 2, edge + tip);
            builder.LineTo(width / 2 + 14, edge);
        }
        builder.Close();
        return builder.Detach();
    }
}
