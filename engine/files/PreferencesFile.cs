namespace Zolo.Engine;

using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>
/// All preferences, as their file holds them. Written and read by hand: the start waits for them, and the usual reader would
/// take longer to wake than all the rest of it.
/// </summary>
sealed class PreferencesFile
{
    public readonly Dictionary<string, int> Ints = [];
    public readonly Dictionary<string, float> Floats = [];
    public readonly Dictionary<string, string> Texts = [];

    public static PreferencesFile Read(byte[] content)
    {
        var read = new PreferencesFile();
        var json = new Utf8JsonReader(content);
        Expect(ref json, JsonTokenType.StartObject);
        while (NextKey(ref json) is { } kind)
        {
            if (kind is not (nameof(Ints) or nameof(Floats) or nameof(Texts)))
            {
                json.Skip();
                continue;
            }
            Expect(ref json, JsonTokenType.StartObject);
            while (NextKey(ref json) is { } key)
            {
                json.Read();
                if (kind == nameof(Ints)) read.Ints[key] = json.GetInt32();
                else if (kind == nameof(Floats))
                    read.Floats[key] = json.TokenType == JsonTokenType.String ? float.Parse(json.GetString()!, CultureInfo.InvariantCulture) : json.GetSingle();
                else read.Texts[key] = json.GetString()!;
            }
        }
        json.Read();   // refuses whatever follows
        return read;
    }

    static void Expect(ref Utf8JsonReader json, JsonTokenType type)
    {
        if (!json.Read() || json.TokenType != type) throw new JsonException($"{json.TokenType} stands where {type} should.");
    }

    /// <summary>Null at the end of the object.</summary>
    static string? NextKey(ref Utf8JsonReader json) => json.Read() && json.TokenType == JsonTokenType.PropertyName ? json.GetString() : null;

    public bool Has(string key) => Ints.ContainsKey(key) || Floats.ContainsKey(key) || Texts.ContainsKey(key);

    /// <summary>Takes over what it doesn't know yet.</summary>
    public void Complete(PreferencesFile other)
    {
        foreach (var (key, value) in other.Ints) if (!Has(key)) Ints[key] = value;
        foreach (var (key, value) in other.Floats) if (!Has(key)) Floats[key] = value;
        foreach (var (key, value) in other.Texts) if (!Has(key)) Texts[key] = value;
    }

    public byte[] Write()
    {
        using var content = new MemoryStream();
        using (var json = new Utf8JsonWriter(content, new JsonWriterOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
        {
            json.WriteStartObject();
            json.WriteStartObject(nameof(Ints));
            foreach (var (key, value) in Ints) json.WriteNumber(key, value);
            json.WriteEndObject();
            json.WriteStartObject(nameof(Floats));
            foreach (var (key, value) in Floats)
            {
                if (float.IsFinite(value)) json.WriteNumber(key, value);
                else json.WriteString(key, value.ToString(CultureInfo.InvariantCulture));   // JSON has no number for it
            }
            json.WriteEndObject();
            json.WriteStartObject(nameof(Texts));
            foreach (var (key, value) in Texts) json.WriteString(key, value);
            json.WriteEndObject();
            json.WriteEndObject();
        }
        return content.ToArray();
    }
}
