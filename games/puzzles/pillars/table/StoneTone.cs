namespace Where_is_the_floor;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>How a stone takes the ball's light: close by in its own colour, farther off in a dusky one, then in that of the night.</summary>
public readonly record struct StoneTone(Vector3 Own, Vector3 Dusk)
{
    static readonly Vector3 night = new(0.1f, 0.04f, 0.2f), cold = new(0.25f, 0.14f, 0.56f), rose = new(0.98f, 0.42f, 0.56f);

    public static readonly StoneTone
        Warm = new(new(1, 0.86f, 0.62f), rose),
        Jewel = new(new(0.12f, 0.86f, 0.74f), new(0.1f, 0.42f, 0.8f)),
        Wall = new(new(1, 0.3f, 0.46f), rose);

    /// <param name="depth">0 at the surface, 1 where nothing is seen of it any more</param>
    /// <param name="grain">a little darker or lighter than its neighbours</param>
    public Material At(float distance, float depth = 0, float grain = 1)
    {
        float lamp = 1 / (1 + distance * distance / 16);
        var colour = Vector3.Lerp(Vector3.Lerp(cold, Dusk, lamp), Vector3.Lerp(Dusk, Own, lamp), lamp) * grain;
        colour = Vector3.Lerp(colour, night, depth * depth);
        colour = Vector3.Clamp(colour, default, Vector3.One) * 255;
        return new(new SKColor((byte)colour.X, (byte)colour.Y, (byte)colour.Z), Gloss: 0.45f * (1 - depth));
    }
}
