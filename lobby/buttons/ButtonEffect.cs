namespace ZoloLobbyV2;

using System.Numerics;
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

    /// <summary>1 when the button lies well inside the lobby's view, 0 when it sticks out, -1 at the edge.</summary>
    public int GetScaleSize()
    {
        if (LobbyController.Instance?.GetScrollWorldCorners() is not [var bottomLeft, _, var topRight, _]) return 1;
        Vector2 centre = Node.CanvasCentre, half = Node.Size / 2;   // its full size, whatever it has now
        float sides = Math.Min(centre.X - half.X - bottomLeft.X, topRight.X - centre.X - half.X);
        float ends = Math.Min(centre.Y - half.Y - topRight.Y, bottomLeft.Y - centre.Y - half.Y);
        float margin = MathF.Round(Math.Min(sides, ends));
        return margin > 1 ? 1 : margin < 0 ? 0 : -1;
    }

    /// <summary>Leans against the way of the finger; a way of 0 stands upright again.</summary>
    public void RotationUpdate(float pointerX)
    {
        if (m_EffectType == ButtonEffectType.ROTATION) Node.TurnTo(-Math.Sign(pointerX) * lean, 0.3);
    }
}
