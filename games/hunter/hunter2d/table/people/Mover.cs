namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>Who stands on the ground and looks somewhere: the hunter and the guards.</summary>
public abstract class Mover : Component
{
    protected Mover() => (moveTween, rotTween) = (new(this), new(this));

    protected Walk moveTween { get; }
    protected Turn rotTween { get; }

    /// <summary>In the world; the figure's feet are there.</summary>
    public Vector2 position
    {
        get;
        set
        {
            field = value;
            if (Node is not null) Node.Position = Ground.ToLayer(value);
        }
    }

    /// <summary>Degrees, against the clock from the right.</summary>
    public float heading { get; set; }

    public Vector2 forward => MathHelpers.GetVectorFromAngle(heading);

    protected static Yard Yard => LevelManager.instance!.Yard;

    protected override void Awake() => Node.Position = Ground.ToLayer(position);

    protected void StopMoving()
    {
        moveTween.Stop();
        rotTween.Stop();
    }
}
