namespace Zolo.Engine;

using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

/// <summary>
/// Finds out whether anything has changed since the last picture, so that a still one need not be drawn again. All that
/// is drawn leaves a mark in a sum; two pictures with the same sum are the same.
/// </summary>
public sealed partial class Painter
{
    /// <summary>So many equal pictures on end make it worth looking before drawing. A moving picture pays for its sum only.</summary>
    const int enough = 2;

    static readonly SKColor clipMark = new(1), layerMark = new(2), endMark = new(3);

    ulong seen, last;
    bool isKnown;
    /// <summary>The last picture stayed for a while; the next one is probably the only one too, as when a caret blinks.</summary>
    bool stayed, changesSeldom;
    int alike;
    SKNoDrawCanvas? blind;
    Vector2 blindSize;

    /// <summary>Whether the graphics card draws.</summary>
    internal bool IsOnCard { get; private set; }

    /// <summary>
    /// The canvas itself. Nobody knows what is drawn on it, so the picture counts as a new one, frame for frame: at rest
    /// take <see cref="CanvasFor"/>.
    /// </summary>
    public SKCanvas Canvas { get { isKnown = false; return canvas; } }

    /// <summary>The canvas for a drawing that is the same as long as this look, the place and the opacity are.</summary>
    public SKCanvas CanvasFor<T>(T look)
    {
        Note(new SKColor((uint)(look?.GetHashCode() ?? 0)), Alpha);
        return canvas;
    }

    /// <summary>Whether nothing of it would be seen.</summary>
    public bool IsOutside(SKRect place) => canvas.QuickReject(place);

    /// <summary>True while the last picture still shows the world as it is.</summary>
    public bool CanStay(World world)
    {
        if (alike < enough) return false;
        var size = world.Screen.Window;
        if (blind is null || blindSize != size)
        {
            blind?.Dispose();
            blind = new((int)size.X, (int)size.Y);
            blindSize = size;
        }
        Begin(blind);
        Walk(world);
        if (isKnown && seen == last) return stayed = true;
        (alike, changesSeldom, stayed) = (0, stayed, false);
        return false;
    }

    void Compare()
    {
        alike = !isKnown ? 0 : seen == last ? alike + 1 : changesSeldom ? enough : 0;
        changesSeldom = false;
        last = seen;
    }

    // ---- the sum

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Add(ulong value) => seen = (BitOperations.RotateLeft(seen, 23) ^ value) * 0x9E3779B97F4A7C15;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Add(float a, float b) => Add(BitConverter.SingleToUInt32Bits(a) | (ulong)BitConverter.SingleToUInt32Bits(b) << 32);

    void Note(object what) => Add((ulong)RuntimeHelpers.GetHashCode(what));

    SKColor Note(SKColor colour, float a = 0, float b = 0, float c = 0, float d = 0, float e = 0, float f = 0)
    {
        var matrix = Matrix;
        Add(matrix.M11, matrix.M12);
        Add(matrix.M21, matrix.M22);
        Add(matrix.M31, matrix.M32);
        Add((uint)colour);
        Add(a, b);
        Add(c, d);
        Add(e, f);
        return colour;
    }
}
