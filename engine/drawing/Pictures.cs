namespace Zolo.Engine;

using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Svg.Skia;

/// <summary>
/// All art by name. "chess/board-walnut" is the file board-walnut.svg in the art folder of the room called Chess. Drawings made in
/// code get a name as well, and are then kept like the others.
/// </summary>
public static class Pictures
{
    static readonly ConcurrentDictionary<string, Picture> known = new();
    // Classes, not tuples, in what the start needs: the runtime has their collections ready.
    sealed record Wanted(Picture Picture, int Wide, int High);

    static readonly ConcurrentDictionary<Wanted, Wanted> pending = new();

    /// <summary>Set by a host with a window: slow pictures are then rendered beside the game.</summary>
    public static bool Aside { get; set; }

    /// <summary>Set while a single picture is taken: everything is then rendered at its exact size.</summary>
    public static bool AtOnce { get; set; }

    static Pictures() => FreeMemory.KeepApart();

    /// <summary>No earlier session has left its pictures for this one.</summary>
    public static bool FirstTime => !PictureSheet.AnyThere;

    static string Folder => Path.Combine(AppContext.BaseDirectory, "art");

    public static Picture Get(string name) => known.GetOrAdd(name, static name => new Picture(name, () => LoadFile(name), SizeIn(PathOf(name)), isFile: true));

    public static bool Exists(string name) => known.ContainsKey(name) || File.Exists(PathOf(name));

    /// <summary>A drawing made in code; the same name gives the same picture, so put all that changes it into the name, after a colon.</summary>
    public static Picture Drawn(string name, float width, float height, Action<SKCanvas> draw)
    {
        return known.TryGetValue(name, out var found) ? found : MakeDrawn(name, new(width, height), draw);
    }

    /// <summary>A file's picture, drawn from a changed text, as a board in other colours.</summary>
    /// <param name="look">a name for the change</param>
    public static Picture Changed(string name, string look, Func<string, string> change)
    {
        string path = PathOf(name);
        var size = SizeIn(path) ?? Vector2.Zero;
        return Drawn($":{name} {look}", size.X, size.Y, canvas =>
        {
            using var svg = SKSvg.CreateFromSvg(change(File.ReadAllText(path)));
            canvas.DrawPicture(svg.Picture);
        });
    }

    // Apart, so that asking for a known drawing, as every frame does, allocates nothing.
    static Picture MakeDrawn(string name, Vector2 size, Action<SKCanvas> draw)
    {
        var picture = known.GetOrAdd(name, new Picture(name, () => (size, draw)));
        if (early.TryRemove(name, out var given)) foreach (var image in given.Images) picture.Keep(image);
        return picture;
    }

    /// <summary>Pixels of an earlier session for drawings that nobody has asked for yet.</summary>
    static readonly ConcurrentDictionary<string, Early> early = new();

    sealed class Early
    {
        public readonly ConcurrentBag<SKImage> Images = [];
        public readonly long Since = Frame;
    }

    internal static bool IsEarly(string name) => early.ContainsKey(name);

    /// <summary>Gives a picture pixels that were drawn before.</summary>
    internal static void Give(string name, SKImage image)
    {
        if (known.TryGetValue(name, out var picture)) picture.Keep(image);
        else if (IsDrawn(name)) early.GetOrAdd(name, static _ => new()).Images.Add(image);
        else Get(name).Keep(image);
    }

    /// <summary>Names of drawings begin with a colon, those of files never do.</summary>
    internal static bool IsDrawn(string name) => name.StartsWith(':');

    internal static Picture? Known(string name) => known.GetValueOrDefault(name);

    internal static string PathOf(string name) => Path.Combine(Folder, name + ".svg");

