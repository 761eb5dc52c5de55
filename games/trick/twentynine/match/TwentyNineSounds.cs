namespace TwentyNine;

using Zolo.Engine;

/// <summary>What is heard of bids and calls.</summary>
public static class TwentyNineSounds
{
    const double root = 293.66;

    /// <summary>For the bids from 16 to 28: two notes, and the higher the bid, the higher they stand.</summary>
    public static readonly CustomAudioClip[] Calls = [.. Enumerable.Range(0, 13).Select(static bid => Clip("call-" + (16 + bid), 0.3f, score =>
    {
        score.Marimba(0, root * Sounds.Step(bid / 2), 0.2);
        score.Marimba(0.09, root * Sounds.Step(bid / 2 + 2 + bid % 2), 0.34);
    }))];

    public static readonly CustomAudioClip PASS = Clip("call-pass", 0.2f, static score => score.Marimba(0, root, 0.24));

    // The more a deal is worth, the more strokes.
    public static readonly CustomAudioClip DOUBLE = Clip("call-double", 0.3f, static score => Strokes(score, 2)),
        REDOUBLE = Clip("call-redouble", 0.32f, static score => Strokes(score, 4)),
        SET = Clip("call-set", 0.34f, static score => Strokes(score, 6));

    public static readonly CustomAudioClip SINGLE = Clip("call-single", 0.22f, static score =>
    {
        for (int note = 0; note < 4; note++) score.Bell(note * 0.11, root * Sounds.Step(2 * note), 0.7, 0.6);
    });

    public static readonly CustomAudioClip TRUMP_REVEAL = Clip("trump-reveal", 0.2f, static score =>
    {
        for (int note = 0; note < 7; note++) score.Marimba(note * 0.05, root * Sounds.Step(note), 0.2, 0.4 + note * 0.08);
        score.Bell(0.4, root * Sounds.Step(7), 1.2);
    });

    public static readonly CustomAudioClip OHNO = Clip("oh-no", 0.26f, static score =>
    {
        for (int note = 0; note < 3; note++)
            score.Triangle(note * 0.24, root * Sounds.Step(4 - 2 * note), root * Sounds.Step(3 - 2 * note), note < 2 ? 0.22 : 0.6, 0.8);
    });

    static void Strokes(Score score, int count)
    {
        for (int stroke = 0; stroke < count; stroke++) score.Struck(stroke * 0.09, 0.7);
        score.Bell(count * 0.09, root * Sounds.Step(count), 0.6, 0.7);
    }

    static CustomAudioClip Clip(string name, float peak, Action<Score> write)
    {
        Sounds.Add("twentynine-" + name, score =>
        {
            score.Peak = peak;
            write(score);
        });
        return new("twentynine-" + name);
    }

    public static void Play(this CustomAudioClip clip) => AudioManager.instance?.PlayAudioClip(clip);
}
