namespace Zolo.Engine;

/// <summary>One sound that is playing: its loudness and pitch can be changed while it does.</summary>
public sealed class Voice
{
    // How fast the loudness follows its setting, as the part of the way for each frame: no click when it jumps.
    const float soon = 0.004f;

    volatile bool stopped, ended;
    volatile float follow = soon;

    // Used by the sound device's thread alone, once the voice is on its way there.
    Recording sound = Recording.Silence;
    long sentAt;
    double place;
    float left, right, speed, drift = 1;

    internal Voice(string name, float volume, bool loops) => (Name, Volume, Loops) = (name, volume, loops);

    public string Name { get; }
    internal bool Loops { get; }

    /// <summary>
    /// Stopped before it began, or too late: what waits for a device that hangs isn't made up for, else it would all be heard at once, as one bang.
    /// </summary>
    internal bool IsOver => stopped || (!Loops && Environment.TickCount64 - sentAt > 1000);

    public float Volume { get; set; }
    public float Pitch { get; set; } = 1;
    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get; set; }
    /// <summary>What rolls or runs there: while the scene is held, its sound is not heard either.</summary>
    public Scene? Scene { get; set; }
    public bool IsPlaying => !ended && !stopped;

    /// <summary>Fades out, by default within a few hundredths of a second.</summary>
    public void Stop(float seconds = 0.03f)
    {
        follow = 1 - MathF.Exp(-7 / (Math.Max(seconds, 0.005f) * Score.Rate));
        stopped = true;
    }

    internal bool IsStopped => stopped;
    internal void End() => ended = true;

    /// <param name="drift">a small change of pitch beside the one that is set</param>
    internal void Take(Recording sound, float drift) => (this.sound, this.drift, sentAt) = (sound, sound.IsTuned ? 1 : drift, Environment.TickCount64);

    float Speed => Math.Clamp(Pitch * drift, 0.05f, 8);

    internal void Begin()
    {
        speed = Speed;
        // A loop may begin in full swing, so it fades in; every other sound rises by itself.
        if (!Loops) (left, right) = Sides(Volume);
    }

    (float Left, float Right) Sides(float volume) => (volume * Math.Min(1, 1 - Pan), volume * Math.Min(1, 1 + Pan));

    /// <summary>Adds the next stretch to the mix. False when the voice has ended.</summary>
    internal bool Mix(Span<float> output, bool isSilent)
    {
        float[] samples = sound.Samples;
        int frames = sound.Frames;
        if (frames == 0) return false;
        isSilent |= Scene is { Suspended: true };
        if (isSilent && Mixer.StandsStill && left + right < 0.001f) return !stopped;
        float part = follow;
        var (wantedLeft, wantedRight) = Sides(stopped || isSilent ? 0 : Volume);
        float change = (Speed - speed) / Math.Max(1, output.Length / 2);
        for (int i = 0; i + 1 < output.Length; i += 2)
        {
            if (place >= frames)
            {
                if (!Loops) return false;
                place %= frames;
            }
            int at = (int)place * 2, next = at + 2 < samples.Length ? at + 2 : 0;
            float between = (float)(place - (int)place);
            left += (wantedLeft - left) * part;
            right += (wantedRight - right) * part;
            output[i] += (samples[at] + (samples[next] - samples[at]) * between) * left;
            output[i + 1] += (samples[at + 1] + (samples[next + 1] - samples[at + 1]) * between) * right;
            place += speed += change;
        }
        return !(stopped && left + right < 0.001f);
    }
}
