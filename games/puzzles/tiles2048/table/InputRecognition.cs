namespace Two048;

using System.Numerics;
using Zolo.Engine;

/// <summary>Reads strokes on its node, and the arrow keys.</summary>
public sealed class InputRecognition : Component
{
    /// <summary>Squared, in the world.</summary>
    const float weakest = 0.1f;

    public Action<Direction>? OnSwipe { get; set; }

    protected override void Awake()
    {
        Node.DragStarted = static _ => { };
        Node.DragEnded = pointer =>
        {
            if (pointer.IsCancelled) return;
            var way = (pointer.Position - pointer.Start) / Camera.UnitsPerWorld;
            if (way.LengthSquared() < weakest) Log.Info("swipe strength too small to recognize");
            else OnSwipe?.Invoke(DirectionOf(way));
        };
    }

    protected override void Update()
    {
        foreach (var key in World.Input.NewKeys)
            if (WayOf(key) is { } way) OnSwipe?.Invoke(way);
    }

    static Direction? WayOf(Key key) => key switch
    {
        Key.Right => Direction.RIGHT, Key.Left => Direction.LEFT, Key.Up => Direction.UP, Key.Down => Direction.DOWN, _ => null,
    };

    /// <summary>The sectors are uneven: upwards is the widest.</summary>
    public static Direction DirectionOf(Vector2 way)
    {
        float angle = (MathF.Atan2(-way.Y, way.X) * 180 / MathF.PI + 360) % 360;
        return angle switch { < 40 or >= 320 => Direction.RIGHT, < 140 => Direction.UP, < 230 => Direction.LEFT, _ => Direction.DOWN };
    }
}
