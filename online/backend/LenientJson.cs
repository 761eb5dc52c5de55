namespace TrovServer;

using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>
/// Reads what a service sends into records of public fields. What is missing, null or of another kind counts as empty, at
/// every depth, so that nobody behind it has to ask.
/// </summary>
static class LenientJson
{
    /// <summary>Nothing when the text isn't a JSON object.</summary>
    public static T? Read<T>(string? text) where T : class, new()
    {
        if (text is null) return null;
        try
        {
            using var document = JsonDocument.Parse(text);
            return document.RootElement.ValueKind == JsonValueKind.Object ? (T)Record(typeof(T), document.RootElement) : null;
        }
        catch (JsonException) { return null; }
    }

    static object Record(Type type, JsonElement json)
    {
        object record = Activator.CreateInstance(type)!;
        if (json.ValueKind != JsonValueKind.Object) return record;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (!field.IsDefined(typeof(JsonIgnoreAttribute)) && json.TryGetProperty(field.Name, out var value) && Value(field.FieldType, value) is { } read)
                field.SetValue(record, read);
        return record;
    }

    static object? Value(Type type, JsonElement json)
    {
        if (type == typeof(string)) return Text(json);
        if (type == typeof(int)) return json.ValueKind == JsonValueKind.Number && json.TryGetInt32(out int number) ? number : null;
        if (type == typeof(bool)) return json.ValueKind == JsonValueKind.True;
        if (!typeof(IList).IsAssignableFrom(type)) return Record(type, json);
        var list = (IList)Activator.CreateInstance(type)!;
        if (json.ValueKind != JsonValueKind.Array) return list;
        var kind = type.GetGenericArguments()[0];
        foreach (var item in json.EnumerateArray())
            if (item.ValueKind != JsonValueKind.Null && Value(kind, item) is { } read) list.Add(read);
        return list;
    }

    static string? Text(JsonElement json)
    {
        if (json.ValueKind != JsonValueKind.String) return null;
        try { return json.GetString(); }
        catch (InvalidOperationException) { return null; }   // half a letter
    }
}
