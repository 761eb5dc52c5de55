namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A window onto something longer than itself, moved by drag, flick and wheel. A drag across its direction goes to the
/// scroll view around it.
/// </summary>
public sealed class ScrollView : Node
{
    const float wheelStep = 110, friction = 3.2f, spring = 14;

    float offset, speed, goal = float.NaN;
    bool held;

    /// <param name="across">scrolls sideways instead of up and down</param>
    public ScrollView(Node content, bool across = false)
    {
        Across = across;
        Clips = true;
        Content = Add(content);
        content.Pivot = content.Anchor = Vector2.Zero;
        content.Position = Vector2.Zero;
        DragStarted = OnDragStarted;
        DragMoved = pointer => { if (held) Drag(Along(pointer.Delta)); };
        DragEnded = pointer => { if (held) speed = -Along(pointer.Speed); held = false; };
        Pressed = _ => { speed = 0; goal = float.NaN; };
        Scrolled = OnWheel;
        Attach(new Motion(this));
    }

    public Node Content { get; }

    /// <summary>Scrolls sideways instead of up and down.</summary>
    public bool Across { get; set; }

    /// <summary>Units over which what slides out at the upper or left edge fades away, instead of being cut.</summary>
    public float FadeEdge { get; init; }

    static readonly SKPaint mask = new() { BlendMode = SKBlendMode.DstIn };
    SKShader? fade;
    bool fading;

    protected override void Draw(Painter painter)
    {
        // A layer of the whole view is dear where the processor draws.
        fading = FadeEdge > 0 && offset > 0.5f && Graphics.Gpu is not null;
        if (fading) painter.CanvasFor(Size).SaveLayer(new SKRect(0, 0, Width, Height), null);
    }

    protected override void DrawOver(Painter painter)
    {
        if (!fading) return;
        mask.Shader = fade ??= SKShader.CreateLinearGradient(default, Across ? new SKPoint(FadeEdge, 0) : new SKPoint(0, FadeEdge),
            [SKColors.Transparent, SKColors.White], SKShaderTileMode.Clamp);
        painter.CanvasFor(Size).DrawRect(0, 0, Width, Height, mask);
        painter.CanvasFor(0).Restore();
    }

    protected override void OnDestroyed() => fade?.Dispose();

    /// <summary>Called when the position has changed.</summary>
    public Action? Moved { get; set; }

    /// <summary>Called when a finger or the wheel begins to move it.</summary>
    public Action? TakenByHand { get; set; }

    public float Longest => Math.Max(0, Along(Content.Size) - Along(Size));

    /// <summary>How far it is scrolled, in canvas units.</summary>
    public float Offset
    {
        get => offset;
        set
        {
            if (offset == value) return;
            offset = value;
            Content.Position = Across ? new(-value, 0) : new(0, -value);
            Moved?.Invoke();
        }
    }

    public void ScrollTo(float offset, double seconds)
    {
        speed = 0;
        goal = float.NaN;
        this.Tween(() => Offset, o => Offset = o, Math.Clamp(offset, 0, Longest), seconds);
    }

    float Along(Vector2 size) => Across ? size.X : size.Y;

    void OnDragStarted(Pointer pointer)
    {
        var way = pointer.Position - pointer.Start;
        bool ours = (MathF.Abs(way.X) > MathF.Abs(way.Y)) == Across;
        if (!ours && Parent?.GetAbove<ScrollView>() is { } outer) { pointer.HandDragTo(outer); return; }
        held = true;
        speed = 0;
        goal = float.NaN;
        this.StopMotion();
        TakenByHand?.Invoke();
    }

    void Drag(float way)
    {
        // Past the ends it follows the finger only half as far.
        bool past = offset < 0 || offset > Longest;
        Offset -= past ? way * 0.5f : way;
    }

    void OnWheel(Vector2 notches)
    {
        // Two fingers on a touchpad never go quite straight: the longer way counts.
        bool ours = (MathF.Abs(notches.X) > MathF.Abs(notches.Y)) == Across;
        float way = ours ? Along(notches) : Across && Parent?.GetAbove<ScrollView>() is null ? notches.Y : 0;
        if (way == 0 || Longest <= 0)
        {
            Parent?.GetAbove<ScrollView>()?.OnWheel(notches);
            return;
        }
        speed = 0;
        TakenByHand?.Invoke();
        goal = Math.Clamp((float.IsNaN(goal) ? offset : goal) + way * wheelStep, 0, Longest);
    }

    void Glide(float seconds)
    {
        if (held || seconds <= 0) return;
        float end = Math.Clamp(offset, 0, Longest);
        if (!float.IsNaN(goal))
        {
            Offset += (goal - offset) * (1 - MathF.Exp(-spring * seconds));
            if (MathF.Abs(goal - offset) < 0.5f) { Offset = goal; goal = float.NaN; }
        }
        else if (offset != end)
        {
            speed = 0;
            Offset += (end - offset) * (1 - MathF.Exp(-spring * seconds));
            if (MathF.Abs(end - offset) < 0.5f) Offset = end;
        }
        else if (speed != 0)
        {
            Offset += speed * seconds;
            speed *= MathF.Exp(-friction * seconds);
            if (MathF.Abs(speed) < 12) speed = 0;
        }
    }

    sealed class Motion(ScrollView view) : Component
    {
        protected override void Update() => view.Glide(World.RealDelta);
    }
}
