namespace ZQ;

using System.Collections.Concurrent;
using Zolo.Engine;

/// <summary>How rows and open events leave: one upload at a time, each on a thread of its own.</summary>
public sealed partial class StatsController
{
    const int mostTries = 5;

    static readonly HttpClient httpController = StatsServer.NewClient(TimeSpan.FromSeconds(30));

    readonly ConcurrentDictionary<Shipment, Task> onTheWay = new();

    int m_stats_batch_dispatch_in_progress;
    long m_last_dispatch_time;
    bool isCounterStatPaused;
    long counterResumeTimestamp = -1;

    /// <summary>Waits before a refused record is sent again.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(3);

    public void Set_m_last_dispatch_time(long time) => m_last_dispatch_time = time;
    public void Set_m_stats_batch_dispatch_in_progress(bool value) => m_stats_batch_dispatch_in_progress = value ? 1 : 0;

    internal bool IsUploading => Volatile.Read(ref m_stats_batch_dispatch_in_progress) == 1;

    bool BeginUpload() => Interlocked.Exchange(ref m_stats_batch_dispatch_in_progress, 1) == 0;
    void EndUpload() => Volatile.Write(ref m_stats_batch_dispatch_in_progress, 0);

    // ---- pauses: rows are still counted, they only wait

    public bool IsCounterStatPaused() => isCounterStatPaused;

    public void PauseCounterStat(int pauseTimeSeconds)
    {
        counterResumeTimestamp = pauseTimeSeconds + (isCounterStatPaused ? counterResumeTimestamp : GlobalVariables.Now);
        isCounterStatPaused = true;
    }

    public void ResumeCounterStat() => (isCounterStatPaused, counterResumeTimestamp) = (false, -1);

    // ---- rows

    /// <summary>Asks for a batch of all that is queued, and returns at once.</summary>
    /// <param name="dispatchImmediate">does not wait until the last batch is long enough ago</param>
    /// <param name="_pid">whose batch it is, when not the current player's</param>
    public void DispatchStatsAsync(bool dispatchImmediate, string? _pid)
    {
        if (m_stats_counter_queue.IsEmpty) return;
        if (isCounterStatPaused)
        {
            if (GlobalVariables.Now < counterResumeTimestamp) return;
            isCounterStatPaused = false;
        }
        if (string.IsNullOrEmpty(pid))
        {
            if (HeartBeatStat.heartBeatCounterSeqNo > 2 || HeartBeatStat.heartBeatOpenSeqNo > 2) Log.Error("Not Flushing stats. Pid not present.");
            return;
        }
        if (!dispatchImmediate && GlobalVariables.Now - m_last_dispatch_time < GlobalVariables.DISPATCH_TIME) return;
        if (!BeginUpload()) return;
        lock (moving)
        {
            LoadFromDisk();
            string player = _pid ?? pid;
            // Rows of an earlier player go out under the earlier name.
            var batches = GetCurrentStatsQueue().GroupBy(row => row.Owner ?? player).Select(owned => new Batch(this, owned.Key, [.. owned])).ToList();
            // Open events that had to wait go right behind the rows, or a program that always counts would never send them.
            var opened = GetOpenStatsPostValues();
            var waited = ShipmentOf(opened);
            Send([.. batches.Select(static batch => batch.Shipment), waited], () =>
            {
                foreach (var batch in batches) Upload(batch);
                if (opened.Count > 0) Carry(GlobalVariables.STATS_SERVER_URL, opened, waited);
                m_last_dispatch_time = GlobalVariables.Now;
                EndUpload();
            });
        }
    }

    sealed record Batch(StatsController Controller, string Player, List<StatsBase> Rows)
    {
        public Shipment Shipment { get; } = new(() => Controller.GiveBack(Rows, Player));
    }

    void GiveBack(List<StatsBase> rows, string player)
    {
        foreach (var row in rows) row.Owner = player;
        JoinWithCounterQueue(rows);
    }

