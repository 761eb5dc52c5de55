namespace CARROM;

using Zolo.Engine;

public enum AudioType
{
    BREAK = 0, STRIKER_PAWN_COLLISION = 1, SIDE_COLLISION = 2, POT = 3, PAWN_TO_PAWN = 4, STRIKER_SHOOT = 5,
    STRIKER_BACK_TO_RESET = 6, TURN_CHANGE = 7, WIN_SOUND = 8, STRIKER_MOVING = 9, LOSE_SOUND = 10,
}

/// <summary>The sounds that serve for one event; chance picks one.</summary>
public sealed record AudioSet(AudioType audioType, params string[] audioClipList);

/// <summary>Plays the sounds of the carrom table, so many at once at most, and keeps the one that rolls along with the striker.</summary>
public sealed class AudioManager : Component
{
    readonly List<Voice> mAllSourcePool = [];
    Voice? StrikerMovingAudioSource;

    public static AudioManager? instance => World.Published<AudioManager>();

    /// <summary>In the order of <see cref="AudioType"/>.</summary>
    public AudioSet[] mAllSet { get; init; } =
    [
        new(AudioType.BREAK, "carrom-striker"), new(AudioType.STRIKER_PAWN_COLLISION, "carrom-striker"), new(AudioType.SIDE_COLLISION, "carrom-frame"),
        new(AudioType.POT, "carrom-pocket"), new(AudioType.PAWN_TO_PAWN, "carrom-pucks"), new(AudioType.STRIKER_SHOOT, "carrom-flick"),
        new(AudioType.STRIKER_BACK_TO_RESET, "carrom-place"), new(AudioType.TURN_CHANGE, "carrom-turn"), new(AudioType.WIN_SOUND, "match-won"),
        new(AudioType.STRIKER_MOVING, "roll"), new(AudioType.LOSE_SOUND, "match-lost"),
    ];

    public int m_PoolSizeMax { get; init; } = 12;

    static AudioManager()
    {
        Sounds.Add("carrom-striker", s => { s.Peak = 0.5f; s.Struck(0, 1, 1.1, 0.9); s.Struck(0.002, 0.4, 0.5, 1.8); });
        Sounds.Add("carrom-pucks", s => { s.Peak = 0.42f; s.Struck(0, 1, 1, s.Vary(0.72f, 0.84f)); });
        Sounds.Add("carrom-frame", s => { s.Peak = 0.4f; s.Struck(0, 1, 0.4, 2.1); s.Noise(0, 900, 600, 0.02, 0.4); });
        Sounds.Add("carrom-pocket",
            s => { s.Room = 0.2f; s.Peak = 0.45f; s.Sine(0, 300, 120, 0.12); s.Struck(0.07, 0.5, 0.5, 1.6); s.Struck(0.15, 0.25, 0.3, 1.5); });
        Sounds.Add("carrom-flick", s => { s.Peak = 0.3f; s.Noise(0, 1400, 3200, 0.04, 0.7); s.Struck(0.012, 0.8, 0.7, 1.2); });
        Sounds.Add("carrom-place", s => { s.Peak = 0.16f; s.Struck(0.05, 1, 0.3, 1.5); });
        Sounds.Add("carrom-turn", s => { s.Peak = 0.12f; s.Marimba(0.12, 587.33, 0.3); });
    }

    static bool IsOn => GlobalSettings.instance.globalSettingsDataObject is { SFXOn: true, MusicOn: true };

    protected override void Awake() => Publish();

    protected override void OnDestroy() => StrikerMovingAudioSource?.Stop();

    /// <param name="strength">above 0 it picks the clip instead of chance: the further towards the largest, the later in the list</param>
    public void PlayAudio(AudioType type, float volume = 1, float strength = 0, float maxStrength = 1)
    {
        bool isLoop = type == AudioType.STRIKER_MOVING;
        if (!IsOn || (isLoop && StrikerMovingAudioSource is not null) || !HasAvailableSource()) return;
        string[] clips = mAllSet[(int)type].audioClipList;
        // Not the world's chance: a sound must never change the course of a game.
        int clip = strength == 0 ? Random.Shared.Next(clips.Length) : Math.Clamp((int)(strength / maxStrength * clips.Length), 0, clips.Length - 1);
        if (isLoop)
        {
            StrikerMovingAudioSource = Mixer.Play(clips[clip], volume, loop: true);
            StrikerMovingAudioSource.Pitch = 0.8f;
            StrikerMovingAudioSource.Scene = Scene;
        }
        else mAllSourcePool.Add(Mixer.PlayOnce(clips[clip], volume));
    }

    bool HasAvailableSource()
    {
        mAllSourcePool.RemoveAll(static source => !source.IsPlaying);
        return mAllSourcePool.Count < m_PoolSizeMax;
    }

    /// <summary>The striker slides faster or slower over the wood.</summary>
    public void StrikerMovingSoundVolume(float volume)
    {
        if (StrikerMovingAudioSource is { } source) source.Volume = IsOn ? volume : 0;
        else PlayAudio(AudioType.STRIKER_MOVING, volume);
    }

    // ---- given

    /// <summary>As the table was told. What is heard depends on the player's settings alone.</summary>
    public bool mIsOn { get; private set; } = true;

    public void SetCarromAudioSetting(bool flag) => mIsOn = flag;
}
