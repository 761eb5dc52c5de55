namespace Zolo.StageTool;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Finds on the screen of the moment what a designer would send back.</summary>
sealed class Audit(World world, Player player) : IDisposable
{
    const float smallestButton = 48;

    readonly Painter painter = new();
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo((int)world.Screen.Window.X, (int)world.Screen.Window.Y, SKColorType.Rgba8888));
    readonly SortedSet<string> found = [];

    public IReadOnlyCollection<string> Found => found;

    public void Look()
    {
        Draw(null);   // orders all pictures at their sizes, so that later drawings differ in nothing but the text
        var inFront = InFront();
        foreach (var node in inFront)
        {
            if (Clipped(node)) continue;
            if (node is Label { Text.Length: > 0 } label) LookAt(label);
            if (Player.Answers(node)) LookAtPressable(node);
        }
    }

    /// <summary>What lies behind a dialog's dim waits its turn and is not looked at.</summary>
    List<Node> InFront()
    {
        var all = player.Shown().Where(static node => OpacityOf(node) > 0.5f).ToList();   // the topmost first
        int curtain = all.FindIndex(node => node.Solid && node is not Stage && CoversCanvas(node));
        return curtain < 0 ? all : all[..curtain];
    }

    static bool CoversCanvas(Node node)
    {
        var size = node.Scene!.Root.Size;
        return node.Contains(node.FromCanvas(Vector2.One)) && node.Contains(node.FromCanvas(size - Vector2.One));
    }

    void LookAt(Label label)
    {
        string name = $"\"{label.Text}\" ({label.Path})";
        float size = label.FontSize * label.CanvasScale;
        if (size < Label.SmallestSize - 0.5f) found.Add($"text smaller than {Label.SmallestSize:0}: {name} is {size:0.#}");
        if (!label.IsWhole)
        {
            found.Add($"text does not fit: {name} needs {label.Layout.Size.X:0} x {label.Layout.Size.Y:0}, has {label.Width:0} x {label.Height:0}");
            return;
        }
        if (SeenOf(label) is var seen && seen < 0.9f) found.Add($"text is hidden: {100 * (1 - seen):0} % of {name}");
    }

    void LookAtPressable(Node node)
    {
        var size = node.Size * node.CanvasScale;
        if (Math.Min(size.X, size.Y) < smallestButton - 0.5f && !IsPartOfPressable(node))
            found.Add($"too small for a thumb: {node.Path} is {size.X:0} x {size.Y:0}");
        if (node is not (Button or Slider or TextField)) return;
        var (first, room) = world.Screen.WindowOn(node.Scene!.Root.Size);
        var corners = new[] { node.ToCanvas(default), node.ToCanvas(node.Size) };
        if (corners.Any(corner => corner.X < first.X - 1 || corner.Y < first.Y - 1 || corner.X > first.X + room.X + 1 || corner.Y > first.Y + room.Y + 1))
            found.Add($"off the screen: {node.Path}");
        // Points well inside its shape, also when that is round.
        Vector2[] points = [new(0.5f), new(0.25f), new(0.75f, 0.25f), new(0.25f, 0.75f), new(0.75f)];
        foreach (var point in points)
        {
            if (world.Input.HitAt(player.ToPixel(node.Scene, node.ToCanvas(point * node.Size))).Hit is not { } hit || Player.IsWithin(hit, node)) continue;
            found.Add($"covered: {node.Path} lies partly under {hit.Path}");
            return;
        }
    }

    static bool IsPartOfPressable(Node node)
    {
        for (var above = node.Parent; above is not null; above = above.Parent)
            if (Player.Answers(above) && Math.Min(above.Width, above.Height) >= smallestButton) return true;
        return false;
    }

    static float OpacityOf(Node node) => node.Opacity * (node.Parent is null ? 1 : OpacityOf(node.Parent));

    /// <summary>Scrolled out of a list, wholly or in part.</summary>
    static bool Clipped(Node node)
    {
        for (var above = node.Parent; above is not null; above = above.Parent)
            if (above.Clips && !(above.Contains(above.FromCanvas(node.ToCanvas(default))) && above.Contains(above.FromCanvas(node.ToCanvas(node.Size)))))
                return true;
        return false;
    }

    // ---- how much of a text can be seen

    /// <summary>Draws the screen with the text in two colours: the pixels that differ are those that a player sees.</summary>
    float SeenOf(Label label)
    {
        float all = InkOf(label);
        if (all < 5000) return 1;
        var colour = label.Colour;
        label.Colour = SKColors.Black;
        byte[] black = Draw(label);
        label.Colour = SKColors.White;
        byte[] white = Draw(label);
        label.Colour = colour;
        long seen = 0;
        for (int i = 1; i < black.Length; i += 4) seen += Math.Max(0, white[i] - black[i]);
        return Math.Min(1, seen / OpacityOf(label) / all);
    }

    /// <summary>Draws the screen, or only the place of one node.</summary>
    byte[] Draw(Node? node)
    {
        var canvas = surface.Canvas;
        canvas.Save();
        if (node is not null) canvas.ClipRect(BoxOf(node));
        painter.Draw(world, canvas);
        canvas.Restore();
        using var pixels = surface.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    SKRect BoxOf(Node node)
    {
        Vector2[] corners = [default, new(node.Width, 0), new(0, node.Height), node.Size];
        var places = corners.Select(corner => player.ToPixel(node.Scene!, node.ToCanvas(corner))).ToArray();
        return new SKRect(places.Min(static place => place.X) - 4, places.Min(static place => place.Y) - 4,
            places.Max(static place => place.X) + 4, places.Max(static place => place.Y) + 4);
    }

    /// <summary>How much the text colours with nothing round it, counted over all pixels.</summary>
    float InkOf(Label label)
    {
        float scale = label.CanvasScale * world.Screen.ScaleOf(label.Scene!.Root.Size);
        var size = label.Layout.Size * scale + new Vector2(8);
        if (size.X < 9 || size.Y < 9) return 0;
        using var alone = SKSurface.Create(new SKImageInfo((int)size.X, (int)size.Y, SKColorType.Rgba8888));
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Black };   // drawn thinner than white: the least to expect
        alone.Canvas.Translate(4, 4);
        alone.Canvas.Scale(scale);
        foreach (var run in label.Layout.Runs)
            if (run.Colour is null) alone.Canvas.DrawText(run.Blob, run.X, run.Baseline, paint);
        using var pixels = alone.PeekPixels();
        var bytes = pixels.GetPixelSpan();
        long ink = 0;
        for (int i = 3; i < bytes.Length; i += 4) ink += bytes[i];
        return ink;
    }

    public void Dispose() => surface.Dispose();
}
