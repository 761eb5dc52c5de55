using System.Numerics;
using Zolo.Engine;

/// <summary>Sends a ripple over the whole screen, for the strongest moments of a game.</summary>
public sealed class ShakeController : Component
{
    public static ShakeController? instance => World.Published<ShakeController>();

    protected override void Awake() => Publish();

    /// <param name="_pos">where it starts, in the world's units; the origin is the middle of the screen</param>
    /// <param name="_friction">how long it lasts: 1 is a third of a second; 0 only moves the one that runs</param>
    public void SetRippleEffect(Vector2 _pos, float _friction)
    {
        var place = Scene.Camera.ToCanvas(_pos);
        if (_friction > 0) World.Ripple(place, _friction);
        else World.MoveRipple(place);
    }
}
