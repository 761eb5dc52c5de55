namespace ZQ;

using System.Collections.Concurrent;
using System.Text.Json;

/// <summary>Reads records whose JSON names their type, but only types that are meant for it: a server's text can't make others.</summary>
public sealed class JSONSerDe<T>(string fqTypeField)
{
    static readonly ConcurrentDictionary<string, Type> sharedTypeCache = [];

    public string Serialize(object? o) => JsonSerializer.Serialize(o, VaskSerializationUtil.Options);

    public T? DeSerialize(string jsonData)
    {
        var record = VaskSerializationUtil.Parse(jsonData);
        string name = record[fqTypeField]?.ToString() ?? "";
        var type = sharedTypeCache.GetOrAdd(name, _ => SharedTypes.Find(name) ?? throw new Exception($"Unable to find type {name} for data {jsonData}"));
        if (!type.IsAssignableTo(typeof(T))) throw new InvalidCastException($"{name} is no {typeof(T).Name}.");
        return (T?)record.Deserialize(type, VaskSerializationUtil.Options);
    }
}

/// <summary>The types that a text may name: the records of the telemetry, and those that the host adds.</summary>
public static class SharedTypes
{
    static readonly ConcurrentDictionary<string, Type> known = [];

    static SharedTypes()
    {
        foreach (var type in new[] { typeof(VEVEVPlayer), typeof(VaskAudit), typeof(FBUserData), typeof(FBUserPicDict), typeof(FBUserPicData),
            typeof(CohortsData), typeof(ExpVariantData), typeof(PlayerLoadResponse), typeof(ApiError) }) Register(type);
    }

    public static void Register(Type type) => known[type.FullName!] = type;

    internal static Type? Find(string name) => known.GetValueOrDefault(name);
}
