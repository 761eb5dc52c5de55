namespace Zolo.Engine;

/// <summary>
/// Writes one sound from a few blocks: sine, triangle, bell, marimba, a struck body, moving noise. Times are seconds,
/// pitches are Hz. Every block rises for at least 2 ms and dies away, so nothing clicks.
/// </summary>
public sealed class Score
{
    public const int Rate = 44100;

    readonly Random random;
    float[] samples = new float[Rate / 4];
    int length;

    internal Score(int variant) => random = new Random(variant);

    /// <summary>The part of the sound that the little room gives back.</summary>
    public float Room { get; set; } = 0.08f;

    /// <summary>Loudest point of the finished sound; 0.5 is -6 dB.</summary>
    public float Peak { get; set; } = 0.5f;

    /// <summary>A number between two bounds, another one in each variant.</summary>
    public float Vary(float least, float most) => least + (most - least) * random.NextSingle();

    // ---- blocks

    public void Sine(double at, double from, double to, double seconds, double level = 1) => Wave(at, from, to, seconds, level, static phase => Math.Sin(phase));

    public void Triangle(double at, double from, double to, double seconds, double level = 1) =>
        Wave(at, from, to, seconds, level, static phase => Math.Asin(Math.Sin(phase)) * 2 / Math.PI);

    /// <summary>Two sines, the higher one bending the lower; its edge is gone after a third of the time.</summary>
    public void Bell(double at, double pitch, double seconds, double level = 1) => Add(at, seconds, (t, part) =>
    {
        double edge = 2.2 * Math.Exp(-part * 9);
        return level * Fall(part) * Math.Sin(Math.Tau * pitch * t + edge * Math.Sin(Math.Tau * pitch * 3.5 * t));
    });

    /// <summary>A wooden bar: a sine with a short fourth harmonic.</summary>
    public void Marimba(double at, double pitch, double seconds, double level = 1) => Add(at, seconds, (t, part) =>
        level * (Fall(part) * Math.Sin(Math.Tau * pitch * t) + 0.28 * Math.Exp(-t * 45) * Math.Sin(Math.Tau * pitch * 4 * t)));

    /// <summary>A small hard body that is hit: three tones that die at their own speed.</summary>
    /// <param name="brightness">1 is a firm hit; softer ones are duller</param>
    public void Struck(double at, double level = 1, double brightness = 1, double size = 1)
    {
        Add(at, 0.14, (t, _) => level * (
            Math.Exp(-t / 0.020) * Math.Sin(Math.Tau * 620 / size * t)
            + 0.7 * brightness * Math.Exp(-t / 0.012) * Math.Sin(Math.Tau * 1480 / size * t)
            + 0.5 * brightness * brightness * Math.Exp(-t / 0.007) * Math.Sin(Math.Tau * 2650 / size * t)));
    }

    /// <summary>Noise through a band that may move.</summary>
    public void Noise(double at, double from, double to, double seconds, double level = 1, double width = 1.4)
    {
        double low = 0, band = 0;
        Add(at, seconds, (_, part) =>
        {
            double pitch = from * Math.Pow(to / from, part), step = 2 * Math.Sin(Math.PI * Math.Min(pitch, Rate / 6.5) / Rate);
            double high = (random.NextDouble() * 2 - 1) - low - band / width;
            band += step * high;
            low += step * band;
            return level * band * Math.Sin(Math.PI * Math.Pow(part, 0.6));
        });
    }

    static double Fall(double part) => Math.Exp(-part * 5);

    void Wave(double at, double from, double to, double seconds, double level, Func<double, double> shape)
    {
        double phase = 0;
        Add(at, seconds, (_, part) =>
        {
            phase += Math.Tau * from * Math.Pow(to / from, part) / Rate;
            return level * Fall(part * 0.7) * shape(phase);
        });
    }

    void Add(double at, double seconds, Func<double, double, double> sound)
    {
        int from = (int)(at * Rate), count = (int)(seconds * Rate);
        if (from + count > samples.Length) Array.Resize(ref samples, Math.Max(samples.Length * 2, from + count));
        length = Math.Max(length, from + count);
        for (int i = 0; i < count; i++)
        {
            double rise = Math.Min(1, i / (0.002 * Rate)), end = Math.Min(1, (count - i) / (0.004 * Rate));
            samples[from + i] += (float)(sound(i / (double)Rate, i / (double)count) * rise * end);
        }
    }

    // ---- the finished sound

    /// <summary>A low-pass over all that has been written: muffled, without reproach.</summary>
    public void Muffle(double above)
    {
        double part = 1 - Math.Exp(-Math.Tau * above / Rate), value = 0;
        for (int i = 0; i < length; i++) samples[i] = (float)(value += part * (samples[i] - value));
    }

    internal float[] Finish()
    {
        var sound = Room > 0 ? WithRoom() : samples.AsSpan(0, length).ToArray();
        float peak = 0;
        foreach (float sample in sound) peak = Math.Max(peak, MathF.Abs(sample));
        if (peak > 0) for (int i = 0; i < sound.Length; i++) sound[i] *= Peak / peak;
        return sound;
    }

    /// <summary>A few echoes of the walls, each duller than the last.</summary>
    float[] WithRoom()
    {
        ReadOnlySpan<double> walls = [0.0113, 0.0171, 0.0232, 0.0297, 0.0411, 0.0537, 0.0713, 0.0951];
        var sound = new float[length + Rate / 7];
        samples.AsSpan(0, length).CopyTo(sound);
        for (int wall = 0; wall < walls.Length; wall++)
        {
            int late = (int)(walls[wall] * Rate);
            float level = Room * 2.2f * MathF.Exp(-wall * 0.35f), dull = 0;
            for (int i = 0; i < length; i++)
            {
                dull += 0.35f * (samples[i] - dull);
                sound[i + late] += dull * level;
            }
        }
        return sound;
    }
}
