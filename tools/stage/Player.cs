namespace Zolo.StageTool;

using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Zolo.Engine;

/// <summary>Does with finger and keys what the command line tells it, on things found by their name or text.</summary>
sealed partial class Player(World world)
{
    const double tapTime = 0.08, dragTime = 0.35;

    readonly List<(double Time, Action Act)> plan = [];

    public void Plan(Deed deed)
    {
        switch (deed.Kind)
        {
            case "tap": At(deed.Time, () => Tap(PlaceOf(deed.What))); break;
            case "drag": At(deed.Time, () => Drag(deed.What)); break;
            case "key": Key(deed); break;
            case "turn": var (width, height) = Options.Pair(deed.What); At(deed.Time, () => world.Screen.Resize(width, height)); break;
            case "type": At(deed.Time, () => world.Input.Type(deed.What)); break;
        }
    }

    /// <summary>"Left 1.5" holds it so many seconds.</summary>
    void Key(Deed deed)
    {
        var (name, seconds) = deed.What.Split(' ') is [var first, var second]
            && double.TryParse(second, CultureInfo.InvariantCulture, out double given) ? (first, given) : (deed.What, tapTime);
        if (!Enum.TryParse<Key>(name, true, out var key)) throw new UsageException($"There is no key \"{name}\".");
        At(deed.Time, () => world.Input.Press(key));
        At(deed.Time + seconds, () => world.Input.Release(key));
    }

    void At(double time, Action act) => plan.Add((time, act));

    public bool IsBusy => plan.Count > 0;

    /// <summary>Does what is due before the next frame.</summary>
    public void Act()
    {
        for (int i = 0; i < plan.Count; i++)
        {
            if (plan[i].Time > world.RealNow + 1e-6) continue;
            var act = plan[i].Act;
            plan.RemoveAt(i--);
            act();
        }
    }

    public void Tap(Vector2 pixel)
    {
        world.Input.Down(0, pixel.X, pixel.Y);
        At(world.RealNow + tapTime, () => world.Input.Up(0, pixel.X, pixel.Y));
    }

    void Drag(string what)
    {
        string[] places = what.Split('>');
        if (places.Length < 2) throw new UsageException($"\"{what}\" is no drag; write \"Card>Pile\".");
        Drag([PlaceOf(places[0]), .. places[1..].Select(place => PlaceOf(place, reachable: false))]);
    }

    /// <summary>From the first place to the last, over those between them.</summary>
    public void Drag(params Vector2[] places)
    {
        world.Input.Down(0, places[0].X, places[0].Y);
        double start = world.RealNow, end = dragTime * (places.Length - 1);
        for (double passed = World.FrameTime; passed < end; passed += World.FrameTime)
        {
            int part = (int)(passed / dragTime);
            var place = Vector2.Lerp(places[part], places[part + 1], (float)(passed / dragTime - part));
            At(start + passed, () => world.Input.Move(0, place.X, place.Y));
        }
        At(start + end, () => world.Input.Up(0, places[^1].X, places[^1].Y));
    }

    /// <summary>In pixels of the window.</summary>
    Vector2 PlaceOf(string what, bool reachable = true)
    {
        what = what.Trim();
        if (what.Split(',') is [var x, var y] && float.TryParse(x, CultureInfo.InvariantCulture, out float left)
            && float.TryParse(y, CultureInfo.InvariantCulture, out float top))
            return ToPixel(world.Scenes.LastOrDefault(scene => scene.Visible && scene != world.Persistent) ?? world.Persistent, new(left, top));

        string? covered = null;
        foreach (var node in Shown().Where(node => node.Name == what || TextOf(node) == what))
        {
            var place = PixelOf(node);
            var hit = world.Input.HitAt(place).Hit;
            if (!reachable || (hit is not null && (IsWithin(hit, node) || IsWithin(node, hit)))) return place;
            covered ??= hit is not null ? $"\"{what}\" lies under {hit.Path}" : IsInWindow(place)
                ? $"\"{what}\" answers no finger"
                : $"\"{what}\" is not in the window now: scroll there first";
        }
        throw new FailedException(covered ?? $"there is no \"{what}\"; there are {string.Join(", ", Reachable().Select(NameOf).Distinct().Take(60))}");
    }

    bool IsInWindow(Vector2 pixel) => pixel is { X: >= 0, Y: >= 0 } && pixel.X < world.Screen.Window.X && pixel.Y < world.Screen.Window.Y;

    /// <summary>All that is on the screen, the topmost first.</summary>
    public IEnumerable<Node> Shown() =>
        world.Scenes.Where(static scene => scene.Visible).SelectMany(static scene => scene.Root.GetAllBelow<Node>())
            .Where(static node => node.IsActive && node.Opacity > 0).Reverse();

    /// <summary>What answers a finger in its middle now.</summary>
    public IEnumerable<Node> Reachable() => Shown().Where(node => Answers(node) && world.Input.HitAt(PixelOf(node)).Hit is { } hit && IsWithin(hit, node));

    public static bool Answers(Node node) =>
        TakesInput(node) && (node.Tapped is not null || node.Pressed is not null
            || node.Swiped is not null || node.DragStarted is not null || node.DragMoved is not null);

    static bool TakesInput(Node? node) => node is null || (node.TakesInput && TakesInput(node.Parent));

    /// <summary>Where to touch a node: its middle, or a free spot beside what lies on it, as with the cards of a fan.</summary>
    public Vector2 PixelOf(Node node)
    {
        Vector2[] spots = [new(0.5f), new(0.12f, 0.5f), new(0.12f, 0.2f), new(0.5f, 0.12f), new(0.88f, 0.5f), new(0.5f, 0.88f)];
        var pixels = spots.Select(spot => ToPixel(node.Scene!, node.ToCanvas(spot * node.Size))).ToArray();
        foreach (var pixel in pixels) if (IsWithin(world.Input.HitAt(pixel).Hit, node)) return pixel;
        return pixels[0];
    }

    public Vector2 ToPixel(Scene scene, Vector2 canvas) => Vector2.Transform(canvas, world.Screen.MatrixOf(scene.Root.Size));

    public static bool IsWithin(Node? node, Node outer)
    {
        while (node is not null && node != outer) node = node.Parent;
        return node is not null;
    }

    public static string NameOf(Node node) =>
        node.GetAllBelow<Label>().Select(TextOf).FirstOrDefault(static text => text is not null) is { } text
            && text != node.Name ? $"{node.Name} (\"{text}\")" : node.Name;

    public static string? TextOf(Node node) => node is Label label ? Tags().Replace(label.Text, "") : null;

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tags();
}

/// <summary>The session did not go as it should; the message says why.</summary>
sealed class FailedException(string message) : Exception(message);
