namespace Zolo.Tests;

using Zolo.Engine;
using Zolo.Listen;

public sealed class LoudnessTests
{
    /// <summary>The same tone in both ears.</summary>
    static float[] Tone(double pitch, double decibels, double seconds, double phase = 0) =>
    [
        .. Enumerable.Range(0, (int)(seconds * Score.Rate) * 2)
            .Select(i => (float)(Math.Pow(10, decibels / 20) * Math.Sin(Math.Tau * pitch * (i / 2) / Score.Rate + phase))),
    ];

    [Fact]
    public void The_meter_reads_known_tones_as_the_standard_has_them()
    {
        // A tone of 1 kHz is as loud in LUFS as its level in dB; 10 s of something much quieter don't count.
        var tone = Meter.Read([.. Tone(1000, -23, 10), .. Tone(1000, -40, 10)]);
        foreach (double level in (double[])[tone.Whole, tone.Loudest, tone.Peak]) Assert.Equal(-23, level, 0.2);
        // No sample comes nearer than 3 dB to the top of this wave.
        Assert.Equal(-6, Meter.Read(Tone(Score.Rate / 4.0, -6, 1, Math.PI / 4)).Peak, 0.1);
        Assert.Equal((0, 1), (Math.Round(Meter.Read(Tone(80, -10, 1)).High, 2), Math.Round(tone.High, 2)));
    }

    [Fact]
    public void Every_sound_keeps_the_rules_of_the_house()
    {
        Ear.VisitEveryGame();
        Assert.Empty(Sounds.Names.SelectMany(static name => Rules.BrokenBy(name, Meter.Read(Ear.Hear(name))).Select(fault => name + ": " + fault)));
    }

    [Fact]
    public void A_game_played_the_same_asks_for_the_same_sounds() => Assert.Equal(Ear.Play("carrom_game", 15).Asked, Ear.Play("carrom_game", 15).Asked);

    [Fact]
    public void However_much_is_heard_at_once_its_peak_stays_1_dB_below_the_top()
    {
        string[] loud = ["match-won", "boom", "wood", "card-land", "pocket", "chips"];
        Mixer.HasDevice = true;
        Sounds.Prepare(loud);
        foreach (string name in loud) for (int i = 0; i < 6; i++) Mixer.Play(name, 1, loop: false);
        float[] heard = new float[2 * Score.Rate];
        Mixer.Fill(heard);
        Assert.InRange(Meter.Read(heard).Peak, -2, -1);
    }
}
