namespace ZQ;

/// <summary>The line that ends each batch: from its running totals the server sees whether a batch went missing.</summary>
public static class HeartBeatStat
{
    const string counters = "counter";

    static readonly Lock guard = new();

    internal static int heartBeatCounterSeqNo, totalSessionCounterStatCount, heartBeatOpenSeqNo, totalSessionOpenStatCount;

    public static string GenerateHeartBeatStat(int lastHeartBeatStatCount, string kingdom)
    {
        int number, total;
        lock (guard)
            (number, total) = kingdom == counters
                ? (++heartBeatCounterSeqNo, totalSessionCounterStatCount += lastHeartBeatStatCount)
                : (++heartBeatOpenSeqNo, totalSessionOpenStatCount += lastHeartBeatStatCount);
        var device = StatsController.GetInstance();
        return string.Join(GlobalVariables.STATS_FIELD_SEPARATOR, "heartbeat", number,
            kingdom, total, lastHeartBeatStatCount, "Foreground", "", GlobalVariables.Now,
            device?.SanitizeStatVal(device.GetCountry()), device?.SanitizeStatVal(device.GetCity()),
                device?.SanitizeStatVal(device.GetIsp()), device?.Field(device.GetClientVersion()), device?.Field(device.GetSessoinId()));
    }
}
