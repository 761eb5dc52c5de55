namespace CARROM;

using System.Numerics;

/// <summary>
/// Sizes and places on the board in canvas units, counted from its middle, y towards seat 1. They follow the drawing
/// of the board, which is 1000 of its own units wide.
/// </summary>
public static class Measures
{
    /// <summary>The drawing's width on the canvas.</summary>
    public const float Drawing = 697;
    const float Unit = Drawing / 1000;

    /// <summary>The middle of the field in the drawing, from its upper left corner.</summary>
    public static readonly Vector2 Middle = new(500 * Unit, 484 * Unit);

    /// <summary>Half the field inside the frame.</summary>
    public const float Field = 408 * Unit;

    /// <summary>The frame round it, and both together.</summary>
    public const float Border = 68 * Unit, Board = 2 * (Field + Border);

    public const float PuckRadius = 21 * Unit, StrikerRadius = 28 * Unit;

    /// <summary>The pictures are a little wider than the pieces.</summary>
    public const float PuckWidth = PuckRadius / 0.48f, StrikerWidth = StrikerRadius / 0.48f;

    public const float PocketRadius = 36 * Unit;

    /// <summary>The base line: its distance from the middle and half its length.</summary>
    public const float BaseLine = 278 * Unit, BaseHalf = 240 * Unit;

    /// <summary>In the order of <see cref="PotType"/>.</summary>
    public static readonly Vector2[] Pockets =
    [
        new(-364 * Unit, 364 * Unit), new(-364 * Unit, -364 * Unit), new(364 * Unit, 364 * Unit), new(364 * Unit, -364 * Unit),
    ];
}
