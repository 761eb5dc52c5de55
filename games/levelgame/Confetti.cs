namespace Zolo.LevelGames;

using System.Numerics;
using Zolo.Engine;

/// <summary>A cannon of paper at one side of the screen. It fires when it is activated.</summary>
public sealed class Confetti(Particles particles, bool fromLeft) : Component
{
    /// <summary>For both sides together.</summary>
    public const string Sound = "confetti";

    static Confetti() => Sounds.Add(Sound, static s =>
    {
        s.Peak = 0.24f;
        s.Sine(0, 220, 70, 0.1);
        for (int i = 0; i < 7; i++) s.Noise(0.03 + i * 0.05, 3000, 6500, 0.08, 0.7 - i * 0.08);
    });

    protected override void OnEnable()
    {
        var place = new Vector2(fromLeft ? -10 : particles.Width + 10, particles.Height * 0.62f);
        var spray = Spray.Confetti with { Count = 60, Direction = fromLeft ? -62 : -118, Spread = 50, Speed = (700, 1500) };
        particles.Burst(spray, place);
    }
}
