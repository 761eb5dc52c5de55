namespace ZoloKit.SceneManagementSystem;

using Zolo.Engine;
using Zolo.Look;

/// <summary>A plain fade to dark that a scene can carry for itself.</summary>
public sealed class SceneTransition : Component
{
    const float nearlyClear = 0.01f;

    public float m_TransitionInDuration { get; init; } = 0.25f;
    public float m_TransitionOutDuration { get; init; } = 0.25f;

    readonly Node canvas = new Dim();

    protected override void Awake()
    {
        Node.Add(canvas).Opacity = nearlyClear;
        canvas.Active = false;
    }

    public float TransitIn()
    {
        canvas.Active = true;
        canvas.FadeTo(1, m_TransitionInDuration);
        return m_TransitionInDuration;
    }

    public float TransitOut()
    {
        canvas.Active = true;
        canvas.FadeTo(nearlyClear, m_TransitionOutDuration).Then(() => canvas.Active = false);
        return m_TransitionOutDuration;
    }
}
