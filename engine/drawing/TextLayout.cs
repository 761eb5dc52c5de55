namespace Zolo.Engine;

using System.Globalization;
using System.Numerics;
using SkiaSharp;

public enum Align { Left, Centre, Right }

/// <summary>The look of a text.</summary>
public readonly record struct TextStyle(float Size, int Weight, SKColor Colour)
{
    public float LineHeight { get; init; } = 1.25f;
}

/// <summary>
/// A text set into lines, ready to be drawn again and again. Knows the tags &lt;b&gt;, &lt;size=30&gt; and
/// &lt;color=#FFE07A&gt;, each closed by its own end tag.
/// </summary>
public sealed class TextLayout : IDisposable
{
    public readonly record struct Run(SKTextBlob Blob, float X, float Baseline, SKColor? Colour);

    readonly List<Run> runs = [];

    TextLayout() { }

    public IReadOnlyList<Run> Runs => runs;
    internal List<Run> RunList => runs;
    public Vector2 Size { get; private set; }
    public int Lines { get; private set; }

    sealed record Piece(string Text, float Size, int Weight, SKColor? Colour)
    {
        public float Width => Measure(Text, Size, Weight);
    }

    /// <param name="width">lines break at blanks to fit it; infinity keeps them whole</param>
    public static TextLayout Set(string text, TextStyle style, float width = float.PositiveInfinity, Align align = Align.Left, bool tags = true)
    {
        var layout = new TextLayout();
        var lines = new List<List<Piece>>();
        foreach (var paragraph in text.Split('\n'))
            Break(Pieces(paragraph, style, tags), width, lines);

        float widest = 0, y = 0;
        foreach (var line in lines) widest = Math.Max(widest, WidthOf(line));
        float room = float.IsFinite(width) ? width : widest;
        foreach (var line in lines)
        {
            float size = line.Count == 0 ? style.Size : line.Max(piece => piece.Size), lineHeight = size * style.LineHeight;
            float x = align switch { Align.Left => 0, Align.Centre => (room - WidthOf(line)) / 2, _ => room - WidthOf(line) };
            // Capitals stand in the middle of their line.
            float baseline = y + lineHeight / 2 + size * 0.364f;
            foreach (var piece in line)
            {
                foreach (var part in ForeignText.Set(piece.Text, piece.Size, piece.Weight))
                {
                    if (part.Blob is { } blob) layout.runs.Add(new Run(blob, x, baseline, piece.Colour));
                    x += part.Width;
                }
            }
            y += lineHeight;
        }
        layout.Size = new(widest, y);
        layout.Lines = lines.Count;
        return layout;
    }

    /// <summary>One line shown as typed, without tags. What is too wide shrinks down to the smallest size, then loses its end.</summary>
    public static TextLayout SetForeign(string text, TextStyle style, float width, float smallest)
    {
        string line = ForeignText.OneLine(text, keepsNames: true);
        float size = style.Size;
        var parts = ForeignText.Set(line, size, style.Weight);
        if (Total() > width && size > smallest) Reset(line, size = Math.Max(smallest, MathF.Floor(size * width / Total())));
        if (Total() > width)
        {
            int[] ends = [.. StringInfo.ParseCombiningCharacters(line)];
            int least = 0, most = ends.Length - 1;
            while (least < most)
            {
                int half = (least + most + 1) / 2;
                Reset(Cut(half), size);
                if (Total() <= width) least = half;
                else most = half - 1;
            }
            Reset(Cut(least), size);

            string Cut(int letters) => line[..ends[letters]].TrimEnd() + "…";
        }
        var layout = new TextLayout();
        layout.AddForeign(parts, style with { Size = size });
        return layout;

        float Total() => parts.Sum(static part => part.Width);

        void Reset(string now, float at)
        {
            foreach (var part in parts) part.Blob?.Dispose();
            parts = ForeignText.Set(now, at, style.Weight);
        }
    }

    /// <summary>Shown as typed too, in as many lines as it takes; a word longer than a line is broken.</summary>
    public static TextLayout WrapForeign(string text, TextStyle style, float width)
    {
        var layout = new TextLayout();
        foreach (string line in ForeignText.Break(ForeignText.OneLine(text), width, style.Size, style.Weight))
            layout.AddForeign(ForeignText.Set(line, style.Size, style.Weight), style);
        return layout;
    }

