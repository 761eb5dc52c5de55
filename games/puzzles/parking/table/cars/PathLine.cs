namespace VuzoVuzovo;

using System.Numerics;
using System.Runtime.InteropServices;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A car's path as it is seen. Light runs along it to the pad.</summary>
public sealed class PathLine
{
    const float width = 0.24f, rim = 0.36f, light = 0.11f, gap = 0.8f, dash = 0.32f, speed = 1.6f, step = 0.05f;

    readonly List<Vector3> drawn = [], places = [];
    readonly CarPath path;
    readonly Way way = new();
    readonly Solid border, band, dashes;
    float end, lit;
    int shown;

    /// <param name="height">each line has its own, so that they can cross</param>
    public PathLine(CarPath path, Space space, PlayerTone tone, float height)
    {
        this.path = path;
        border = Add(0, Palette.Ivory);
        band = Add(0.004f, tone.Main);
        dashes = Add(0.008f, tone.Light);

        Solid Add(float above, SkiaSharp.SKColor colour) => space.Add(new Solid(new Mesh(), new(colour)) { CastsShadow = false }).At(0, height + above, 0);
    }

    /// <summary>On its pad the line is not seen: the sign there must stay readable.</summary>
    public Pad? Goal { get; set; }

    /// <summary>Each frame: the line as it is now, and up to the finger that draws it.</summary>
    public void Show(Vector3? finger, float time)
    {
        if (shown != path.Version || finger is not null || drawn.Count > path.Count)
        {
            shown = path.Version;
            drawn.Clear();
            drawn.AddRange(path.Points);
            if (finger is { } tip && path.Count > 0) drawn.Add(tip);
            way.Lay(CollectionsMarshal.AsSpan(drawn));
            end = way.Length;
            if (Goal is { } pad && finger is null && end > 0 && Utility.Apart(way.At(1), pad.position) < 0.01f)
                while (end > 0 && pad.Covers(way.After(end))) end -= step;
            Fill(border, rim);
            Fill(band, width);
        }
        else if (lit == time) return;   // a new mesh is a new picture, also when it looks the same
        lit = time;
        if (dashes.Mesh.Corners.Count > 0) dashes.Mesh.Clear();
        for (float at = time * speed % gap; at < end - dash; at += gap) dashes.Mesh.Ribbon(Flat(at, at + dash), light, SkiaSharp.SKColors.White);
    }

    void Fill(Solid band, float width)
    {
        band.Mesh.Clear();
        if (end > 0.2f) band.Mesh.Ribbon(Flat(0, end), width, SkiaSharp.SKColors.White);
    }

    /// <summary>On the ground, where its height is that of the solid.</summary>
    ReadOnlySpan<Vector3> Flat(float from, float to)
    {
        places.Clear();
        foreach (var place in way.Part(from, to))
            if (places.Count == 0 || Vector3.DistanceSquared(places[^1], place with { Y = 0 }) > 0.0016f) places.Add(place with { Y = 0 });
        return CollectionsMarshal.AsSpan(places);
    }
}
