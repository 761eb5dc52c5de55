namespace Zolo.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The program's log. A release build writes errors only.</summary>
public static class Log
{
    /// <summary>Hears every line that is written; the tools count errors here. May be called from any thread.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Whether lines go to the terminal as well.</summary>
    public static bool Echo { get; set; } = true;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    static void Write(LogLevel level, string text)
    {
        if (level != LogLevel.Error && !Build.IsDevelopment) return;
        Written?.Invoke(level, text);
        if (!Echo) return;
        try { (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(text); }
        catch (IOException) { }   // its terminal is gone or its disk is full: no reason to end a match
    }
}
