using Zolo.Engine;

/// <summary>Takes the end of a drag on its node, so that nothing above hears of it, and does nothing with it.</summary>
public sealed class DragEventTracker : Component
{
    protected override void Awake() => Node.DragEnded ??= OnEndDrag;

    public void OnEndDrag(Pointer pointer) { }
}

/// <summary>Marks a node whose grid is set up where the scene is built.</summary>
public sealed class GridConfigurator : Component;
