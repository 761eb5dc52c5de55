namespace Zolo.Engine;

/// <summary>The house's quiet piece: a marimba thinks a tune over, slow chords breathe beneath it.</summary>
static class Evening
{
    const double beat = 0.75;

    // One bar a line: its chord's root, and the tune in eighths. Numbers are steps of the scale, A3 to F#5.
    static readonly (double Root, string Tune)[] bars =
    [
        (73.42, "5...4.5."), (61.74, "6...5..."), (55.00, "3.4.5..."), (73.42, "4......."),
        (73.42, "5...4.5."), (61.74, "7...6..."), (82.41, "5.4.3..."), (55.00, "3......."),
        (61.74, "6.7.8..."), (73.42, "7.5.4..."), (82.41, "3.4.6..."), (55.00, "5......."),
        (73.42, "5...4.5."), (61.74, "6.7.6.4."), (55.00, "3.4.3.1."), (73.42, "2......."),
    ];
    static readonly double[] scale = [220, 246.94, 293.66, 329.63, 369.99, 440, 493.88, 587.33, 659.26, 739.99];

    public static readonly double Seconds = bars.Length * 4 * beat;

    public static void Play(Score s)
    {
        s.Peak = 0.2f;
        s.Room = 0.14f;
        for (int bar = 0; bar < bars.Length; bar++)
        {
            var (root, tune) = bars[bar];
            double at = bar * 4 * beat;
            // Root and fifth, wide apart; each breath reaches into the next bar.
            s.Side = -0.35f;
            s.Breath(at, root * 2, 5.2 * beat, 0.34);
            s.Side = 0.35f;
            s.Breath(at, root * 3, 5.2 * beat, 0.22);
            s.Side = 0;
            s.Marimba(at, root * 2, 1.6, 0.42);
            s.Marimba(at + 2.5 * beat, root * 3, 1.2, 0.2);
            for (int step = 0; step < tune.Length; step++)
            {
                if (tune[step] == '.') continue;
                double pitch = scale[tune[step] - '0'], when = at + step * beat / 2 + s.Vary(0, 0.018f);
                s.Side = 0.12f;
                s.Marimba(when, pitch, 1.3, s.Vary(0.42f, 0.6f));
                if (bar % 4 == 3) s.Bell(when + beat, pitch * 2, 1.8, 0.05);   // an afterthought at the end of each line
            }
        }
    }
}
