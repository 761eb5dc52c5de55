namespace ZoloKit.GameManagementSystem;

using Zolo.Engine;
using ZoloKit.AdsSystem;
using ZoloKit.Analytics;
using ZoloKit.SceneManagementSystem;
using ZoloKit.UI;
using ZoloKit.Utility;

/// <summary>What a release sets, and which outside services there are. The defaults need none.</summary>
public sealed record HubSettings
{
    public AppTemplateType Template { get; init; } = AppTemplateType.ZOLO_OLD;
    public required AppTemplate ZoloOld { get; init; }
    public AppTemplate? ZoloLite { get; init; }
    public string PrivacyURL { get; init; } = "";
    public string AboutURL { get; init; } = "";
    public IAdService Advertising { get; init; } = new HouseAdvertiser();
    public IAnalyticsService Analytics { get; init; } = new LoggedAnalytics();
    public INotifications Notifications { get; init; } = new LoggedNotifications();
    public IShareSheet? ShareSheet { get; init; }
}

/// <summary>The hub's managers and the panels that lie over every scene.</summary>
public static class HubObjects
{
    /// <summary>Adds them to what stays loaded, the lowest first.</summary>
    public static void AddTo(World world, HubSettings settings)
    {
        var root = world.Persistent.Root;
        var managers = new Node("Managers");
        var loader = managers.Attach(new SceneLoader());
        managers.Attach(new GameManager(settings.Template, settings.ZoloLite ?? settings.ZoloOld, settings.ZoloOld, loader));
        managers.Attach(new global::SceneLoader());
        managers.Attach(new global::LoadingScreen());
        managers.Attach(new ZoloPrerequisite());
        managers.Attach(new GameAnalytics(settings.Analytics));
        managers.Attach(new AdManager(settings.Advertising));
        managers.Attach(new ServerManager());
        managers.Attach(new DataManager());
        managers.Attach(new SystemAnalyticsHandler());
        managers.Attach(new InternetChecker());
        managers.Attach(new AudioManager());
        managers.Attach(new AudioClipDatabase());
        managers.Attach(new CommonUIAudioClips());
        root.Add(new Node("Named sounds"))
            .Attach(new BasicAudioManager { allSounds = [new("button", "button", audioType: AudioType.BUTTON), new("tick", "tick")] });
        managers.Attach(new VibrationSystem());
        managers.Attach(new ShakeController());
        managers.Attach(new PullNotifyManager(settings.Notifications));
        managers.Attach(new AndroidShare(settings.ShareSheet));
        root.Add(managers);

        root.Add(new Node("Settings")).Attach(new SettingsPopup { PrivacyURL = settings.PrivacyURL, AboutURL = settings.AboutURL });
        root.Add(new Node("Curtain").Fill()).Attach(new LoadingScreen());
        root.Add(new Node("Toast").Fill()).Attach(new ToastNotification());
        managers.Attach(new SavingNotice());
        managers.Attach(new Standstill());
    }
}
