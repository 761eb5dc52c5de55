namespace VoradAroRavi;

using Zolo.Engine;

/// <summary>For trying things out: with the shuffling off every deal is the same.</summary>
public sealed class TTFControlGlobals : Component
{
    public static TTFControlGlobals? backDoor => World.Published<TTFControlGlobals>();

    /// <summary>What a mark on a card is made from; nobody marks one yet.</summary>
    public Func<Node>? markFab { get; init; }
    public bool enableShuffle { get; set; } = true;

    protected override void Awake() => Publish();
}

/// <summary>Plays the table faster or slower.</summary>
public sealed class TTFTimeStepSetter : Component
{
    public float timeScale { get; set; } = 1;

    // At its usual pace it leaves the clock alone: others may have stopped it.
    protected override void Update() { if (timeScale != 1) World.TimeScale = timeScale; }
    protected override void OnDestroy() { if (timeScale != 1) World.TimeScale = 1; }
}
