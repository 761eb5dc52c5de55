namespace CandyMatch;

using Zolo.Engine;

/// <summary>The game's own sounds.</summary>
public static class CandyMatchAudioManager
{
    /// <summary>Makes the sounds known; called when the scene is built.</summary>
    public static void Add()
    {
        // Soft and short, for many come at once.
        Sounds.Add("candy-land", static s =>
        {
            s.Peak = 0.14f;
            s.Room = 0.04f;
            for (int i = 0; i < 3; i++) s.Sine(i * 0.035, 300 + 40 * i, 190, 0.05, 1 - 0.25 * i);
        });
        Sounds.Add("candy-stripe", static s => { s.Peak = 0.26f; s.Noise(0, 1200, 6500, 0.22, 0.6); s.Triangle(0, 440, 1480, 0.18, 0.5); });
        Sounds.Add("candy-wrap", static s => { s.Peak = 0.34f; s.Sine(0, 240, 70, 0.28); s.Noise(0, 2600, 500, 0.2, 0.6); s.Bell(0.03, 1174.66, 0.3, 0.25); });
        Sounds.Add("candy-bomb", static s =>
        {
            s.Peak = 0.28f;
            s.Sine(0, 180, 55, 0.4, 0.8);
            double[] run = [587.33, 739.99, 880, 1174.66, 1479.98];
            for (int i = 0; i < run.Length; i++) s.Bell(i * 0.05, run[i], 0.4, 0.5);
        });
        Sounds.Add("candy-syrup", static s => { s.Peak = 0.24f; s.Sine(0, 260, 620, 0.09); s.Sine(0.06, 380, 820, 0.08, 0.7); });
        Sounds.Add("candy-ice", static s =>
        {
            s.Peak = 0.24f;
            s.Noise(0, 5200, 3600, 0.07, 0.7);
            for (int i = 0; i < 4; i++) s.Bell(0.015 + i * 0.03, s.Vary(2300, 3700), 0.14, 0.6 - i * 0.1);
        });
        Sounds.Add("candy-lock", static s => { s.Peak = 0.26f; s.Struck(0, 1, 1.2, 0.7); s.Bell(0.02, 1479.98, 0.22, 0.4); });
        Sounds.Add("candy-chocolate", static s => { s.Peak = 0.28f; s.Struck(0, 1, 0.5, 1.3); s.Noise(0.01, 900, 500, 0.08, 0.5); });
        Sounds.Add("candy-soft", static s => { s.Peak = 0.26f; s.Sine(0, 220, 130, 0.12); s.Noise(0, 700, 500, 0.06, 0.3); });
        Sounds.Add("candy-collect", static s => { s.Peak = 0.32f; s.Marimba(0, 587.33, 0.3); s.Marimba(0.07, 880, 0.35); s.Bell(0.14, 1479.98, 0.4, 0.4); });
        Sounds.Add("candy-praise", static s =>
        {
            s.Peak = 0.3f;
            foreach (double pitch in (double[])[587.33, 739.99, 880]) s.Marimba(0, pitch, 0.5, 0.6);
            s.Bell(0.05, 1760, 0.5, 0.25);
        });
    }

    static string? NameOf(Clip clip) => clip switch
    {
        Clip.CANDY_FALLING => "candy-land",
        Clip.CANDY_MATCH => "pop",
        Clip.VERTICAL_HORIZONTAL => "candy-stripe",
        Clip.CANDY_WRAP => "candy-wrap",
        Clip.COLOR_BOMB or Clip.BOOSTER_AWARD => "candy-bomb",
        Clip.SYRUP => "candy-syrup",
        Clip.ICE => "candy-ice",
        Clip.HONEY => "candy-lock",
        Clip.CHOCOLATE_EXPAND => "candy-chocolate",
        Clip.CHOCOLATE or Clip.MARSHMALLOW => "candy-soft",
        Clip.COLLECTABLE => "candy-collect",
        Clip.COMPLIMENT_TEXT => "candy-praise",
        Clip.REACHED_GOAL => "right",
        Clip.ERROR => "wrong",
        Clip.BUTTON or Clip.OPEN_POPUP => "button",
        Clip.CLOSE_POPUP => "back",
        Clip.WIN => "match-won",
        Clip.LOSE => "match-lost",
        Clip.OUT_OF_MOVES => "your-turn",
        _ => null,
    };

    public static Clip Of(CandyType type) => type switch
    {
        CandyType.VERTICAL_STRIPED or CandyType.HORIZONTAL_STRIPED => Clip.VERTICAL_HORIZONTAL,
        CandyType.WRAPPED => Clip.CANDY_WRAP,
        CandyType.COLOR_BOMB => Clip.COLOR_BOMB,
        CandyType.CHERRY or CandyType.HAZELNUT => Clip.COLLECTABLE,
        _ => Clip.NONE,
    };

    public static Clip Of(TileType type) => type switch
    {
        TileType.JELLY => Clip.SYRUP,
        TileType.REGULAR_ICING => Clip.ICE,
        TileType.LIQUORICE_LOCK => Clip.HONEY,
        TileType.CHOCOLATE => Clip.CHOCOLATE_EXPAND,
        TileType.MARMALADE => Clip.MARSHMALLOW,
        _ => Clip.NONE,
    };

    /// <summary>What happens many times in one frame sounds once.</summary>
    sealed class Played { public readonly Dictionary<Clip, long> Frames = []; }

    /// <param name="link">lines sound a step higher with each clear of a chain</param>
    public static void Play(Clip clip, int link = 0)
    {
        if (NameOf(clip) is not { } name) return;
        var played = World.Own<Played>().Frames;
        if (played.GetValueOrDefault(clip, -1) == World.Current.Frame) return;
        played[clip] = World.Current.Frame;
        AudioManager.instance?.PlayLink(name, 1, clip == Clip.CANDY_MATCH ? link : 0);
    }
}
