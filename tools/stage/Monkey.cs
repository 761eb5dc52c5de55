namespace Zolo.StageTool;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Plays like a small child: taps what there is, drags things about, presses the back key.</summary>
sealed class Monkey(World world, Player player, int deeds, int seed)
{
    const int lookEvery = 250, patience = 4;

    readonly Random random = new(seed);
    double next = 0.5;
    int done, sameFor;
    byte[]? seen;

    public bool IsDone => done >= deeds;
    public string Last { get; private set; } = "nothing yet";

    /// <summary>Does the next thing when it is time for it.</summary>
    public void Act()
    {
        if (IsDone || world.RealNow < next) return;
        next = world.RealNow + 0.1 + random.NextDouble() * 0.5;
        done++;
        int dice = random.Next(100);
        if (dice < 3) { world.Input.Press(Key.Escape); Last = "Escape"; }
        else if (dice < 10) Tap("a tap anywhere", Anywhere());
        else if (dice < 25) Drag();
        else if (Choose() is { } node) Tap("a tap on " + node.Path, player.PixelOf(node));
        if (done % lookEvery == 0) Look();
    }

    void Tap(string what, Vector2 place)
    {
        Last = what;
        player.Tap(place);
    }

    void Drag()
    {
        var node = random.Next(4) == 0 ? null : Choose();
        Last = "a drag from " + (node?.Path ?? "anywhere");
        player.Drag(node is null ? Anywhere() : player.PixelOf(node), Anywhere());
    }

    Vector2 Anywhere() => new Vector2(random.NextSingle(), random.NextSingle()) * world.Screen.Window;

    Node? Choose()
    {
        var all = player.Reachable().ToArray();
        return all.Length == 0 ? null : all[random.Next(all.Length)];
    }

    /// <summary>When nothing on the screen has changed for a thousand deeds, the player is stuck.</summary>
    void Look()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)world.Screen.Window.X, (int)world.Screen.Window.Y));
        new Painter().Draw(world, surface.Canvas);
        using var picture = surface.PeekPixels();
        byte[] now = System.Security.Cryptography.SHA1.HashData(picture.GetPixelSpan());
        sameFor = seen is not null && now.AsSpan().SequenceEqual(seen) ? sameFor + 1 : 0;
        seen = now;
        if (sameFor >= patience)
            throw new FailedException(Choose() is null ? "nothing here answers a finger"
                : $"the scene stands still: {patience * lookEvery} deeds changed nothing");
    }
}
