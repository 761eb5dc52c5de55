namespace CARROM;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A round piece as it lies on the board, with its shadow.</summary>
public sealed class Disc : Image
{
    static readonly Picture shadow = Pictures.Drawn(":carrom shadow", 60, 60, static canvas =>
        canvas.Shadow(Brush.Box(10, 10, 40, 40), 20, 0, 4, 0.55f));

    public Disc(string art, float width) : base("carrom/" + art) => this.Sized(width, width);

    /// <summary>Lying in a pocket it throws no shadow.</summary>
    public bool HasShadow { get; set; } = true;

    public static string ArtOf(PawnType type) => type switch { PawnType.RED => "disc-red", PawnType.BLACK => "disc-black", _ => "disc-white" };

    protected override void Draw(Painter painter)
    {
        float reach = Width * 0.25f, down = Width * 0.12f;
        if (HasShadow) painter.Picture(shadow, new SKRect(-reach, down - reach, Width + reach, Height + down + reach));
        base.Draw(painter);
    }
}
