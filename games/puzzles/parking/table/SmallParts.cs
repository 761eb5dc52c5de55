namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>Takes its node out of the scene after some seconds.</summary>
public sealed class DestroyMe : Component
{
    public float killDuration { get; init; } = 10;

    protected override void Start() => After(killDuration, Node.Destroy);
}

/// <summary>Lets its node spring up each time it is shown.</summary>
public sealed class ScaleUp : Component
{
    const float least = 0.1f;

    Vector2 full;

    public float m_Duration { get; init; } = 0.5f;
    public Ease m_Ease { get; init; } = Ease.OutBounce;

    protected override void OnEnable()
    {
        // Hidden on its way up, it is still small.
        if (full == default) full = Node.Scale;
        Node.Scale = new(least);
        Node.ScaleTo(full, m_Duration).Ease(m_Ease);
    }
}
