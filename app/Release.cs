namespace Zolo.App;

using System.Text.Json;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.AdsSystem;
using ZoloKit.GameManagementSystem;

/// <summary>What a release decides without a new build: the file release.json beside the program.</summary>
public sealed class Release
{
    /// <summary>ZOLO_OLD, or ZOLO_LITE: a tap in the lobby then starts play at once, without a game's own menus.</summary>
    public string Template { get; init; } = nameof(AppTemplateType.ZOLO_OLD);

    /// <summary>The lobby to open with: ZOLO_LOBBY, OLDER_LOBBY, or SINGLE_APP_LOBBY for a program of few games.</summary>
    public string Lobby { get; init; } = "";

    /// <summary>Web addresses; a button without one is not shown.</summary>
    public string PrivacyURL { get; init; } = "";
    public string AboutURL { get; init; } = "";
    public string StoreURL { get; init; } = "";
    public string FeedbackURL { get; init; } = "";
    public string PackageName { get; init; } = "";

    /// <summary>The address of a list that features and orders the games of the main lobby; without one they stand as registered.</summary>
    public string GameListURL { get; init; } = "";

    /// <summary>The online services. Without an address a service isn't there: nothing is asked and no button shown.</summary>
    public OnlineSettings Online { get; init; } = new();

    /// <summary>Whether the hub advertises its own games also without a reward.</summary>
    public bool HouseBanners { get; init; }
    public bool HouseInterstitials { get; init; }

    /// <param name="file">without one, the file beside the program</param>
    public static Release Read(string? file = null)
    {
        file ??= Path.Combine(AppContext.BaseDirectory, "release.json");
        try { return File.Exists(file) ? Parse(File.ReadAllText(file)) : new(); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            Log.Error("release.json cannot be read: " + problem.Message);
            return new();
        }
    }

    // By hand: the start waits for it, and the usual reader would take longer to wake than all the rest of the file.
    static Release Parse(string text)
    {
        using var document = JsonDocument.Parse(text);
        var root = document.RootElement;
        return new Release
        {
            Template = Text(nameof(Template)),
            Lobby = Text(nameof(Lobby)),
            PrivacyURL = Text(nameof(PrivacyURL)),
            AboutURL = Text(nameof(AboutURL)),
            StoreURL = Text(nameof(StoreURL)),
            FeedbackURL = Text(nameof(FeedbackURL)),
            PackageName = Text(nameof(PackageName)),
            GameListURL = Text(nameof(GameListURL)),
            Online = new()
            {
                BackendURL = Text(nameof(OnlineSettings.BackendURL)),
                TestBackendURL = Text(nameof(OnlineSettings.TestBackendURL)),
                UseTestBackend = Switch(nameof(OnlineSettings.UseTestBackend)),
                ChatURL = Text(nameof(OnlineSettings.ChatURL)),
                ProbeURL = Text(nameof(OnlineSettings.ProbeURL)),
                CommunityURL = Text(nameof(OnlineSettings.CommunityURL)),
            },
            HouseBanners = Switch(nameof(HouseBanners)),
            HouseInterstitials = Switch(nameof(HouseInterstitials)),
        };

        string Text(string name) => root.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
        bool Switch(string name) => root.TryGetProperty(name, out var value) && value.GetBoolean();
    }

    /// <summary>The hub of this release, with one set of games for both templates.</summary>
    public HubSettings For(AppTemplate games)
    {
        var type = Template == nameof(AppTemplateType.ZOLO_LITE) ? AppTemplateType.ZOLO_LITE : AppTemplateType.ZOLO_OLD;
        if (Template != type.ToString() && Template.Length > 0) Log.Error($"There is no template \"{Template}\"; games show their own menus.");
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
