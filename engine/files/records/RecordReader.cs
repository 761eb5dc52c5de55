namespace Zolo.Engine;

using System.Collections;
using System.Formats.Nrbf;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;

/// <summary>Turns a decoded file into records of the catalogue. The decoder itself creates no types.</summary>
sealed class RecordReader(RecordCatalog catalog)
{
    readonly Dictionary<SerializationRecordId, object> made = [];

    public T? Read<T>(byte[] file) where T : class
    {
        using var stream = new MemoryStream(file);
        return (T?)Make(NrbfDecoder.Decode(stream), typeof(T));
    }

    object? Make(object? raw, Type wanted)
    {
        switch (raw)
        {
            case null: return wanted.IsValueType ? throw Damaged($"nothing in place of {wanted.Name}") : null;
            case PrimitiveTypeRecord plain: return Make(plain.Value, wanted);
            case SerializationRecord record when made.TryGetValue(record.Id, out var known): return Fit(known, wanted);
            case ClassRecord record when RecordNames.IsList(wanted): return MakeList(record, wanted);
            case ClassRecord record when RecordNames.IsMap(wanted): return MakeMap(record, wanted);
            case ClassRecord record: return MakeKnown(record, wanted);
            case ArrayRecord record when wanted.IsArray: return MakeArray(record, wanted.GetElementType()!);
            case ArrayRecord: throw Damaged($"a row in place of {wanted.Name}");
            default: return Fit(raw, wanted);
        }
    }

    static object Fit(object value, Type wanted) => wanted.IsInstanceOfType(value) ? value : throw Damaged($"{value.GetType().Name} in place of {wanted.Name}");

    static SerializationException Damaged(string what) => new($"The file holds {what}.");

    object MakeKnown(ClassRecord record, Type wanted)
    {
        string name = record.TypeName.FullName;
        if (catalog.Find(name) is not { } known || !wanted.IsAssignableFrom(known.Type)) throw Damaged($"a {name} in place of {wanted.Name}");
        if (known.Type.IsEnum) return Enum.ToObject(known.Type, record.GetRawValue("value__")!);
        // A member that an older file lacks keeps the value of a new record.
        object item = known.Type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])?.Invoke(null)
            ?? RuntimeHelpers.GetUninitializedObject(known.Type);
        if (!known.Type.IsValueType) made[record.Id] = item;
        bool isFamiliar = false;
        foreach (string member in record.MemberNames)
        {
            string stored = RecordField.Bare(member);
            if ((Array.Find(known.Fields, field => field.Name == stored)
                ?? Array.Find(known.Fields, field => RecordField.Plain(field.Name) == RecordField.Plain(stored))) is not { } field) continue;
            field.Field.SetValue(item, Make(record.GetRawValue(member), field.Field.FieldType));
            isFamiliar = true;
        }
        if (!isFamiliar && record.MemberNames.Any()) throw Damaged($"a {name} of which no member is known");
        return item;
    }

    object MakeList(ClassRecord record, Type wanted)
    {
        Expect(record, wanted);
        var list = (IList)Activator.CreateInstance(wanted)!;
        made[record.Id] = list;
        int size = record.GetInt32("_size");
        var items = (Array?)Make(record.GetRawValue("_items"), wanted.GetGenericArguments()[0].MakeArrayType());
        if (size < 0 || size > (items?.Length ?? 0)) throw Damaged("a list of impossible length");
        for (int i = 0; i < size; i++) list.Add(items!.GetValue(i));
        return list;
    }

    object MakeMap(ClassRecord record, Type wanted)
    {
        Expect(record, wanted);
        var map = (IDictionary)Activator.CreateInstance(wanted)!;
        made[record.Id] = map;
        if (!record.HasMember("KeyValuePairs") || record.GetArrayRecord("KeyValuePairs") is not { } pairs) return map;
        var arguments = wanted.GetGenericArguments();
        foreach (var pair in Records(pairs))
        {
            if (pair is not ClassRecord entry || Make(entry.GetRawValue("key"), arguments[0]) is not { } key) throw Damaged("a map without a key");
            map[key] = Make(entry.GetRawValue("value"), arguments[1]);
        }
        return map;
    }

    /// <summary>The runtime's own types may bear other version numbers, so only the bare name counts.</summary>
    static void Expect(ClassRecord record, Type wanted)
    {
        string name = record.TypeName.FullName;
        if (!name.StartsWith(wanted.GetGenericTypeDefinition().FullName!, StringComparison.Ordinal)) throw Damaged($"a {name} in place of {wanted.Name}");
    }

    Array MakeArray(ArrayRecord record, Type element)
    {
        if (record.Rank != 1) throw Damaged("a table in place of a row");
        if (record is SZArrayRecord<SerializationRecord> records)
        {
            var sources = records.GetArray();
            var items = Array.CreateInstance(element, sources.Length);
            made[record.Id] = items;
            for (int i = 0; i < sources.Length; i++) items.SetValue(sources[i] is null && element.IsValueType ? null : Make(sources[i], element), i);
            return items;
        }
        var plain = record.GetArray(element.MakeArrayType());
        made[record.Id] = plain;
        return plain;
    }

    static IEnumerable<SerializationRecord?> Records(ArrayRecord record) =>
        record is SZArrayRecord<SerializationRecord> records ? records.GetArray() : throw Damaged("pairs of an unknown kind");
}
