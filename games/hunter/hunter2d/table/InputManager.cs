namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>Turns the finger on the ground into places and guards. It goes on telling as long as the finger is down.</summary>
public sealed class InputManager : Component
{
    const float touchRadius = 0.15f, least = 0.25f;

    static readonly Vector2 nowhere = new(float.PositiveInfinity);

    Pointer? pointer;
    Vector2 prevClickPos = nowhere, seen;
    bool wasAlone;

    public static InputManager? instance => World.Published<InputManager>();

    /// <summary>The ground or an obstacle was touched, at <see cref="clickPosition"/>.</summary>
    public Action? onClickGround { get; set; }
    public Action<EnemyEntity>? onClickEnemy { get; set; }

    public float snapValue { get; init; } = 0.25f;
    public Vector2 clickPosition { get; private set; }
    public bool hasControl { get; set; }

    public override int Order => -15;

    protected override void Awake()
    {
        if (instance is not null)
        {
            Log.Error("Multiple instances of Input Manager!");
            Node.Destroy();
            return;
        }
        Publish();
        Node.Pressed = OnPointerEnter;
        Node.Released = released =>
        {
            if (!released.IsCancelled && released.Meant != seen) Update();   // the end of its way came with this frame
            OnPointerExit();
        };
        wasAlone = World.Input.OneFingerOnly;
        World.Input.OneFingerOnly = true;
    }

    protected override void Start()
    {
        if (GameManager.instance is { isFirst: false }) After(1.5, InitialControlDelay);
    }

    public void InitialControlDelay() => hasControl = true;

    public void OnPointerEnter(Pointer pointer)
    {
        this.pointer = pointer;
        Update();   // a tap may be over before the next frame
    }

    public void OnPointerExit() => pointer = null;

    protected override void Update()
    {
        if (pointer is null || !hasControl || GameManager.instance is not { isPlayerDead: false, isLevelComplete: false, isPaused: false }) return;
        seen = pointer.Meant;
        var touched = Ground.FromSeen(Scene.Camera.ToWorld(seen));
        clickPosition = MathHelpers.RoundTransform(touched, snapValue, fixEdges: true);
        bool isNear = Vector2.Distance(clickPosition, prevClickPos) < least;
        prevClickPos = clickPosition;
        if (isNear) return;
        // The middle of the cell may lie beside a guard whose edge was clicked.
        if ((EnemyManager.instance?.Touched(touched, touchRadius) ?? EnemyManager.instance?.Touched(clickPosition, touchRadius)) is { } enemy)
        {
            if (enemy.Node.Tag != EnemyTag) return;
            prevClickPos = nowhere;
            onClickEnemy?.Invoke(enemy);
            return;
        }
        prevClickPos = nowhere;
        onClickGround?.Invoke();
    }

    /// <summary>Only who bears it can be chosen as a target.</summary>
    public const string EnemyTag = "Enemy";

    protected override void OnDestroy()
    {
        if (instance == this) World.Input.OneFingerOnly = wasAlone;
    }

    // ---- given

    /// <summary>A finger is on the ground. A mouse that only hovers is none.</summary>
    public bool pointerInsideInputArea => pointer is not null;
}

/// <summary>The whole window hears the finger, also beside the canvas.</summary>
sealed class PlayArea : Node
{
    public PlayArea() : base("Play area") => this.Fill();

    public override bool Contains(Vector2 local) => true;
}
