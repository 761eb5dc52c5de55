namespace BeadSort;

using Zolo.Engine;

/// <summary>Steers the practice sucker: one hears that it lets go.</summary>
public sealed class MyDraggable(SpaceView view) : Draggable(view)
{
    protected override void OnDragEnd()
    {
        GameManager.instance!.PlayBeadDropClip();
        base.OnDragEnd();
    }
}