    /// <summary>Reads only the first tag: scenes ask for the sizes of many pictures before they draw one.</summary>
    static Vector2? SizeIn(string path)
    {
        try
        {
            using var file = File.OpenHandle(path);
            Span<byte> start = stackalloc byte[400];
            start = start[..RandomAccess.Read(file, start, 0)];
            return Number(start, " width=\""u8) is { } width && Number(start, " height=\""u8) is { } height ? new(width, height) : null;
        }
        catch (IOException) { return null; }   // reported when it is drawn

        static float? Number(ReadOnlySpan<byte> text, ReadOnlySpan<byte> name)
        {
            int at = text.IndexOf(name), tag = text.IndexOf((byte)'>');
            if (at < 0 || at > tag) return null;
            text = text[(at + name.Length)..];
            return Utf8Parser.TryParse(text, out float number, out int length) && length < text.Length && text[length] == '"' ? number : null;
        }
    }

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
        var key = new Wanted(picture, wide, high);
        if (!pending.TryAdd(key, key)) return;
        Task.Run(() =>
        {
            try { picture.RenderAside(wide, high); }
            catch (Exception problem) { Log.Error($"The picture \"{picture.Name}\" cannot be drawn: {problem.Message}"); }
            finally { pending.TryRemove(key, out _); }
        });
    }

    // ---- memory

    /// <summary>Seconds between two looks round. What nobody has seen from one to the next goes.</summary>
    const double patience = 12;

    /// <summary>So much that is new, as while the window is dragged to another size, is worth a look at once.</summary>
    const long much = 96 << 20;
    static long added;
    /// <summary>Scenes that get ready: their pictures have not been seen yet, and are no reason to hurry.</summary>
    static int preparing;

    /// <summary>Whether a scene waits for its pictures.</summary>
    public static bool ArePreparing => preparing > 0;

    static readonly List<Picture> all = new(1024);
    static double lookedAt;
    static long lookedFrame;

    /// <summary>Counts the drawn frames.</summary>
    internal static long Frame { get; private set; }

    internal static IEnumerable<Picture> All => known.Values;

    internal static void Added(SKImage image) => Interlocked.Add(ref added, image.Width * image.Height * 4L);

    internal static void Made(Picture picture) { lock (all) all.Add(picture); }

    /// <summary>A drawing that had left is shown again.</summary>
    internal static void CameBack(Picture picture)
    {
        known.TryAdd(picture.Name, picture);
        Made(picture);
    }

    /// <summary>Before each frame, when nobody holds an image: from time to time what is no longer shown is freed.</summary>
    internal static void NextFrame(World world)
    {
        Frame++;
        if (Math.Abs(world.RealNow - lookedAt) < (preparing == 0 && Volatile.Read(ref added) > much ? 1 : patience) || PictureSheet.IsWriting) return;
        lookedAt = world.RealNow;
        Volatile.Write(ref added, 0);
        long opened = Frame;
        for (int i = 0; i < world.Scenes.Count; i++)
            if (world.Scenes[i] is var scene && scene != world.Persistent) opened = Math.Min(opened, scene.OpenedAt ?? Frame);
        bool freed = false;
        lock (all)
            for (int i = all.Count - 1; i >= 0; i--)
            {
                var picture = all[i];
                freed |= picture.Forget(lookedFrame, opened);
                // A drawing holds whoever has made it, and so the whole scene: without a size it lives only as long as its users.
                if (picture.IsFile || !picture.Leave()) continue;
                known.TryRemove(new(picture.Name, picture));
                all[i] = all[^1];
                all.RemoveAt(all.Count - 1);
            }
        foreach (var (name, given) in early) if (given.Since < lookedFrame) early.TryRemove(name, out _);
        lookedFrame = Frame;
        if (!freed || !Aside) return;
        // The first call learns whose textures have lost their image, the second frees them.
        for (int i = 0; i < 2; i++) Graphics.Gpu?.PurgeUnlockedResources(true);
        FreeMemory.GiveBack();
    }

    // ---- before a scene opens

    /// <summary>Reads what earlier sessions have kept of a scene's pictures, before anybody opens it.</summary>
    public static void Recall(string scene) => PictureSheet.Read(scene);

    /// <summary>
    /// Reads and renders a scene's pictures before they are seen, most important first. A name may carry its width in
    /// canvas units ("cards/spade-14@100"), else the picture's own size is taken; "cards/*" means the whole folder, "cards/*-large" some of it.
    /// </summary>
    internal static Operation Prepare(Scene scene, World world)
    {
        var operation = new Operation();
        if (world.Inline)
        {
            operation.Finish();   // pictures are then drawn when they are first seen
            return operation;
        }
        scene.OpenedAt = Frame++;   // a still screen draws no new frame: what the last scene has shown is not this one's
        var wanted = scene.Art.SelectMany(Named).ToArray();
        preparing++;
        float scale = world.Screen.ScaleOf(scene.Orientation.CanvasSize(world.Screen.IsWide));
        int done = 0;
        Task.Run(() =>
        {
            PictureSheet.Read(scene.Name);
            Parallel.ForEach(wanted, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) }, item =>
            {
                try
                {
                    var picture = Get(item.Name);
                    var size = picture.Size;
                    if (size.X <= 0) return;
                    float wide = (item.Width ?? size.X) * scale;
                    int w = (int)MathF.Round(wide), h = (int)MathF.Round(wide * size.Y / size.X);
                    if (!picture.Claim(w, h)) picture.Render(w, h);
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
            world.Post(() =>
            {
                preparing--;
                Volatile.Write(ref added, 0);
                operation.Finish();
            });
        });
        return operation;
    }

    internal sealed record Piece(string Name, float? Width);

    internal static IEnumerable<Piece> Named(string text)
    {
        int at = text.LastIndexOf('@');
        float? width = at > 0 && float.TryParse(text[(at + 1)..], System.Globalization.CultureInfo.InvariantCulture, out float wide) ? wide : null;
        string name = width is null ? text : text[..at];
        if (!name.Contains('*')) return [new(name, width)];
        string place = name[..(name.LastIndexOf('/') + 1)], folder = Path.Combine(Folder, place);
        if (!Directory.Exists(folder)) return [];
        return Directory.EnumerateFiles(folder, name[place.Length..] + ".svg").Order()
            .Select(path => new Piece(place + Path.GetFileNameWithoutExtension(path), width));
    }
}
