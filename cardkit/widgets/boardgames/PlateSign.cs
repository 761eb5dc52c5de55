namespace ZoloUI;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>A ruby pill under a player's name, for what cannot wait: "Check!".</summary>
public sealed class PlateSign : Surface
{
    readonly Label label = new("", 22, 800, SKColors.White) { Lip = (Palette.Ruby.Lip, 2) };

    public PlateSign() => Add(label);

    public void Show(string text, BoardGameProfile? plate)
    {
        Active = text.Length > 0;
        label.Text = text;
        if (!Active) (Parent as BoardGameProfile)?.AddUnderName(this);   // the name comes down again
        if (!Active || plate is null) return;
        Size = new(Math.Max(label.Width + 32, 132), 34);
        label.Position = new(Width / 2, Height / 2);
        plate.AddUnderName(this);
        this.StopMotion();
        this.PopIn();
    }

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(0, 0, width, height);
        canvas.Shadow(box, height / 2, 6, 5, 0.4f);
        canvas.Fill(box, height / 2, [Palette.Ruby.Light, Palette.Ruby.Main]);
        canvas.Rim(box, height / 2, 2.5f, [White(0.6f), White(0.15f)]);
    }
}
