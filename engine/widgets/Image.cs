namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

public enum FillWay { Whole, Round, FromLeft, FromBottom, FromRight, FromTop }

/// <summary>Shows a picture. Without a size of its own it takes the picture's.</summary>
public class Image : Node
{
    Picture? art;

    public Image(Picture? art = null, string? name = null) : base(name ?? (art is null ? null : art.Name[(art.Name.LastIndexOf('/') + 1)..])) => Art = art;
    public Image(string art, string? name = null) : this(Pictures.Get(art), name) { }

    public Picture? Art
    {
        get => art;
        set
        {
            art = value;
            if (Size == Vector2.Zero && value is not null) Size = value.Size;
        }
    }

    /// <summary>White shows the picture's own colours; others multiply them.</summary>
    public SKColor Colour { get; set; } = SKColors.White;
    public bool Mirrored { get; set; }

    /// <summary>Keeps the picture's proportions inside the node's rectangle.</summary>
    public bool KeepsShape { get; set; } = true;

    /// <summary>Fills the rectangle in its own proportions; what sticks out is for the parent to cut.</summary>
    public bool Covers { get; set; }

    /// <summary>How much of the picture shows, 0 to 1: see <see cref="FillWay"/>.</summary>
    public float Filled { get; set; } = 1;
    public FillWay FillWay { get; set; }

    (SKPath Path, float Filled, SKRect Place)? wedge;

    protected override void Draw(Painter painter)
    {
        if (art is null || Filled <= 0) return;
        var place = Place();
        bool cut = FillWay != FillWay.Whole && Filled < 1;
        var canvas = cut || Mirrored ? painter.CanvasFor((Filled, FillWay, place)) : null;
        canvas?.Save();
        if (cut) Cut(canvas!, place);
        if (Mirrored)
        {
            var (matrix, alpha) = (painter.Matrix, painter.Alpha);
            painter.Enter(new Matrix3x2(-1, 0, 0, 1, Width, 0) * matrix, alpha);
            painter.Picture(art, place, Colour);
            painter.Enter(matrix, alpha);
        }
        else painter.Picture(art, place, Colour);
        canvas?.Restore();
    }

    SKRect Place()
    {
        var own = art!.Size;
        if (!KeepsShape || own.X <= 0 || own.Y <= 0) return new SKRect(0, 0, Width, Height);
        var (across, down) = (Width / own.X, Height / own.Y);
        float scale = Covers ? MathF.Max(across, down) : MathF.Min(across, down), wide = own.X * scale, high = own.Y * scale;
        return SKRect.Create((Width - wide) / 2, (Height - high) / 2, wide, high);
    }

    void Cut(SKCanvas canvas, SKRect place)
    {
        switch (FillWay)
        {
            case FillWay.Round:
                canvas.ClipPath(Wedge(place), SKClipOperation.Intersect, true);
                return;
            case FillWay.FromLeft: place.Right = place.Left + place.Width * Filled; break;
            case FillWay.FromRight: place.Left = place.Right - place.Width * Filled; break;
            case FillWay.FromTop: place.Bottom = place.Top + place.Height * Filled; break;
            case FillWay.FromBottom: place.Top = place.Bottom - place.Height * Filled; break;
        }
        canvas.ClipRect(place, SKClipOperation.Intersect, true);
    }

    /// <summary>Runs clockwise from the top; made anew only when it changes.</summary>
    SKPath Wedge(SKRect place)
    {
        if (wedge is { } kept && kept.Filled == Filled && kept.Place == place) return kept.Path;
        wedge?.Path.Dispose();
        float far = place.Width + place.Height;
        using var builder = new SKPathBuilder();
        builder.MoveTo(place.MidX, place.MidY);
        builder.ArcTo(new SKRect(place.MidX - far, place.MidY - far, place.MidX + far, place.MidY + far), -90, 360 * Filled, false);
        builder.Close();
        wedge = (builder.Detach(), Filled, place);
        return wedge.Value.Path;
    }
}
