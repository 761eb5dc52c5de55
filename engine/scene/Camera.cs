namespace Zolo.Engine;

using System.Numerics;

/// <summary>Shows the world on the canvas: 128 canvas units are one world unit, y runs up, and the middle of the canvas shows the camera's place.</summary>
public sealed class Camera(Scene scene)
{
    public const float UnitsPerWorld = 128;

    public Vector2 Position { get; set { field = value; Moved?.Invoke(); } }

    /// <summary>2 shows everything twice as large.</summary>
    public float Zoom { get; set { field = value; Moved?.Invoke(); } } = 1;

    internal event Action? Moved;

    Vector2 Middle => scene.Root.Size / 2;

    public Vector2 ToCanvas(Vector2 world) =>
        Middle + new Vector2(world.X - Position.X, Position.Y - world.Y) * (UnitsPerWorld * Zoom);

    public Vector2 ToWorld(Vector2 canvas)
    {
        var fromMiddle = (canvas - Middle) / (UnitsPerWorld * Zoom);
        return new(Position.X + fromMiddle.X, Position.Y - fromMiddle.Y);
    }
}
