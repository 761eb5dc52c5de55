using System.Numerics;
using Zolo.Engine;

/// <summary>One kind of motion with which a panel comes and goes.</summary>
public sealed class AnimationProperty<T>
{
    public bool m_Enabled { get; init; } = true;
    /// <summary>Where it stands while shown.</summary>
    public required T m_Target { get; init; }
    public float m_ShowDelay { get; init; }
    public float m_ShowDuration { get; init; } = 0.24f;
    public float m_HideDelay { get; init; }
    public float m_HideDuration { get; init; } = 0.14f;
    public Ease m_ShowEase { get; init; }
    public Ease m_HideEase { get; init; }
}

/// <summary>Slides, turns and scales a panel in and out.</summary>
public sealed class SlideMenu : Component
{
    public AnimationProperty<Vector2>? m_PositionAnimationProp { get; init; }
    public AnimationProperty<float>? m_RotationAnimationProp { get; init; }
    public AnimationProperty<Vector2>? m_ScaleAnimationProp { get; init; }

    Vector2 initialPosition, initialScale;
    float initialRotation;

    protected override void Start() => (initialPosition, initialRotation, initialScale) = (Node.Position, Node.Rotation, Node.Scale);

    public void Show(bool instant) => Move(instant, show: true);
    public void Hide(bool instant) => Move(instant, show: false);

    void Move(bool instant, bool show)
    {
        Node.FinishMotion();
        Go(m_PositionAnimationProp, initialPosition, place => Node.Position = place, Node.MoveTo);
        Go(m_RotationAnimationProp, initialRotation, turn => Node.Rotation = turn, Node.TurnTo);
        Go(m_ScaleAnimationProp, initialScale, scale => Node.Scale = scale, Node.ScaleTo);

        void Go<T>(AnimationProperty<T>? motion, T initial, Action<T> set, Func<T, double, Tween> tween)
        {
            if (instant && !show) { set(initial); return; }
            if (motion is not { m_Enabled: true }) return;
            var target = show ? motion.m_Target : initial;
            if (instant) set(target);
            else tween(target, show ? motion.m_ShowDuration : motion.m_HideDuration)
                .Ease(show ? motion.m_ShowEase : motion.m_HideEase).After(show ? motion.m_ShowDelay : motion.m_HideDelay);
        }
    }
}
