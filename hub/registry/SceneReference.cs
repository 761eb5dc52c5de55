namespace ZoloKit.GameManagementSystem;

using Zolo.Engine;

/// <summary>A scene by its name, with the way to make it. A missing reference and an empty name both mean: no scene.</summary>
public sealed class SceneReference(string scenePath = "", Func<Scene>? make = null)
{
    Type? type;

    public string ScenePath { get; } = scenePath;

    /// <summary>Makes the scene and gives it the name by which the loader knows it.</summary>
    public Scene Make()
    {
        var scene = make?.Invoke() ?? throw new InvalidOperationException($"Nobody knows how to make the scene \"{ScenePath}\".");
        scene.Name = ScenePath;
        return scene;
    }

    public static SceneReference To<T>(string scenePath) where T : Scene, new() => new(scenePath, static () => new T()) { type = typeof(T) };

    /// <summary>Whether this is the way to a scene that somebody has made without it.</summary>
    public bool LeadsTo(Scene scene) => type == scene.GetType();

    public override string ToString() => ScenePath;
}

public static class SceneReferences
{
    /// <summary>Whether a scene is given at all.</summary>
    public static bool IsGiven([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneReference? reference) =>
        !string.IsNullOrEmpty(reference?.ScenePath);
}
