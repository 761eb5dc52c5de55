namespace VuzoVuzovo;

using System.Numerics;
using System.Runtime.InteropServices;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The line drawn for a car: its points are the car's path, and nothing else keeps them. Light runs along it to the pad.</summary>
public sealed class PathLine
{
    const float width = 0.24f, rim = 0.36f, light = 0.11f, gap = 0.8f, dash = 0.32f, speed = 1.6f;

    readonly List<Vector3> points = [], drawn = [];
    readonly List<Vector3> places = [];
    readonly Way way = new();
    readonly Solid border, band, dashes;
    bool isChanged;

    /// <param name="height">each line has its own, so that they can cross</param>
    public PathLine(Space space, PlayerTone tone, float height)
    {
        border = Add(0, Palette.Ivory);
        band = Add(0.004f, tone.Main);
        dashes = Add(0.008f, tone.Light);

        Solid Add(float above, SkiaSharp.SKColor colour) => space.Add(new Solid(new Mesh(), new(colour)) { CastsShadow = false }).At(0, height + above, 0);
    }

    public int Count => points.Count;
    public ReadOnlySpan<Vector3> Points => CollectionsMarshal.AsSpan(points);

    public Vector3 this[int i]
    {
        get => points[i];
        set
        {
            isChanged |= points[i] != value;
            points[i] = value;
        }
    }

    public void Add(Vector3 point)
    {
        points.Add(point);
        isChanged = true;
    }

    public void Replace(IReadOnlyCollection<Vector3> points)
    {
        this.points.Clear();
        this.points.AddRange(points);
        isChanged = true;
    }

    public void Clear() => Replace([]);

    /// <summary>Each frame: the line as it is now, and up to the finger that draws it.</summary>
    public void Show(Vector3? finger, float time)
    {
        if (isChanged || finger is not null || drawn.Count > points.Count)
        {
            isChanged = false;
            drawn.Clear();
            drawn.AddRange(points);
            if (finger is { } tip && points.Count > 0) drawn.Add(tip);
            way.Lay(CollectionsMarshal.AsSpan(drawn));
            Fill(border, rim);
            Fill(band, width);
        }
        if (dashes.Mesh.Corners.Count > 0) dashes.Mesh.Clear();
        for (float at = time * speed % gap; at < way.Length - dash; at += gap) dashes.Mesh.Ribbon(Flat(at, at + dash), light, SkiaSharp.SKColors.White);
    }

    void Fill(Solid band, float width)
    {
        band.Mesh.Clear();
        if (way.Length > 0.2f) band.Mesh.Ribbon(Flat(0, way.Length), width, SkiaSharp.SKColors.White);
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
