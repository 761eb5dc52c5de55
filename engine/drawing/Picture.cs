namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A drawing that can be shown at any size. For each size in use it is rendered once and kept; get one from
/// <see cref="Pictures"/>.
/// </summary>
public sealed class Picture
{
    sealed class Rendered(SKImage image, long used)
    {
        public readonly SKImage Image = image;
        public long Used = used;
    }

    readonly Func<(Vector2 Size, Action<SKCanvas> Draw)?> load;
    readonly object gate = new();
    readonly List<Rendered> rendered = [];
    Vector2? size;
    (Vector2 Size, Action<SKCanvas> Draw)? drawing;
    bool loaded;
    long lastWanted;
    readonly Dictionary<(int Wide, int High), (int Times, long Frame)> asked = [];   // sizes that are not there yet

    /// <param name="size">when it is known without reading the drawing</param>
    internal Picture(string name, Func<(Vector2 Size, Action<SKCanvas> Draw)?> load, Vector2? size = null, bool isFile = false)
    {
        (Name, this.load, this.size, IsFile) = (name, load, size, isFile);
        Pictures.Made(this);
    }

    public string Name { get; }

    /// <summary>Art from a file: slow to draw, and worth keeping on the disk.</summary>
    internal bool IsFile { get; }

    /// <summary>In its own units; zero when the picture is missing.</summary>
    public Vector2 Size => size ??= Load()?.Size ?? Vector2.Zero;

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
        lastWanted = Pictures.Frame;
        lock (rendered)
        {
            foreach (var one in rendered)
            {
                var image = one.Image;
                if ((image.Width, image.Height) == wanted)
                {
                    one.Used = Pictures.Frame;
                    return image;
                }
                if (nearest is null || Math.Abs(image.Width - wide) < Math.Abs(nearest.Width - wide)) nearest = image;
            }
            if (nearest is not null && !Pictures.AtOnce && !HasStayed(wanted)) return nearest;
        }
        if (Pictures.Aside && nearest is not null) { Pictures.RenderLater(this, wanted.Item1, wanted.Item2); return nearest; }
        if (Pictures.Aside && IsFile) { Pictures.RenderLater(this, wanted.Item1, wanted.Item2); return null; }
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

    /// <summary>Whether that size is there. If so, the scene that gets ready counts on it.</summary>
    internal bool Claim(int wide, int high)
    {
        lock (rendered)
        {
            if (rendered.Find(one => one.Image.Width == wide && one.Image.Height == high) is not { } found) return false;
            found.Used = Pictures.Frame;
            return true;
        }
    }

    internal SKImage? Find(int wide, int high)
    {
        lock (rendered) return rendered.Find(one => one.Image.Width == wide && one.Image.Height == high)?.Image;
    }

    bool hasLeft;

    /// <summary>Whether nothing of it is kept, so that nobody needs to look after it.</summary>
    internal bool Leave()
    {
        lock (rendered) return hasLeft = rendered.Count == 0;
    }

    internal void Keep(SKImage image) => Keep(image, Pictures.Frame);

    void Keep(SKImage image, long used)
    {
        bool comesBack;
        lock (rendered)
        {
            if (Find(image.Width, image.Height) is not null) return;
            rendered.Add(new Rendered(image, used));
            (comesBack, hasLeft) = (hasLeft, false);
        }
        Pictures.Added(image);
        if (comesBack) Pictures.CameBack(this);
    }

    /// <summary>
    /// Lets go of the sizes that have not been shown since a frame: a resized window leaves many behind. Of art from a file
    /// the last one stays as long as the scenes that may show it again: it could not be there at once.
    /// </summary>
    /// <param name="opened">when the oldest open scene was opened</param>
    internal bool Forget(long since, long opened)
    {
        lock (rendered)
        {
            int before = rendered.Count;
            if (before == 0) return false;
            long latest = opened;
            foreach (var one in rendered) latest = Math.Max(latest, one.Used);
            for (int i = rendered.Count - 1; i >= 0; i--)
            {
                if (rendered[i].Used > since || (IsFile && rendered[i].Used == latest && latest > opened)) continue;
                rendered[i].Image.Dispose();
                rendered.RemoveAt(i);
            }
            if (rendered.Count > 0 || !IsFile || !Monitor.TryEnter(gate)) return rendered.Count < before;
        }
        // The drawing itself can be read again.
        (drawing, loaded) = (null, false);
        Monitor.Exit(gate);
        return true;
    }

    /// <summary>The sizes that have been shown since that frame.</summary>
    internal SKImage[] ShownSince(long frame)
    {
        lock (rendered) return [.. rendered.Where(one => one.Used > frame).Select(static one => one.Image)];
    }

    /// <summary>Draws it at that size now, on this thread.</summary>
    public SKImage? Render(int wide, int high)
    {
        var image = DrawNow(wide, high);
        if (image is not null) Keep(image);
        return image;
    }

    /// <summary>Beside the game. The scene that wanted it may have gone meanwhile: it is not as if the next one had shown it.</summary>
    internal void RenderAside(int wide, int high)
    {
        if (DrawNow(wide, high) is { } image) Keep(image, Volatile.Read(ref lastWanted));
    }

    SKImage? DrawNow(int wide, int high)
    {
        if (wide <= 0 || high <= 0 || Load() is not { } art || art.Size.X <= 0 || art.Size.Y <= 0) return null;
        using var surface = SKSurface.Create(new SKImageInfo(wide, high, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(wide / art.Size.X, high / art.Size.Y);
        lock (gate) art.Draw(surface.Canvas);
        return surface.Snapshot();
    }
}
