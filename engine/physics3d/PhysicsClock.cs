namespace Zolo.Engine;

/// <summary>
/// Steps a <see cref="Physics3D"/> with its scene's time and puts it away with its node. Components with a higher
/// order find every body moved already.
/// </summary>
public sealed class PhysicsClock(Physics3D physics) : Component
{
    double stepped;

    public override int Order => -100;

    protected override void Awake() => physics.Clock = this;

    protected override void FixedUpdate()
    {
        physics.Step();
        stepped = Scene.Now;
    }

    /// <summary>How far the scene's time has gone on towards the next step, from 0 to 1.</summary>
    internal float Between => (float)Math.Clamp((Scene.Now - stepped) / World.FixedTime, 0, 1);

    protected override void OnDestroy() => physics.Dispose();
}
