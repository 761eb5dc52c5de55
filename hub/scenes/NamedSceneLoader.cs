using Zolo.Engine;

/// <summary>
/// The loader of the older games: it finds scenes by parts of their names ("game_scene", "lobby_scene") and counts how
/// often each was loaded. A new request replaces the running one. New games go through the game manager.
/// </summary>
public sealed class SceneLoader : Component
{
    static readonly string[] replaceable = ["game_scene", "lobby_scene"];

    readonly Dictionary<string, int> sceneLoadCounter = [];

    public static SceneLoader? instance => World.Published<SceneLoader>();

    public string m_LobbySceneName { get; init; } = "";
    public Orientation m_MainMenuOrientation { get; init; } = Orientation.Portrait;

    /// <summary>How a scene is made from its name.</summary>
    public Func<string, Scene?> MakeScene { get; init; } = static _ => null;

    /// <summary>Told the scene that went and the scene that came.</summary>
    public event Action<string, string>? OnSceneReplace;

    protected override void Awake() => Publish();
    protected override void OnDestroy() => OnSceneReplace = null;

    public void LoadGameScene(string sceneName, Orientation orientation) =>
        Replace(World.Scenes.LastOrDefault(static scene => IsNamed(scene, replaceable)), sceneName, orientation, forceLoad: false);

    public void LoadMainMenu(bool forceLoad) =>
        Replace(World.Scenes.FirstOrDefault(static scene => IsNamed(scene, replaceable)), m_LobbySceneName, m_MainMenuOrientation, forceLoad);

    public void ReloadCurrentGameScene()
    {
        if (World.Scenes.FirstOrDefault(static scene => IsNamed(scene, "game_scene")) is { } scene)
            Replace(scene, scene.Name, World.Screen.Orientation, forceLoad: false);
    }

    public int GetLoadCountByScene(string scenName) => sceneLoadCounter.GetValueOrDefault(scenName);

    static bool IsNamed(Scene scene, params string[] parts) => parts.Any(scene.Name.Contains);

    void Replace(Scene? old, string next, Orientation orientation, bool forceLoad)
    {
        StopSteps();
        if (string.IsNullOrWhiteSpace(next)) { Log.Error("SceneLoader: SceneToLoad is not valid"); return; }
        if (old is null && !forceLoad) { Log.Error("SceneLoader: SceneToUnload is not valid"); return; }
        if (old is null) Log.Info("SceneLoader: SceneToUnload is not valid. Still loading the desired scene.");
        else old.Suspended = true;
        Run(Steps(old, next, orientation));
    }

    IEnumerator<Wait> Steps(Scene? old, string next, Orientation orientation)
    {
        Log.Info("SceneLoader: Scene Load/Replacement started!");
        sceneLoadCounter[next] = GetLoadCountByScene(next) + 1;
        var screen = LoadingScreen.instance;
        yield return Wait.RealSeconds(screen?.TransitIn(-1, null) ?? 0);
        screen?.ToggleProgressBar(true);
        screen?.SetProgress(0);
        if (old is not null)
        {
            Log.Info("SceneLoader: Unloading scene -> " + old.Name);
            World.Close(old);
            screen?.SetProgress(0.5f);
            Log.Info("SceneLoader: Unload finished");
        }
        if (World.Screen.Orientation != orientation)
        {
            Log.Info("SceneLoader: Changing orientation to " + orientation);
            World.Screen.Orientation = orientation;
        }
        Log.Info("SceneLoader: Loading started");
        var opening = World.OpenAsync(() => Make(next));
        while (!opening.IsDone)
        {
            screen?.SetProgress(old is null ? Math.Clamp(opening.Progress, 0.2f, 1) : 0.5f + opening.Progress / 2);
            yield return Wait.Frame;
        }
        Log.Info("SceneLoader: Loading finished");
        screen?.SetProgress(1);
        yield return Wait.RealSeconds(0.1);
        screen?.ToggleProgressBar(false);
        yield return Wait.RealSeconds(screen?.TransitOut(-1, null) ?? 0);
        Log.Info("SceneLoader: Scene replacement finished!");
        OnSceneReplace?.Invoke(old?.Name ?? "", next);
    }

    Scene Make(string name)
    {
        var scene = MakeScene(name) ?? throw new ArgumentException($"There is no scene \"{name}\".");
        scene.Name = name;
        return scene;
    }
}

/// <summary>The curtain of the older loader: the same one as everybody's, under its older name.</summary>
public sealed class LoadingScreen : Component
{
    public static LoadingScreen? instance => World.Published<LoadingScreen>();

    static ZoloKit.Utility.LoadingScreen? Curtain => ZoloKit.Utility.LoadingScreen.Instance;

    protected override void Awake() => Publish();

    public float TransitIn(float duration, Action? callback) => Curtain?.TransitIn(duration, callback) ?? 0;
    public float TransitOut(float duration, Action? callback) => Curtain?.TransitOut(duration, callback) ?? 0;
    public void ToggleProgressBar(bool toggle) => Curtain?.ToggleProgressBar(toggle);
    public void SetProgress(float progress) => Curtain?.SetProgress(progress);
    public void SetLoadingText(string text) => Curtain?.SetLoadingText(text);
    public void ResetLoadingText() => SetLoadingText("Loading...");
}
