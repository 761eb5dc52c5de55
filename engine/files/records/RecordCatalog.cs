using System.Reflection;
using System.Runtime.Serialization;

namespace Zolo.Engine;

/// <summary>
/// Reads and writes .NET binary object files (MS-NRBF) that hold only the records named here, with lists, maps and
/// arrays of them. What a file names beyond that is never created: such a file counts as damaged.
/// <code>static readonly RecordCatalog records = new RecordCatalog().Add&lt;GameData&gt;("Games.GameData", "Games");</code>
/// </summary>
public sealed class RecordCatalog
{
    internal sealed record Known(Type Type, string Name, string Library, RecordField[] Fields)
    {
        public (string Name, Type Type)[] Members { get; } = [.. Fields.Select(static field => (field.Name, field.Field.FieldType))];
    }

    readonly Dictionary<Type, Known> byType = [];
    readonly Dictionary<string, Known> byName = [];

    /// <summary>Adds a class, structure, enumeration, or an interface that types a list.</summary>
    /// <param name="name">the full name under which files hold it</param>
    /// <param name="library">the library that files name; a plain name stands for version 0.0.0.0 without a key</param>
    public RecordCatalog Add<T>(string name, string library)
    {
        if (!library.Contains(',')) library += ", Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
        var known = new Known(typeof(T), name, library, RecordField.Of(typeof(T)));
        byType[typeof(T)] = known;
        byName[name] = known;
        return this;
    }

    internal Known? Find(Type type) => byType.GetValueOrDefault(type);
    internal Known? Find(string name) => byName.GetValueOrDefault(name);

    public byte[] Write<T>(T root) where T : class => new RecordWriter(this).Write(root);

    /// <summary>Throws when the file is damaged or holds anything that is not in the catalogue.</summary>
    public T? Read<T>(byte[] file) where T : class => new RecordReader(this).Read<T>(file);
}

/// <summary>One stored field of a record, under the name that files give it.</summary>
sealed record RecordField(string Name, FieldInfo Field)
{
    public static RecordField[] Of(Type type)
    {
        if (type.IsInterface || type.IsEnum) return [];
        var fields = new List<RecordField>();
        for (var owner = type; owner is not null && owner != typeof(object) && owner != typeof(ValueType); owner = owner.BaseType)
            foreach (var field in owner.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.IsDefined(typeof(IgnoreDataMemberAttribute))) continue;
                // Private fields of a base class carry its name, so that they cannot clash.
                fields.Add(new(owner == type || !field.IsPrivate ? field.Name : owner.Name + "+" + field.Name, field));
            }
        return [.. fields];
    }
}
