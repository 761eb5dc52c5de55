namespace VoradAroRavi;

using System.Globalization;
using Zolo.Engine;

/// <summary>Coloured lines for whoever watches the log. Switched off, only <see cref="Shoot"/> is heard.</summary>
public static class TTFConsole
{
    const string words = "008bdb", numbers = "008c83";

    public static bool enable;

    static string Part(string colour, string text) => $"<color=#{colour}>{text}</color>";
    static string Name(string className) => Part("4400ff", className.Replace(nameof(VoradAroRavi), ""));
    static string Number(int value, string colour = numbers) => Part(colour, value.ToString(CultureInfo.InvariantCulture));

    static void Write(params string[] parts) => Log.Info($"<size=25>{string.Join(" ", parts.Prepend(Part("db0000", "TTFCon:")))}</size>\n\n");
    static void Tell(params string[] parts) { if (enable) Write(parts); }

    public static void Out(string message) => Tell(Part("000000", "LOG->"), Part("a36f00", message));
    public static void Out(string className, string message) => Tell(Name(className), Part(words, message));
    public static void Out(string className, string message, int value) => Tell(Name(className), Part(words, message), Number(value));
    public static void Out(string className, string message, int value, int other) => Tell(Name(className), Part(words, message), Number(value), Number(other));
    public static void Out(string className, string message, string other) => Tell(Name(className), Part(words, message), Part(numbers, other));
    public static void Out(string className, string message, string other, int value) => Tell(Name(className), Part(words, message), Part(numbers, other), Number(value, "99006e"));
    public static void Error(string message) => Tell(Part("aa0000", "ERROR->"), Part("ff0062", message));
    public static void Special(string message) => Tell(Part("00ff00", "NOTED->"), Part("6200ff", message));
    public static void Special01(string message) => Tell(Part("00ff00", "NOTED->"), Part("ff0062", message));
    public static void Shoot(string message) => Write(Part("000000", "LOG->"), Part("a36f00", message));
}
