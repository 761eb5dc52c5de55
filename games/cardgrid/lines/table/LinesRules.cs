namespace Zolo.CardLines;

using Zolo.Engine;
using Zolo.Look;

/// <summary>One page of rules: how one plays, and beside it every line that counts, shown by an example.</summary>
public sealed class LinesRules : RulesPanel
{
    const float left = 430, gap = 28, row = 74, card = 48;

    static readonly (string Name, LineKind Kind, string[] Cards)[] kinds =
    [
        ("Trio", LineKind.TRIO, ["spade-09", "heart-09", "club-09"]),
        ("Pure run", LineKind.PURE_RUN, ["heart-04", "heart-05", "heart-06"]),
        ("Run", LineKind.RUN, ["spade-12", "diamond-13", "club-14"]),
        ("Color", LineKind.COLOR, ["club-02", "club-11", "club-07"]),
        ("Pair", LineKind.PAIR, ["diamond-05", "spade-05", "heart-13"]),
    ];

    protected override float Width => 660;
    protected override float WideWidth => 940;
    protected override float Height => 1000;

    /// <summary>On the upright canvas the lines stand below the text, else beside it.</summary>
    protected override Node MakePage(float width)
    {
        float wide = width + WideWidth - Width, line = wide - left - gap;
        var page = new Node("Page");
        var text = page.Add(new Label(Text, 24, 500, Palette.Plum) { Wraps = true, Align = Align.Left });
        float beside = HighAt(left), above = HighAt(width);
        text.At(width / 2, above / 2).Wide(left / 2, beside / 2, left, beside);
        for (int i = 0; i < kinds.Length; i++)
            page.Add(MakeLine(kinds[i], line)).At(width / 2, above + gap + row * (i + 0.5f)).Wide(wide - line / 2, row * (i + 0.5f));
        page.Size = new(width, above + gap + kinds.Length * row);
        return page.Wide(0, 0, wide, Math.Max(beside, kinds.Length * row));

        float HighAt(float room)
        {
            text.Size = new(room, 10);
            text.Size = new(room, text.Layout.Size.Y);
            return text.Height;
        }
    }

    static Node MakeLine((string Name, LineKind Kind, string[] Cards) kind, float width)
    {
        var line = new Inset { Depth = 0.08f, Radius = 18, Size = new(width, row - 8) };
        for (int i = 0; i < 3; i++)
            line.Add(new Image($"cards/{kind.Cards[i]}-large")).Sized(card * 0.88f, card * 1.232f).At(36 + i * (card - 2), line.Height / 2);
        line.Add(new Label(kind.Name, 24, 700, Palette.Plum) { Align = Align.Left }).Sized(120, 32).At(236, line.Height / 2);
        line.Add(new Label("+" + (int)kind.Kind, 28, 800, Palette.Plum) { Align = Align.Right }).Sized(84, 36).At(width - 58, line.Height / 2);
        return line;
    }
}
