namespace ZQ;

using System.Text.Json.Nodes;
using Zolo.Engine;

public interface IHttpCounterStatsUtil
{
    /// <summary>Whether the server has taken the batch.</summary>
    Task<bool> HttpPostCounterStatsAsync(string serializedCounterStats, string statsServerUrl, string gameId);
}

public interface IHttpOpenStatsUtil
{
    /// <summary>The lines that the server has not taken; null when it has them all.</summary>
    List<string>? HttpPostOpenStats(string url, List<OpenStat> postValues);
}

/// <summary>The form of an open event.</summary>
/// <param name="o">its line</param>
/// <param name="nv">the version of that line</param>
public sealed record OpenStat(string o, string nv = "2");

sealed class HttpCounterStatsUtil : IHttpCounterStatsUtil
{
    public async Task<bool> HttpPostCounterStatsAsync(string serializedCounterStats, string statsServerUrl, string gameId)
    {
        string heartbeat = HeartBeatStat.GenerateHeartBeatStat(serializedCounterStats.Split('|').Length, "counter");
        try { return await StatsServer.Accepts(statsServerUrl, "p", $"{serializedCounterStats}|{heartbeat}"); }
        catch (Exception problem)
        {
            Log.Info("The statistics server cannot be reached: " + problem.Message);
            return false;
        }
    }
}

sealed class HttpOpenStatsUtil : IHttpOpenStatsUtil
{
    public List<string>? HttpPostOpenStats(string url, List<OpenStat> postValues)
    {
        List<string> lines = [.. postValues.Select(static one => one.o)];
        try
        {
            if (StatsServer.Accepts(url, "o", string.Join('|', lines)).GetAwaiter().GetResult()) return null;
            Log.Error("requestFailed for uploading stats");
        }
        catch (Exception) { Log.Error("requestFailed for uploading Stats"); }
        return lines;
    }
}

static class StatsServer
{
    const int longestReply = 1 << 20;

    public static HttpClient Client { get; set; } = NewClient(TimeSpan.FromSeconds(30));

    public static HttpClient NewClient(TimeSpan limit) => new() { Timeout = limit, MaxResponseContentBufferSize = longestReply };

    /// <summary>Posts a form of one field. Throws when no answer comes or it says nothing of success.</summary>
    public static async Task<bool> Accepts(string url, string field, string value)
    {
        using var reply = await Client.PostAsync(url, new FormUrlEncodedContent([new(field, value)])).ConfigureAwait(false);
        string text = System.Text.Encoding.UTF8.GetString(await reply.Content.ReadAsByteArrayAsync().ConfigureAwait(false));
        return JsonNode.Parse(text)!.AsObject()["success"]!.GetValue<bool>();
    }
}
