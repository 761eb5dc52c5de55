namespace Zolo.Engine;

using System.Globalization;

/// <summary>How a game's console signs its lines.</summary>
public interface IConsoleSign
{
    /// <summary>Stands before each line.</summary>
    static abstract string Tag { get; }

    /// <summary>Is left out of the names of classes.</summary>
    static abstract string Family { get; }

    static virtual bool IsOnAtFirst => true;
}

/// <summary>
/// A game's trace in the log, in colours for a view that shows them. Each game has a door of its own, which can be shut:
/// <c>abstract class TTTConsole : GameConsole&lt;TTTConsole&gt;, IConsoleSign</c>
/// </summary>
public abstract class GameConsole<TGame> where TGame : IConsoleSign
{
    const string red = "db0000", violet = "4400ff", blue = "008bdb", teal = "008c83", plum = "99006e", brown = "a36f00", pink = "ff0062";

    public static bool enable { get; set; } = TGame.IsOnAtFirst;

    public static void Out(string msg) => Tell(("LOG->", "000000"), (msg, brown));
    public static void Out(string className, string msg) => Tell(Name(className), (msg, blue));
    public static void Out(string className, string msg, int int0) => Tell(Name(className), (msg, blue), Number(int0, teal));
    public static void Out(string className, string msg, int int0, int int1) => Tell(Name(className), (msg, blue), Number(int0, teal), Number(int1, teal));
    public static void Out(string className, string msg0, string msg1) => Tell(Name(className), (msg0, blue), (msg1, teal));
    public static void Out(string className, string msg0, string msg1, int int0) => Tell(Name(className), (msg0, blue), (msg1, teal), Number(int0, plum));
    public static void Error(string msg) => Tell(("ERROR->", "aa0000"), (msg, pink));

    static (string, string) Name(string className) => (className.Replace(TGame.Family, ""), violet);
    static (string, string) Number(int number, string colour) => (number.ToString(CultureInfo.InvariantCulture), colour);

    static void Tell(params ReadOnlySpan<(string Text, string Colour)> parts)
    {
        if (enable) Write(parts);
    }

    static void Write(params ReadOnlySpan<(string Text, string Colour)> parts)
    {
        string line = $"<size=25><color=#{red}>{TGame.Tag}</color>";
        foreach (var (text, colour) in parts) line += $" <color=#{colour}>{text}</color>";
        Log.Info(line + "</size>\n\n");
    }

    // ---- given

    public static void Special(string msg) => Tell(("NOTED->", "00ff00"), (msg, "6200ff"));
    public static void Special01(string msg) => Tell(("NOTED->", "00ff00"), (msg, pink));

    /// <summary>Is heard even while the others are not.</summary>
    public static void Shoot(string msg) => Write(("LOG->", "000000"), (msg, brown));
}
