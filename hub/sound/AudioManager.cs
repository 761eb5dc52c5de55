using Zolo.Engine;

/// <summary>A sound by its name in the engine's catalogue, with the loudness it is played at.</summary>
public sealed record CustomAudioClip(string Clip, float Volume = 1);

/// <summary>Plays the games' single sounds, while the player has sound switched on.</summary>
public sealed class AudioManager : Component
{
    public static AudioManager? instance => World.Published<AudioManager>();

    protected override void Awake() => Publish();

    /// <summary>Gives what is heard, so that it can be stopped; nothing while sound is off.</summary>
    public Voice? PlayAudioClip(CustomAudioClip? clip) => clip is null ? null : PlayAudioClip(clip.Clip, clip.Volume);

    /// <param name="pitch">2 is an octave higher</param>
    public Voice? PlayAudioClip(string clip, float volume, float pitch = 1) =>
        GlobalSettings.instance.globalSettingsDataObject.MusicOn ? Mixer.PlayOnce(clip, volume, pitch) : null;

    /// <summary>Plays the sound of one link of a chain, each a step higher than the one before, up to two octaves. The first link is 0.</summary>
    public Voice? PlayLink(string clip, float volume, int link) => PlayAudioClip(clip, volume, Sounds.Step(Math.Clamp(link, 0, 10)));
}

/// <summary>The sounds that many games share.</summary>
public sealed class AudioClipDatabase : Component
{
    public static AudioClipDatabase? instance => World.Published<AudioClipDatabase>();

    public CustomAudioClip BUTTON_CLICK { get; } = new("button");
    public CustomAudioClip LEAD_WIN { get; } = new("trick-won");
    public CustomAudioClip MATCH_WIN { get; } = new("match-won");
    public CustomAudioClip TICKTOCK { get; } = new("tick");

    protected override void Awake() => Publish();

    // ---- given

    public CustomAudioClip TRUMPBREAK { get; } = new("trump-break");
    public CustomAudioClip CARD_SORT { get; } = new("card-slide");
    public CustomAudioClip CARD_DEAL { get; } = new("card-deal");
    public CustomAudioClip EMOJI_LAUGH { get; } = new("laugh");
    public CustomAudioClip EMOJI_CRY { get; } = new("cry");
    public CustomAudioClip EMOJI_ANGRY { get; } = new("angry");
    public CustomAudioClip EMOJI_WINK { get; } = new("wink");
    public CustomAudioClip LOSE_MATCH { get; } = new("match-lost");
    public CustomAudioClip CLIENT_TURN { get; } = new("your-turn");
}

/// <summary>The click of the shared buttons.</summary>
public sealed class CommonUIAudioClips : Component
{
    public static CommonUIAudioClips? instance => World.Published<CommonUIAudioClips>();

    public CustomAudioClip BUTTON_CLICK { get; } = new("button");

    protected override void Awake() => Publish();
}
