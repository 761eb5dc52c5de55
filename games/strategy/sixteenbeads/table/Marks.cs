namespace SixteenBeads;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What lies under the beads: the ways of the chosen one, their ends, and the jumps already made in this turn.</summary>
sealed class Marks() : Node("Marks")
{
    const float targetSize = 84, dots = 25;
    const double pulse = 1;

    static readonly SKColor way = Palette.Of(0xFFC21A), edge = Palette.Of(0x8A4A10);
    static readonly Picture target = Pictures.Get("sixteenbeads/target");

    readonly List<(int Point, Vector2 Place)> ends = [];
    Vector2? from;

    /// <summary>The legs of the moving bead.</summary>
    public List<(Vector2 From, Vector2 To)> Way { get; } = [];

    /// <summary>The legs of the other side's last turn.</summary>
    public List<(Vector2 From, Vector2 To)> Last { get; } = [];

    /// <summary>The target under a dragged bead.</summary>
    public int Under { get; set; }

    public void Show(int bead, List<int> targets)
    {
        from = bead == 0 ? null : PlayGame.PlaceOf(bead);
        ends.Clear();
        foreach (int point in targets) ends.Add((point, PlayGame.PlaceOf(point)));
    }

    protected override void Draw(Painter painter)
    {
        foreach (var (start, end) in Way.Count > 0 ? Way : Last) Dotted(painter, start, end);
        if (Way.Count == 0 && Last.Count > 0) painter.Ring(Last[^1].To.X, Last[^1].To.Y, 44, Palette.Ivory, 6);
        if (from is not { } bead) return;
        foreach (var (_, place) in ends) painter.Line(bead, place, edge, 24);
        foreach (var (_, place) in ends) painter.Line(bead, place, way, 16);
        float time = (float)(Scene!.LoopNow / pulse % 1);
        painter.Ring(bead.X, bead.Y, 46 + 26 * time, Palette.Gold.Fade(1 - time), 7);
        foreach (var (point, place) in ends)
        {
            float size = point == Under ? targetSize * 1.3f : targetSize;
            painter.Ring(place.X, place.Y, 30 + 26 * time, Palette.Gold.Fade(0.8f * (1 - time)), 6);
            painter.Picture(target, SKRect.Create(place.X - size / 2, place.Y - size / 2, size, size));
        }
    }

    static void Dotted(Painter painter, Vector2 start, Vector2 end)
    {
        int count = (int)(Vector2.Distance(start, end) / dots);
        for (int i = 0; i <= count; i++)
        {
            var place = Vector2.Lerp(start, end, (float)i / count);
            painter.Circle(place.X, place.Y, 9, edge);
            painter.Circle(place.X, place.Y, 6.5f, Palette.Ivory);
        }
    }
}
