using FENNIK_KIT;
using Zolo.Engine;

/// <summary>The player's switches for sound and vibration. A new one belongs in both panels, the hub's popup and the card kit's.</summary>
public sealed class GlobalSettingsData
{
    public bool MusicOn = true;
    public bool SFXOn = true;
    public bool VibrationOn = true;
}

/// <summary>The one copy of the switches; every change is saved at once and told to those who listen.</summary>
public sealed class GlobalSettings
{
    public const string GLOBAL_SETTINGS_DANA_NAME = "GlobalSettingsData";

    public GlobalSettings()
    {
        if (PlayerSettings.Load<GlobalSettingsData>(GLOBAL_SETTINGS_DANA_NAME) is { } stored) globalSettingsDataObject = stored;
        else saveGlobalSettings();
    }

    public static GlobalSettings instance => World.Own<GlobalSettings>();

    public GlobalSettingsData globalSettingsDataObject { get; private set; } = new();

    public Action<GlobalSettingsData>? OnGlobalSettingsDataUpdate { get; set; }

    /// <summary>What is stored counts, should it be possible only now to open it.</summary>
    public void ReadAgain()
    {
        if (PlayerSettings.Load<GlobalSettingsData>(GLOBAL_SETTINGS_DANA_NAME) is not { } stored) return;
        globalSettingsDataObject = stored;
        OnGlobalSettingsDataUpdate?.Invoke(stored);
    }

    public void ToggleMusic()
    {
        globalSettingsDataObject.MusicOn = !globalSettingsDataObject.MusicOn;
        saveGlobalSettings();
    }

    public void ToggleVibration()
    {
        globalSettingsDataObject.VibrationOn = !globalSettingsDataObject.VibrationOn;
        saveGlobalSettings();
    }

    public void saveGlobalSettings()
    {
        PlayerSettings.Keep(GLOBAL_SETTINGS_DANA_NAME, globalSettingsDataObject);
        OnGlobalSettingsDataUpdate?.Invoke(globalSettingsDataObject);
    }

    // ---- given

    public void ToggleSFX()
    {
        globalSettingsDataObject.SFXOn = !globalSettingsDataObject.SFXOn;
        saveGlobalSettings();
    }
}
