namespace ZQ;

using System.Collections.Concurrent;
using Timer = System.Timers.Timer;

/// <summary>
/// Counts for a host program, which never waits: what is counted lies in queues, leaves in batches beside the program, and
/// comes back into its queue when the server has not taken it. Its sending, saving and the device's values have files of their own.
/// </summary>
public sealed partial class StatsController
{
    static readonly Lock making = new();
    static StatsController? m_controller;

    readonly IHttpCounterStatsUtil httpCounterStatsUtil;
    readonly IHttpOpenStatsUtil httpOpenStatsUtil;
    readonly ConcurrentQueue<StatsBase> m_stats_counter_queue = new();
    readonly ConcurrentQueue<string> m_stats_open_queue = new();
    readonly Timer dispatchTimer;
    readonly string gameId;

    bool m_enabled = true;
    Action? DoOnDestroy;

    StatsController(string? pid, string duid, string gameId, IHttpCounterStatsUtil counterUploader, IHttpOpenStatsUtil openUploader, int dispatchTime)
    {
        dispatchTimer = new Timer(TimeSpan.FromSeconds(dispatchTime));
        GlobalVariables.DISPATCH_TIME = dispatchTime;
        dispatchTimer.Elapsed += OnTimerEvent;
        (this.pid, this.duid, this.gameId, httpCounterStatsUtil, httpOpenStatsUtil) = (pid, duid, gameId, counterUploader, openUploader);
        if (GlobalVariables.STATS_SERVER_URL == "") GlobalVariables.STATS_SERVER_URL = ConfigFile.getInstance().Value("ZQ_Stats", "ServerDetails", "");
        SetSessoinId($"{GlobalVariables.Now}_{Random.Shared.Next(9)}");
        dispatchTimer.Start();
    }

    public static StatsController GetSharedController(string? pid, string duid, string gameId, int dispatchTime) =>
        GetSharedController(pid, duid, gameId, new HttpCounterStatsUtil(), new HttpOpenStatsUtil(), dispatchTime);

    /// <summary>The first call makes it; for later ones their arguments mean nothing.</summary>
    public static StatsController GetSharedController(string? pid, string duid, string gameId,
        IHttpCounterStatsUtil httpCounterStatsUtil, IHttpOpenStatsUtil httpOpenStatsUtil, int dispatchTime)
    {
        lock (making) return m_controller ??= new StatsController(pid, duid, gameId, httpCounterStatsUtil, httpOpenStatsUtil, dispatchTime);
    }

    public static StatsController? GetInstance() => m_controller;
    public static void clearInstance() => m_controller = null;

    public bool IsInitialized() => true;
    public bool IsStatsCapturingEnabled() => m_enabled;
    public void DisableStatsCapturing() => m_enabled = false;
    public void EnableStatsCapturing() => m_enabled = true;
    public void SetOnDestroyCallback(Action? _doOnDestroy) => DoOnDestroy = _doOnDestroy;

    // ---- counting

    public void Count(string counter, int count, string? kingdom, string? phylum, string? classs, string? family, string? genus)
    {
        if (!m_enabled) return;
        AppendToStatsCounterQueue(new StatsCounter
        {
            counter = Field(counter), count = count,
            kingdom = Field(kingdom), phylum = Field(phylum), classs = Field(classs), family = Field(family), genus = Field(genus),
            clientversion = Field(clientVersion), sessionid = Field(sessionId),
            country = SanitizeStatVal(country), city = SanitizeStatVal(city), isp = SanitizeStatVal(isp),
        });
    }

    internal string Field(string? value) => SanitizeStatVal(CheckAndResizeStatVal(value, GlobalVariables.STATS_COUNTER_COLUMN_LENGTH));

    public string CheckAndResizeStatVal(string? val, int length) => val is null ? "" : val.Length <= length ? val : val[..length];

    /// <summary>Without the marks that part fields and rows.</summary>
    public string SanitizeStatVal(string? param) => param is null ? "" : string.Concat(param.Split(GlobalVariables.INVALID_STATS_CHARS));

    // ---- queues

    public void AppendToStatsCounterQueue(StatsBase row)
    {
        m_stats_counter_queue.Enqueue(row);
        if (m_stats_counter_queue.Count > GlobalVariables.MIN_QUEUE_SIZE_FOR_DISPATCH) DispatchStatsAsync(false, null);
    }

    /// <summary>Takes all rows out, the oldest first.</summary>
    public List<StatsBase> GetCurrentStatsQueue() => Drain(m_stats_counter_queue);

    /// <summary>Takes all lines of open events out, the oldest first.</summary>
    public List<OpenStat> GetOpenStatsPostValues() => [.. Drain(m_stats_open_queue).Select(static line => new OpenStat(line))];

    public void JoinWithCounterQueue(IEnumerable<StatsBase> statsToMerge) { foreach (var row in statsToMerge) m_stats_counter_queue.Enqueue(row); }

    void JoinWithOpenQueue(IEnumerable<string> lines) { foreach (string line in lines) m_stats_open_queue.Enqueue(line); }

    public ConcurrentQueue<StatsBase> GetMStatsCounterQueue() => m_stats_counter_queue;
    public ConcurrentQueue<string> GetMStatsOpenQueue() => m_stats_open_queue;

    static List<T> Drain<T>(ConcurrentQueue<T> queue)
    {
        List<T> drained = [];
        // No further than it reached at the start: others go on filling it.
        for (int left = queue.Count; left > 0 && queue.TryDequeue(out var one); left--) drained.Add(one);
        return drained;
    }

    public string SerializeCounterQueue(IEnumerable<StatsBase> statsQueue) => string.Concat(statsQueue.Select(static row => "|" + row.serialize()));
    public StatsCounter? deserialize(string stat) => StatsCounter.Read(stat);
    public string GetStaticStatsPrefix() => $"{pid},{os}";
}
