using System.Numerics;
using SkiaSharp;

namespace Zolo.Engine;

/// <summary>
/// A drawing that can be shown at any size. For each size in use it is rendered once and kept; get one from
/// <see cref="Pictures"/>.
/// </summary>
public sealed class Picture
{
    readonly Func<(Vector2 Size, Action<SKCanvas> Draw)?> load;
    readonly object gate = new();
    readonly List<SKImage> rendered = [];
    (Vector2 Size, Action<SKCanvas> Draw)? drawing;
    bool loaded;
    readonly Dictionary<(int Wide, int High), (int Times, long Frame)> asked = [];   // sizes that are not there yet

    internal Picture(string name, Func<(Vector2 Size, Action<SKCanvas> Draw)?> load) => (Name, this.load) = (name, load);

    public string Name { get; }

    /// <summary>In its own units; zero when the picture is missing.</summary>
    public Vector2 Size => Load()?.Size ?? Vector2.Zero;

    (Vector2 Size, Action<SKCanvas> Draw)? Load()
    {
        lock (gate)
        {
            if (!loaded) drawing = load();
            loaded = true;
            return drawing;
        }
    }

    /// <summary>
    /// The picture at that size in pixels. While that is still being rendered beside the game, the nearest size
    /// there is; null when there is none yet.
    /// </summary>
    public SKImage? At(float wide, float high)
    {
        var wanted = ((int)MathF.Round(wide), (int)MathF.Round(high));
        SKImage? nearest = null;
        lock (rendered)
        {
            foreach (var image in rendered)
            {
                if ((image.Width, image.Height) == wanted) return image;
                if (nearest is null || Math.Abs(image.Width - wide) < Math.Abs(nearest.Width - wide)) nearest = image;
            }
            if (nearest is not null && !Pictures.AtOnce && !HasStayed(wanted)) return nearest;
        }
        if (Pictures.Aside && nearest is not null) { Pictures.RenderLater(this, wanted.Item1, wanted.Item2); return nearest; }
        if (Pictures.Aside && Pictures.IsSlow(this)) { Pictures.RenderLater(this, wanted.Item1, wanted.Item2); return null; }
        return Render(wanted.Item1, wanted.Item2);
    }

    /// <summary>
    /// On its way through a growing or shrinking motion the picture is only stretched; each size of the motion would be a
    /// picture of its own. It is drawn anew once a size has been wanted for some frames on end.
    /// </summary>
    bool HasStayed((int, int) size)
    {
        const int patience = 6;
        long frame = World.Current.Frame;
        var (times, last) = asked.GetValueOrDefault(size);
        times = frame - last <= 1 ? times + 1 : 1;
        if (times > patience) { asked.Remove(size); return true; }
        if (asked.Count >= 16) asked.Clear();
        asked[size] = (times, frame);
        return false;
    }

    internal bool Has(int wide, int high)
    {
        lock (rendered) return rendered.Exists(image => image.Width == wide && image.Height == high);
    }

    internal void Keep(SKImage image)
    {
        lock (rendered)
        {
            if (rendered.Exists(other => other.Width == image.Width && other.Height == image.Height)) { return; }
            // A window being resized leaves old sizes behind.
            if (rendered.Count >= 4) rendered.RemoveAt(0);
            rendered.Add(image);
        }
    }

    internal SKImage? Render(int wide, int high)
    {
        if (wide <= 0 || high <= 0 || Load() is not { } art || art.Size.X <= 0 || art.Size.Y <= 0) return null;
        using var surface = SKSurface.Create(new SKImageInfo(wide, high, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(wide / art.Size.X, high / art.Size.Y);
        lock (gate) art.Draw(surface.Canvas);
        var image = surface.Snapshot();
        Keep(image);
        return image;
    }
}
