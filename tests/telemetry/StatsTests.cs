namespace Zolo.Telemetry.Tests;

using System.Collections.Concurrent;
using System.Diagnostics;
using ZQ;

public sealed class StatsTests : IDisposable
{
    sealed class Watch : TimeProvider
    {
        public long Seconds = 1_800_000_000;
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeSeconds(Seconds);
    }

    readonly TestFolder folder = new();
    readonly LoopbackServer server = new();
    readonly Watch watch = new();

    public StatsTests()
    {
        GlobalVariables.Clock = watch;
        StatsController.FarewellTime = TimeSpan.FromSeconds(3);
        HeartBeatStat.heartBeatCounterSeqNo = HeartBeatStat.totalSessionCounterStatCount = 0;
        Open();
    }

    public void Dispose()
    {
        StatsController.clearInstance();
        GlobalVariables.STATS_SERVER_URL = "";
        GlobalVariables.Clock = TimeProvider.System;
        server.Dispose();
        folder.Dispose();
    }

    /// <summary>The host starts anew.</summary>
    StatsController Open(string? player = "anna")
    {
        StatsController.clearInstance();
        ConfigFile.instance = null;
        var stats = VEVEV.InitZQStat("device", player, 3600);
        stats.SetServerUrl(server.Url);
        stats.SetSessoinId("1800000000_4");
        return stats;
    }

    static StatsController Stats => VEVEV.StatsInstance!;

    static void Count(int times) { for (int i = 0; i < times; i++) Stats.Count("win", i, "cards", "", "", "", ""); }

    static void Until(Func<bool> come)
    {
        var waited = Stopwatch.StartNew();
        while (!come()) { Assert.True(waited.Elapsed.TotalSeconds < 60, "It never came."); Thread.Sleep(2); }
    }

    /// <summary>The rows that the server took, by their counts.</summary>
    static int[] Rows(IEnumerable<string> batches) =>
        [.. batches.SelectMany(static batch => batch.Split('|')[1..^1]).Select(static row => int.Parse(row.Split(',')[1]))];

    [Fact]
    public void The_eleventh_row_sends_a_batch_and_the_next_one_waits_for_its_time()
    {
        Stats.SetCity("Pu|n,e");
        Stats.Count(new string('a', 48) + ",bcd", 40000, null, "p", "c", "f", "g");
        Count(9);
        Assert.Empty(server.Bodies);
        Assert.Equal(10, Stats.GetMStatsCounterQueue().Count);

        Count(1);
        Until(() => server.Forms("p").Length == 1 && !Stats.IsUploading);
        string[] pieces = server.Forms("p")[0].Split('|');
        Assert.Equal("anna,Gplay", pieces[0]);
        Assert.Equal(new string('a', 48) + "b,40000,,p,c,f,g,1800000000,,Pune,,1.0.0,1800000000_4", pieces[1]);
        Assert.Equal("heartbeat,1,counter,12,12,Foreground,,1800000000,,Pune,,1.0.0,1800000000_4", pieces[12]);
        Assert.Equal(13, pieces.Length);

        Count(15);
        Stats.OnTimerEvent(null, EventArgs.Empty);
        Assert.Single(server.Bodies);
        watch.Seconds += 3600;
        Stats.PauseCounterStat(30);
        Stats.PauseCounterStat(30);
        Stats.OnTimerEvent(null, EventArgs.Empty);
        watch.Seconds += 59;
        Stats.OnTimerEvent(null, EventArgs.Empty);
        Assert.Single(server.Bodies);
        watch.Seconds++;
        Stats.OnTimerEvent(null, EventArgs.Empty);
        Until(() => server.Bodies.Length == 2);
        Assert.False(Stats.IsCounterStatPaused());
    }

