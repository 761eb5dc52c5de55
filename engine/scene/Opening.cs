namespace Zolo.Engine;

/// <summary>A scene on its way in: its pictures are drawn first, then it opens.</summary>
public sealed class Opening : Awaited
{
    readonly World world;
    readonly Func<Scene> make;

    internal Opening(World world, Func<Scene> make)
    {
        this.world = world;
        this.make = make;
        world.Persistent.Root.Run(Steps());
    }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <summary>The open scene; null before, and after a failure.</summary>
    public Scene? Scene { get; private set; }

    IEnumerator<Wait> Steps()
    {
        yield return Wait.Frame;
        Scene? scene = null;
        try { scene = make(); }
        catch (Exception problem) { Log.Error($"A scene could not be made: {problem}"); }
        if (scene is not null)
        {
            Operation? art = null;
            // Without a free file handle, say, the scene opens all the same: its pictures are then drawn when they are first seen.
            try { art = Pictures.Prepare(scene, world); }
            catch (Exception problem) { Log.Error($"The pictures of {scene.Name} could not be prepared: {problem}"); }
            while (art is { IsDone: false })
            {
                Progress = art.Progress * 0.9f;
                yield return Wait.Frame;
            }
            try { Scene = world.Open(scene); }
            catch (Exception problem) { Log.Error($"{scene.Name} could not be opened: {problem}"); }
        }
        Progress = 1;
        Release();
    }
}
