namespace BubbleShooter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The frame round the field, and the hill on which the launcher stands: what falls, falls behind it.</summary>
public sealed class Shore : Node
{
    const float hillTop = 960;

    static readonly Picture frame = Pictures.Get("bubbles/frame"), hill = Pictures.Get("bubbles/hill"), wideHill = Pictures.Get("bubbles/hill-wide");

    public Shore() => TakesInput = false;

    protected override void Draw(Painter painter)
    {
        var (corner, size) = World.Screen.WindowOn(Scene!.Root.Size);
        Vector2 start = FromCanvas(corner), end = FromCanvas(corner + size);
        painter.Picture(frame, SKRect.Create(0, 211, 720, 880));
        bool isWide = Scene.Root.IsWide;
        // The wide one is as long as the canvas.
        float left = isWide ? FromCanvas(Vector2.Zero).X : 0, right = isWide ? FromCanvas(Scene.Root.Size).X : Width;
        painter.Land(isWide ? wideHill : hill, new SKRect(left, hillTop, right, MathF.Max(end.Y, Height)), beside: MathF.Max(left - start.X, end.X - right));
    }
}
