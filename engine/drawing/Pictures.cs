using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Zolo.Engine;

/// <summary>
/// All art by name. "chess/board" is the file board.svg in the art folder of the room called Chess. Drawings made in
/// code get a name as well, and are then kept like the others.
/// </summary>
public static class Pictures
{
    static readonly ConcurrentDictionary<string, Picture> known = new();
    static readonly ConcurrentDictionary<(Picture, int, int), bool> pending = new();

    /// <summary>Set by a host with a window: slow pictures are then rendered beside the game.</summary>
    public static bool Aside { get; set; }

    /// <summary>Set while a single picture is taken: everything is then rendered at its exact size.</summary>
    public static bool AtOnce { get; set; }

    /// <summary>Pixels per canvas unit of the window; what is prepared is prepared for it.</summary>
    public static float Scale { get; set; } = 1;

    static string Folder => Path.Combine(AppContext.BaseDirectory, "art");

    public static Picture Get(string name) => known.GetOrAdd(name, static name => new Picture(name, () => LoadFile(name)));

    public static bool Exists(string name) => known.ContainsKey(name) || File.Exists(PathOf(name));

    /// <summary>A drawing made in code; the same name gives the same picture, so put all that changes it into the name.</summary>
    public static Picture Drawn(string name, float width, float height, Action<SKCanvas> draw) =>
        known.TryGetValue(name, out var found) ? found
            : known.GetOrAdd(name, new Picture(name, () => (new Vector2(width, height), draw)));

    internal static bool IsSlow(Picture picture) => picture.Name.Length > 0 && File.Exists(PathOf(picture.Name));

    static string PathOf(string name) => Path.Combine(Folder, name + ".svg");

    static (Vector2, Action<SKCanvas>)? LoadFile(string name)
    {
        string path = PathOf(name);
        if (!File.Exists(path))
        {
            Log.Error($"There is no picture \"{name}\".");
            return null;
        }
        var svg = new SKSvg();
        if (svg.Load(path) is not { } drawing)
        {
            Log.Error($"The picture \"{name}\" cannot be read.");
            return null;
        }
        var bounds = drawing.CullRect;
        return (new Vector2(bounds.Width, bounds.Height), canvas =>
        {
            canvas.Translate(-bounds.Left, -bounds.Top);
            canvas.DrawPicture(drawing);
        });
    }

    internal static void RenderLater(Picture picture, int wide, int high)
    {
        var key = (picture, wide, high);
        if (!pending.TryAdd(key, true)) return;
        Task.Run(() =>
        {
            try { picture.Render(wide, high); }
            catch (Exception problem) { Log.Error($"The picture \"{picture.Name}\" cannot be drawn: {problem.Message}"); }
            finally { pending.TryRemove(key, out _); }
        });
    }

    /// <summary>
    /// Reads and renders pictures before they are seen, most important first. A name may carry its width in canvas
    /// units ("cards/spade-14@100"), else the picture's own size is taken; "cards/*" means the whole folder.
    /// </summary>
    public static Operation Prepare(IEnumerable<string> names, World world)
    {
        var operation = new Operation();
        var wanted = names.SelectMany(Named).ToArray();
        if (world.Inline || wanted.Length == 0)
        {
            operation.Finish();   // pictures are then drawn when they are first seen
            return operation;
        }
        int done = 0;
        Task.Run(() =>
        {
            Parallel.ForEach(wanted, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) }, item =>
            {
                try
                {
                    var picture = Get(item.Name);
                    var size = picture.Size;
                    if (size.X <= 0) return;
                    float wide = (item.Width ?? size.X) * Scale;
                    int w = (int)MathF.Round(wide), h = (int)MathF.Round(wide * size.Y / size.X);
                    if (!picture.Has(w, h)) picture.Render(w, h);
                }
                catch (Exception problem)
                {
                    Log.Error($"The picture \"{item.Name}\" cannot be drawn: {problem.Message}");
                }
                finally
                {
                    operation.Progress = Interlocked.Increment(ref done) / (float)wanted.Length;
                }
            });
            world.Post(operation.Finish);
        });
        return operation;
    }

    static IEnumerable<(string Name, float? Width)> Named(string text)
    {
        int at = text.LastIndexOf('@');
        float? width = at > 0 && float.TryParse(text[(at + 1)..], System.Globalization.CultureInfo.InvariantCulture, out float wide) ? wide : null;
        string name = width is null ? text : text[..at];
        if (!name.EndsWith("/*")) return [(name, width)];
        string folder = Path.Combine(Folder, name[..^2]);
        if (!Directory.Exists(folder)) return [];
        return Directory.EnumerateFiles(folder, "*.svg").Order().Select(path => (name[..^1] + Path.GetFileNameWithoutExtension(path), width));
    }
}
