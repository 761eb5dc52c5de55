namespace ZoloKit.Analytics;

using System.Globalization;
using Zolo.Engine;

/// <summary>The one gateway to the analytics service. It also measures how long the program and each game are used.</summary>
public sealed class GameAnalytics(IAnalyticsService service) : Component
{
    /// <summary>The preference that holds the length of the last session.</summary>
    public const string ZOLO_STREAM_TIME = "ZOLO_STREAM";
    const double userEventAfter = 5;

    /// <summary>What the static operations share; it belongs to the world, so that a fresh one starts afresh.</summary>
    sealed class State
    {
        public string Prefix = "", GameId = "", Token = "";
        public double Start;
        public bool Available, Enabled;
        public IAnalyticsService? Service;
    }

    static State Now => World.Own<State>();

    double started;

    public static GameAnalytics? instance => World.Published<GameAnalytics>();

    public static double StreamStartTime { get => Now.Start; set => Now.Start = value; }
    public static string FirebaseToken => Now.Token;

    /// <summary>Raised with each messaging token, or with "Token not found" when the service cannot run.</summary>
    public event Action<string>? OnFirebaseToken;

    protected override void Awake()
    {
        if (!PublishOrLeave()) return;
        Now.Enabled = true;
        Now.Service = service;
        service.Check((available, status) =>
        {
            if (!available)
            {
                OnFirebaseToken?.Invoke("Token not found");
                Log.Error("The analytics service cannot run: " + status);
                return;
            }
            Log.Info("The analytics service is ready.");
            Now.Available = true;
            service.TokenReceived += OnToken;
            service.MessageReceived += OnMessage;
            service.SetUser(DeviceId.Get());
        });
    }

    void OnToken(string token)
    {
        Now.Token = token;
        Log.Info("A messaging token was received.");
        OnFirebaseToken?.Invoke(token);
    }

    static void OnMessage(string sender) => Log.Info("Received new message from :: " + sender);

    protected override void Start()
    {
        int last = Preferences.GetInt(ZOLO_STREAM_TIME, 0);
        if (last > 0) LogEvents(AnalyticsEventsCounter.SESSION_TIME, "ZOLO", Text(last));
        started = World.Now;
        World.Paused += OnPaused;
        World.Quitting += KeepSession;
        After(userEventAfter, SendUser);
    }

    void OnPaused(bool paused) => KeepSession();

    void KeepSession() => Preferences.SetInt(ZOLO_STREAM_TIME, (int)(World.Now - Math.Max(started, World.ShownSince)));

    void SendUser()
    {
        string kind = AnalyticsEventsExtras.USER_OLD;
        if (!Preferences.Has(GameConstants.INSTALL_TIME_KEY))
        {
            Log.Info("new user detected");
            Preferences.SetText(GameConstants.INSTALL_TIME_KEY, DateTime.UtcNow.ToString(CultureInfo.InvariantCulture));
            kind = AnalyticsEventsExtras.USER_NEW;
        }
        LogEvents(AnalyticsEventsCounter.USER_LOAD, kind, Build.Version);
        Log.Info("Sending user_mode Event >>>>>>>>>>>>>>>");
    }

    protected override void OnDestroy()
    {
        World.Paused -= OnPaused;
        World.Quitting -= KeepSession;
        service.TokenReceived -= OnToken;
        service.MessageReceived -= OnMessage;
    }

    // ---- reports

    /// <summary>
    /// Turns one report into at most one event of the service. Only five counters reach it; the others are dropped.
    /// </summary>
    public static void LogEvents(string _counter, string _kingdom, string _phylum = "", string _class = "") =>
        LogEvents(true, _counter, 1, _kingdom, _phylum, _class, "", "", false);

    public static void LogEvents(bool isRegularEvent, string _counter, int _count, string _kingdom,
        string _phylum, string _class, string _family, string _genus, bool _dispatchImmediate)
    {
        if (!IsFirebaseEnabled()) return;
        switch (_counter)
        {
            case AnalyticsEventsCounter.SESSION_TIME:
                if (int.TryParse(_phylum, CultureInfo.InvariantCulture, out int seconds)) LogEvent($"{_kingdom}_{_counter}", "time", seconds, "", 0);
                break;
            case AnalyticsEventsCounter.GAME_START or AnalyticsEventsCounter.GAME_END:
                LogEvent($"{_kingdom}_{_counter}", "level", int.TryParse(_class, CultureInfo.InvariantCulture, out int level) ? level : -1, "", 0);
                break;
            case AnalyticsEventsCounter.ADS:
                LogEvent($"{_class}_{_phylum}", _kingdom, 1, "", 0);
                break;
            case AnalyticsEventsCounter.USER_LOAD:
                LogEvent(_kingdom, "zolo", 1, "", 0);
                break;
        }
    }

    public static void LogEvent(string _eventName, string _param1Name, int _param1Value, string _param2Name, int _param2Value)
    {
        if (!IsFirebaseEnabled() || _param1Name.Length == 0) return;
        Now.Service!.Send(_eventName, _param2Name.Length == 0 ? [(_param1Name, _param1Value)] : [(_param1Name, _param1Value), (_param2Name, _param2Value)]);
    }

    /// <summary>Notes the game whose session runs now.</summary>
    public static void SetPendingStreamFor(string prefixName, string gameID) => (Now.Prefix, Now.GameId) = (prefixName, gameID);

    /// <summary>Reports the length of the running game's session, if one runs, and ends it.</summary>
    public static void CalculateAndSendStreamTime()
    {
        if (Now.Prefix.Length > 0)
        {
            LogEvents(AnalyticsEventsCounter.SESSION_TIME, Now.Prefix, Text((int)(World.Current.Now - Now.Start)));
            Log.Info("Sending Session Time for " + Now.Prefix);
        }
        SetPendingStreamFor("", "");
    }

    public static bool IsFirebaseEnabled()
    {
        if (!Now.Enabled) { Log.Warning("Analtyics is disabled."); return false; }
        if (!Now.Available) { Log.Error("The analytics service is not initialised."); return false; }
        return true;
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- given

    /// <summary>The game whose session runs, by its prefix; empty when none does.</summary>
    public static string StreamPrefix => Now.Prefix;
    public static string StreamGameId => Now.GameId;
    public static void DisableAnalytics() => Now.Enabled = false;
}

/// <summary>A random name for this installation, made once. It tells nothing about the machine.</summary>
public static class DeviceId
{
    const string key = "device_id";

    public static string Get()
    {
        string id = Preferences.GetText(key, "");
        if (id.Length > 0) return id;
        id = Guid.NewGuid().ToString("N");
        Preferences.SetText(key, id);
        return id;
    }
}
