namespace Zolo.Look;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Brush;

/// <summary>The evening games room behind every screen: berry wall, lamplight from above, a faint ground of stars. It fills the whole window.</summary>
public sealed class RoomWall : Node
{
    KeptPicture<Vector2> wall;

    protected override void Draw(Painter painter)
    {
        // Whatever it hangs in has the same middle as the window.
        var size = World.Screen.WindowOn(Scene!.Root.Size).Size;
        var corner = (Parent!.Size - size) / 2;
        painter.Picture(wall.Of(new(MathF.Round(size.X), MathF.Round(size.Y)), static size => Wall(size.X, size.Y, size.X > size.Y)),
            SKRect.Create(corner.X, corner.Y, size.X, size.Y));
    }

    static Picture Wall(float width, float height, bool wide) => Pictures.Drawn($":room {width}x{height}", width, height, canvas =>
    {
        canvas.Fill(Box(0, 0, width, height), 0, [Palette.Of(0x8A2363), Palette.Of(0x4E1452), Palette.Of(0x270A37)]);
        using var faint = new SKPaint { IsAntialias = true, Color = Palette.Of(0xFFD9A8).Fade(0.04f) };
        using var stars = Stars(width, height);
        canvas.DrawPath(stars, faint);

        float across = wide ? 0.6f * width : 0.8f * width, down = wide ? 0.46f * height : 0.34f * height;
        using var lamp = new SKPaint
        {
            IsAntialias = true, IsDither = true,
            Shader = SKShader.CreateRadialGradient(default, 1, [Palette.Of(0xFFB36B).Fade(0.34f), Palette.Of(0xFFB36B).Fade(0)], SKShaderTileMode.Clamp),
        };
        canvas.Save();
        canvas.Translate(width / 2, wide ? 0 : -0.02f * height);
        canvas.Scale(across, down);
        canvas.DrawCircle(0, 0, 1, lamp);
        canvas.Restore();
    });

    /// <summary>Eight-pointed stars in a brick pattern with a small diamond between each two.</summary>
    static SKPath Stars(float width, float height)
    {
        using var path = new SKPathBuilder();
        ReadOnlySpan<Vector2> steps = [new(4, 9), new(9, -4), new(-4, 9), new(9, 4), new(-9, 4), new(4, 9), new(-9, -4),
            new(-4, 9), new(-4, -9), new(-9, 4), new(4, -9), new(-9, -4), new(9, -4), new(-4, -9), new(9, 4)];
        for (int line = 0; line * 40 < height; line++)
            for (int column = 0; column * 40 <= width; column++)
            {
                var at = new Vector2(column * 40, line * 40 + 2);
                if ((line + column) % 2 != 0)
                {
                    path.MoveTo(at.X, at.Y + 14);
                    path.LineTo(at.X + 4, at.Y + 18);
                    path.LineTo(at.X, at.Y + 22);
                    path.LineTo(at.X - 4, at.Y + 18);
                    path.Close();
                    continue;
                }
                path.MoveTo(at.X, at.Y);
                foreach (var step in steps) { at += step; path.LineTo(at.X, at.Y); }
                path.Close();
            }
        return path.Detach();
    }
}

/// <summary>Darkens everything below it, over the whole window, and keeps touches from it.</summary>
public sealed class Dim : Node
{
    public Dim()
    {
        Solid = true;
        this.Fill();
    }

    /// <summary>Shows what lies below out of focus, as it was when this appeared. For dialogs over everything.</summary>
    public bool IsFrosted { get; init; }

    readonly Frost frost = new();

    public override bool Contains(Vector2 local) => true;

    protected override void OnActive(bool active)
    {
        frost.Melt();
        World.Input.LeaveOutSecondClick();
    }

    protected override void OnDestroyed() => frost.Melt();

    protected override void Draw(Painter painter)
    {
        if (IsFrosted) frost.Draw(painter, World.Screen.ScaleOf(Scene!.Root.Size));
        var (corner, size) = World.Screen.WindowOn(Scene!.Root.Size);
        corner -= CanvasPosition - Pivot * Size;
        painter.Rect(corner.X, corner.Y, size.X, size.Y, Palette.Dim);
    }
}

public static class Rooms
{
    /// <summary>Puts the evening room behind the scene.</summary>
    public static void Room(this Stage stage) => stage.Add(new RoomWall().Fill());
}