    /// <summary>What somebody elsewhere is called, for a sentence such as "Asha wins": not too long, and shown as typed.</summary>
    public static string NameInSentence(string name) => ForeignText.InSentence(name);

    void AddForeign(List<ForeignText.Run> parts, TextStyle style)
    {
        float x = 0, lineHeight = style.Size * style.LineHeight;
        foreach (var part in parts)
        {
            if (part.Blob is { } blob) runs.Add(new Run(blob, x, Size.Y + lineHeight / 2 + style.Size * 0.364f, null));
            x += part.Width;
        }
        Size = new(Math.Max(Size.X, x), Size.Y + lineHeight);
        Lines++;
    }

    public static float Measure(string text, float size, int weight) => ForeignText.Measure(text, size, weight);

    static float WidthOf(List<Piece> line) => line.Sum(static piece => piece.Width);

    internal static SKTextBlob? Blob(string text, float size, int weight)
    {
        var font = Fonts.Get(size, weight);
        float spacing = Fonts.Spacing(size, weight);
        if (spacing == 0) return SKTextBlob.Create(text, font);
        var places = font.GetGlyphPositions(text);
        for (int i = 0; i < places.Length; i++) places[i].X += i * spacing;
        return SKTextBlob.CreatePositioned(text, font, places);
    }

    static List<Piece> Pieces(string text, TextStyle style, bool tags)
    {
        var pieces = new List<Piece>();
        var stack = new Stack<(float Size, int Weight, SKColor? Colour)>();
        var now = (style.Size, style.Weight, Colour: (SKColor?)null);
        int from = 0;
        for (int at = 0; tags && at < text.Length; at++)
        {
            at = ForeignText.Pass(text, at);
            if (text[at] != '<') continue;
            int end = text.IndexOf('>', at);
            if (end < 0) break;
            var tag = text.AsSpan(at + 1, end - at - 1);
            var next = now;
            if (tag is "b") next.Weight = Math.Max(700, now.Weight);
            else if (tag.StartsWith("size=") && float.TryParse(tag[5..], CultureInfo.InvariantCulture, out float size)) next.Size = size;
            else if (tag.StartsWith("color=") && SKColor.TryParse(tag[6..].ToString(), out var colour)) next.Colour = colour;
            else if (tag is not ("/b" or "/size" or "/color")) continue;   // not ours: ordinary text
            Cut(at);
            if (tag[0] == '/') { if (stack.TryPop(out var outer)) now = outer; }
            else { stack.Push(now); now = next; }
            from = end + 1;
            at = end;
        }
        Cut(text.Length);
        return pieces;

        void Cut(int to)
        {
            if (to > from) pieces.Add(new Piece(text[from..to], now.Size, now.Weight, now.Colour));
        }
    }

    static void Break(List<Piece> pieces, float width, List<List<Piece>> lines)
    {
        if (!float.IsFinite(width) || pieces.Sum(static piece => piece.Width) <= width)
        {
            lines.Add(pieces);
            return;
        }
        var line = new List<Piece>();
        float used = 0;
        foreach (var piece in pieces)
            foreach (string word in Words(piece.Text))
            {
                // A blank at the end of a line takes no room.
                if (line.Count > 0 && used + Measure(word.TrimEnd(' '), piece.Size, piece.Weight) > width)
                {
                    lines.Add(Trimmed(line));
                    line = [];
                    used = 0;
                }
                var last = line.Count > 0 ? line[^1] : null;
                if (last is not null && (last.Size, last.Weight, last.Colour) == (piece.Size, piece.Weight, piece.Colour))
                    line[^1] = last with { Text = last.Text + word };
                else line.Add(piece with { Text = word });
                used = WidthOf(line);
            }
        lines.Add(Trimmed(line));
    }

    internal static IEnumerable<string> Words(string text)
    {
        int from = 0;
        for (int at = 1; at < text.Length; at++)
        {
            if (text[at] == ' ' || text[at - 1] != ' ') continue;
            yield return text[from..at];
            from = at;
        }
        if (from < text.Length) yield return text[from..];
    }

    static List<Piece> Trimmed(List<Piece> line)
    {
        if (line.Count > 0) line[^1] = line[^1] with { Text = line[^1].Text.TrimEnd(' ') };
        return line;
    }

    public void Dispose()
    {
        foreach (var run in runs) run.Blob.Dispose();
        runs.Clear();
    }
}
