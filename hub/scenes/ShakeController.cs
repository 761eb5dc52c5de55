using System.Numerics;
using Zolo.Engine;

/// <summary>Sends a ripple over the whole screen, for the strongest moments of a game.</summary>
public sealed class ShakeController : Component
{
    public static ShakeController? instance => World.Published<ShakeController>();

    protected override void Awake() => Publish();

    /// <param name="_pos">where it starts, in the world's units; the origin is the middle of the screen</param>
    /// <param name="_friction">how long it lasts: 1 is a third of a second; 0 starts nothing</param>
    public void SetRippleEffect(Vector2 _pos, float _friction)
    {
        if (_friction > 0) World.Ripple(Scene.Camera.ToCanvas(_pos), _friction);
    }
}
