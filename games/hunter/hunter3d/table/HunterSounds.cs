namespace Hunter;

using Zolo.Engine;

/// <summary>The sounds that only this game makes.</summary>
static class HunterSounds
{
    public const string GuardFalls = "hunter3d-falls", Strike = "hunter3d-strike", Shield = "hunter3d-shield", Shot = "hunter3d-shot", Hurt = "hunter3d-hurt",
        Diamond = "hunter3d-diamond", Cleared = "match-won", Lost = "hunter3d-lost",
            Doubled = "hunter3d-doubled", Play = "hunter3d-play", Gate = "hunter3d-gate";

    public static void Add()
    {
        // A helmet that drops on stone.
        Sounds.Add(GuardFalls, static s => { s.Peak = 0.4f; s.Sine(0, 180, 70, 0.16, 0.9); s.Struck(0.12, 0.9, 0.7, 0.8); s.Struck(0.24, 0.5, 0.9, 0.5); });
        // A blade through the air.
        Sounds.Add(Strike, static s => { s.Peak = 0.36f; s.Noise(0, 900, 5200, 0.09, 0.8); s.Noise(0.07, 400, 900, 0.06, 0.7); });
        Sounds.Add(Shield, static s => { s.Peak = 0.4f; s.Bell(0, 620, 0.5, 0.9); s.Bell(0, 1730, 0.3, 0.5); s.Noise(0, 2000, 6000, 0.03, 0.5); });
        // A trumpet of a gun: more bark than bite.
        Sounds.Add(Shot, static s => { s.Peak = 0.42f; s.Noise(0, 1800, 200, 0.12, 1); s.Sine(0, 260, 60, 0.12, 0.9); });
        Sounds.Add(Hurt, static s => { s.Peak = 0.36f; s.Sine(0, 330, 150, 0.14, 0.9); s.Noise(0, 300, 900, 0.05, 0.5); });
        Sounds.Add(Diamond, static s => { s.Peak = 0.18f; s.Bell(0, 1480, 0.25, 0.7); s.Bell(0.05, 1975.5, 0.3, 0.5); });
        Sounds.Add(Doubled, static s => { s.Peak = 0.18f; for (int i = 0; i < 5; i++) s.Bell(i * 0.07, 880 * Sounds.Step(i), 0.35, 0.7); });
        Sounds.Add(Lost, static s => { s.Peak = 0.3f; s.Marimba(0, 392, 0.3, 0.8); s.Marimba(0.18, 311.1, 0.3, 0.8); s.Marimba(0.36, 233.1, 0.6, 0.9); });
        Sounds.Add(Play, static s => { s.Peak = 0.34f; s.Marimba(0, 523.3, 0.25, 0.8); s.Marimba(0.09, 784, 0.35, 0.8); });
        // Stone on stone.
        Sounds.Add(Gate, static s => { s.Peak = 0.34f; s.Sine(0, 80, 46, 0.3, 0.7); s.Noise(0, 90, 260, 0.3, 0.6); s.Noise(0, 900, 480, 0.28, 1.6); });
    }
}
