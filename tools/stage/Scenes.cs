using System.Reflection;
using Zolo.Engine;

namespace Zolo.StageTool;

/// <summary>Every scene of the program, registered or not, found in the assemblies beside it.</summary>
static class Scenes
{
    static IEnumerable<Type> Types =>
        from path in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
        let name = Path.GetFileNameWithoutExtension(path)
        where name.StartsWith("Zolo.")
        from type in Assembly.Load(name).GetTypes()
        where type.IsSubclassOf(typeof(Scene)) && !type.IsAbstract && !type.IsNestedPrivate && Maker(type) is not null
        select type;

    // Arguments that all have a default are as good as none.
    static ConstructorInfo? Maker(Type type) => type.GetConstructors().FirstOrDefault(static made => made.GetParameters().All(static one => one.HasDefaultValue));

    static Scene Make(Type type)
    {
        var maker = Maker(type)!;
        return (Scene)maker.Invoke([.. maker.GetParameters().Select(static one => one.DefaultValue)]);
    }

    public static IEnumerable<string> Names => Types.Select(static type => Make(type).Name).Order();

    /// <summary>By the scene's name or its class, whole or the beginning of it.</summary>
    public static Func<Scene> Find(string name)
    {
        var known = Types.Select(static type => (Type: type, Make(type).Name)).ToArray();
        var found = known.Where(one => Same(one.Name, name) || Same(one.Type.Name, name) || Same(one.Type.Name, name + "Scene")).ToArray();
        if (found.Length == 0) found = [.. known.Where(one => one.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase) || one.Type.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase))];
        return found.Length switch
        {
            1 => () => Make(found[0].Type),
            0 => throw new UsageException($"There is no scene \"{name}\". There are: {string.Join(", ", known.Select(static one => one.Name).Order())}."),
            _ => throw new UsageException($"\"{name}\" may be {string.Join(" or ", found.Select(static one => one.Name))}."),
        };
    }

    static bool Same(string a, string b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);
}
