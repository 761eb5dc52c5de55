namespace ZQ;

using Zolo.Engine;

/// <summary>Texts by section and key, as the configuration and the cache hold them.</summary>
sealed class Sections
{
    readonly Dictionary<string, Dictionary<string, string>> all;

    Sections(Dictionary<string, Dictionary<string, string>> all) => this.all = all;

    /// <summary>The JSON null stands for no sections at all.</summary>
    public static Sections Read(string text) => new(Json.Read<Dictionary<string, Dictionary<string, string>>>(text) ?? []);
    public static Sections Empty() => new([]);

    public bool Has(string section) => all.ContainsKey(section);

    public string? Find(string section, string key) => all.GetValueOrDefault(section)?.GetValueOrDefault(key);

    public void Set(string section, string key, string value)
    {
        if (!all.TryGetValue(section, out var keys)) all[section] = keys = [];
        keys[key] = value;
    }

    public void Remove(string section) => all.Remove(section);
    public void Remove(string section, string key) => all.GetValueOrDefault(section)?.Remove(key);

    public string Write(bool indented) => System.Text.Json.JsonSerializer.Serialize(all, indented ? readable : null);

    static readonly System.Text.Json.JsonSerializerOptions readable = new() { WriteIndented = true };
}
