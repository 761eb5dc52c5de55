namespace Zolo.Engine;

using System.Collections;
using System.Runtime.Serialization;
using System.Text;

/// <summary>
/// Writes one graph of objects. Objects refer to each other by number and follow one after another, so that one object
/// referred to from several places stays one.
/// </summary>
sealed class RecordWriter(RecordCatalog catalog)
{
    enum Record : byte { Header, ClassWithId, SystemClass = 4, Class, String, Array,
        Reference = 9, Null, End, Library, PrimitiveArray = 15, ObjectArray, StringArray }
    enum Kind : byte { Primitive, String, Object, SystemClass, Class, ObjectArray, StringArray, PrimitiveArray }

    // Sizes that the runtime gives its maps.
    static readonly int[] mapSizes = [3, 7, 11, 17, 23, 29, 37, 47, 59, 71, 89, 107, 131, 163, 197, 239, 293, 353,
        431, 521, 631, 761, 919, 1103, 1327, 1597, 1931, 2333, 2801, 3371, 4049, 4861, 5839, 7013, 8419, 10103];

    readonly MemoryStream stream = new();
    readonly Dictionary<object, int> numbers = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<string, int> libraries = [];
    /// <summary>The first object of each type carries the names of its members; later ones refer to it.</summary>
    readonly Dictionary<(Type, int Members), int> described = [];
    readonly Queue<object> waiting = new();
    BinaryWriter output = null!;
    int last;

    public byte[] Write(object root)
    {
        output = new BinaryWriter(stream, Encoding.UTF8);
        int number = NumberOf(root);
        Start(Record.Header);
        output.Write(number);
        output.Write(-1);
        output.Write(1);
        output.Write(0);
        while (waiting.TryDequeue(out var item)) WriteObject(item, numbers[item]);
        Start(Record.End);
        return stream.ToArray();
    }

    void Start(Record record) => output.Write((byte)record);

    int NumberOf(object item)
    {
        if (numbers.TryGetValue(item, out int number)) return number;
        waiting.Enqueue(item);
        return numbers[item] = ++last;
    }

    // ---- objects

    void WriteObject(object item, int number)
    {
        var type = item.GetType();
        if (type.IsArray) WriteArray((Array)item, type.GetElementType()!, number);
        else if (RecordNames.IsList(type)) WriteList((IList)item, type, number);
        else if (RecordNames.IsMap(type)) WriteMap((IDictionary)item, type, number);
        else WriteKnown(item, type, number);
    }

    void WriteKnown(object item, Type type, int number)
    {
        var known = catalog.Find(type) ?? throw new SerializationException($"{type} is not in the catalogue.");
        if (type.IsEnum)
        {
            var plain = Enum.GetUnderlyingType(type);
            Begin(type, number, [("value__", plain)]);
            WritePrimitive(Convert.ChangeType(item, plain));
            return;
        }
        Begin(type, number, known.Members);
        foreach (var field in known.Fields) WriteValue(field.Field.GetValue(item), field.Field.FieldType);
    }

    void WriteList(IList list, Type type, int number)
    {
        var element = type.GetGenericArguments()[0];
        Begin(type, number, [("_items", element.MakeArrayType()), ("_size", typeof(int)), ("_version", typeof(int))]);
        var items = Array.CreateInstance(element, list.Count);
        list.CopyTo(items, 0);
        WriteValue(items, items.GetType());
        output.Write(list.Count);
        output.Write(list.Count);
    }

    void WriteMap(IDictionary map, Type type, int number)
    {
        var arguments = type.GetGenericArguments();
        var comparer = typeof(MapComparer<>).MakeGenericType(arguments[0]);
        var pairType = typeof(KeyValuePair<,>).MakeGenericType(arguments);
        (string, Type)[] members = [("Version", typeof(int)), ("Comparer", comparer), ("HashSize", typeof(int))];
        if (map.Count > 0) members = [.. members, ("KeyValuePairs", pairType.MakeArrayType())];
        Begin(type, number, members);
        output.Write(map.Count);
        Begin(comparer, ++last, []);
        output.Write(map.Count == 0 ? 0 : Array.Find(mapSizes, size => size >= map.Count) is var size and > 0 ? size : map.Count);
        if (map.Count == 0) return;
        var pairs = Array.CreateInstance(pairType, map.Count);
        int place = 0;
        foreach (DictionaryEntry entry in map) pairs.SetValue(Activator.CreateInstance(pairType, entry.Key, entry.Value), place++);
        WriteValue(pairs, pairs.GetType());
    }

