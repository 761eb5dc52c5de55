/*
 * Posts a request and builds the PlayerLoadResponse from the reply. The serializer fills the plain
 * fields; the two JSON nodes are set by hand, since the class keeps them from it. The last data
 * object with members is cached for a later empty one.
 */
namespace ZQ;

using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Zolo.Engine;

public static partial class VaskApiCalls
{
    /// <summary>
    /// Names the cache entry that holds the reply's "data", not its "playerData". All requests
    /// share it.
    /// </summary>
    const string lastData = "playerData";

    public static PlayerLoadResponse vaskPostUserLoadOrCreateRequest<T>(T request, string vaskUrl)
    {
        string text = HttpUtils.sendPostRequest(vaskUrl, VaskSerializationUtil.ToJson(request));
        Log.Info("RESPONSE of vaskPostUserLoadOrCreateRequest " + Masked(text));
        var reply = VaskSerializationUtil.Parse(text);
        var response = reply.Deserialize<PlayerLoadResponse>(VaskSerializationUtil.Options)!;
        response._data = Remembered(reply["data"] ?? throw new InvalidDataException("The reply has no data."));
        var player = reply["playerData"] as JsonObject ?? throw new InvalidDataException("The reply has no player.");
        response._playerData = player;
        // Replaces a token read from the reply's top level, even with null when the player has
        // none.
        response.accessToken = player["accessToken"]?.ToString();
        return response;
    }

    /// <summary>An empty answer stands for the last one that held something.</summary>
    static JsonNode? Remembered(JsonNode data)
    {
        // Arrays and single values pass through and are not cached.
        if (data is not JsonObject members) return data;
        if (members.Count == 0) return (JsonNode?)InMemCacheHandler.GetCachedData(lastData);
        InMemCacheHandler.SetCachedData(lastData, data);
        return data;
    }

    /// <summary>The text as it may be logged: without the player's token.</summary>
    internal static string Masked(string text) => Token().Replace(text, "$1\"***\"");

    /// <summary>Also where the reply is cut short.</summary>
    [GeneratedRegex("""("accessToken"\s*:\s*)("(\\.|[^"\\])*"?|[^\s",}\]]+)""", RegexOptions.Singleline)]
    private static partial Regex Token();
}
