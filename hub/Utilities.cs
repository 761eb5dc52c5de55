using System.Text.Json;
using Zolo.Engine;

/// <summary>Small helpers that several games share.</summary>
public static class Utilities
{
    /// <summary>Brings a list into a random order, every order being as likely as the next.</summary>
    public static void Shuffle<T>(this IList<T> ts, Random? random = null)
    {
        random ??= World.Current.Random;
        for (int last = ts.Count - 1; last > 0; last--)
        {
            int other = random.Next(last + 1);
            (ts[last], ts[other]) = (ts[other], ts[last]);
        }
    }

    public static List<T> Clone<T>(this IEnumerable<T> listToClone) where T : ICloneable => [.. listToClone.Select(static item => (T)item.Clone())];
}

public static class JsonHelper
{
    /// <summary>Reads a text whose top level is a list of records.</summary>
    public static T[] GetJsonArray<T>(string json) => Json.Read<T[]>(json) ?? [];
}

public static class ExtensionMethods
{
    /// <summary>Carries a value from one range over to another.</summary>
    public static float Remap(this float value, float from1, float to1, float from2, float to2) => (value - from1) / (to1 - from1) * (to2 - from2) + from2;
}

/// <summary>Constants of the older games.</summary>
public static class GameConstants
{
    public static string GAME_URL_GPLAY => ZoloKit.Analytics.GameConstants.GAME_URL_GPLAY;
    public static string GAME_PACKAGE_NAME => ZoloKit.Analytics.GameConstants.GAME_PACKAGE_NAME;
    public const string INSTALL_TIME_KEY = ZoloKit.Analytics.GameConstants.INSTALL_TIME_KEY;
}
