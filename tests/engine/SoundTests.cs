using Zolo.Engine;

namespace Zolo.Tests;

public sealed class SoundTests : IDisposable
{
    public SoundTests() => Mixer.HasDevice = true;
    public void Dispose() => Mixer.HasDevice = false;

    static float Loudest(int samples)
    {
        var output = new float[samples * 2];
        Mixer.Fill(output);
        Assert.All(output, sample => Assert.InRange(sample, -1, 1));
        return output.Max(MathF.Abs);
    }

    [Fact]
    public void A_sound_plays_once_and_a_crowd_of_them_stays_in_bounds()
    {
        Sounds.Prepare("match-won");
        for (int i = 0; i < 40; i++) Mixer.PlayOnce("match-won");
        Assert.True(Loudest(4000) > 0.1f);
        Loudest(Score.Rate * 2);
        Assert.Equal(0, Loudest(1000));
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped_and_can_be_changed()
    {
        Sounds.Prepare("wood");
        var loop = Mixer.Play("wood", 1, loop: true);
        Loudest(Score.Rate);
        Assert.True(loop.IsPlaying && Loudest(Score.Rate) > 0.1f);
        loop.Stop();
        Loudest(Score.Rate / 5);
        Assert.Equal(0, Loudest(1000));
    }

    [Fact]
    public void A_missing_sound_is_silence() => Assert.Equal(0, Loudest(1000 + 0 * (Mixer.PlayOnce("no such sound").IsPlaying ? 1 : 0)));

    [Fact]
    public void Steps_follow_the_scale_over_the_octaves() => Assert.Equal([0.5f, 1f, 2f, 4f], new[] { -5, 0, 5, 10 }.Select(Sounds.Step));
}
