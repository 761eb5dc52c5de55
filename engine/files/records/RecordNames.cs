namespace Zolo.Engine;

using System.Runtime.Serialization;

/// <summary>What files call the runtime's own types, and how the format numbers them.</summary>
static class RecordNames
{
    const string core = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    static readonly Dictionary<Type, byte> primitives = new()
    {
        [typeof(bool)] = 1, [typeof(byte)] = 2, [typeof(char)] = 3, [typeof(double)] = 6, [typeof(short)] = 7, [typeof(int)] = 8,
        [typeof(long)] = 9, [typeof(sbyte)] = 10, [typeof(float)] = 11, [typeof(ushort)] = 14, [typeof(uint)] = 15, [typeof(ulong)] = 16,
    };

    public static bool IsPrimitive(Type type, out byte code) => primitives.TryGetValue(type, out code);

    public static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);
    public static bool IsMap(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>);

    /// <summary>The full name without its library: "System.Collections.Generic.List`1[[...]]".</summary>
    public static string Of(Type type, RecordCatalog catalog)
    {
        if (type.IsArray) return Of(type.GetElementType()!, catalog) + "[]";
        if (catalog.Find(type) is { } known) return known.Name;
        if (type.IsGenericType)
            return type.GetGenericTypeDefinition().FullName + "["
                + string.Join(",", type.GetGenericArguments().Select(argument => "[" + Qualified(argument, catalog) + "]")) + "]";
        if (type == typeof(string) || type == typeof(object) || primitives.ContainsKey(type)) return type.FullName!;
        throw new SerializationException($"{type} is not in the catalogue.");
    }

    static string Qualified(Type type, RecordCatalog catalog)
    {
        var inner = type;
        while (inner.IsArray) inner = inner.GetElementType()!;
        return Of(type, catalog) + ", " + (catalog.Find(inner)?.Library ?? core);
    }
}
