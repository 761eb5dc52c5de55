namespace Zolo.Engine;

using System.Collections;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

/// <summary>Writes and reads plain records as JSON: members by their names, in their order, compact.</summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,   // for files and services, never for a web page
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    static readonly JsonSerializerOptions fieldsAlone = new(options) { TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } } };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, options);
    public static byte[] WriteBytes<T>(T record) => JsonSerializer.SerializeToUtf8Bytes(record, options);

    /// <summary>Members that the text lacks keep the value of a new record; unknown ones are passed over.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options);

    /// <summary>Only the public fields, those of a base class first: no computed values, no maps.</summary>
    public static string WriteFields<T>(T record) => JsonSerializer.Serialize(record, fieldsAlone);
    public static T? ReadFields<T>(string text) => JsonSerializer.Deserialize<T>(text, fieldsAlone);

    static void KeepFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        var fields = type.Properties
            .Where(static member => member.AttributeProvider is FieldInfo && !typeof(IDictionary).IsAssignableFrom(member.PropertyType))
            .OrderBy(static member => Depth(((FieldInfo)member.AttributeProvider!).DeclaringType!))
            .ThenBy(static member => ((FieldInfo)member.AttributeProvider!).MetadataToken).ToArray();
        type.Properties.Clear();
        foreach (var field in fields) type.Properties.Add(field);
    }

    static int Depth(Type type) => type.BaseType is { } parent ? 1 + Depth(parent) : 0;
}
