namespace BubbleShooter;

using System.Numerics;
using Zolo.Engine;

/// <summary>What lies in it is placed as on the upright canvas. On the wide one it stands at the left, as high as the window.</summary>
public sealed class Sea : Node
{
    const float wideScale = 0.77f;
    static readonly Vector2 wideCorner = new(175, -166);

    public Sea(string name) : base(name) => this.Sized(720, 1280).Pivoted(0, 0).At(0, 0).Wide(wideCorner.X, wideCorner.Y, scale: wideScale);

    /// <summary>Where a place of the wide canvas lies in it.</summary>
    public static Vector2 FromWide(Vector2 place) => (place - wideCorner) / wideScale;
}
