namespace Zolo.Engine;

using System.Collections.Concurrent;

/// <summary>
/// All sounds by name, each a short recipe that is played into memory once, beside the game. Rooms add their own with
/// <see cref="Add"/>. A name that nobody knows is silence.
/// </summary>
public static class Sounds
{
    const float quiet = 0.26f;   // so short, they seem 10 dB softer than a win

    // The house's scale, D major pentatonic: whatever overlaps still fits.
    const double d4 = 293.66, e4 = 329.63, f4 = 369.99, a4 = 440, d5 = 587.33, f5 = 739.99, a5 = 880, b6 = 1975.53, e7 = 2637.02;

    static readonly ConcurrentDictionary<string, Sound> all = new();

    static Sounds()
    {
        Add("button", s => { s.Room = 0; s.Peak = quiet; s.Triangle(0, 520, 660, 0.045); });
        Add("back", s => { s.Room = 0; s.Peak = quiet; s.Triangle(0, 660, 520, 0.045); });
        Add("toggle-on", s => { s.Room = 0; s.Peak = quiet; s.Noise(0, 2200, 2200, 0.012); s.Noise(0.03, 2900, 2900, 0.012); });
        Add("toggle-off", s => { s.Room = 0; s.Peak = quiet; s.Noise(0, 2200, 2200, 0.012); s.Noise(0.03, 1700, 1700, 0.012); });
        Add("card-slide", s => { s.Peak = 0.2f; Slide(s, 0); });
        Add("card-land", s => { s.Peak = 0.45f; Land(s, 0, 1); });
        Add("card-deal", s => { s.Peak = 0.35f; Slide(s, 0); Land(s, 0.075, 0.8); });
        Add("card-flip", s => { s.Peak = 0.35f; s.Noise(0, 1500, 4200, 0.05, 0.7); Land(s, 0.055, 0.5); });
        Add("shuffle", s =>
        {
            s.Peak = 0.45f;
            for (int i = 0; i < 14; i++) Land(s, i * 0.043 + s.Vary(-0.012f, 0.012f) + 0.012, 1 - i * 0.05);
        });
        Add("chip", s => { s.Peak = 0.25f; Chip(s, 0, 1); });
        Add("chips", s =>
        {
            s.Peak = 0.32f;
            double at = 0;
            for (int i = 0, count = (int)s.Vary(5, 9.9f); i < count; i++, at += s.Vary(0.015f, 0.045f)) Chip(s, at, s.Vary(0.5f, 1));
        });
        Add("coin", s => { s.Peak = 0.25f; s.Bell(0, b6, 0.09, 0.8); s.Bell(0.06, e7, 0.16); });
        Add("wood", s => { s.Peak = 0.4f; s.Struck(0, 1, 1); });
        Add("wood-soft", s => { s.Peak = 0.25f; s.Struck(0, 1, 0.4); });
        Add("die", s =>
        {
            s.Peak = 0.4f;
            double at = 0;
            for (int i = 0; i < 6; i++, at += 0.13 * Math.Pow(0.72, i)) s.Struck(at, Math.Pow(0.78, i), i == 5 ? 0.2 : s.Vary(0.7f, 1), s.Vary(0.9f, 1.1f));
        });
        Add("pocket", s => { s.Room = 0.2f; s.Sine(0, 300, 120, 0.12); });
        Add("your-turn", s => { s.Peak = 0.3f; s.Marimba(0, a4, 0.3); s.Marimba(0.11, d5, 0.4); });
        Add("tick", s => { s.Peak = 0.25f; s.Struck(0, 1, 0.6, 0.8); });
        Add("right", s => { s.Peak = 0.35f; s.Marimba(0, d5, 0.3); s.Marimba(0.09, f5, 0.45); });
        Add("wrong", s => { s.Peak = 0.3f; s.Marimba(0, e4, 0.2); s.Marimba(0.11, d4, 0.3); s.Muffle(900); });
        Add("pop", s => { s.Peak = 0.3f; s.Sine(0, 400, 1100, 0.05); });
        Add("trick-won", s => { s.Peak = 0.32f; Rise(s, 0.085, a4, d5, f5); s.Noise(0, 5200, 6500, 0.09, 0.18); s.Noise(0.17, 5200, 6500, 0.09, 0.18); });
        Add("match-won", s =>
        {
            s.Peak = 0.44f;
            Rise(s, 0.11, d4, f4, a4, d5, f5);
            double at = 0.58;   // struck one after the other, the chord is full without a sharp edge
            foreach (double pitch in (double[])[d4, a4, d5, f5, a5])
            {
                s.Marimba(at, pitch, 0.9, 0.6);
                s.Bell(at, pitch * 2, 0.9, 0.16);
                at += 0.03;
            }
            for (int i = 0; i < 9; i++) s.Noise(i * 0.11, 5200, 6800, 0.07, i % 2 == 0 ? 0.2 : 0.1);
        });
        Add("match-lost", s => { s.Peak = 0.25f; s.Marimba(0, a4, 0.5); s.Marimba(0.2, f4, 0.5); s.Marimba(0.4, d4, 0.9); s.Muffle(1200); });
        Add("toast", s => { s.Peak = 0.1f; s.Bell(0, a5, 0.4); });
        Add("trump-break", s => { s.Peak = 0.36f; s.Sine(0, 160, 60, 0.35, 0.7); s.Noise(0, 400, 3800, 0.3, 0.6); s.Marimba(0.12, d5, 0.4, 0.6); });
        Add("laugh", s => { s.Peak = 0.3f; for (int i = 0; i < 4; i++) s.Triangle(i * 0.11, f5 * (1 - i * 0.05), f5 * 0.8, 0.08, 1 - i * 0.15); });
        Add("cry", s => { s.Peak = 0.25f; s.Triangle(0, a4, d4, 0.3); s.Triangle(0.34, a4 * 0.94, d4 * 0.94, 0.35); s.Muffle(1400); });
        Add("angry", s => { s.Peak = 0.3f; for (int i = 0; i < 3; i++) s.Triangle(i * 0.09, 290, 210, 0.1); s.Noise(0, 300, 700, 0.3, 0.8); });
        Add("wink", s => { s.Peak = 0.25f; s.Triangle(0, d5, a5, 0.07); s.Bell(0.08, a5 * 2, 0.2, 0.5); });
        Add("splash", s => { s.Peak = 0.35f; s.Noise(0, 2600, 500, 0.28); s.Sine(0.01, 500, 180, 0.12, 0.6); });
        Add("whoosh", s => { s.Peak = 0.25f; s.Noise(0, 500, 2400, 0.3); });
        AddLoop("roll", 1.7, s => { s.Room = 0; s.Peak = 0.2f; s.Rush(260, 1, 0.8); s.Rush(900, 0.3); s.Rush(2400, 0.08); });
        Add("boom", s => { s.Room = 0.2f; s.Peak = 0.34f; s.Sine(0, 130, 38, 0.55, 0.6); s.Noise(0, 2600, 320, 0.45, 1.1); });
    }

