namespace VoradAroRavi;

using Zolo.Engine;

/// <summary>For trying things out: with the shuffling off every deal is the same.</summary>
public sealed class TTFControlGlobals : Component
{
    public static TTFControlGlobals? backDoor => World.Published<TTFControlGlobals>();

    public bool enableShuffle { get; set; } = true;

    protected override void Awake() => Publish();

    // ---- given

    /// <summary>What a mark on a card is made from; nobody marks one yet.</summary>
    public Func<Node>? markFab { get; init; }
}

/// <summary>Plays the table faster or slower; all others keep their pace.</summary>
public sealed class TTFTimeStepSetter : Component
{
    public float timeScale { get; set; } = 1;

    float applied = 1;

    protected override void Update()
    {
        if (World.TimeScale == 0 && applied != 0) return;   // somebody else has stopped the clock
        World.TimeScale = applied = timeScale;
    }

    protected override void OnDestroy() { if (World.TimeScale == applied) World.TimeScale = 1; }
}
