using Zolo.Engine;

/// <summary>Put into a scene it asks for fewer pictures a second, to save the battery. The next lobby lifts the limit.</summary>
public sealed class ForceFrameRate : Component
{
    public float Rate { get; init; } = 50;

    protected override void Start() => World.FrameLimit = Rate;
}
