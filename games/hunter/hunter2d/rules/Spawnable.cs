namespace Duzuvaro2D;

using System.Numerics;

public enum SpawnType { OBSTACLE, ENEMY, PLAYER, OBSTACLE_BIG }

/// <summary>One point of a level. Saved, like all it holds.</summary>
public sealed class Spawnable
{
    public SpawnType Type;
    /// <summary>The distance that the generator kept round it; 0 for a big obstacle.</summary>
    public float Radius;
    public Vector2Serializable Position = new();
}

public sealed class Vector2Serializable
{
    public float x, y;

    public Vector2Serializable() { }
    public Vector2Serializable(Vector2 place) => (x, y) = (place.X, place.Y);

    public static implicit operator Vector2(Vector2Serializable place) => new(place.x, place.y);
}

/// <summary>How far apart the points of a level are.</summary>
public readonly record struct RadiusData(float NormalRadius);
