namespace Zolo.Engine;

/// <summary>The house's quiet piece: a marimba that wanders through the scale over slow chords, forty seconds long.</summary>
static class Evening
{
    static readonly double[] scale = [220, 246.94, 293.66, 329.63, 369.99, 440, 493.88, 587.33];

    public static void Play(Score s)
    {
        s.Peak = 0.2f;
        s.Room = 0.16f;
        double beat = 0.625;
        ReadOnlySpan<int> roots = [2, 0, 1, 0, 2, 3, 1, 0];
        int note = 4;
        for (int bar = 0; bar < 16; bar++)
        {
            double at = bar * 4 * beat;
            double root = scale[roots[bar % 8]] / 2;
            s.Sine(at, root, root, 4 * beat, 0.5);
            s.Sine(at + beat, root * 1.5, root * 1.5, 3 * beat, 0.22);
            for (int step = 0; step < 8; step++)
            {
                if (s.Vary(0, 1) < 0.45f && step % 4 != 0) continue;
                note = Math.Clamp(note + (int)MathF.Round(s.Vary(-2, 2)), 0, scale.Length - 1);
                s.Marimba(at + step * beat / 2, scale[note], 0.7, s.Vary(0.25f, 0.5f));
            }
        }
    }
}
