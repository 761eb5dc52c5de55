namespace Zolo.Tests;

using Zolo.Engine;

public sealed class SoundTests : IDisposable
{
    public SoundTests() => Mixer.HasDevice = true;
    public void Dispose()
    {
        Mixer.Muted = Mixer.InBackground = false;
        Mixer.PlayMusic(null);
        Loudest(Score.Rate * 3);   // what has been begun ends
        Mixer.HasDevice = false;
    }

    static float Loudest(int frames)
    {
        var output = new float[frames * 2];
        Mixer.Fill(output);
        float loudest = output.Max(MathF.Abs);
        Assert.InRange(loudest, 0, 1);
        return loudest;
    }

    [Fact]
    public void Of_a_crowd_of_one_sound_the_last_six_play_on_within_bounds()
    {
        Sounds.Prepare("match-won", "coin");
        var crowd = Enumerable.Range(0, 40).Select(_ => Mixer.PlayOnce("match-won")).ToArray();
        var other = Mixer.PlayOnce("coin");
        Assert.True(Loudest(4000) > 0.1f);
        Assert.True(other.IsPlaying);
        Assert.Equal(Enumerable.Range(0, 40).Select(place => place >= 34), crowd.Select(voice => voice.IsPlaying));
        Loudest(Score.Rate * 3);
        Assert.Equal((0, false), (Loudest(1000), crowd[^1].IsPlaying));
    }

    [Fact]
    public void A_loop_has_no_seam_and_follows_its_volume_until_it_is_stopped()
    {
        Sounds.AddLoop("hum", 0.1, score => { score.Room = 0; score.Drone(300); });
        Sounds.Prepare("hum");
        var loop = Mixer.Play("hum", 1, loop: true);
        Loudest(2000);
        var output = new float[Score.Rate * 2];
        Mixer.Fill(output);
        // A sine of 300 Hz and half loudness moves by at most 0.0214 from one frame to the next.
        Assert.InRange(Enumerable.Range(1, Score.Rate - 1).Max(i => MathF.Abs(output[2 * i] - output[2 * i - 2])), 0.02f, 0.0215f);
        loop.Volume = 0.2f;
        Loudest(4000);
        Assert.Equal(0.1f, Loudest(2000), 0.005f);
        loop.Stop();
        Loudest(4000);
        Assert.Equal(0, Loudest(1000));
    }

    [Fact]
    public void In_the_background_nothing_sounds_and_nothing_is_made_up_for_later()
    {
        Sounds.Prepare("wood", "roll");
        Mixer.InBackground = true;
        var loop = Mixer.Play("roll", 1, loop: true);
        Assert.False(Mixer.PlayOnce("wood").IsPlaying);
        Assert.Equal(0, Loudest(4000));
        loop.Volume = 0;
        Mixer.InBackground = false;
        Assert.Equal(0, Loudest(4000));
        loop.Volume = 1;
        Assert.True(Loudest(4000) > 0.05f);
        loop.Stop();
    }

    [Fact]
    public void Sounds_of_a_game_that_stands_still_go_on_with_it()
    {
        Sounds.Prepare("shuffle");
        Mixer.PlayOnce("shuffle");
        Loudest(500);
        Mixer.InBackground = Mixer.StandsStill = true;
        Loudest(4000);
        Assert.Equal(0, Loudest(20 * Score.Rate));
        Mixer.InBackground = Mixer.StandsStill = false;
        Assert.True(Loudest(4000) > 0.01f);
    }

    [Fact]
    public void Silence_counts_what_is_heard_and_not_what_runs()
    {
        Sounds.Prepare("wood", "roll");
        int calls = 0;
        void Count() => calls++;
        Mixer.Called += Count;
        var loop = Mixer.Play("roll", 0, loop: true);   // a striker that lies still
        Loudest(2 * Score.Rate);
        Assert.Equal((2, 1), (Mixer.Silence, calls));
        loop.Volume = 1;
        Loudest(Score.Rate);
        Assert.Equal(0, Mixer.Silence);
        Mixer.Muted = true;
        for (int i = 0; i < 200; i++) Mixer.Play("roll", 1, loop: true).Stop();
        Loudest(2 * Score.Rate);
        Assert.Equal((true, 1), (Mixer.Silence > 1.5f, calls));
        Mixer.Muted = false;
        Assert.Equal((0, 2), (Mixer.Silence, calls));
        loop.Stop();

        Mixer.PlayMusic("roll");
        Mixer.MusicRests = true;
        Loudest(Score.Rate);
        Assert.Equal((0, 3), (Loudest(1000), calls));
        Mixer.PlayOnce("wood");
        Assert.True(Loudest(4000) > 0.05f);
        Mixer.MusicRests = false;
        Assert.Equal(5, calls);
        Loudest(Score.Rate);
        Assert.True(Loudest(4000) > 0.05f);
        Mixer.Called -= Count;
    }

    [Fact]
    public void Mixing_allocates_nothing()
    {
        Sounds.Prepare("shuffle", "roll");
        Mixer.PlayMusic("roll");
        for (int i = 0; i < 8; i++) Mixer.PlayOnce("shuffle");
        var output = new float[1024];
        Mixer.Fill(output);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Mixer.Fill(output);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_missing_or_broken_sound_is_silence()
    {
        Sounds.Add("broken", _ => throw new InvalidOperationException("broken on purpose"));
        Sounds.Add("empty", score => score.Room = 0);
        Sounds.Prepare("broken", "empty");
        foreach (string name in (string[])["no such sound", "broken", "empty"]) Mixer.Play(name, 1, loop: true);
        Assert.Equal(0, Loudest(1000));
    }

    [Fact]
    public void Sounds_of_the_house_can_be_heard_and_end_softly()
    {
        string file = Path.GetTempFileName();
        foreach (string name in (string[])["button", "card-land", "chips", "die", "match-won", "toast"])
        {
            Sounds.Export(name, file);
            byte[] wave = File.ReadAllBytes(file);
            var samples = Enumerable.Range(0, (wave.Length - 44) / 2).Select(i => Math.Abs(BitConverter.ToInt16(wave, 44 + 2 * i) / 32768f)).ToArray();
            Assert.InRange(samples.Max(), 0.05f, 0.51f);
            Assert.True(samples[^1] < 0.001f, name);
        }
        File.Delete(file);
    }

    [Fact]
    public void Steps_follow_the_scale_over_the_octaves() => Assert.Equal([0.5f, 1f, 2f, 4f], new[] { -5, 0, 5, 10 }.Select(Sounds.Step));
}
