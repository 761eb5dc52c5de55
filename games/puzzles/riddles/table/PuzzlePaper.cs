namespace TrickyPuzzle;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>The paper on which a riddle stands: a row for each line, all results below each other, the question in its own colour.</summary>
public sealed class PuzzlePaper : Panel
{
    const float narrow = 664, margin = 14, equals = 479, result = 574, highest = 288;
    /// <summary>How much wider it grows where the window has room beside it, and what stays free above and below a picture then.</summary>
    const float widest = 1.4f, air = 13;
    static readonly SKRect upright = SKRect.Create(28, 124, narrow, 900), wide = SKRect.Create(118, 26, 670, 667);

    readonly List<PuzzleElement> pictures = [];
    readonly List<Node> lines = [];
    Puzzle? shown;
    int rows = 4;
    float stretch = 1;

    public PuzzlePaper() => Size = new(narrow, 900);

    public AnswerField Answer { get; } = new();

    float RowHeight => MathF.Min(highest, (Height - 8 - 2 * margin) / rows);

    public void Show(Puzzle puzzle)
    {
        shown = puzzle;
        stretch = 0;
        Fit();
    }

    /// <summary>In a wide window the paper and its pictures grow to the sides.</summary>
    public void Fit()
    {
        if (shown is null) return;
        var place = wide;
        if (!Scene!.Root.IsWide)
        {
            float room = World.Screen.WindowOn(Canvas.Portrait).Size.X, width = narrow * Math.Clamp((room - 56) / narrow, 1, widest);
            place = SKRect.Create((Canvas.Portrait.X - width) / 2, upright.Top, width, upright.Height);
        }
        if (stretch > 0 && place.Size == new SKSize(Width, Height)) return;
        stretch = place.Width / narrow;
        (Position, Size) = (new(place.Left, place.Top), new(place.Width, place.Height));
        Lay(shown);
    }

    void Lay(Puzzle puzzle)
    {
        Answer.Detach();
        foreach (var line in lines) line.Destroy();
        lines.Clear();
        pictures.Clear();
        rows = puzzle.puzzleLines.Count;
        look = $"{Radius} {rows}";
        int columns = puzzle.puzzleLines.Max(static line => line.puzzleElems.Count(static element => element.relatedSign != Arithmetics.NONE));
        float highest = puzzle.puzzleLines.SelectMany(static line => line.puzzleElems).Max(static element => PuzzleElement.HeightOf(element.puzzleElemData));
        var columnsPlaces = Columns.For(columns, rows).Stretched(stretch, (RowHeight - 2 * air) / highest, mustFit: Scene!.Root.IsWide);
        for (int i = 0; i < rows; i++) lines.Add(Add(Row(puzzle.puzzleLines[i], columnsPlaces)).Pivoted(0, 0).At(0, margin + i * RowHeight));
    }

    /// <summary>A wave runs through the pictures, line by line: look at all of them.</summary>
    public void Wave()
    {
        for (int i = 0; i < pictures.Count; i++)
        {
            var picture = pictures[i];
            After(i * 0.05, () => { if (!picture.IsDestroyed) picture.Punch(0.12f); });
        }
    }

    /// <summary>The fewer pictures the widest line has, the larger they all are.</summary>
    readonly record struct Columns(int Count, float Size, float First, float Last, float Sign)
    {
        public static Columns For(int count, int rows) => count switch
        {
            <= 2 => rows > 3 ? new(2, 124, 106, 374, 1.2f) : new(2, 156, 112, 364, 1.3f),
            3 => new(3, 114, 84, 396, 1),
            _ => new(count, 87, 70, 410, 0.72f),
        };

        public Columns Stretched(float by, float largest, bool mustFit) =>
            this with { Size = MathF.Min(Size * by, mustFit ? largest : MathF.Max(Size, largest)),
                First = First * by, Last = Last * by, Sign = Sign * MathF.Sqrt(by) };

        public float Step => (Last - First) / (Count - 1);
    }

    /// <summary>Shorter lines keep to their equals sign.</summary>
    Node Row(PuzzleLine line, Columns columns)
    {
        var row = new Node("Row").Sized(Width, RowHeight);
        var elements = line.puzzleElems.Where(static element => element.relatedSign != Arithmetics.NONE)
            .Select(element => (Shown: new PuzzleElement(element.puzzleElemData, columns.Size), element.relatedSign)).ToArray();
        float middle = (RowHeight + elements.Max(static element => element.Shown.Rising)) / 2, x = columns.Last - (elements.Length - 1) * columns.Step;
        foreach (var (shown, sign) in elements)
        {
            pictures.Add(shown);
            row.Add(shown).At(x, middle);
            if (sign == Arithmetics.EQUAL) row.Add(new ArithmeticElement(sign)).At(equals * stretch, middle);
            else row.Add(new ArithmeticElement(sign, columns.Sign)).At(x + columns.Step / 2, middle);
            x += columns.Step;
        }
        if (line.puzzleElems[^1] is { relatedSign: Arithmetics.NONE } last) row.Add(new PuzzleElement(last.puzzleElemData, 114)).At(result * stretch, middle);
        else row.Add(Answer).At(result * stretch, middle);
        return row;
    }

    string look = "";
    protected override string Look => look;

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        base.Paint(canvas, width, height);
        for (int row = 1; row < rows - 1; row++) canvas.Fill(Box(32, margin + row * RowHeight - 1.5f, width - 64, 3), 1.5f, Palette.Of(0xEBCB9B));
        canvas.Fill(Box(margin, margin + (rows - 1) * RowHeight, width - 2 * margin, RowHeight), 22, Palette.Of(0xF9DDB4));
    }
}
