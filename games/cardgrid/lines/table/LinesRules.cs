namespace Zolo.CardLines;

using FENNIK_KIT;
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

    protected override float Width => 940;

    protected override Node MakePage(float width)
    {
        var page = new Node("Page");
        var text = page.Add(new Label(Text, 24, 500, Palette.Plum) { Wraps = true, Align = Align.Left });
        text.Size = new(left, 10);
        text.Size = new(left, text.Layout.Size.Y);
        float high = Math.Max(text.Height, kinds.Length * row);
        text.At(left / 2, text.Height / 2);
        page.Size = new(width, high);
        for (int i = 0; i < kinds.Length; i++) page.Add(MakeLine(kinds[i], width - left - gap)).At((width + left + gap) / 2, row * (i + 0.5f));
        return page;
    }

    static Node MakeLine((string Name, LineKind Kind, string[] Cards) kind, float width)
    {
        var line = new Inset { Depth = 0.08f, Radius = 18, Size = new(width, row - 8) };
        for (int i = 0; i < 3; i++) line.Add(new Image($"cards/{kind.Cards[i]}-large")).Sized(card * 0.88f, card * 1.232f).At(36 + i * (card - 2), line.Height / 2);
        line.Add(new Label(kind.Name, 24, 700, Palette.Plum) { Align = Align.Left }).Sized(120, 32).At(236, line.Height / 2);
        line.Add(new Label("+" + (int)kind.Kind, 28, 800, Palette.Plum) { Align = Align.Right }).Sized(84, 36).At(width - 58, line.Height / 2);
        return line;
    }
}
