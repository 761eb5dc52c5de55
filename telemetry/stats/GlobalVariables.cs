namespace ZQ;

/// <summary>What the whole pipeline shares.</summary>
public static class GlobalVariables
{
    public const char STATS_FIELD_SEPARATOR = ',';
    /// <summary>The longest text of a field; a persistence file that is shorter holds nothing.</summary>
    public const int STATS_COUNTER_COLUMN_LENGTH = 50;
    public const int MIN_QUEUE_SIZE_FOR_DISPATCH = 10;
    public static readonly char[] INVALID_STATS_CHARS = ['\n', '\r', '|', ',', '"'];

    /// <summary>Seconds: the timer's period, and the shortest time between two batches.</summary>
    public static int DISPATCH_TIME { get; internal set; } = 60;
    public static string STATS_SERVER_URL { get; internal set; } = "";

    /// <summary>Tests put their own clock here.</summary>
    internal static TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>Whole seconds since 1970.</summary>
    internal static long Now => Clock.GetUtcNow().ToUnixTimeSeconds();
}
