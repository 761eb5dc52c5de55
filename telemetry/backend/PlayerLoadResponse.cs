namespace ZQ;

using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

/// <summary>The backend's answer to every call.</summary>
public sealed class PlayerLoadResponse
{
    public string? pid, accessToken;
    /// <summary>Seconds since 1970.</summary>
    public long accessTokenExpiryTimeEpoc;
    public Dictionary<string, string>? cohortsData, expVariantData;
    [JsonIgnore] public JsonNode? _playerData, _data;

    object? playerData, responseData;

    /// <summary>The first call decides the type; another one later fails.</summary>
    public T? getPlayer<T>() => (T?)(playerData ??= _playerData.Deserialize<T>(VaskSerializationUtil.Options));

    /// <summary>What the called method gave. The first call decides the type; another one later fails.</summary>
    public T? getResponseData<T>() => (T?)(responseData ??= _data.Deserialize<T>(VaskSerializationUtil.Options));
}
