namespace BeadSort;

using Zolo.Engine;

/// <summary>The sounds that only this game makes.</summary>
static class BeadSortSounds
{
    public const string Sucked = "beadsort-sucked", Dropped = "beadsort-dropped", Click = "beadsort-click";

    public static void Add()
    {
        // A bead that slips through a straw.
        Sounds.Add(Sucked, static s => { s.Peak = 0.4f; s.Sine(0, 320, 900, 0.07, 0.7); s.Noise(0, 1400, 3800, 0.06, 0.3); });
        Sounds.Add(Dropped, static s => { s.Peak = 0.4f; s.Struck(0, 1, 0.8, 0.7); });
        Sounds.Add(Click, static s => { s.Peak = 0.4f; s.Struck(0, 1, 1, 0.5); s.Bell(0, 2900, 0.03, 0.15); });
    }
}
