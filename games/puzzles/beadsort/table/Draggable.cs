namespace BeadSort;

using System.Numerics;
using Zolo.Engine;

/// <summary>The whole field steers the sucker: it goes the finger's way and drinks as long as the finger is down.</summary>
public class Draggable(SpaceView view) : Component
{
    Pointer? finger;
    Vector2 touchStartPos;

    /// <summary>How far the sucker moves for a unit of the canvas: just as far as the finger.</summary>
    public Vector2 dragMultiplayer { get; init; } = new(Follows, -0.0148f);

    public const float Follows = 0.0128f;

    public event Action? onDragEnd;

    protected override void Awake()
    {
        view.Pressed = pointer =>
        {
            if (finger is not null || !MyGameManager.Instance!.IsShown) return;
            (finger, touchStartPos) = (pointer, pointer.Position);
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
        if (finger is null) return;
        var way = (finger.Position - touchStartPos) * dragMultiplayer * view.Get<BoardCamera>()!.Unit;
        touchStartPos = finger.Position;
        MyGameManager.Instance!.Move(way.X, way.Y);
    }
}