    static void Slide(Score s, double at) => s.Noise(at, 1800, 3500, 0.07);

    static void Land(Score s, double at, double level)
    {
        s.Sine(at, 160, 90, 0.04, level);
        s.Noise(at, 2500, 2500, 0.006, level * 3);   // all that small loudspeakers can tell of it
    }

    static void Chip(Score s, double at, double level)
    {
        double pitch = s.Vary(0.96f, 1.04f);
        s.Side = s.Vary(-0.3f, 0.3f);
        s.Bell(at, 2900 * pitch, 0.06, level);
        s.Bell(at + 0.025, 4100 * pitch, 0.06, level * 0.7);
    }

    static void Rise(Score s, double gap, params double[] pitches)
    {
        for (int i = 0; i < pitches.Length; i++) s.Marimba(i * gap, pitches[i], 0.4);
    }

    /// <summary>How much higher a sound must be played to stand so many steps up the house's scale.</summary>
    public static float Step(int steps)
    {
        ReadOnlySpan<int> semitones = [0, 2, 4, 7, 9];
        int octave = Math.DivRem(steps, 5, out int step);
        if (step < 0) { step += 5; octave--; }
        return MathF.Pow(2, octave + semitones[step] / 12f);
    }

    public static void Add(string name, Action<Score> recipe) => all[name] = new Sound(name, recipe, 0);

    /// <summary>Adds a sound that goes on without a seam after so many seconds.</summary>
    public static void AddLoop(string name, double seconds, Action<Score> recipe) => all[name] = new Sound(name, recipe, seconds);

    internal static IEnumerable<string> Names => all.Keys.Order(StringComparer.Ordinal);

    internal static Sound? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>Plays sounds into memory before they are needed, without a name all short ones; best done beside the game.</summary>
    public static void Prepare(params ReadOnlySpan<string> names)
    {
        if (names.IsEmpty) foreach (var sound in all.Values.Where(static sound => !sound.IsLoop)) sound.Prepare();
        foreach (string name in names) Find(name)?.Prepare();
    }

    /// <summary>Writes a sound as a WAV file, to hear it without the program.</summary>
    public static void Export(string name, string path)
    {
        if (Find(name)?.Get(0) is not { } sound) return;
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + sound.Samples.Length * 2);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Score.Rate);
        file.Write(Score.Rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(sound.Samples.Length * 2);
        foreach (float sample in sound.Samples) file.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }
}

/// <summary>A recipe and what it sounds like: up to three variants, each played into memory when it is first needed.</summary>
sealed class Sound
{
    const int variants = 3;

    readonly Lazy<Recording>[] recordings;
    int last = -1;

    public Sound(string name, Action<Score> recipe, double loopSeconds)
    {
        IsLoop = loopSeconds > 0;
        recordings = [.. Enumerable.Range(1, variants).Select(variant => new Lazy<Recording>(() =>
        {
            // One without chance in it has one variant.
            if (variant > 1 && !Get(0).Varies) return Get(0);
            try
            {
                var score = new Score(variant, loopSeconds);
                recipe(score);
                return score.Finish();
            }
            catch (Exception problem)
            {
                Log.Error($"The sound {name} cannot be played: {problem}");
                return Recording.Silence;
            }
        }))];
    }

    public bool IsLoop { get; }
    public bool IsReady(int variant) => recordings[variant].IsValueCreated;
    public Recording Get(int variant) => recordings[variant].Value;

    public void Prepare()
    {
        for (int variant = 0; variant < (IsLoop ? 1 : variants); variant++) Get(variant);
    }

    /// <summary>Never the same twice running.</summary>
    public int NextVariant() => last = (last + 1 + Mixer.Luck.Next(last < 0 ? variants : variants - 1)) % variants;
}
