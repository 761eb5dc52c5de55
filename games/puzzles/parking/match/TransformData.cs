namespace VuzoVuzovo;

using System.Numerics;

/// <summary>Where a thing stands in the yard, how large it is, and how it is turned.</summary>
public readonly record struct TransformData(Vector3 position, Vector3 localScale, Quaternion rotation)
{
    public static readonly TransformData Origin = new(default, Vector3.One, Quaternion.Identity);

    /// <param name="degrees">0 looks away from the viewer, 90 to the right</param>
    public static TransformData At(Vector2 place, float degrees = 0, Vector3? size = null) =>
        new(new(place.X, 0, place.Y), size ?? Vector3.One, Utility.Facing(degrees * MathF.PI / 180));
}
