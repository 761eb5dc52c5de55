namespace PavrikImproved;

using System.Globalization;
using Zolo.Engine;

/// <summary>Writes the game's trace into the log, in colours for a view that shows them.</summary>
public static class PVM3Console
{
    const string _s = "<size=25>", s_ = "</size>", _c = "<color=#", _l = ">", c_ = "</color>", _SPC = " ", NEW_LINE = "\n\n";
    const string _TTF = "PVM3Con:", _suffix = "PavrikMatch3", _coolRed = "ff0062";
    const string red = "db0000", violet = "4400ff", blue = "008bdb", teal = "008c83";

    public static bool enable { get; set; } = true;

    public static void Out(string msg) => Write(("LOG->", "000000"), (msg, "a36f00"));
    public static void Out(string className, string msg) => Write(Tag(className), (msg, blue));
    public static void Out(string className, string msg, int int0) => Write(Tag(className), (msg, blue), Number(int0, teal));
    public static void Out(string className, string msg, int int0, int int1) => Write(Tag(className), (msg, blue), Number(int0, teal), Number(int1, teal));
    public static void Out(string className, string msg0, string msg1) => Write(Tag(className), (msg0, blue), (msg1, teal));
    public static void Out(string className, string msg0, string msg1, int int0) => Write(Tag(className), (msg0, blue), (msg1, teal), Number(int0, "99006e"));

    static (string, string) Tag(string className) => (className.Replace(_suffix, ""), violet);
    static (string, string) Number(int number, string colour) => (number.ToString(CultureInfo.InvariantCulture), colour);

    static void Write(params ReadOnlySpan<(string Text, string Colour)> segments)
    {
        if (!enable) return;
        string line = _s + Coloured(_TTF, red);
        foreach (var (text, colour) in segments) line += _SPC + Coloured(text, colour);
        Log.Info(line + s_ + NEW_LINE);
    }

    static string Coloured(string text, string colour) => _c + colour + _l + text + c_;

    // ---- given

    public static void Error(string msg) => Write(("ERROR->", "aa0000"), (msg, _coolRed));
    public static void Special(string msg) => Write(("NOTED->", "00ff00"), (msg, "6200ff"));
    public static void Special01(string msg) => Write(("NOTED->", "00ff00"), (msg, _coolRed));
}
