namespace BeadSort;

using System.Numerics;
using Zolo.Engine;

/// <summary>The whole field steers the sucker: it hangs over the place that one points at, and drinks as long as the finger is down.</summary>
public class Draggable(SpaceView view) : Component
{
    Pointer? finger;
    bool isMouseOver;

    public event Action? onDragEnd;

    protected override void Awake()
    {
        view.Hovered = isOver => isMouseOver = isOver;
        view.Pressed = pointer =>
        {
            if (finger is not null || !MyGameManager.Instance!.IsShown) return;
            finger = pointer;
            GameManager.instance!.uiManager.SetGameStartPanel(false);
            MyGameManager.Instance.SuckerActivated = true;
        };
        view.Released = pointer =>
        {
            if (pointer != finger) return;
            Follow();
            finger = null;
            MyGameManager.Instance!.SuckerActivated = false;
            OnDragEnd();
        };
    }

    protected virtual void OnDragEnd() => onDragEnd?.Invoke();

    protected override void Update() => Follow();

    void Follow()
    {
        if (Pointed is { } place) MyGameManager.Instance!.Move(view.Get<BoardCamera>()!.Under(place, Bead.Lying));
    }

    /// <summary>A mouse is followed without a press as well, but not while the beads of the last one still fall.</summary>
    Vector2? Pointed =>
        finger is not null ? finger.Position
        : isMouseOver && MyGameManager.Instance!.Carried.Count == 0 && !GameManager.instance!.uiManager.IsShowingHow
            ? World.Screen.FromPixel(World.Input.Mouse, Scene.Root.Size)
        : null;
}