    void WriteArray(Array items, Type element, int number)
    {
        if (RecordNames.IsPrimitive(element, out byte code))
        {
            Start(Record.PrimitiveArray);
            output.Write(number);
            output.Write(items.Length);
            output.Write(code);
            foreach (object item in items) WritePrimitive(item);
            return;
        }
        if (element == typeof(string) || element == typeof(object))
        {
            Start(element == typeof(string) ? Record.StringArray : Record.ObjectArray);
            output.Write(number);
            output.Write(items.Length);
        }
        else
        {
            NameLibraries(null, [("", element)]);
            Start(Record.Array);
            output.Write(number);
            output.Write((byte)0);   // one dimension, from 0
            output.Write(1);
            output.Write(items.Length);
            var (kind, more) = KindOf(element);
            output.Write((byte)kind);
            more?.Invoke();
        }
        foreach (object? item in items) WriteValue(item, element);
    }

    // ---- values inside objects

    void WriteValue(object? value, Type declared)
    {
        if (RecordNames.IsPrimitive(declared, out _)) { WritePrimitive(value!); return; }
        switch (value)
        {
            case null:
                Start(Record.Null);
                return;
            case string text:
                Start(Record.String);
                output.Write(++last);
                output.Write(text);
                return;
        }
        var type = value.GetType();
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(KeyValuePair<,>)) { WritePair(value, type); return; }
        if (type.IsValueType)
        {
            // Values stand where they are used.
            WriteKnown(value, type, ++last);
            return;
        }
        Start(Record.Reference);
        output.Write(NumberOf(value));
    }

    void WritePair(object pair, Type type)
    {
        var arguments = type.GetGenericArguments();
        Begin(type, ++last, [("key", arguments[0]), ("value", arguments[1])]);
        WriteValue(type.GetProperty("Key")!.GetValue(pair), arguments[0]);
        WriteValue(type.GetProperty("Value")!.GetValue(pair), arguments[1]);
    }

    void WritePrimitive(object value)
    {
        switch (value)
        {
            case bool v: output.Write(v); break;
            case byte v: output.Write(v); break;
            case char v: output.Write(v); break;
            case double v: output.Write(v); break;
            case short v: output.Write(v); break;
            case int v: output.Write(v); break;
            case long v: output.Write(v); break;
            case sbyte v: output.Write(v); break;
            case float v: output.Write(v); break;
            case ushort v: output.Write(v); break;
            case uint v: output.Write(v); break;
            case ulong v: output.Write(v); break;
            default: throw new SerializationException($"{value.GetType()} is no plain value.");
        }
    }

    // ---- descriptions of types

    /// <summary>Everything of an object but the values of its members, which follow.</summary>
    void Begin(Type type, int number, (string Name, Type Type)[] members)
    {
        if (!described.TryAdd((type, members.Length), number))
        {
            Start(Record.ClassWithId);
            output.Write(number);
            output.Write(described[(type, members.Length)]);
            return;
        }
        string? library = catalog.Find(type)?.Library;
        NameLibraries(library, members);
        Start(library is null ? Record.SystemClass : Record.Class);
        output.Write(number);
        output.Write(NameOf(type));
        output.Write(members.Length);
        foreach (var member in members) output.Write(member.Name);
        var kinds = members.Select(member => KindOf(member.Type)).ToArray();
        foreach (var (kind, _) in kinds) output.Write((byte)kind);
        foreach (var (_, more) in kinds) more?.Invoke();
        if (library is not null) output.Write(libraries[library]);
    }

    string NameOf(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(MapComparer<>)
        ? RecordNames.Of(typeof(List<>).MakeGenericType(type.GetGenericArguments()), catalog).Replace("Generic.List`1", "Generic.GenericEqualityComparer`1")
        : RecordNames.Of(type, catalog);

    /// <summary>A library must have been named before a record refers to it.</summary>
    void NameLibraries(string? own, (string Name, Type Type)[] members)
    {
        Name(own);
        foreach (var member in members) Name(catalog.Find(ElementOf(member.Type))?.Library);

        void Name(string? library)
        {
            if (library is null || libraries.ContainsKey(library)) return;
            libraries[library] = ++last;
            Start(Record.Library);
            output.Write(last);
            output.Write(library);
        }
    }

    static Type ElementOf(Type type) => type.IsArray ? ElementOf(type.GetElementType()!) : type;

    (Kind Kind, Action? More) KindOf(Type type)
    {
        if (RecordNames.IsPrimitive(type, out byte code)) return (Kind.Primitive, () => output.Write(code));
        if (type == typeof(string)) return (Kind.String, null);
        if (type == typeof(object)) return (Kind.Object, null);
        if (type == typeof(string[])) return (Kind.StringArray, null);
        if (type == typeof(object[])) return (Kind.ObjectArray, null);
        if (type.IsArray && RecordNames.IsPrimitive(type.GetElementType()!, out byte element)) return (Kind.PrimitiveArray, () => output.Write(element));
        if (catalog.Find(ElementOf(type)) is not { } known) return (Kind.SystemClass, () => output.Write(NameOf(type)));
        return (Kind.Class, () =>
        {
            output.Write(RecordNames.Of(type, catalog));
            output.Write(libraries[known.Library]);
        });
    }

    /// <summary>Stands for the runtime's comparer of map keys, which has no content.</summary>
    sealed class MapComparer<T>;
}
