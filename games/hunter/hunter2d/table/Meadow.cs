namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Palette;

/// <summary>What lies round a yard as far as the window shows: grass that fades into the dusk, trees and flowers; snow, or the sea.</summary>
sealed class Meadow() : Node("Meadow")
{
    /// <summary>A patch has a tree, flowers or nothing.</summary>
    const float patch = 116, light = 300, treeSize = 150, flowerSize = 84;

    /// <param name="Near">beside the walls</param>
    /// <param name="Crown">light, main, dark</param>
    sealed record Land(string Name, SKColor Near, SKColor Far, (SKColor Light, SKColor Main, SKColor Dark) Crown, SKColor[] Petals, bool IsSea = false);

    static readonly Land[] lands =
    [
        new("house", Of(0x4FA85E), Of(0x1F5A55), (Of(0x7CCB62), Of(0x46A85C), Of(0x1F6B49)), [Of(0xFFFFFF), Of(0xFF9FC0), Of(0xFFD84D)]),
        new("garden", Of(0x62A84A), Of(0x2B6340), (Of(0xFFD27A), Of(0xF08A3C), Of(0x9A4620)), [Of(0xFFFFFF), Of(0xFFD84D), Of(0xFF8A7A)]),
        new("castle", Of(0x4B8C78), Of(0x24435F), (Of(0x6FC09A), Of(0x3A8A74), Of(0x1E5058)), [Of(0xC9A0FF), Of(0xFFFFFF), Of(0x9FD8FF)]),
        new("snow", Of(0xCFE6F5), Of(0x6F9CC4), (Of(0xFFFFFF), Of(0xBFE0EE), Of(0x3F7F96)), [Of(0xFFFFFF), Of(0xEAF6FF), Of(0xAFD0E8)]),
        new("harbour", Of(0x38A9CB), Of(0x0F4F86), (Of(0xC8BEDA), Of(0x8E82AC), Of(0x53487A)), [Of(0xD6F4FF)], IsSea: true),
    ];

    Land land = lands[0];
    Picture? tree;
    Picture[] flowers = [];

    /// <summary>On the layer, with its walls.</summary>
    public Func<SKRect> Yard { get; set; } = static () => default;

    public void Show(int ground)
    {
        land = lands[Math.Clamp(ground, 0, lands.Length - 1)];
        tree = Tree(land);
        flowers = [.. Enumerable.Range(0, land.Petals.Length).Select(petals => Flowers(land, petals))];
    }

    protected override void Draw(Painter painter)
    {
        var (corner, size) = World.Screen.WindowOn(Scene!.Root.Size);
        // A blow shakes the picture: a little more than the window.
        Vector2 from = FromCanvas(corner) - new Vector2(60), to = FromCanvas(corner + size) + new Vector2(60);
        painter.Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y, land.Far);
        if (flowers.Length == 0) return;
        var yard = Yard();
        painter.Picture(Light, SKRect.Inflate(yard, light, light), land.Near);
        // Counted from the middle of the yard, so that nothing moves with the window; the farthest first.
        float x = yard.MidX, y = yard.MidY;
        for (int row = (int)MathF.Floor((from.Y - y) / patch) - 1; row <= (to.Y - y) / patch + 2; row++)
            for (int column = (int)MathF.Floor((from.X - x) / patch) - 1; column <= (to.X - x) / patch + 1; column++)
                Grow(painter, yard, new(x, y), column, row);
    }

    void Grow(Painter painter, SKRect yard, Vector2 middle, int column, int row)
    {
        uint luck = (uint)(column * 73856093) ^ (uint)(row * 19349663);
        luck = (luck ^ luck >> 13) * 0x5BD1E995;
        luck ^= luck >> 15;
        var foot = middle + new Vector2(column + (luck & 63) / 80f, row + (luck >> 6 & 63) / 80f) * patch;
        SKRect trunk = SKRect.Create(foot.X - treeSize / 2, foot.Y - treeSize * 0.86f, treeSize, treeSize),
            bed = SKRect.Create(foot.X - flowerSize / 2, foot.Y - flowerSize / 2, flowerSize, flowerSize);
        int kind = (int)(luck >> 12 & 7);
        if (kind < 3 && !SKRect.Inflate(yard, 4, 10).IntersectsWith(trunk)) painter.Picture(tree, trunk);
        else if (kind is > 3 and < 6 && !yard.IntersectsWith(bed)) painter.Picture(flowers[(luck >> 16) % flowers.Length], bed);
    }

    /// <summary>Bright where the yard is, and gone some steps away from it.</summary>
    static Picture Light => Pictures.Drawn(":hunter2d meadow light", 256, 256, static canvas =>
    {
        using var soft = new SKPaint { Color = SKColors.White, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 22) };
        canvas.DrawRoundRect(52, 52, 152, 152, 30, 30, soft);
    });

    static Picture Tree(Land land) => Pictures.Drawn($":hunter2d tree {land.Name}", 150, 150, canvas =>
    {
        using var soft = new SKPaint { Color = Shadow.Fade(0.3f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4) };
        using var paint = new SKPaint { IsAntialias = true };
        var (bright, main, dark) = land.Crown;
        if (land.IsSea)
        {
            // A rock, and the foam round it.
            Oval(75, 122, 52, 18, land.Petals[0].Fade(0.55f));
            Oval(75, 112, 42, 24, dark);
            Oval(72, 102, 38, 24, main);
            Oval(62, 94, 20, 11, bright);
            return;
        }
        canvas.DrawOval(84, 130, 46, 13, soft);
        paint.Color = Of(0x7A4326);
        canvas.DrawRoundRect(67, 96, 16, 38, 6, 6, paint);
        Oval(75, 74, 49, 47, dark);
        Oval(73, 68, 46, 43, main);
        Oval(60, 52, 24, 19, bright);

        void Oval(float x, float y, float wide, float high, SKColor colour)
        {
            paint.Color = colour;
            canvas.DrawOval(x, y, wide, high, paint);
        }
    });

    /// <summary>A small group of one colour; on the sea two little waves.</summary>
    static Picture Flowers(Land land, int petals) => Pictures.Drawn($":hunter2d flowers {land.Name} {petals}", 84, 84, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = land.Petals[petals] };
        if (land.IsSea)
        {
            (paint.Style, paint.StrokeWidth, paint.StrokeCap, paint.Color) = (SKPaintStyle.Stroke, 5, SKStrokeCap.Round, paint.Color.Fade(0.5f));
            using var waves = SKPath.ParseSvgPathData("M14 34Q24 24 34 34Q44 44 54 34M34 58Q43 49 52 58Q61 67 70 58");
            canvas.DrawPath(waves, paint);
            return;
        }
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(20, 26), (46, 18), (62, 44), (32, 54)])
        {
            for (int i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                canvas.DrawCircle(x + cos * 5.5f, y + sin * 5.5f, 4.2f, paint);
            }
            using var heart = new SKPaint { IsAntialias = true, Color = land.Name == "snow" ? Of(0xD6EAF6) : Of(0xFFB81C) };
            canvas.DrawCircle(x, y, 3.6f, heart);
        }
    });
}
