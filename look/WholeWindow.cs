namespace Zolo.Look;

using System.Numerics;
using Zolo.Engine;

/// <summary>Keeps its node as large as the window, whatever the window's shape: for tables and backdrops. The node's parent fills the canvas.</summary>
public sealed class WholeWindow : Component
{
    /// <summary>How far the node reaches beyond the window's edges.</summary>
    public float Beyond { get; init; }

    /// <summary>In a window that is higher by more than this the node is as high as the canvas, for what would be stretched too far.</summary>
    public float Highest { get; init; } = float.PositiveInfinity;

    protected override void Awake()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroy() => World.Screen.Resized -= Fit;

    void Fit()
    {
        var canvas = Scene.Root.Size;
        var size = World.Screen.WindowOn(canvas).Size;
        if (size.Y > Highest * canvas.Y) size.Y = canvas.Y;
        (Node.Position, Node.Size) = (canvas / 2, size + new Vector2(2 * Beyond));
    }
}
