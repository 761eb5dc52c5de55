namespace ZoloLobbyV2;

using Zolo.Engine;

/// <summary>Lets a button of a row live: it leans while the row is dragged, or is a little smaller until it is wholly in view.</summary>
public sealed class ButtonEffect(ButtonEffect.ButtonEffectType m_EffectType) : Component
{
    public enum ButtonEffectType { NONE, ROTATION, SCALE }

    const float small = 0.85f, lean = 2.5f;

    bool scaleIn = true;

    protected override void Start()
    {
        if (m_EffectType == ButtonEffectType.SCALE && GetScaleSize() == 0) Scale(false, 0.1);
    }

    protected override void Update()
    {
        if (m_EffectType != ButtonEffectType.SCALE) return;
        int size = GetScaleSize();
        if (size == 1 && !scaleIn) Scale(true, 0.3);
        else if (size == 0 && scaleIn) Scale(false, 0.3);
    }

    void Scale(bool full, double seconds)
    {
        scaleIn = full;
        Node.ScaleTo(full ? 1 : small, seconds);
    }

    /// <summary>1 when the button lies well inside its row, 0 when it sticks out, -1 at the edge.</summary>
    public int GetScaleSize()
    {
        if (Node.Parent?.GetAbove<ScrollView>() is not { } view) return 1;
        float left = Node.CanvasCentre.X - Node.Width / 2 - view.ToCanvas(default).X;
        float margin = MathF.Round(Math.Min(left, view.Width - left - Node.Width));
        return margin > 1 ? 1 : margin < 0 ? 0 : -1;
    }

    /// <summary>Leans against the way of the finger; a way of 0 stands upright again.</summary>
    public void RotationUpdate(float pointerX)
    {
        if (m_EffectType == ButtonEffectType.ROTATION) Node.TurnTo(-Math.Sign(pointerX) * lean, 0.3);
    }
}
