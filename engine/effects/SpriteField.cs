namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Pictures of one size side by side on one image, so that thousands of sprites are drawn at once.</summary>
public sealed class SpriteSheet
{
    const int margin = 2;   // clear pixels round each cell keep the edges smooth

    readonly SKRect[] cells;

    /// <param name="size">of one cell in pixels: as large as its sprites are ever shown</param>
    public SpriteSheet(IReadOnlyList<Picture> pictures, int size)
    {
        Size = size;
        int step = size + 2 * margin, columns = (int)Math.Ceiling(Math.Sqrt(pictures.Count)), rows = (pictures.Count + columns - 1) / columns;
        cells = new SKRect[pictures.Count];
        using var surface = SKSurface.Create(new SKImageInfo(columns * step, rows * step, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (int i = 0; i < pictures.Count; i++)
        {
            float x = i % columns * step, y = i / columns * step;
            cells[i] = new SKRect(x, y, x + step, y + step);
            if (pictures[i].Render(size, size) is { } image) surface.Canvas.DrawImage(image, x + margin, y + margin, SKSamplingOptions.Default);
        }
        Image = surface.Snapshot();
    }

    public int Size { get; }
    internal SKImage Image { get; }
    internal SKRect Cell(int index) => cells[index];
}

/// <summary>One sprite of a field. A scale of 0 hides it.</summary>
public struct Sprite
{
    /// <summary>On the field, in canvas units.</summary>
    public Vector2 Place;
    public float Rotation, Scale;
    public int Cell;
    public SKColor Colour;
    /// <summary>Higher ones are drawn over lower ones.</summary>
    public int Order;
}

/// <summary>
/// Thousands of sprites in one call. Take one with <see cref="Take"/>, change it through <see cref="this[int]"/>, give
/// it back with <see cref="Give"/>; places are used again.
/// </summary>
public sealed class SpriteField : Node
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    readonly SpriteSheet sheet;
    readonly SKPaint paint = new();
    readonly Stack<int> free = new();
    readonly Sprite[] sprites;
    readonly int[] sequence;
    readonly SKRect[] cells;
    readonly SKRotationScaleMatrix[] places;
    readonly SKColor[] colours;
    int used;

    public SpriteField(SpriteSheet sheet, int capacity)
    {
        this.sheet = sheet;
        sprites = new Sprite[capacity];
        sequence = new int[capacity];
        cells = new SKRect[capacity];
        places = new SKRotationScaleMatrix[capacity];
        colours = new SKColor[capacity];
        for (int i = 0; i < capacity; i++) sequence[i] = i;
        this.Fill();
    }

    public ref Sprite this[int index] => ref sprites[index];

    /// <summary>A free place; -1 when the field is full.</summary>
    public int Take(int cell, Vector2 place, float scale = 1)
    {
        int index = free.TryPop(out int returned) ? returned : used < sprites.Length ? used++ : -1;
        if (index >= 0) sprites[index] = new Sprite { Cell = cell, Place = place, Scale = scale, Colour = SKColors.White };
        return index;
    }

    public void Give(int index)
    {
        sprites[index].Scale = 0;
        free.Push(index);
    }

    /// <summary>Call it after changing the order of sprites.</summary>
    public void Sort() =>
        Array.Sort(sequence, 0, used,
            Comparer<int>.Create((a, b) => sprites[a].Order != sprites[b].Order ? sprites[a].Order.CompareTo(sprites[b].Order) : a.CompareTo(b)));

    protected override void Draw(Painter painter)
    {
        if (used == 0) return;
        float middle = sheet.Cell(0).Width / 2;
        for (int i = 0; i < used; i++)
        {
            ref readonly var sprite = ref sprites[sequence[i]];
            var (sin, cos) = MathF.SinCos(sprite.Rotation * (MathF.PI / 180));
            (sin, cos) = (sin * sprite.Scale, cos * sprite.Scale);
            cells[i] = sheet.Cell(sprite.Cell);
            places[i] = new SKRotationScaleMatrix(cos, sin, sprite.Place.X - cos * middle + sin * middle, sprite.Place.Y - sin * middle - cos * middle);
            colours[i] = sprite.Colour;
        }
        // Whole arrays are drawn, so what is not used must not show.
        for (int i = used; i < places.Length && places[i].SCos != 0; i++) places[i] = default;
        paint.Color = painter.Shade(SKColors.White);
        painter.Canvas.DrawAtlas(sheet.Image, cells, places, colours, SKBlendMode.Modulate, smooth, paint);
    }

    protected override void OnDestroyed() => paint.Dispose();
}
