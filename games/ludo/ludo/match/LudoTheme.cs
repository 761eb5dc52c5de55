namespace Zolo.Ludo;

using Zolo.Engine;

public enum ThemeStatus
{
    LOCK = 0,
    /// <summary>Opens after a film.</summary>
    VIDEOLOCK = 1,
    UNLOCK = 2,
    SELECTED = 3,
}

/// <summary>A look of the table: the board, the ground round it, and a backdrop, which may be missing.</summary>
public sealed class LudoTheme(string name, string code, ThemeStatus status, Picture board, Picture? ground, Picture? backdrop = null)
{
    public string mThemeName { get; } = name;

    /// <summary>Its name in the file.</summary>
    public string mThemeCode { get; } = code;
    public ThemeStatus mThemeStatus { get; internal set; } = status;
    public Picture boardSprite { get; } = board;

    /// <summary>Without one the house's own room stays.</summary>
    public Picture? gamePlayBgSprite { get; } = ground;

    // ---- given

    public Picture? boardBgSprite { get; } = backdrop;
}

/// <summary>All themes of the game; one is selected.</summary>
public sealed class LudoThemes
{
    public LudoThemes()
    {
        foreach (var theme in All)
        {
            int saved = LudoDataManager.GetThemeData(theme.mThemeCode, -1);
            Log.Info("themeOldStatus  " + saved);
            if (saved >= 0 && Enum.IsDefined((ThemeStatus)saved)) theme.mThemeStatus = (ThemeStatus)saved;
        }
    }

    public IReadOnlyList<LudoTheme> All { get; } =
    [
        Of("Classic", "standard", ThemeStatus.SELECTED), Of("Garden", "garden", ThemeStatus.UNLOCK), Of("Night", "night", ThemeStatus.VIDEOLOCK),
        Of("Sea", "sea", ThemeStatus.VIDEOLOCK), Of("Festival", "festival", ThemeStatus.VIDEOLOCK),
    ];

    /// <summary>The one on the table. A damaged file may select none, or two.</summary>
    public LudoTheme Selected => All.LastOrDefault(static theme => theme.mThemeStatus == ThemeStatus.SELECTED) ?? All[0];

    static LudoTheme Of(string name, string code, ThemeStatus status) =>
        new(name, code, status, Pictures.Get("ludo/board-" + code), code == "standard" ? null : Pictures.Get("ludo/ground-" + code));

    public void Set(LudoTheme theme, ThemeStatus status)
    {
        theme.mThemeStatus = status;
        LudoDataManager.SetThemeData(theme.mThemeCode, (int)status);
    }

    /// <summary>Puts an unlocked theme on the table; the one that lay there stays the player's.</summary>
    public void Select(LudoTheme theme)
    {
        foreach (var other in All)
            if (other != theme && other.mThemeStatus == ThemeStatus.SELECTED) Set(other, ThemeStatus.UNLOCK);
        Set(theme, ThemeStatus.SELECTED);
    }
}
