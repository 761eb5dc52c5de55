using Zolo.Engine;

public enum AudioType { BUTTON, GAMEPLAY, MUSIC, EMOJI }

/// <summary>A sound that is asked for by name; sounds of one type cut each other off.</summary>
public sealed record Sound(string name, string audioClip, float volume = 1, bool loop = false, AudioType audioType = AudioType.GAMEPLAY);

/// <summary>Plays named sounds on one channel for each type, while the player has sound switched on.</summary>
public sealed class BasicAudioManager : Component
{
    readonly (Sound Sound, Voice Voice)?[] channels = new (Sound, Voice)?[4];

    public static BasicAudioManager? instance => World.Published<BasicAudioManager>();

    public IReadOnlyList<Sound> allSounds { get; init; } = [];

    protected override void Awake()
    {
        if (PublishOrLeave()) Node.OutliveScene();
    }

    public void Play(string name)
    {
        if (!GlobalSettings.instance.globalSettingsDataObject.MusicOn) return;
        if (allSounds.FirstOrDefault(sound => sound.name == name) is not { } sound)
        {
            Log.Info($"The Sound with the name {name} was not found !");
            return;
        }
        ref var channel = ref channels[(int)sound.audioType];
        if (channel is { } playing)
        {
            if (playing.Sound == sound && playing.Voice.IsPlaying) return;
            playing.Voice.Stop();
        }
        // The last sound of a type in the list decides for all of its type.
        var last = allSounds.Last(other => other.audioType == sound.audioType);
        channel = (sound, Mixer.Play(sound.audioClip, last.volume, last.loop));
    }
}