    [Fact]
    public void An_open_event_that_had_to_wait_leaves_though_rows_are_counted_in_every_period()
    {
        using var slow = new ManualResetEventSlim();
        var good = server.Answer;
        server.Answer = (body, reply) => { slow.Wait(); good(body, reply); };
        Count(11);
        Until(() => server.Bodies.Length == 1);
        Stats.Open("menu", 3);   // finds the batch on its way
        Until(() => Stats.GetMStatsOpenQueue().Count == 1);
        server.Answer = good;
        slow.Set();
        for (int tick = 1; tick <= 3; tick++)
        {
            Until(() => !Stats.IsUploading);
            Count(5);
            watch.Seconds += 3600;
            Stats.OnTimerEvent(null, EventArgs.Empty);
            Until(() => server.Forms("p").Length == tick + 1);
        }
        Until(() => !Stats.IsUploading);
        Assert.Contains(",menu,3,", Assert.Single(server.Forms("o")));
    }

    public static TheoryData<string> Failures => ["refused", "nonsense", "cut", "silent"];

    [Theory, MemberData(nameof(Failures))]
    public void What_the_server_has_not_taken_is_sent_later_once(string failure)
    {
        var client = StatsServer.Client;
        // Long enough for a busy machine to hand the batch over, short enough to wait for.
        if (failure == "silent") StatsServer.Client = StatsServer.NewClient(TimeSpan.FromSeconds(2));
        using var silence = new ManualResetEventSlim();
        var good = server.Answer;
        server.Answer = (_, reply) =>
        {
            if (failure == "refused") LoopbackServer.Say(reply, """{"success":false}""");
            else if (failure == "nonsense") LoopbackServer.Say(reply, "<html>");
            else if (failure == "cut") throw new IOException();
            else silence.Wait();
        };
        Count(11);
        Until(() => Stats.GetMStatsCounterQueue().Count == 11 && !Stats.IsUploading);
        server.Answer = good;
        StatsServer.Client = client;
        watch.Seconds += 3600;
        Until(() => { Stats.OnTimerEvent(null, EventArgs.Empty); return server.Bodies.Length == 2; });
        Until(() => Stats.GetMStatsCounterQueue().IsEmpty);
        silence.Set();
        Assert.Equal(Enumerable.Range(0, 11), Rows(server.Forms("p")[1..]));
    }

    [Fact]
    public void Every_row_of_eight_threads_arrives_though_the_server_fails_and_the_host_closes()
    {
        StatsController.FarewellTime = TimeSpan.FromSeconds(60);   // what is taken back from a slow server arrives twice
        var taken = new ConcurrentBag<string>();
        int asked = 0;
        server.Answer = (body, reply) =>
        {
            bool fails = Interlocked.Increment(ref asked) % 3 == 0;
            if (!fails) taken.Add(System.Net.WebUtility.UrlDecode(body[2..]));
            LoopbackServer.Say(reply, fails ? """{"success":false}""" : """{"success":true}""");
        };
        for (int run = 0; run < 4; run++)
        {
            var threads = Enumerable.Range(0, 8).Select(thread => new Thread(() =>
            {
                for (int i = 0; i < 3125; i++)
                {
                    Stats.Count("row", (run * 8 + thread) * 3125 + i, "", "", "", "", "");
                    if (i % 500 == 0) Stats.DispatchStatsAsync(true, null);
                }
            })).ToArray();
            foreach (var thread in threads) thread.Start();
            foreach (var thread in threads) thread.Join();
            Stats.FlushToDisk();
            Assert.Empty(Stats.GetMStatsCounterQueue());
            Open();
        }
        Stats.LoadFromDisk();
        Until(() => { Stats.DispatchStatsAsync(true, null); return taken.Sum(static batch => batch.Count(static mark => mark == '|') - 1) >= 100_000; });
        Assert.Equal(Enumerable.Range(0, 100_000), Rows(taken).Order());
    }

