namespace ZQ;

using Zolo.Engine;

/// <summary>What a phone has and a desktop lacks. A host that runs on one puts its own here.</summary>
public static class Device
{
    public static ILocationService Location { get; set; } = new NoLocation();
    public static IBackgroundStatsUploader Uploader { get; set; } = new NoUploader();
    public static ILaunchLink Link { get; set; } = new NoLink();

    sealed class NoLocation : ILocationService
    {
        public bool isEnabledByUser => false;
        public LocationServiceStatus status => LocationServiceStatus.Stopped;
        public (float Latitude, float Longitude) lastData => default;
        public void Start() { }
        public void Stop() { }
    }

    sealed class NoUploader : IBackgroundStatsUploader
    {
        public void Initialize(string persistentLocation, string serverUrl) => Log.Info("Nothing is uploaded while the program is closed.");
        public void Update(string operation, string value) { }
    }

    sealed class NoLink : ILaunchLink
    {
        public LaunchLink? Data => null;
        public void Clear() { }
    }
}

public enum LocationServiceStatus { Stopped, Initializing, Running, Failed }

public interface ILocationService
{
    bool isEnabledByUser { get; }
    LocationServiceStatus status { get; }
    /// <summary>In degrees.</summary>
    (float Latitude, float Longitude) lastData { get; }
    void Start();
    void Stop();
}

/// <summary>Sends on what lies in the persistence file while the program itself is closed.</summary>
public interface IBackgroundStatsUploader
{
    void Initialize(string persistentLocation, string serverUrl);
    /// <param name="operation">which value of the device changes, as in "UpdateCity"</param>
    void Update(string operation, string value);
}

/// <summary>The link by which the program was started.</summary>
public interface ILaunchLink
{
    LaunchLink? Data { get; }
    /// <summary>The same link is not handled again.</summary>
    void Clear();
}

public sealed record LaunchLink(string? Path, string? Query);
