namespace Zolo.Engine;

/// <summary>The objects behind the static doors of managers and of classes that hold a game's state.</summary>
public sealed partial class World
{
    readonly Dictionary<Type, Component> published = [];
    readonly Dictionary<Type, object> owned = [];

    /// <summary>The component of that type that published itself last; null once it has been destroyed.</summary>
    public static T? Published<T>() where T : Component => Current.published.GetValueOrDefault(typeof(T)) as T;

    /// <summary>An object that lives as long as this world, made when first asked for. Static classes keep their state in one.</summary>
    public static T Own<T>() where T : class, new()
    {
        if (!Current.owned.TryGetValue(typeof(T), out var state)) Current.owned[typeof(T)] = state = new T();
        return (T)state;
    }

    internal void Publish(Component component)
    {
        // Reached by its own type and by those it derives from: a game's controller is also the kit's controller.
        for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!) published[type] = component;
    }

    internal bool IsPublished(Type type) => published.ContainsKey(type);

    internal void Unpublish(Component component)
    {
        for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
            if (published.GetValueOrDefault(type) == component) published.Remove(type);
    }
}
