namespace TrickyPuzzle;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>Stands behind the last equals sign and takes digits, nothing else.</summary>
public sealed class AnswerField : Surface
{
    const float large = 58, small = 50;
    const int longest = 3;

    static readonly Tone waiting = new(0xFFC531, 0xF08A12, 0xFFA41A, 0x4A1440);

    public AnswerField() : base("Answer")
    {
        Size = new(126, 112);
        UserInput = Add(new TextField("", large, 800) { IsCentred = true, MaxLength = 2 * longest,
            TextColour = Palette.Plum, CaretColour = Palette.Marigold.Lip }).Named("Answer field").Fill(8, 4, 8, 4);
        UserInput.Changed = KeepDigits;
    }

    public TextField UserInput { get; }

    /// <summary>The colour of its rim: gold until an answer was judged.</summary>
    public Tone? Verdict
    {
        get;
        set
        {
            field = value;
            judged = value is null ? null : UserInput.Text;
            look = (value ?? waiting).Main.ToString();
        }
    }

    string? judged;
    string look = waiting.Main.ToString();
    protected override string Look => look;

    /// <summary>What is typed after a verdict begins anew.</summary>
    void KeepDigits(string typed)
    {
        if (judged is not null && typed.StartsWith(judged, StringComparison.Ordinal)) typed = typed[judged.Length..];
        Set(string.Concat(typed.Where(char.IsAsciiDigit).Take(longest)));
    }

    void Set(string text)
    {
        Verdict = null;
        if (UserInput.Text != text) UserInput.Text = text;   // else the caret stays where it is
        UserInput.FontSize = text.Length > 2 ? small : large;
    }

    /// <summary>Takes a judged answer away; one that has been begun since stays.</summary>
    public void Clear()
    {
        if (judged is not null) Set("");
    }

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var tone = Verdict ?? waiting;
        var box = Box(0, 0, width, height);
        var paper = SKRect.Inflate(box, -4, -4);
        canvas.Glow(SKRect.Inflate(box, 1, 1), 27, 6, tone.Main.Fade(0.55f));
        canvas.Fill(box, 26, [tone.Light, tone.Main]);
        canvas.Fill(paper, 22, Palette.Of(0xFFFDF8));
        canvas.Rim(paper, 22, 3, [Palette.Shadow.Fade(0.3f), Palette.Shadow.Fade(0.05f), Palette.Shadow.Fade(0)], [0, 0.4f, 1]);
    }
}
