namespace Zolo.Look;

using SkiaSharp;
using static Zolo.Look.Brush;

/// <summary>Ivory paper for scores, lists and settings. Text on it is plum.</summary>
public class Panel : Surface
{
    public Panel() => Solid = true;

    public float Radius { get; set; } = 32;

    protected override string Look => ((int)Radius).ToString();

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(0, 0, width, height - 8);
        canvas.Shadow(Box(4, 0, width - 8, height), Radius, 16, 12, 0.42f);
        canvas.Fill(Box(0, 8, width, height - 8), Radius, Palette.Paper.Lip);
        canvas.Fill(box, Radius, [Palette.Paper.Light, Palette.Paper.Main]);
        canvas.Rim(box, Radius, 3, [SKColors.White, Palette.Of(0xF0CF9C)]);
    }
}

/// <summary>A plum plate for names, counters and short notices on felt or art.</summary>
public class Plate : Surface
{
    public float Radius { get; set { field = value; look = null; } } = 18;
    public Tone Tone { get; set { field = value; look = null; } } = Palette.Plate;

    string? look;
    protected override string Look => look ??= $"{Radius:0} {Tone.Light}";

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(0, 0, width, height);
        float radius = Math.Min(Radius, height / 2);
        canvas.Shadow(Box(3, 0, width - 6, height), radius, 6, 5, 0.4f);
        canvas.Fill(box, radius, [Tone.Light, Tone.Main]);
        canvas.Rim(box, radius, 2, [Palette.Of(0xFFE3C0).Fade(0.5f), Palette.Of(0xFFE3C0).Fade(0.14f)]);
    }
}

/// <summary>A dark hollow for trays, search fields and figures that belong to the wall or the felt.</summary>
public class Inset : Surface
{
    public float Radius { get; set { field = value; look = null; } } = 32;
    public float Depth { get; set { field = value; look = null; } } = 0.58f;

    string? look;
    protected override string Look => look ??= $"{Radius:0} {Depth:0.00}";

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(0, 0, width, height);
        float radius = Math.Min(Radius, height / 2);
        canvas.Fill(box, radius, Palette.Inset.Fade(Depth));
        canvas.Rim(box, radius, 2, [SKColors.Black.Fade(0.5f), Palette.Of(0xFFE3C0).Fade(0.35f)]);
    }
}

/// <summary>The berry frame of a dialog with its paper; the title stands in the band at the top.</summary>
public class DialogFrame : Surface
{
    public const float Band = 92, Border = 18;

    public DialogFrame() => Solid = true;

    /// <summary>How high the band is; more than usual where the title has something round it.</summary>
    public float Head { get; set; } = Band;

    protected override string Look => Head == Band ? "" : ((int)Head).ToString();

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(0, 0, width, height - 10);
        canvas.Shadow(Box(6, 0, width - 12, height), 44, 26, 18, 0.6f);
        canvas.Fill(Box(0, 10, width, height - 10), 44, Palette.DialogLip);
        canvas.Fill(box, 44, [Palette.Of(0xC23A78), Palette.Of(0x8E1F62), Palette.Of(0x6B1757)], [0, 0.25f, 1]);
        canvas.Rim(box, 44, 3, [Palette.Of(0xFFD9A8).Fade(0.9f), Palette.Of(0xFFB36B).Fade(0.35f), Palette.Of(0xFFB36B).Fade(0.25f)], [0, 0.3f, 1]);
        var paper = Box(Border, Head, width - 2 * Border, height - 10 - Head - Border);
        canvas.Fill(Box(paper.Left, paper.Top - 4, paper.Width, paper.Height + 4), 30, Palette.DialogLip);
        canvas.Fill(paper, 30, [Palette.Paper.Light, Palette.Paper.Main]);
    }
}
