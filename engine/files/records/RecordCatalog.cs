namespace Zolo.Engine;

using System.Reflection;
using System.Runtime.Serialization;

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

/// <summary>
/// One stored field of a record. Files give it its own name alone, whichever class of the hierarchy declares it, so that a
/// class can be renamed or split and what was saved stays readable.
/// </summary>
sealed record RecordField(string Name, FieldInfo Field)
{
    public static RecordField[] Of(Type type)
    {
        if (type.IsInterface || type.IsEnum) return [];
        var fields = new List<RecordField>();
        for (var owner = type; owner is not null && owner != typeof(object) && owner != typeof(ValueType); owner = owner.BaseType)
            foreach (var field in owner.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.IsDefined(typeof(IgnoreDataMemberAttribute))) fields.Add(new(field.Name, field));
        if (fields.CountBy(static field => field.Name).FirstOrDefault(static name => name.Value > 1) is { Key: { } twice })
            throw new ArgumentException($"{type} and a class above it both have a field {twice}.");
        return [.. fields];
    }

    /// <summary>Older files put the declaring class before the names of some fields: "Base+name".</summary>
    public static string Bare(string stored) => stored[(stored.LastIndexOf('+') + 1)..];

    /// <summary>A property's field bears its name in brackets; what was one may have become the other.</summary>
    public static string Plain(string name) => name.StartsWith('<') ? name[1..name.IndexOf('>')] : name;
}
