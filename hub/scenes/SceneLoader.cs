namespace ZoloKit.SceneManagementSystem;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.Utility;

/// <summary>
/// Replaces the scene that is shown by another, behind the loading screen. The persistent scene stays. Only the game
/// manager calls it, one swap at a time.
/// </summary>
public sealed class SceneLoader : Component
{
    const float fade = 0.25f;

    readonly List<SceneReference?> registered = [];
    /// <summary>What was opened here last. A game that no list names has scenes too.</summary>
    (Scene Scene, SceneReference Way)? opened;
    IReadOnlyList<SceneReference> gameScenes = [];

    /// <summary>Turned off, scenes change without the loading screen.</summary>
    public bool m_HasSceneTransition { get; set; } = true;

    /// <summary>Tells the steps of a swap.</summary>
    public event EventHandler<SceneLoaderStates>? OnSceneLoaderStateChange;

    public bool IsSwapping { get; private set; }

    /// <param name="otherLobbyScenes">the main lobby's scene first</param>
    public void Initialize(SceneReference persistentScene, List<SceneReference?> loadingScenes, List<SceneReference?> modeSelectionScenes,
        List<SceneReference> gameScenes, List<SceneReference> otherLobbyScenes)
    {
        _ = persistentScene;   // never registered, so never unloaded
        this.gameScenes = gameScenes;
        registered.Clear();
        registered.AddRange([.. otherLobbyScenes, .. loadingScenes, .. modeSelectionScenes, .. gameScenes]);
    }

    /// <summary>Replaces the scene that is shown. Without a scene nothing happens.</summary>
    public void LoadScene(SceneReference? sceneToLoad, Orientation orientation, Action? onFinish)
    {
        if (!sceneToLoad.IsGiven()) return;
        Swap(Shown(registered), sceneToLoad, orientation, onFinish);
    }

    /// <summary>Closes the play scene that is shown and opens it afresh.</summary>
    public void ReloadGameScene(Orientation orientation, Action? action)
    {
        if (opened is { } last && World.Scenes.Contains(last.Scene)
            && GameManager.Instance?.CurrentGame?.GameScenes.Any(way => way.ScenePath == last.Way.ScenePath) == true)
        {
            Swap(last.Scene, last.Way, orientation, action);
            return;
        }
        foreach (var way in gameScenes)
            if (World.Scenes.FirstOrDefault(scene => scene.Name == way.ScenePath) is { } scene)
            {
                Swap(scene, way, orientation, action);
                return;
            }
        Log.Info("No Game Scene found to reload");
    }

    /// <summary>Whether the open game, or else the open lobby, stands upright.</summary>
    public static bool IsPortrait()
    {
        Log.Info(" >>>>>>>>>>>> CALLED >>>>>>>>>>>>>>" + World.Current.Screen.Orientation);
        var manager = GameManager.Instance;
        var orientation = Orientation.Portrait;
        if (manager?.CurrentGame is { } game) Log.Info(" >>>>>>>>>>>> GameSceneOrientation >>>>>>>>>>>>>>" + (orientation = game.GameSceneOrientation));
        else if (manager?.CurrentLobby is { } lobby) Log.Info(" >>>>>>>>>>>> CurrentLobbyOrientation >>>>>>>>>>>>>>" + (orientation = lobby.Orientation));
        bool isWide = orientation == Orientation.Any ? World.Current.Screen.IsWide : orientation == Orientation.Landscape;
        if (isWide) Log.Info("Landscape >>>>>>>> ");
        return !isWide;
    }

    Scene? Shown(IEnumerable<SceneReference?> known)
    {
        if (opened is { } last && World.Scenes.Contains(last.Scene)) return last.Scene;
        var paths = known.Where(SceneReferences.IsGiven).Select(reference => reference!.ScenePath).ToHashSet();
        return World.Scenes.FirstOrDefault(scene => paths.Contains(scene.Name));
    }

    /// <summary>The registered scene of that name.</summary>
    internal SceneReference? Find(string path) => registered.Find(reference => reference.IsGiven() && reference.ScenePath == path);