    void Upload(Batch batch)
    {
        bool accepted = false;
        try { accepted = httpCounterStatsUtil.HttpPostCounterStatsAsync($"{batch.Player},{os}{SerializeCounterQueue(batch.Rows)}",
            GlobalVariables.STATS_SERVER_URL, gameId).GetAwaiter().GetResult(); }
        catch (Exception problem) { Log.Info("The batch broke off: " + problem.Message); }
        if (accepted) { batch.Shipment.Deliver(); return; }
        batch.Shipment.PutBack();
        Log.Error("request failed for uploading stats");
    }

    /// <summary>Runs an upload beside the program and remembers what it carries until it has ended.</summary>
    void Send(IEnumerable<Shipment> shipments, Action upload)
    {
        var task = new Task(() =>
        {
            try { upload(); }
            finally { foreach (var shipment in shipments) onTheWay.TryRemove(shipment, out _); }
        }, TaskCreationOptions.LongRunning);
        foreach (var shipment in shipments) onTheWay[shipment] = task;
        task.Start();
    }

    /// <summary>Gives running uploads a little time to end; what they have not delivered then is queued again.</summary>
    void Recall(TimeSpan patience)
    {
        KeyValuePair<Shipment, Task>[] running;
        lock (moving) running = onTheWay.ToArray();
        Task.WaitAny([Task.WhenAll(running.Select(static one => one.Value)), Task.Delay(patience)]);
        foreach (var (shipment, _) in running) shipment.PutBack();
    }

    // ---- open events

    /// <summary>Tells at once that something was opened, and for how long.</summary>
    public void Open(string eevent, int duration)
    {
        string device = $"{duid},{os}|{model},{os},{osVersion},{language},{locale},{clientVersion},{networkState},{carrirer}";
        SendOpenStats($"{device},{SanitizeStatVal(eevent)},{duration},{sessionId}");
    }

    void SendOpenStats(string? newLine)
    {
        lock (moving)
        {
            var records = GetOpenStatsPostValues();
            if (newLine is not null) records.Add(new OpenStat(newLine));
            if (records.Count == 0) return;
            var shipment = ShipmentOf(records);
            Send([shipment], () => Post(GlobalVariables.STATS_SERVER_URL, records, shipment));
        }
    }

    Shipment ShipmentOf(List<OpenStat> records) => new(() => JoinWithOpenQueue(records.Select(static one => one.o)));

    public void postRequestOpenStat(string url, List<OpenStat> postValues) => Post(url, postValues, ShipmentOf(postValues));

    void Post(string url, List<OpenStat> records, Shipment shipment)
    {
        if (!BeginUpload())
        {
            shipment.PutBack();
            return;
        }
        Carry(url, records, shipment);
        EndUpload();
    }

    void Carry(string url, List<OpenStat> records, Shipment shipment)
    {
        try
        {
            if (httpOpenStatsUtil.HttpPostOpenStats(url, records) is not { } refused) shipment.Deliver();
            else if (shipment.Deliver()) JoinWithOpenQueue(refused);
        }
        catch (Exception)
        {
            Log.Error("requestFailed for uploading Stats");
            shipment.PutBack();
        }
    }

    // ---- timer and single records

    public void OnTimerEvent(object? sender, EventArgs e)
    {
        if (GlobalVariables.Now - m_last_dispatch_time < GlobalVariables.DISPATCH_TIME) return;
        DispatchStatsAsync(false, null);
        SendOpenStats(null);
    }

    /// <summary>Sends a record until the server has it, five times at most; false when it never took it. No thread waits meanwhile.</summary>
    public async Task<bool> postAsyncReuqestAsync(string url, OpenStat postValues)
    {
        for (int tries = 1; ; tries++)
        {
            using var form = new FormUrlEncodedContent([new("o", postValues.o), new("nv", postValues.nv)]);
            using var reply = await httpController.PostAsync(url, form).ConfigureAwait(false);
            if (reply.ReasonPhrase == "OK") return true;
            if (tries == mostTries)
            {
                Log.Error($"The statistics server has refused a record {mostTries} times.");
                return false;
            }
            await Task.Delay(Patience).ConfigureAwait(false);
        }
    }
}
