namespace TicTacToe;

using Zolo.Engine;

/// <summary>Coloured lines for the log of a development build.</summary>
public static class TTTConsole
{
    public static bool enable = true;

    /// <summary>Class names are written without it.</summary>
    const string suffix = "VoradAroRavi";

    public static void Out(string msg) => Write(("LOG->", "000000"), (msg, "a36f00"));
    public static void Error(string msg) => Write(("ERROR->", "aa0000"), (msg, "ff0062"));

    public static void Out(string className, string msg) => Write(Name(className), (msg, "008bdb"));
    public static void Out(string className, string msg, int int0) => Write(Name(className), (msg, "008bdb"), ($"{int0}", "008c83"));
    public static void Out(string className, string msg, int int0, int int1) => Write(Name(className), (msg, "008bdb"), ($"{int0}", "008c83"), ($"{int1}", "008c83"));
    public static void Out(string className, string msg0, string msg1) => Write(Name(className), (msg0, "008bdb"), (msg1, "008c83"));
    public static void Out(string className, string msg0, string msg1, int int0) => Write(Name(className), (msg0, "008bdb"), (msg1, "008c83"), ($"{int0}", "99006e"));

    static (string, string) Name(string className) => (className.Replace(suffix, ""), "4400ff");

    static void Write(params ReadOnlySpan<(string Text, string Colour)> segments)
    {
        if (!enable || !Build.IsDevelopment) return;
        string line = "<size=25> <color=#db0000>TTTCon:</color>";
        foreach (var (text, colour) in segments) line += $" <color=#{colour}>{text}</color>";
        Log.Info(line + " </size> \n\n");
    }

    // ---- given

    public static void Special(string msg) => Write(("NOTED->", "00ff00"), (msg, "6200ff"));
    public static void Special01(string msg) => Write(("NOTED->", "00ff00"), (msg, "ff0062"));
}
