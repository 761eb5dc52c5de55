namespace Zolo.Chess;

using Zolo.Engine;

/// <summary>Where the computer's answers, found beside the game, come back to it.</summary>
public sealed class EngineHelper : Component
{
    World world = null!;

    protected override void Awake()
    {
        Publish();
        world = World;
    }

    public static EngineHelper Instance() =>
        World.Published<EngineHelper>() ?? throw new InvalidOperationException("There is no EngineHelper: add one to the scene.");

    /// <summary>May be called from any thread. What comes after the scene has closed is forgotten.</summary>
    public void Enqueue(IEnumerator<Wait> action) => world.Post(() =>
    {
        if (!IsDestroyed) Run(Scene.Suspended ? WhenFree(action) : action);
    });

    /// <summary>An open panel holds the game: what comes meanwhile happens when it closes.</summary>
    static IEnumerator<Wait> WhenFree(IEnumerator<Wait> action)
    {
        yield return Wait.Frame;
        yield return Wait.For(action);
    }

    public void Enqueue(Action action) => Enqueue(ActionWrapper(action));

    public IEnumerator<Wait> ActionWrapper(Action a)
    {
        a();
        yield return Wait.Frame;
    }

    public void MoveAI(string s)
    {
        Data.AiMoveStr = s;
        BoardScript.Instance?.MoveAiTarget(AIToProtocol.GetAIMove(s));
        Log.Info("-------------------->>>> In MoveAI" + s);
    }

    // ---- given

    public static bool Exists() => World.Published<EngineHelper>() is not null;

    /// <returns>true once the action has run, or what went wrong in it</returns>
    public Task<bool> EnqueueAsync(Action action)
    {
        TaskCompletionSource<bool> done = new();
        Enqueue(() =>
        {
            try
            {
                action();
                done.SetResult(true);
            }
            catch (Exception problem) { done.SetException(problem); }
        });
        return done.Task;
    }
}
