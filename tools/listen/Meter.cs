namespace Zolo.Listen;

using Zolo.Engine;

/// <summary>How a stretch of sound is heard.</summary>
/// <param name="Whole">its loudness in LUFS, pauses left out</param>
/// <param name="Loudest">its loudest 0.4 seconds, in LUFS</param>
/// <param name="LoudestAt">when they begin, in seconds</param>
/// <param name="Peak">the highest point of the wave, also between two samples, in dB</param>
/// <param name="High">the part of the sound that small loudspeakers play; 1 is all of it</param>
readonly record struct Reading(double Whole, double Loudest, double LoudestAt, double Peak, double High);

/// <summary>Measures loudness and true peak as ITU-R BS.1770 has it: the ear hears less of the lows, and pauses don't count.</summary>
static class Meter
{
    /// <summary>In Hz; what lies below is lost on a laptop.</summary>
    const double small = 200;

    const int step = Score.Rate / 10, blockSteps = 4, finer = 4, reach = 12;
    const double pause = -10, nothing = 1e-20;

    /// <summary>In LUFS; what is quieter counts as nothing.</summary>
    public const double Silence = -70;

    /// <param name="sound">left, right, left, right</param>
    public static Reading Read(ReadOnlySpan<float> sound)
    {
        double[] all = new double[sound.Length / 2 / step], high = new double[all.Length];
        for (int ear = 0; ear < 2; ear++)
        {
            Filter head = Filter.Head(), lows = Filter.LowCut(38.13547, 0.5003271);
            // Two make a steep edge.
            Filter edge = Filter.LowCut(small, 0.5412), edge2 = Filter.LowCut(small, 1.3066);
            for (int i = 0; i < all.Length * step; i++)
            {
                double heard = lows.Pass(head.Pass(sound[2 * i + ear])), above = edge2.Pass(edge.Pass(heard));
                all[i / step] += heard * heard / step;
                high[i / step] += above * above / step;
            }
        }
        double[] blocks = [.. Enumerable.Range(0, Math.Max(0, all.Length - blockSteps + 1)).Select(first => all[first..(first + blockSteps)].Average())];
        double loudest = blocks.DefaultIfEmpty().Max();
        double peak = 20 * Math.Log10(TruePeak(sound)), part = high.Sum() / Math.Max(all.Sum(), nothing);
        return new(Gated(blocks), Loudness(loudest), Array.IndexOf(blocks, loudest) * 0.1, peak, part);
    }

    static double Loudness(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, nothing));

    static double Gated(double[] blocks)
    {
        double[] heard = [.. blocks.Where(static power => Loudness(power) > Silence)];
        if (heard.Length == 0) return Silence;
        double gate = Loudness(heard.Average()) + pause;
        return Loudness(heard.Where(power => Loudness(power) > gate).Average());
    }

    /// <summary>Looks at three more points between each two samples.</summary>
    static double TruePeak(ReadOnlySpan<float> sound)
    {
        double peak = 1e-9;
        foreach (float sample in sound) peak = Math.Max(peak, Math.Abs(sample));
        for (int point = 1; point < finer; point++)
        {
            float[] weights = Between((double)point / finer);
            for (int i = 0; i < sound.Length - 4 * reach; i++)
            {
                // No wave rises so far between two samples.
                if (Math.Max(Math.Abs(sound[i + 2 * reach - 2]), Math.Abs(sound[i + 2 * reach])) < peak / 2) continue;
                float sum = 0;
                for (int tap = 0; tap < weights.Length; tap++) sum += weights[tap] * sound[i + 2 * tap];
                peak = Math.Max(peak, Math.Abs(sum));
            }
        }
        return peak;
    }

    /// <summary>How much each neighbour counts for a point between the two in the middle.</summary>
    static float[] Between(double part) => [.. Enumerable.Range(1 - reach, 2 * reach).Select(place =>
    {
        double away = place - part, turn = Math.PI * away;
        return (float)(Math.Sin(turn) / turn * Math.Pow(Math.Cos(turn / 2 / (reach + 1)), 2));
    })];
}
