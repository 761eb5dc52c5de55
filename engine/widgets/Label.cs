namespace Zolo.Engine;

using SkiaSharp;

/// <summary>
/// A text in the middle of its rectangle, or at its left or right edge. Without a size of its own it is as large as its
/// text. Tags: see <see cref="TextLayout"/>.
/// </summary>
public class Label : Node
{
    /// <summary>No text on a screen is smaller.</summary>
    public const float SmallestSize = 20;

    string text = "";
    TextStyle style;
    Align align = Align.Centre;
    bool wraps, fits, foreign, ownSize = true, settingSize;
    TextLayout? layout;

    public Label(string text, float size = 26, int weight = 600, SKColor? colour = null)
    {
        style = new TextStyle(size, weight, colour ?? new SKColor(0xFF, 0xF6, 0xE5));
        Text = text;
    }

    public string Text
    {
        get => text;
        set { if (text == value) return; text = value ?? ""; Changed(); }
    }

    public TextStyle Style { get => style; set { style = value; Changed(); } }
    public float FontSize { get => style.Size; set => Style = style with { Size = value }; }
    public int Weight { get => style.Weight; set => Style = style with { Weight = value }; }
    public SKColor Colour { get => style.Colour; set => style = style with { Colour = value }; }
    public Align Align { get => align; set { align = value; Changed(); } }

    /// <summary>Breaks lines to fit the width.</summary>
    public bool Wraps { get => wraps; set { wraps = value; Changed(); } }

    /// <summary>
    /// For what people elsewhere have typed, as names: shown as typed and without tags, with faces of this machine for
    /// letters that the house's lacks. One line, shortened to its room, unless it <see cref="Wraps"/>.
    /// </summary>
    public bool IsForeign { get => foreign; set { foreign = value; Changed(); } }

    /// <summary>How wide a foreign text grows in a label without a size of its own.</summary>
    public float Longest { get; set { field = value; Changed(); } } = 400;

    /// <summary>Shrinks the text until it fits the rectangle, down to the smallest size allowed.</summary>
    public bool Fits { get => fits; set { fits = value; Changed(); } }

    /// <summary>A rim round the letters; none when its width is 0.</summary>
    public (SKColor Colour, float Width) Outline { get; set; }

    /// <summary>A copy of the text below it: the lip of white labels, or a soft shadow when it is blurred.</summary>
    public (SKColor Colour, float Down) Lip { get; set; }

    public TextLayout Layout => layout ??= Set();

    /// <summary>Whether all of the text shows inside the rectangle; the audit asks.</summary>
    public bool IsWhole => Layout.Size.X <= Width + 1 && Layout.Size.Y <= Height + Layout.Size.Y / Math.Max(1, Layout.Lines) * 0.3f;

    void Changed()
    {
        layout?.Dispose();
        layout = null;
        if (ownSize)
        {
            settingSize = true;
            Size = Layout.Size;
            settingSize = false;
        }
    }

    protected override void Resized()
    {
        if (settingSize) return;
        ownSize = false;
        layout?.Dispose();
        layout = null;
    }

    TextLayout Set()
    {
        if (foreign && wraps && !ownSize) return TextLayout.WrapForeign(text, style, Width);
        if (foreign) return TextLayout.SetForeign(text, style, ownSize ? Longest : Width, fits ? SmallestSize : style.Size);
        float room = ownSize || !wraps ? float.PositiveInfinity : Width;
        var set = TextLayout.Set(text, style, room, align);
        if (!fits || ownSize) return set;
        for (float size = style.Size; size > SmallestSize && (set.Size.X > Width || set.Size.Y > Height); )
        {
            size = Math.Max(SmallestSize, size - 1);
            set.Dispose();
            set = TextLayout.Set(text, style with { Size = size }, room, align);
        }
        return set;
    }

    protected override void OnDestroyed() => layout?.Dispose();

    protected override void Draw(Painter painter)
    {
        if (text.Length == 0) return;
        var set = Layout;
        // Wrapped lines are aligned within the full width already.
        float x = wraps && !ownSize ? 0 : align switch { Align.Left => 0, Align.Centre => (Width - set.Size.X) / 2, _ => Width - set.Size.X };
        float y = (Height - set.Size.Y) / 2;
        if (Outline.Width > 0) Draw(painter, set, x, y + Lip.Down, Outline.Colour, Outline.Width);
        if (Lip.Down > 0) Draw(painter, set, x, y + Lip.Down, Lip.Colour);
        if (Outline.Width > 0) Draw(painter, set, x, y, Outline.Colour, Outline.Width);
        Draw(painter, set, x, y, null);
    }

    /// <param name="colour">for all letters; null gives each its own</param>
    void Draw(Painter painter, TextLayout set, float x, float y, SKColor? colour, float rim = 0)
    {
        var runs = set.RunList;
        for (int i = 0; i < runs.Count; i++)
        {
            var run = runs[i];
            painter.Text(run.Blob, x + run.X, y + run.Baseline, colour ?? run.Colour ?? style.Colour, rim);
        }
    }
}
