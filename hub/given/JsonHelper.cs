using Zolo.Engine;

public static class JsonHelper
{
    /// <summary>Reads a text whose top level is a list of records.</summary>
    public static T[] GetJsonArray<T>(string json) => Json.Read<T[]>(json) ?? [];
}
