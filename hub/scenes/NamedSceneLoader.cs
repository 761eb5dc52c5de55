using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.SceneManagementSystem;

/// <summary>
/// The loader of the older games: it finds scenes by parts of their names ("game_scene", "lobby_scene") and counts how
/// often each was loaded. The change itself is the game manager's, so that there is never more than one under way.
/// </summary>
public sealed class SceneLoader : Component
{
    readonly Dictionary<string, int> sceneLoadCounter = [];

    public static SceneLoader? instance => World.Published<SceneLoader>();

    /// <summary>Where <see cref="LoadMainMenu"/> leads; without a name to the main lobby.</summary>
    public string m_LobbySceneName { get; init; } = "";
    public Orientation m_MainMenuOrientation { get; init; } = Orientation.Portrait;

    /// <summary>Told the scene that went and the scene that came.</summary>
    public event Action<string, string>? OnSceneReplace;

    protected override void Awake() => Publish();
    protected override void OnDestroy() => OnSceneReplace = null;

    public void LoadGameScene(string sceneName, Orientation orientation) =>
        Request("load " + sceneName, () => Replace(World.Scenes.LastOrDefault(IsReplaceable), sceneName, orientation));

    public void ReloadCurrentGameScene() => Request("reload", () =>
    {
        if (World.Scenes.FirstOrDefault(static scene => scene.Name.Contains("game_scene")) is { } scene)
            Replace(scene, scene.Name, World.Screen.Orientation);
    });

    public int GetLoadCountByScene(string scenName) => sceneLoadCounter.GetValueOrDefault(scenName);

    static bool IsReplaceable(Scene scene) => scene.Name.Contains("game_scene") || scene.Name.Contains("lobby_scene");

    /// <summary>Looks for the scenes when its turn comes: until then another change may be under way.</summary>
    static void Request(string name, Action replace) => GameManager.Instance?.Request("older loader: " + name, replace);

    void Replace(Scene? old, string next, Orientation orientation, bool forceLoad = false)
    {
        if (GameManager.Instance is not { } manager || manager.m_SceneLoader.Find(next) is not { } scene)
        {
            Log.Error("SceneLoader: SceneToLoad is not valid");
            return;
        }
        if (old is null && !forceLoad) { Log.Error("SceneLoader: SceneToUnload is not valid"); return; }
        if (old is null) Log.Info("SceneLoader: SceneToUnload is not valid. Still loading the desired scene.");
        Log.Info("SceneLoader: Scene Load/Replacement started!");
        sceneLoadCounter[next] = GetLoadCountByScene(next) + 1;
        manager.m_SceneLoader.OnSceneLoaderStateChange += LogStep;
        manager.ReplaceScene(old, scene, orientation, () =>
        {
            Log.Info("SceneLoader: Scene replacement finished!");
            OnSceneReplace?.Invoke(old?.Name ?? "", next);
        });
    }

    static void LogStep(object? sender, SceneLoaderStates step)
    {
        switch (step.State)
        {
            case LoadState.UNLOAD_START: Log.Info("SceneLoader: Unloading scene -> " + step.SceneUnloaded?.ScenePath); break;
            case LoadState.UNLOAD_FINISH: Log.Info("SceneLoader: Unload finished"); break;
            case LoadState.LOAD_START: Log.Info("SceneLoader: Loading started"); break;
            case LoadState.LOAD_FINISH: Log.Info("SceneLoader: Loading finished"); break;
            case LoadState.TRANSITION_FINISH: ((ZoloKit.SceneManagementSystem.SceneLoader)sender!).OnSceneLoaderStateChange -= LogStep; break;
        }
    }

    // ---- given

    /// <param name="forceLoad">loads the lobby also where there is no scene to replace</param>
    public void LoadMainMenu(bool forceLoad)
    {
        string lobby = m_LobbySceneName.Length > 0 ? m_LobbySceneName : GameManager.Instance?.MainLobby?.LobbyScene.ScenePath ?? "";
        Request("load " + lobby, () => Replace(World.Scenes.FirstOrDefault(IsReplaceable), lobby, m_MainMenuOrientation, forceLoad));
    }
}

/// <summary>The curtain of the older loader: the same one as everybody's, under its older name.</summary>
public sealed class LoadingScreen : Component
{
    public static LoadingScreen? instance => World.Published<LoadingScreen>();

    static ZoloKit.Utility.LoadingScreen? Curtain => ZoloKit.Utility.LoadingScreen.Instance;

    protected override void Awake() => Publish();

    // ---- given

    public float TransitIn(float duration, Action? callback) => Curtain?.TransitIn(duration, callback) ?? 0;
    public float TransitOut(float duration, Action? callback) => Curtain?.TransitOut(duration, callback) ?? 0;
    public void ToggleProgressBar(bool toggle) => Curtain?.ToggleProgressBar(toggle);
    public void SetProgress(float progress) => Curtain?.SetProgress(progress);
    public void SetLoadingText(string text) => Curtain?.SetLoadingText(text);
    public void ResetLoadingText() => SetLoadingText("Loading...");
}
