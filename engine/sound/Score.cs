namespace Zolo.Engine;

/// <summary>
/// Writes one sound from a few blocks: sine, triangle, bell, marimba, a struck body, moving noise. Times are seconds,
/// pitches are Hz. Every block rises for at least 2 ms and dies away, so nothing clicks.
/// </summary>
public sealed class Score
{
    public const int Rate = 44100;

    readonly Random random;
    /// <summary>Frames after which the sound begins anew without a seam; 0 for one that ends.</summary>
    readonly int loop;
    float[] samples = new float[Rate / 2];   // left, right, left, right
    int length;
    bool varies, isTuned;

    internal Score(int variant, double loopSeconds) => (random, loop) = (new Random(variant), (int)(loopSeconds * Rate));

    /// <summary>The part of the sound that the little room gives back.</summary>
    public float Room { get; set; } = 0.08f;

    /// <summary>Loudest point of the finished sound; 0.5 is -6 dB.</summary>
    public float Peak { get; set; } = 0.5f;

    /// <summary>Where the next blocks stand: -1 is left, 1 is right.</summary>
    public float Side { get; set; }

    /// <summary>A number between two bounds, another one in each variant.</summary>
    public float Vary(float least, float most) => least + (most - least) * (float)Chance();

    double Chance()
    {
        varies = true;
        return random.NextDouble();
    }

    // ---- blocks

    public void Sine(double at, double from, double to, double seconds, double level = 1) => Wave(at, from, to, seconds, level, Math.Sin);

    public void Triangle(double at, double from, double to, double seconds, double level = 1) =>
        Wave(at, from, to, seconds, level, static phase => Math.Asin(Math.Sin(phase)) * 2 / Math.PI);

    /// <summary>Two sines, the higher one bending the lower; its edge is gone after a third of the time.</summary>
    public void Bell(double at, double pitch, double seconds, double level = 1)
    {
        double depth = Math.Min(2.2, 4400 / pitch);   // more would reach beyond what the rate can hold, and fold back
        Add(at, seconds, (t, part) => level * Fall(part) * Math.Sin(Math.Tau * pitch * t + depth * Math.Exp(-part * 9) * Math.Sin(Math.Tau * pitch * 3.5 * t)));
    }

    /// <summary>A wooden bar: a sine with a short fourth harmonic. Its sound keeps its pitch, as it belongs to a tune.</summary>
    public void Marimba(double at, double pitch, double seconds, double level = 1)
    {
        isTuned = true;
        Add(at, seconds, (t, part) =>
            level * (Fall(part) * Math.Sin(Math.Tau * pitch * t) + 0.28 * Math.Exp(-t * 45) * Math.Sin(Math.Tau * pitch * 4 * t)));
    }

    /// <summary>A small hard body that is hit: three tones that die at their own speed.</summary>
    /// <param name="brightness">1 is a firm hit; softer ones are duller</param>
    public void Struck(double at, double level = 1, double brightness = 1, double size = 1) => Add(at, 0.14, (t, _) => level * (
        Math.Exp(-t / 0.020) * Math.Sin(Math.Tau * 620 / size * t)
        + 0.7 * brightness * Math.Exp(-t / 0.012) * Math.Sin(Math.Tau * 1480 / size * t)
        + 0.5 * brightness * brightness * Math.Exp(-t / 0.007) * Math.Sin(Math.Tau * 2650 / size * t)));

    /// <summary>Noise through a band that may move.</summary>
    public void Noise(double at, double from, double to, double seconds, double level = 1, double width = 1.4)
    {
        var band = new Band(width);
        Add(at, seconds, (_, part) => level * band.Pass(Chance() * 2 - 1, from * Math.Pow(to / from, part)) * Math.Sin(Math.PI * Math.Pow(part, 0.6)));
    }

    // ---- blocks that never end, for loops

    /// <summary>A steady tone; its pitch is moved so that the loop's end meets its beginning.</summary>
    public void Drone(double pitch, double level = 1)
    {
        double turns = Math.Tau * Math.Round(pitch * loop / Rate) / loop;
        for (int i = 0; i < loop; i++) Put(i, level * Math.Sin(turns * i));
    }

    /// <summary>Steady noise through a band.</summary>
    public void Rush(double pitch, double level = 1, double width = 1.4)
    {
        double[] noise = new double[loop];
        for (int i = 0; i < loop; i++) noise[i] = Chance() * 2 - 1;
        var band = new Band(width);
        foreach (double sample in noise) band.Pass(sample, pitch);   // so that it is in full swing when it begins
        for (int i = 0; i < loop; i++) Put(i, level * band.Pass(noise[i], pitch));
    }

    // ---- how blocks are made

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

    /// <param name="sound">gives a sample from the seconds, and from the part of the time, that have passed</param>
    void Add(double at, double seconds, Func<double, double, double> sound)
    {
        int from = Math.Max(0, (int)(at * Rate)), count = (int)(seconds * Rate);
        for (int i = 0; i < count; i++)
        {
            double rise = Math.Min(1, i / (0.002 * Rate)), end = Math.Min(1, (count - i) / (0.25 * count));
            Put(from + i, sound(i / (double)Rate, i / (double)count) * rise * end * end);
        }
    }

    void Put(int frame, double sample)
    {
        if (2 * frame + 1 >= samples.Length) Array.Resize(ref samples, samples.Length * 2);
        length = Math.Max(length, frame + 1);
        samples[2 * frame] += (float)(sample * Math.Min(1, 1 - Side));
        samples[2 * frame + 1] += (float)(sample * Math.Min(1, 1 + Side));
    }

    /// <summary>A filter that lets one band through.</summary>
    struct Band(double width)
    {
        double low, band;

        public double Pass(double sample, double pitch)
        {
            double step = 2 * Math.Sin(Math.PI * Math.Min(pitch, Rate / 6.5) / Rate);
            band += step * (sample - low - band / width);
            low += step * band;
            return band;
        }
    }

    // ---- the finished sound

    /// <summary>A low-pass over all that has been written: muffled, without reproach.</summary>
    public void Muffle(double above)
    {
        double part = 1 - Math.Exp(-Math.Tau * above / Rate), left = 0, right = 0;
        for (int i = 0; i < length; i++)
        {
            samples[2 * i] = (float)(left += part * (samples[2 * i] - left));
            samples[2 * i + 1] = (float)(right += part * (samples[2 * i + 1] - right));
        }
    }

    internal Recording Finish()
    {
        var sound = Room > 0 ? SmallRoom.Add(samples.AsSpan(0, length * 2), Room) : samples.AsSpan(0, length * 2).ToArray();
        if (loop > 0) sound = Fold(sound);
        float peak = 0;
        foreach (float sample in sound) peak = Math.Max(peak, MathF.Abs(sample));
        if (peak > 0) for (int i = 0; i < sound.Length; i++) sound[i] *= Peak / peak;
        return new Recording(sound, varies, isTuned);
    }

    /// <summary>What still sounds after the loop's end is heard at its beginning.</summary>
    float[] Fold(float[] sound)
    {
        var folded = new float[loop * 2];
        for (int i = 0; i < sound.Length; i++) folded[i % folded.Length] += sound[i];
        return folded;
    }
}

/// <summary>A finished sound.</summary>
/// <param name="Samples">left, right, left, right</param>
/// <param name="Varies">whether another variant sounds different</param>
/// <param name="IsTuned">whether it is a tune, whose pitch must not waver</param>
sealed record Recording(float[] Samples, bool Varies, bool IsTuned)
{
    public static readonly Recording Silence = new([], false, false);

    public int Frames => Samples.Length / 2;
}
