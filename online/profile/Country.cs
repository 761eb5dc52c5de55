namespace Zolo.Online;

using Zolo.Engine;

/// <summary>The countries that have a flag here; all others are the whole world.</summary>
public sealed record Country(string Name, string Picture)
{
    public Picture Flag => Pictures.Get("online/flags/" + Picture);

    /// <param name="code">two letters, large or small</param>
    public static Country Of(string code) => code.ToLowerInvariant() switch
    {
        "in" => new("India", "india"),
        "bd" => new("Bangladesh", "bangladesh"),
        "np" => new("Nepal", "nepal"),
        "id" => new("Indonesia", "indonesia"),
        "kw" => new("Kuwait", "kuwait"),
        _ => new("Global", "globe"),
    };
}
