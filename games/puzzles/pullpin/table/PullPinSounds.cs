namespace DropBalls;

using Zolo.Engine;

/// <summary>The sounds that only this game makes.</summary>
static class PullPinSounds
{
    public const string BallColoured = "pullpin-coloured", BallPotted = "pullpin-potted", PinPulled = "pullpin-pin";

    public static void Add()
    {
        // A brush of paint with a glint in it.
        Sounds.Add(BallColoured, static s => { s.Peak = 0.3f; s.Sine(0, 440, 880, 0.08, 0.8); s.Bell(0.03, 1175, 0.22, 0.4); });
        // Marbles that drop into a full jar.
        Sounds.Add(BallPotted, static s =>
        {
            s.Peak = 0.34f;
            for (int i = 0; i < 3; i++) s.Struck(i * 0.045 + s.Vary(0, 0.015f), 1 - i * 0.28, s.Vary(0.6f, 1), s.Vary(0.72f, 0.9f));
            s.Marimba(0, 587.33, 0.2, 0.35);
        });
        // Brass through a wooden slot, and the ring that swings after it.
        Sounds.Add(PinPulled, static s => { s.Peak = 0.42f; s.Noise(0, 900, 3400, 0.14, 0.9); s.Struck(0.1, 0.8, 0.8, 0.8); s.Bell(0.11, 1480, 0.35, 0.4); });
    }
}
