namespace Zolo.LevelGames;

using System.Numerics;
using Zolo.Engine;

/// <summary>Feels touches in all of the window, also beside the canvas. Add it under what has touches of its own.</summary>
public sealed class TouchField : Node
{
    public TouchField(string name) : base(name) => this.Fill();

    /// <summary>It feels only what lies between these lines.</summary>
    public float Top { get; init; } = float.MinValue;
    public float Bottom { get; init; } = float.MaxValue;

    public override bool Contains(Vector2 local) => local.Y >= Top && local.Y <= Bottom;
}
