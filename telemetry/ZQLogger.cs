/*
 * Filters a host's messages by level and hands the rest to the engine's Log. Init must come first:
 * it makes the FileLogger and sets the threshold, and the message methods reach that logger
 * through Context. The enabled checks and WriteLog both ask IsWritten, so a caller's check agrees
 * with what is written.
 */
using System.Globalization;
using Zolo.Engine;

/// <summary>The log of a host program that uses the telemetry. It must be set up first.</summary>
public static class ZQLogger
{
    /// <summary>
    /// The order is the rank, from 0 for Debug to 4 for Fatal, so a new level belongs at its
    /// severity.
    /// </summary>
    public enum Level { Debug, Info, Warn, Error, Fatal }

    static FileLogger? context;
    public static int LogLevel { get; private set; }

    /// <summary>
    /// A further call replaces the logger, and with it the timestamp on the lines that follow.
    /// </summary>
    public static void Init(Level level)
    {
        context = new FileLogger();
        LogLevel = (int)level;
    }

    /// <summary>
    /// Throws before the level is looked at, so even a message that would be filtered out needs
    /// Init.
    /// </summary>
    static FileLogger Context => context ?? throw new Exception("Logger is not configured");

    public static void debug(object message) => Context._Debug(message);
    public static void info(object message) => Context._Info(message);
    public static void warn(object message) => Context._Warn(message);
    public static void error(object message) => Context._Error(message);
    public static void fatal(object message) => Context._Fatal(message);

    public static bool isDebugEnabled() => IsWritten(Level.Debug);
    public static bool isInfoEnabled() => IsWritten(Level.Info);
    public static bool isWarnEnabled() => IsWritten(Level.Warn);
    public static bool isErrorEnabled() => IsWritten(Level.Error);
    public static bool isFatalEnabled() => IsWritten(Level.Fatal);

    /// <summary>
    /// With the threshold at Warn, 2, Info is dropped because 2 &lt;= 1 fails, and Error passes
    /// because 2 &lt;= 3 holds.
    /// </summary>
    static bool IsWritten(Level level) => LogLevel <= (int)level;

    public abstract class LogBase
    {
        /// <summary>When the log was set up. Every line carries it, and so tells which run it belongs to.</summary>
        protected readonly string timestamp = DateTime.Now.ToString("yyyy-MM-dd hh:mm:ss", CultureInfo.InvariantCulture);

        public abstract void _Debug(object message);
        public abstract void _Info(object message);
        public abstract void _Warn(object message);
        public abstract void _Error(object message);
        public abstract void _Fatal(object message);
    }

    public sealed class FileLogger : LogBase
    {
        public override void _Debug(object message) => WriteLog(Level.Debug, message);
        public override void _Info(object message) => WriteLog(Level.Info, message);
        public override void _Warn(object message) => WriteLog(Level.Warn, message);
        public override void _Error(object message) => WriteLog(Level.Error, message);
        public override void _Fatal(object message) => WriteLog(Level.Fatal, message);

        void WriteLog(Level level, object message)
        {
            // Every level goes out through Log.Info; only the word in brackets tells them apart,
            // as in "[WARN]".
            if (IsWritten(level)) Log.Info($"{timestamp}: [{level.ToString().ToUpperInvariant()}] {message}");
        }
    }
}
