namespace Zolo.StageTool;

using System.Reflection;
using Zolo.App;
using Zolo.Engine;

/// <summary>
/// Every scene of the program: the registered ones as the registry makes them and by its names, and those that nobody has
/// registered, found in the assemblies beside it.
/// </summary>
static class Scenes
{
    sealed record Entry(string Name, Type Type, Func<Scene> Make)
    {
        public static Entry Of(Func<Scene> make)
        {
            var scene = make();
            return new(scene.Name, scene.GetType(), make);
        }
    }

    static readonly Lazy<List<Entry>> all = new(static () =>
    {
        List<Entry> registered = [.. Composition.Scenes.Select(static scene => Entry.Of(scene.Make))];
        var known = registered.Select(static one => one.Type).ToHashSet();
        return [.. registered, .. Types.Where(type => !known.Contains(type)).Select(static type => Entry.Of(() => Make(type)))];
    });

    static IEnumerable<Type> Types =>
        from path in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
        let name = Path.GetFileNameWithoutExtension(path)
        where name.StartsWith("Zolo.")
        from type in Assembly.Load(name).GetTypes()
        where type.IsSubclassOf(typeof(Scene)) && !type.IsAbstract && !type.IsNestedPrivate && Maker(type) is not null
        select type;

    // Arguments that all have a default are as good as none.
    static ConstructorInfo? Maker(Type type) =>
        type.GetConstructors().FirstOrDefault(static made => made.GetParameters().All(static one => one.HasDefaultValue));

    static Scene Make(Type type)
    {
        var maker = Maker(type)!;
        return (Scene)maker.Invoke([.. maker.GetParameters().Select(static one => one.DefaultValue)]);
    }

    public static IEnumerable<string> Names => all.Value.Select(static one => one.Name).Order(StringComparer.Ordinal);

    /// <summary>By the scene's name or its class, whole or the beginning of it. Of several games with one class the first is meant.</summary>
    public static Func<Scene> Find(string name)
    {
        if (all.Value.Find(one => Same(one.Name, name) || Same(one.Type.Name, name) || Same(one.Type.Name, name + "Scene")) is { } exact) return exact.Make;
        var found = all.Value.FindAll(one => Begins(one.Name, name) || Begins(one.Type.Name, name));
        return found.Count switch
        {
            1 => found[0].Make,
            0 => throw new UsageException($"There is no scene \"{name}\". There are: {string.Join(", ", Names)}."),
            _ => throw new UsageException($"\"{name}\" may be {string.Join(" or ", found.Select(static one => one.Name))}."),
        };
    }

    static bool Same(string a, string b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);
    static bool Begins(string whole, string start) => whole.StartsWith(start, StringComparison.OrdinalIgnoreCase);
}
