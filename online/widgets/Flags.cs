namespace Zolo.Online;

using Zolo.Engine;

/// <summary>Flags of the countries from which most players come; a globe stands for all others.</summary>
public static class Flags
{
    static readonly string[] drawn = ["bangladesh", "india", "indonesia", "kuwait", "nepal"];

    /// <param name="country">its name, as foreign as a player's</param>
    public static Picture Of(string country) =>
        Pictures.Get("online/flags/" + (drawn.FirstOrDefault(name => name.Equals(country, StringComparison.OrdinalIgnoreCase)) ?? "globe"));
}
