using System.Globalization;
using Zolo.Engine;

/// <summary>Where a game could ask for a rating after a win. Nothing is asked: it passes straight on.</summary>
public sealed class RateUs : Component
{
    public static RateUs? instance => World.Published<RateUs>();

    protected override void Awake() => Publish();

    public void ShowRateUSPopup(Action? _callback) => _callback?.Invoke();

    public void OpenRateUSWindow() => Browser.Open(ZoloKit.Analytics.GameConstants.GAME_URL_GPLAY);
}

/// <summary>Values that the maker can change after the release. Without such a service every value is missing.</summary>
public interface IRemoteSettings
{
    string? Get(string key);
    event Action? Updated;
}

public sealed class NoRemoteSettings : IRemoteSettings
{
    public string? Get(string key) => null;
    public event Action? Updated { add { } remove { } }
}

/// <summary>Tells once, at the start, when a newer version has been published.</summary>
public sealed class UpdateChecker(IRemoteSettings settings) : Component
{
    sealed class Listeners { public Action<string>? Told; }

    /// <summary>Told the message that goes with the newer version.</summary>
    public static event Action<string>? OnNewUpdateAvaiable { add => World.Own<Listeners>().Told += value; remove => World.Own<Listeners>().Told -= value; }

    protected override void Start() => OnRemoteVersionGet();

    public void OnRemoteVersionGet()
    {
        string remote = settings.Get("game_version") ?? Build.Version;
        bool newer = IsNewVersionAvailable(Build.Version, remote);
        Log.Info($"NewVersionAvail {newer} , current version: {Build.Version}, remote vesrion: {remote}");
        if (newer) World.Own<Listeners>().Told?.Invoke(settings.Get("update_message") ?? Build.Version);
    }

    public static bool IsNewVersionAvailable(string _versionInBuild, string _versionInRemote)
    {
        if (Parts(_versionInRemote) is not { } remote || Parts(_versionInBuild) is not { } build)
        {
            Log.Error("Version code parsing error!");
            return false;
        }
        for (int i = 0; i < remote.Length; i++)
        {
            int mine = i < build.Length ? build[i] : 0;
            if (remote[i] != mine) return remote[i] > mine;
        }
        return false;
    }

    static int[]? Parts(string version)
    {
        string[] texts = version.Split('.');
        var numbers = new int[texts.Length];
        for (int i = 0; i < texts.Length; i++)
            if (!int.TryParse(texts[i], CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }
}
