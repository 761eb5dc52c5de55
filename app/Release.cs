using Zolo.Engine;
using ZoloKit.AdsSystem;
using ZoloKit.GameManagementSystem;

namespace Zolo.App;

/// <summary>What a release decides without a new build: the file release.json beside the program.</summary>
public sealed class Release
{
    /// <summary>ZOLO_OLD, or ZOLO_LITE: a tap in the lobby then starts play at once, without a game's own menus.</summary>
    public string Template = nameof(AppTemplateType.ZOLO_OLD);
    /// <summary>Web addresses; a button without one is not shown.</summary>
    public string PrivacyURL = "", AboutURL = "", StoreURL = "";
    public string PackageName = "";
    /// <summary>Whether the hub advertises its own games also without a reward.</summary>
    public bool HouseBanners, HouseInterstitials;

    public static Release Read()
    {
        string file = Path.Combine(AppContext.BaseDirectory, "release.json");
        try { return File.Exists(file) ? Json.Read<Release>(File.ReadAllText(file)) ?? new() : new(); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or System.Text.Json.JsonException)
        {
            Log.Error("release.json cannot be read: " + problem.Message);
            return new();
        }
    }

    /// <summary>The hub of this release, with one set of games for both templates.</summary>
    public HubSettings For(AppTemplate games)
    {
        if (!Enum.TryParse<AppTemplateType>(Template, out var type) || type is not (AppTemplateType.ZOLO_LITE or AppTemplateType.ZOLO_OLD))
        {
            Log.Error($"release.json names no template by \"{Template}\".");
            type = AppTemplateType.ZOLO_OLD;
        }
        ZoloKit.Analytics.GameConstants.GAME_URL_GPLAY = StoreURL;
        ZoloKit.Analytics.GameConstants.GAME_PACKAGE_NAME = PackageName;
        return new HubSettings
        {
            Template = type,
            ZoloOld = games,
            PrivacyURL = PrivacyURL,
            AboutURL = AboutURL,
            Advertising = new HouseAdvertiser { ShowsBanners = HouseBanners, ShowsInterstitials = HouseInterstitials },
        };
    }
}