    [Fact]
    public void A_host_that_closes_does_not_lose_what_is_still_on_its_way()
    {
        using var silence = new ManualResetEventSlim();
        server.Answer = (_, _) => silence.Wait();
        StatsController.FarewellTime = TimeSpan.FromSeconds(0.05);
        Count(11);
        Stats.Open("table", 5);
        Until(() => server.Bodies.Length == 1);
        Count(2);
        bool hasLeft = false;
        Stats.SetOnDestroyCallback(() => hasLeft = true);
        Stats.FlushToDisk();
        Assert.True(hasLeft);

        Open();
        Stats.LoadFromDisk();
        Assert.Equal(13, Stats.GetMStatsCounterQueue().Count);
        Assert.Equal("device,Gplay|,Gplay,,,,1.0.0,,,table,5,1800000000_4", Assert.Single(Stats.GetMStatsOpenQueue()));
        silence.Set();
    }

    [Fact]
    public void Rows_go_out_under_the_player_who_was_counted()
    {
        Open(player: null);
        Count(2);
        Stats.DispatchStatsAsync(true, null);
        Stats.setPid("anna");
        Assert.Empty(server.Bodies);
        Stats.Set_m_stats_batch_dispatch_in_progress(true);   // another upload runs: these rows must wait
        Stats.setPid("ben");
        Count(1);
        Stats.SaveToDisk();
        Open("carla");
        Count(3);
        Stats.DispatchStatsAsync(true, null);
        Until(() => server.Forms("p").Length == 3);
        Assert.Equal(["anna,Gplay 2", "ben,Gplay 1", "carla,Gplay 3"], server.Forms("p")
            .Select(static batch => $"{batch.Split('|')[0]} {batch.Split('|').Length - 2}").Order());
    }

    [Fact]
    public void The_file_gives_back_whole_lines_and_rows_and_keeps_them_when_it_cannot_be_written()
    {
        Stats.Set_m_stats_batch_dispatch_in_progress(true);
        Stats.SetModel("A%T|7");
        Stats.Open("50%, off|", 3);
        Stats.Open("second", -1);
        Until(() => Stats.GetMStatsOpenQueue().Count == 2);
        string[] lines = [.. Stats.GetMStatsOpenQueue()];
        Stats.Count("100%", 7, "", "", "", "", "");
        string path = Stats.GetStatPersistLocation();

        Stats.SetStatPersistLocation(Path.Combine(folder.Path, "missing", "stats.txt"));
        Stats.SaveToDisk();
        Assert.Equal(lines, Stats.GetMStatsOpenQueue());
        Assert.Single(Stats.GetMStatsCounterQueue());

        Stats.SetStatPersistLocation(path);
        Stats.SaveToDisk();
        Assert.Equal($"{lines[0]}|{lines[1]}|%anna,Gplay|100%,7,,,,,,1800000000,,,,1.0.0,1800000000_4", File.ReadAllText(path));
        Stats.LoadFromDisk();
        Stats.LoadFromDisk();
        Assert.Equal(lines, Stats.GetMStatsOpenQueue());
        Assert.Equal("100%", Assert.IsType<StatsCounter>(Assert.Single(Stats.GetMStatsCounterQueue())).counter);

        // One short row alone is no shorter than what is read.
        Stats.GetOpenStatsPostValues();
        Stats.GetCurrentStatsQueue();
        Stats.SetClientVersion("");
        Stats.SetSessoinId("");
        Stats.Count("a", 1, "", "", "", "", "");
        Stats.SaveToDisk();
        Stats.LoadFromDisk();
        Assert.Single(Stats.GetMStatsCounterQueue());
    }

    [Fact]
    public async Task A_refused_record_is_sent_five_times_at_most()
    {
        StatsController.Patience = TimeSpan.FromMilliseconds(5);
        server.Answer = (_, reply) => LoopbackServer.Say(reply, "", server.Bodies.Length is 3 or > 3 and < 100 ? 500 : 503);
        Assert.False(await Stats.postAsyncReuqestAsync(server.Url, new OpenStat("line")));
        Assert.Equal(5, server.Bodies.Length);
        Assert.Equal("o=line&nv=2", server.Bodies[0]);
        server.Answer = (_, reply) => LoopbackServer.Say(reply, "");
        Assert.True(await Stats.postAsyncReuqestAsync(server.Url, new OpenStat("line")));
        StatsController.Patience = TimeSpan.FromSeconds(3);
    }
}
