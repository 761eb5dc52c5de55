using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

namespace Zolo.TeenPatti;

/// <summary>A plate that says something for a while. What is said next takes its place and gets its full time.</summary>
public sealed class Caption : Node
{
    readonly Plate plate = new() { Radius = 24 };
    readonly Label text;
    readonly float widest;
    TimedStep? hiding;

    public Caption(string name, float widest, float size = 24, SKColor? colour = null) : base(name)
    {
        this.widest = widest;
        Add(plate);
        text = Add(new Label("", size, 700, colour));
        TakesInput = false;
        Active = false;
    }

    public void Say(string words, double seconds)
    {
        text.Text = words;
        Fit();
        hiding?.Stop();
        bool wasShown = Active;
        Active = true;
        if (!wasShown) this.PopIn();
        hiding = Parent!.After(seconds, Hide);
    }

    public void Hide()
    {
        hiding?.Stop();
        Active = false;
    }

    /// <summary>One line where it fits, else two of even length.</summary>
    void Fit()
    {
        if (text.Width > widest - 48) text.Text = Halved(text.Text);
        text.Scale = new(MathF.Min(1, (widest - 40) / text.Width));
        plate.Size = new(text.Width * text.Scale.X + 48, text.Height * text.Scale.Y + 16);
    }

    static string Halved(string words)
    {
        int middle = words.Length / 2;
        int before = words.LastIndexOf(' ', middle), after = words.IndexOf(' ', middle);
        int cut = before < 0 || (after >= 0 && after - middle < middle - before) ? after : before;
        return cut < 0 ? words : words[..cut] + "\n" + words[(cut + 1)..];
    }
}
