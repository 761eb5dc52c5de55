namespace Zolo.Engine;

using System.Collections.Concurrent;

/// <summary>
/// Plays sounds by name. The game asks from any thread; the sound device takes the mix with <see cref="Fill"/> from its own.
/// Without a device nothing happens.
/// </summary>
public static class Mixer
{
    const int alikeMost = 6, waitingMost = 64;

    static readonly ConcurrentQueue<Voice> coming = new();
    static readonly List<Voice> playing = new(128);   // touched by the sound device's thread alone

    /// <summary>How high the wave has been a moment ago, and by how much that counts less with each frame.</summary>
    static float height;
    static readonly float lower = MathF.Exp(-1 / (0.04f * Score.Rate));
    const float audible = 0.0005f;

    /// <summary>The one piece of music.</summary>
    static Voice? music;

    /// <summary>Hears every sound that is asked for, also without a device; tests and tools listen.</summary>
    public static event Action<string>? Asked;

    /// <summary>What varies sounds that repeat. Not the world's chance: a sound must never change the course of a game.</summary>
    internal static Random Luck { get; set; } = Random.Shared;

    /// <summary>Set by a host that has a sound device.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>Silences everything. Loops and music go on unheard; single sounds that are asked for meanwhile are left out.</summary>
    public static bool Muted { get; set { field = value; Call(); } }

    /// <summary>Set by the host while nobody looks at the program: as silent as <see cref="Muted"/>.</summary>
    public static bool InBackground { get; set { field = value; Call(); } }

    /// <summary>
    /// Set by the host while nobody has touched anything for a while: the music doesn't play to an empty room. The first sign of the
    /// player wakes the device, before he asks for a sound.
    /// </summary>
    public static bool MusicRests
    {
        get;
        set
        {
            bool isBack = field && !value;
            field = value;
            if (isBack) Call();
        }
    }

    /// <summary>Something may be heard: a host that let its device go in a long silence needs it now.</summary>
    public static event Action? Called;

    /// <summary>Seconds of silence that the device has played. Time in which it hangs doesn't count: music may wait for it.</summary>
    public static float Silence { get; private set; }

    static void Call()
    {
        if (IsSilent) return;
        Silence = 0;
        Called?.Invoke();
    }

    /// <summary>Set while the game stands still unseen: its sounds go on with it, from where they were.</summary>
    public static bool StandsStill { get; set; }

    static bool IsSilent => Muted || InBackground;

    /// <summary>Plays a sound once. What repeats varies a little by itself.</summary>
    public static Voice PlayOnce(string name, float volume = 1, float pitch = 1, float pan = 0)
    {
        float loudness = MathF.Pow(10, (Luck.NextSingle() * 3 - 1.5f) / 20), drift = 0.97f + 0.06f * Luck.NextSingle();
        return Start(new Voice(name, volume * loudness, loops: false) { Pitch = pitch, Pan = pan }, drift);
    }

    /// <summary>Plays a sound as it is, once or on and on.</summary>
    public static Voice Play(string name, float volume, bool loop) => Start(new Voice(name, volume, loop), drift: 1);

    /// <summary>Changes the music; no name ends it.</summary>
    public static void PlayMusic(string? name, float volume = 1)
    {
        if (music is { IsPlaying: true } && music.Name == name) { music.Volume = volume; return; }
        music?.Stop(1.5f);
        music = name is null ? null : Play(name, volume, loop: true);
    }

    static Voice Start(Voice voice, float drift)
    {
        Asked?.Invoke(voice.Name);
        if (!HasDevice || !voice.Loops && (IsSilent || coming.Count >= waitingMost) || Sounds.Find(voice.Name) is not { } sound)
        {
            voice.End();
            return voice;
        }
        int variant = voice.Loops ? 0 : sound.NextVariant();
        if (sound.IsReady(variant)) Send();
        else Task.Run(Send);
        return voice;

        void Send()
        {
            voice.Take(sound.Get(variant), drift);
            coming.Enqueue(voice);
            Call();
        }
    }

    /// <summary>Mixes the next stretch: left, right, left, right. For the thread of the sound device.</summary>
    public static void Fill(Span<float> output)
    {
        output.Clear();
        while (coming.TryDequeue(out var voice))
            if (voice.IsOver) voice.End();
            else Admit(voice);
        bool isSilent = IsSilent;
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            if (playing[i].Mix(output, isSilent || (MusicRests && playing[i] == music))) continue;
            playing[i].End();
            playing.RemoveAt(i);
        }
        Limit(output);
        Silence = height > audible ? 0 : Silence + output.Length / 2f / Score.Rate;
    }

    /// <summary>A mix that is too loud is turned down as a whole and comes back within a tenth of a second: nothing is cut off.</summary>
    static void Limit(Span<float> output)
    {
        const float free = 0.68f, most = 0.8f, room = most - free;
        for (int i = 0; i + 1 < output.Length; i += 2)
        {
            height = Math.Max(height * lower, Math.Max(MathF.Abs(output[i]), MathF.Abs(output[i + 1])));
            if (height <= free) continue;
            float part = (free + room * MathF.Tanh((height - free) / room)) / height;
            output[i] *= part;
            output[i + 1] *= part;
        }
    }

    /// <summary>Of too many alike the oldest gives way.</summary>
    static void Admit(Voice voice)
    {
        int alike = 0;
        Voice? oldest = null;
        foreach (var other in playing)
            if (other.Name == voice.Name && !other.IsStopped)
            {
                alike++;
                oldest ??= other;
            }
        if (alike >= alikeMost) oldest!.Stop();
        voice.Begin();
        playing.Add(voice);
    }
}