    /// <param name="turnsFirst">turns the screen before the new scene is made, and not when it stands there</param>
    internal void Swap(Scene? old, SceneReference next, Orientation orientation, Action? onFinish, bool turnsFirst = false)
    {
        IsSwapping = true;
        // From here on the old scene only stands there: it must not play, or save, behind the curtain.
        old?.Hold();
        Run(SwapSteps(old, next, orientation, onFinish, turnsFirst));
    }

    IEnumerator<Wait> SwapSteps(Scene? old, SceneReference next, Orientation orientation, Action? onFinish, bool turnsFirst)
    {
        var screen = LoadingScreen.Instance;
        float least = turnsFirst ? 0.2f : 0;
        Tell(LoadState.TRANSITION_START, old, next);
        if (m_HasSceneTransition && screen is not null)
        {
            float seconds = screen.TransitIn(fade, null);
            screen.SetLoadingText("Loading...");
            screen.ToggleProgressBar(true);
            if (turnsFirst) screen.SetProgress(least);
            yield return Wait.RealSeconds(seconds);
        }
        if (old is not null)
        {
            Tell(LoadState.UNLOAD_START, old, next);
            World.Close(old);
            screen?.SetProgress(0.5f);
            Tell(LoadState.UNLOAD_FINISH, old, next);
            yield return Wait.Frame;
        }
        if (turnsFirst) Turn(orientation);
        // The very first scene would wait long for its turn among all that is being prepared then.
        if (SafeFile.MayBeHeld(DataFolder.Path)) yield return Wait.Aside(static () => SafeFile.AwaitOthers(DataFolder.Path));
        if (SafeFile.IsFailing)
        {
            // Between two scenes nobody has a stored value in hand, and what could not be opened may be by now.
            Preferences.ReadAgain();
            GlobalSettings.instance.ReadAgain();
            DataManager.Instance?.ReadAgain();
        }
        Tell(LoadState.LOAD_START, old, next);
        var opening = World.OpenAsync(next.Make);
        while (!opening.IsDone)
        {
            screen?.SetProgress(old is null ? Math.Max(least, opening.Progress) : 0.5f + opening.Progress / 2);
            yield return Wait.Frame;
        }
        Tell(LoadState.LOAD_FINISH, old, next);
        Turn(orientation);
        bool failed = opening.Scene is null;
        opened = opening.Scene is { } scene ? (scene, next) : null;
        if (!failed && m_HasSceneTransition && screen is not null) yield return Wait.RealSeconds(screen.TransitOut(fade, null));
        screen?.ToggleProgressBar(false);
        IsSwapping = false;
        Tell(LoadState.TRANSITION_FINISH, old, next);
        if (failed) GameManager.Instance?.OnSceneFailed(next);
        else onFinish?.Invoke();
    }

    void Turn(Orientation orientation)
    {
        if (World.Screen.Orientation == orientation) return;
        Log.Info("SceneLoader: Changing orientation to " + orientation);
        World.Screen.Orientation = orientation;
    }

    void Tell(LoadState state, Scene? old, SceneReference next) =>
        OnSceneLoaderStateChange?.Invoke(this, new SceneLoaderStates { State = state, SceneLoaded = next, SceneUnloaded = old is null ? null : new(old.Name) });

    protected override void OnDestroy() => OnSceneLoaderStateChange = null;

    // ---- given

    public void LoadLobby(SceneReference? lobbyScene, Orientation orientation, Action? onFinish) => LoadScene(lobbyScene, orientation, onFinish);
}

public enum LoadState { NONE, TRANSITION_START, UNLOAD_START, UNLOAD_FINISH, LOAD_START, LOAD_FINISH, TRANSITION_FINISH }

public sealed class SceneLoaderStates : EventArgs
{
    public SceneReference? SceneUnloaded { get; set; }
    public SceneReference? SceneLoaded { get; set; }
    public LoadState State { get; set; }
}
