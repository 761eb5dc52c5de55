using System.Text.Encodings.Web;
using System.Text.Json;

namespace Zolo.Engine;

/// <summary>Writes and reads plain records as JSON: members by their names, in their order, compact.</summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,   // for files and services, never for a web page
        NumberHandling = System.Text.Json.Serialization.JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, options);
    public static byte[] WriteBytes<T>(T record) => JsonSerializer.SerializeToUtf8Bytes(record, options);

    /// <summary>Members that the text lacks keep the value of a new record; unknown ones are passed over.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options);
}
