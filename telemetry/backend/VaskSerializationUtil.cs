namespace ZQ;

using System.Text.Json;
using System.Text.Json.Nodes;

public static class VaskSerializationUtil
{
    /// <summary>Other letters than plain ones are written as escapes: the requests are sent as ASCII.</summary>
    internal static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    /// <summary>Empty when the object can't be written.</summary>
    public static string ToJson(object? obj)
    {
        try { return JsonSerializer.Serialize(obj, Options); }
        catch (Exception) { return ""; }
    }

    public static PlayerLoadResponse? CreateVaskResponseFromJSON(string jsonString)
    {
        try
        {
            var reply = Parse(jsonString);
            var response = reply.Deserialize<PlayerLoadResponse>(Options)!;
            (response._data, response._playerData) = (reply["data"], reply["playerData"]);
            return response;
        }
        catch (Exception) { return null; }
    }

    internal static JsonObject Parse(string text) => JsonNode.Parse(text) as JsonObject ?? throw new InvalidCastException("The text is no JSON object.");
}
