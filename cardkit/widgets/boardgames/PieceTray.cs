namespace ZoloUI;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>A wooden hollow for a player's pieces. They stand in a line, closer together the more there are.</summary>
public sealed class PieceTray : Surface
{
    /// <summary>What lies in it, where all pieces are alike; others are moved to <see cref="PlaceOf"/>.</summary>
    public Picture? Piece { get; set; }
    public int Count { get; set; }

    /// <summary>How many it has room for at least: fewer leave a part of it empty.</summary>
    public int Room { get; init; }

    public float PieceSize => Height * 0.7f;

    /// <summary>The middle of a piece, on the canvas.</summary>
    public Vector2 PlaceOf(int number, int count) => ToCanvas(Place(number, count));

    /// <summary>Leads pieces of a board to their places in the tray; they stay in the board's layer.</summary>
    public void Gather(Node layer, IReadOnlyList<Node> pieces, double seconds)
    {
        for (int i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            piece.StopMotion();
            piece.ToFront();
            piece.MoveTo(layer.FromCanvas(PlaceOf(i, pieces.Count)), seconds).Ease(Ease.InOutCubic);
            piece.ScaleTo(PieceSize / (piece.Width * layer.CanvasScale), seconds);
        }
    }

    Vector2 Place(int number, int count)
    {
        float side = Height * 0.58f, step = Math.Min(PieceSize * 0.62f, (Width - 2 * side) / Math.Max(1, Math.Max(count, Room) - 1));
        return new(side + number * step, Height * 0.465f);
    }

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        for (int i = 0; i < Count; i++)
        {
            var place = Place(i, Count) - new Vector2(PieceSize / 2);
            painter.Picture(Piece, SKRect.Create(place.X, place.Y, PieceSize, PieceSize));
        }
    }

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        const float lip = 6;
        var frame = Box(0, 0, width, height - lip);
        float radius = 31 * height / 84;
        canvas.Fill(Box(0, lip, width, height - lip), radius, Palette.Of(0x2B0F08));
        canvas.Fill(frame, radius, [Palette.Of(0xB5683A), Palette.Of(0x8A4523), Palette.Of(0x5A2711)]);
        canvas.Rim(frame, radius, 2.5f, [Palette.Of(0xFFDDAA).Fade(0.9f), Palette.Of(0xFFDDAA).Fade(0.14f), Palette.Of(0xFFDDAA).Fade(0.22f)]);
        canvas.Fill(Inside(7), radius - 6, Palette.Of(0x2B0F08));
        canvas.Fill(Inside(9), radius - 8, [Palette.Of(0xFFE9A6), Palette.Of(0xD58A1E), Palette.Of(0xFFD976)]);
        canvas.Fill(Inside(12), radius - 10, [Palette.Of(0x7E4A23), Palette.Of(0xB87C45)]);
        canvas.Rim(Inside(12), radius - 10, 2.5f, [SKColors.Black.Fade(0.45f), SKColors.Black.Fade(0), Palette.Of(0xFFE3C0).Fade(0.3f)]);

        SKRect Inside(float by) => Box(by, by - 1, width - 2 * by, height - lip - 2 * by + 2);
    }
}
