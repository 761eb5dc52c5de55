namespace Zolo.Engine;

/// <summary>
/// The room in which everything sounds: small, with curtains. Four echoes that go round and lose their edge, then two that
/// smear them; the right ear hears a slightly larger room than the left.
/// </summary>
static class SmallRoom
{
    const double seconds = 0.32;   // until an echo has all but gone
    const float loudness = 0.5f;   // the echoes pile up
    static readonly int tail = (int)(seconds * 0.8 * Score.Rate);

    /// <summary>The sound with its room, longer by the time that the room takes.</summary>
    public static float[] Add(ReadOnlySpan<float> sound, float level)
    {
        var result = new float[sound.Length + tail * 2];
        sound.CopyTo(result);
        for (int ear = 0; ear < 2; ear++)
        {
            int wider = ear * 19;
            Echo[] around = [new(743 + wider), new(877 + wider), new(1009 + wider), new(1151 + wider)];
            Smear[] smears = [new(229 + wider), new(347 + wider)];
            for (int i = 0; i < result.Length; i += 2)
            {
                float heard = i < sound.Length ? (sound[i] + sound[i + 1]) / 2 : 0, back = 0;
                foreach (var echo in around) back += echo.Pass(heard);
                foreach (var smear in smears) back = smear.Pass(back);
                float end = Math.Min(1, (result.Length - i) / (tail * 0.5f));
                result[i + ear] += back * level * loudness * end;
            }
        }
        return result;
    }

    sealed class Echo(int frames)
    {
        readonly float[] line = new float[frames];
        readonly float back = (float)Math.Pow(10, -3 * frames / (seconds * Score.Rate));
        int at;
        float dull;

        public float Pass(float sample)
        {
            float heard = line[at];
            dull += 0.55f * (heard - dull);
            line[at] = sample + dull * back;
            at = (at + 1) % line.Length;
            return heard;
        }
    }

    sealed class Smear(int frames)
    {
        readonly float[] line = new float[frames];
        int at;

        public float Pass(float sample)
        {
            float heard = line[at];
            line[at] = sample + heard * 0.5f;
            at = (at + 1) % line.Length;
            return heard - sample * 0.5f;
        }
    }
}
