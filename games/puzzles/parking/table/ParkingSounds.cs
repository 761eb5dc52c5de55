namespace VuzoVuzovo;

using Zolo.Engine;

/// <summary>The sounds that only this game makes.</summary>
static class ParkingSounds
{
    public const string Coin = "parking-coin", Parked = "parking-parked", Crash = "parking-crash", Go = "parking-go";

    public static void Add()
    {
        Sounds.Add(Coin, static s => { s.Peak = 0.2f; s.Bell(0, 1318.5, 0.16, 0.7); s.Bell(0.07, 1760, 0.4, 0.7); });
        // Two friendly hoots.
        Sounds.Add(Parked, static s =>
        {
            s.Peak = 0.34f;
            foreach (double at in (ReadOnlySpan<double>)[0, 0.13]) { s.Triangle(at, 523.25, 523.25, 0.11, 0.7); s.Triangle(at, 659.25, 659.25, 0.11, 0.6); }
            s.Bell(0.26, 1046.5, 0.5, 0.4);
        });
        // Small motors that are let go together.
        Sounds.Add(Go, static s =>
        {
            s.Peak = 0.16f;
            s.Triangle(0, 70, 150, 0.5, 0.7);
            s.Triangle(0.02, 276, 570, 0.55, 0.5);
            s.Noise(0, 500, 900, 0.4, 0.5);
            s.Muffle(1600);
        });
        // Tin that gives way, and a spring that swings after it.
        Sounds.Add(Crash, static s =>
        {
            s.Peak = 0.42f;
            s.Noise(0, 1600, 300, 0.22, 1);
            s.Struck(0, 1, 1, 1.8);
            s.Struck(0.07, 0.7, 0.8, 1.3);
            for (int i = 0; i < 5; i++) s.Sine(0.12 + i * 0.07, 240 + i * 60, 480 + i * 70, 0.09, 0.5 - i * 0.08);
        });
    }
}
