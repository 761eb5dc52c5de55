using Zolo.Engine;

/// <summary>The sounds of every card table.</summary>
public sealed class CommonCardGameAudioClipDB : Component
{
    public static CommonCardGameAudioClipDB? instance => World.Published<CommonCardGameAudioClipDB>();

    public CustomAudioClip TRUMP_BREAK { get; init; } = new("trump-break");
    public CustomAudioClip LOSE_MATCH { get; init; } = new("match-lost");
    public CustomAudioClip CLIENT_TURN { get; init; } = new("your-turn");
    public CustomAudioClip MATCH_WIN { get; init; } = new("match-won");
    public CustomAudioClip CARD_DEAL { get; init; } = new("card-deal");
    public CustomAudioClip CARD_SORT { get; init; } = new("card-slide");
    public CustomAudioClip BUTTON_CLICK { get; init; } = new("button");
    public CustomAudioClip CARD_DEALONEBYONE { get; init; } = new("card-deal", 0.7f);

    /// <summary>A hand that others win is heard, but softly.</summary>
    public CustomAudioClip WinOf(bool isOurs) => isOurs ? MATCH_WIN : MATCH_WIN with { Volume = 0.25f };

    protected override void Awake() => Publish();
}
