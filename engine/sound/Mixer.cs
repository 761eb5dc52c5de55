using System.Collections.Concurrent;

namespace Zolo.Engine;

/// <summary>One sound that is playing: its loudness and pitch can be changed while it does.</summary>
public sealed class Voice
{
    internal readonly string name;
    internal readonly bool loops;
    internal float[] sound = [];
    internal double place;
    internal float level;   // follows Volume softly
    volatile bool stopped, ended;

    internal Voice(string name, float volume, bool loops) => (this.name, Volume, this.loops) = (name, volume, loops);

    public float Volume { get; set; }
    public float Pitch { get; set; } = 1;
    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get; set; }
    public bool IsPlaying => !ended && !stopped;

    /// <summary>Fades out within a few hundredths of a second.</summary>
    public void Stop() => stopped = true;

    internal bool IsStopped => stopped;
    internal void End() => ended = true;
}

/// <summary>
/// Plays sounds by name. The game asks from the main thread; the sound device takes the mix with <see cref="Fill"/> from
/// its own. Without a device nothing happens.
/// </summary>
public static class Mixer
{
    const int alikeMost = 6;

    static readonly ConcurrentQueue<Voice> coming = new();
    static readonly List<Voice> playing = new(64);
    static readonly Dictionary<string, int> lastVariant = [];
    // Looks and sounds must not change the course of a game.
    static readonly Random random = new(7);

    /// <summary>Hears every sound that is asked for, also without a device; tests and tools listen.</summary>
    public static event Action<string>? Asked;

    /// <summary>Set by a host that has a sound device.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>Silences everything without stopping it: the program is in the background, or a screen needs quiet.</summary>
    public static bool Muted { get; set; }

    /// <summary>The one piece of music.</summary>
    static Voice? music;

    /// <summary>Plays a sound once. What repeats varies a little by itself.</summary>
    public static Voice PlayOnce(string name, float volume = 1, float pitch = 1, float pan = 0)
    {
        var voice = new Voice(name, volume * MathF.Pow(10, (random.NextSingle() * 3 - 1.5f) / 20), loops: false)
        {
            Pitch = pitch * (0.97f + 0.06f * random.NextSingle()),
            Pan = pan,
        };
        return Start(voice);
    }

    /// <summary>Plays a sound as it is, once or on and on.</summary>
    public static Voice Play(string name, float volume, bool loop) => Start(new Voice(name, volume, loop));

    /// <summary>Changes the music; no name ends it.</summary>
    public static void PlayMusic(string? name, float volume = 0.5f)
    {
        if (music is { IsPlaying: true } && music.name == name) return;
        music?.Stop();
        music = name is null ? null : Play(name, volume, loop: true);
    }

    static Voice Start(Voice voice)
    {
        Asked?.Invoke(voice.name);
        if (!HasDevice) { voice.End(); return voice; }
        if (Sounds.IsReady(voice.name)) Enqueue(voice);
        else Task.Run(() => Enqueue(voice));
        return voice;
    }

    static void Enqueue(Voice voice)
    {
        var variants = Sounds.Get(voice.name);
        if (variants.Length == 0) { voice.End(); return; }
        lock (lastVariant)
        {
            // Never the same variant twice running.
            int next = (lastVariant.GetValueOrDefault(voice.name, -1) + 1 + random.Next(Math.Max(1, variants.Length - 1))) % variants.Length;
            lastVariant[voice.name] = next;
            voice.sound = variants[voice.loops ? 0 : next];
        }
        coming.Enqueue(voice);
    }

    /// <summary>Mixes the next stretch: left, right, left, right. For the thread of the sound device.</summary>
    public static void Fill(Span<float> output)
    {
        output.Clear();
        while (coming.TryDequeue(out var voice)) Admit(voice);
        for (int i = 0; i < playing.Count; i++)
        {
            if (Mix(playing[i], output)) continue;
            playing[i].End();
            playing.RemoveAt(i--);
        }
        // A soft limit: what is too loud is rounded off, not cut.
        for (int i = 0; i < output.Length; i++)
        {
            float sample = output[i];
            if (MathF.Abs(sample) > 0.7f) output[i] = MathF.CopySign(0.7f + 0.3f * MathF.Tanh((MathF.Abs(sample) - 0.7f) / 0.3f), sample);
        }
    }

    static void Admit(Voice voice)
    {
        int alike = 0, oldest = -1;
        for (int i = playing.Count - 1; i >= 0; i--)
            if (playing[i].name == voice.name) { alike++; oldest = i; }
        if (alike >= alikeMost) playing[oldest].Stop();
        voice.level = voice.Volume;
        playing.Add(voice);
    }

    static bool Mix(Voice voice, Span<float> output)
    {
        const float follow = 0.004f;   // per sample: no click when the loudness jumps
        var sound = voice.sound;
        float wanted = voice.IsStopped || Muted ? 0 : voice.Volume, level = voice.level;
        float left = Math.Min(1, 1 - voice.Pan), right = Math.Min(1, 1 + voice.Pan);
        double place = voice.place, step = Math.Clamp(voice.Pitch, 0.05f, 8);
        for (int i = 0; i + 1 < output.Length; i += 2)
        {
            if (place >= sound.Length - 1)
            {
                if (!voice.loops) return false;
                place -= sound.Length - 1;
            }
            int at = (int)place;
            float part = (float)(place - at), sample = (sound[at] + (sound[at + 1] - sound[at]) * part) * (level += (wanted - level) * follow);
            output[i] += sample * left;
            output[i + 1] += sample * right;
            place += step;
        }
        voice.place = place;
        voice.level = level;
        return !(voice.IsStopped && level < 0.001f);
    }
}
