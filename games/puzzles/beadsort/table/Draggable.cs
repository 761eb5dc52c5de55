namespace BeadSort;

using System.Numerics;
using Zolo.Engine;

/// <summary>The whole field steers the sucker: it hangs over the place that one points at, and drinks as long as the finger is down.</summary>
public class Draggable(SpaceView view) : Component
{
    Pointer? finger;

    public event Action? onDragEnd;

    protected override void Awake()
    {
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
        if (finger is not null) MyGameManager.Instance!.Move(view.Get<BoardCamera>()!.Under(finger.Position, Bead.Lying));
    }
}
