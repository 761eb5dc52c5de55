namespace FENNIK_KIT;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// How a card's face is drawn: one large suit for fans and small cards, all its pips and figures, or for overlapped columns
/// rank and suit side by side along the upper edge.
/// </summary>
public enum CardStyle { SIMPLE, DETAILED, COLUMN }

/// <summary>A card on the table: its face, its back, and the way from one to the other. Made by <see cref="CardBuilder"/>.</summary>
public class CardVisual : Node
{
    /// <summary>Below this width the pips are too small, so the large index is shown whatever the style.</summary>
    public const float SmallestDetailed = 130;

    static readonly SKColor shade = Palette.Of(0x5A2470).Fade(0.34f);

    Picture? face, largeFace, columnFace;
    Action? disabledClick;
    Tween? turning;
    Pointer? finger;   // the one that drags the card
    Vector2 grip;   // from there to the card
    float frontWidth = 1, backWidth;   // one of the two shows; halfway through a flip neither
    float raise;

    public CardVisual() : base("Card")
    {
        Tapped = _ =>
        {
            if (disabled) Decline();
            else if (!isDragging) OnPointerClickEvent?.Invoke();
        };
        Released = _ => { if (!disabled) OnPointerUpEvent?.Invoke(); };
        Hovered = over => Raise(over && Rises && !disabled && OnPointerClickEvent is not null ? Stand + 14 : Stand);
    }

    public CardType CardType { get; private set; }
    public int cardValue { get; private set; }
    public CardStyle cardStyle { get; private set; } = CardStyle.DETAILED;

    /// <summary>The back is showing, or will be when the turn is over.</summary>
    public bool flipped { get; private set; }
    public bool Flipped => flipped;
    public bool disabled { get; private set; }
    public bool Disabled => disabled;
    public bool isDragging => finger is not null;

    public Picture? Back { get; set; }

    /// <summary>How far the card stands out of the hand by itself: 26 for one that may be played.</summary>
    public float Stand { get; set { field = value; Raise(value); } }

    /// <summary>Whether the card rises under the mouse. In a column it would cover its neighbour's rank.</summary>
    public bool Rises { get; set; } = true;

    /// <summary>Off for cards that lie on one spot: their shadows would add up.</summary>
    public bool HasShadow { get; set; } = true;

    /// <summary>A frame round the card: "chosen", "hint", "playable", "wrong", or none.</summary>
    public string? Glow
    {
        get;
        set
        {
            field = value;
            glow = value is null ? null : Pictures.Get("cards/glow-" + value);
        }
    }

    Picture? glow;

    public Action? OnPointerClickEvent { get; set; }
    public Action? OnPointerUpEvent { get; set; }
    public Action<Pointer>? OnBeginDragEvent { get; set; }
    public Action<Pointer>? OnDragEvent { get; set; }
    public Action<Pointer>? OnEndDragEvent { get; set; }

    /// <summary>
    /// Whether the card answers drags; a hand that is only tapped leaves them to what lies around it. Every drag ends with
    /// its event; one that was broken off, <see cref="Pointer.IsCancelled"/>, plays nothing.
    /// </summary>
    public bool Draggable
    {
        set
        {
            if (!value) finger?.Cancel();
            DragStarted = !value ? null : pointer =>
            {
                if (disabled) Decline();
                else Drag(pointer, OnBeginDragEvent);
            };
            // The finger may hold the card since before it could be dragged.
            DragMoved = !value ? null : pointer => Drag(pointer, OnDragEvent);
            DragEnded = !value ? null : pointer =>
            {
                if (pointer != finger) return;
                finger = null;
                OnEndDragEvent?.Invoke(pointer);
            };
        }
    }

    void Drag(Pointer pointer, Action<Pointer>? hear)
    {
        if (disabled) return;
        if (finger is null) (finger, grip) = (pointer, CanvasPosition - pointer.Start);
        if (finger == pointer) hear?.Invoke(pointer);
    }

    /// <summary>The card goes along with the finger, which keeps it where it has taken hold: who lays it back there plays nothing.</summary>
    public void FollowFinger(Pointer pointer) => CanvasPosition = pointer.Position + grip;

    public void RemoveAllListeners()
    {
        Draggable = false;
        OnPointerClickEvent = OnPointerUpEvent = null;
        OnBeginDragEvent = OnDragEvent = OnEndDragEvent = null;
        Stand = 0;
    }

    internal void Init(int value, CardType suit, Picture face, Picture largeFace, Picture back)
    {
        (cardValue, CardType) = (value, suit);
        (this.face, this.largeFace, Back) = (face, largeFace, back);
        Name = face.Name[(face.Name.LastIndexOf('/') + 1)..];
        columnFace = null;
        SetCardStyle(CardStyle.DETAILED);
    }

    public void SetCardStyle(CardStyle style)
    {
        cardStyle = style;
        if (style == CardStyle.COLUMN) columnFace ??= CardBuilder.ColumnFaceOf(Name) ?? largeFace;
    }

    public Ease m_FlipPhase0Ease { get; set; } = Ease.InExpo;
    public Ease m_FlipPhase1Ease { get; set; } = Ease.OutExpo;

    /// <summary>Turns the card over. A duration of 0 shows the other side at once. A turn that still runs is finished first.</summary>
    public void Flip(float duration, Action? callback = null)
    {
        turning?.Finish();
        flipped = !flipped;
        if (duration <= 0)
        {
            ShowSide();
            callback?.Invoke();
            return;
        }
        turning = this.Tween(duration, Turn).Ease(Ease.Linear);
        if (callback is not null) turning.Then(callback);
    }

    /// <summary>Ends a turn that still runs, for a card whose motion is stopped, or has just been: it would stay half turned.</summary>
    public void FinishTurn()
    {
        turning?.Finish();
        ShowSide();
    }

    void ShowSide() => (frontWidth, backWidth) = flipped ? (0, 1) : (1, 0);

    void Turn(float t)
    {
        float away = t < 0.5f ? 1 - Easing.At(m_FlipPhase0Ease, t * 2) : 0, towards = t < 0.5f ? 0 : Easing.At(m_FlipPhase1Ease, t * 2 - 1);
        (frontWidth, backWidth) = flipped ? (away, towards) : (towards, away);
    }

    /// <summary>While a card is asked for, one that may not be played says so.</summary>
    void Decline()
    {
        if (disabledClick is { } say) say();
        else if (OnPointerClickEvent is not null) Refuse();
    }

    /// <summary>A card that may not be played is dimmed and shakes when it is tapped, or does what is given here.</summary>
    public void SetDisabled(bool toggle, Action? onClick = null)
    {
        disabled = toggle;
        disabledClick = onClick;
        if (!toggle) return;
        finger?.Cancel();
        Stand = 0;
    }

    /// <summary>Says no, for eye, ear and hand.</summary>
    public void Refuse()
    {
        this.Shake(8, 0.25, 6);
        AudioManager.instance?.PlayAudioClip("wrong", 0.7f);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
    }

    /// <summary>Lifts the card out of the hand without moving its place.</summary>
    public void Raise(float units)
    {
        if (raise != units && IsActive) this.Tween(() => shownRaise, r => shownRaise = r, units, 0.12);
        else shownRaise = units;
        raise = units;
    }

    float shownRaise;

    protected override void Draw(Painter painter)
    {
        float width = Math.Max(frontWidth, backWidth);
        if (face is null || width < 0.01f) return;
        bool showsBack = backWidth > frontWidth;
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        // The edge towards the eye rises a little while the card turns.
        float lift = shownRaise + 8 * (1 - width) * Height / 280;
        painter.Restore(new Matrix3x2(width, 0, 0, 1, Width * (1 - width) / 2, -lift) * matrix, alpha);
        float rim = Height * 0.08f;
        if (HasShadow) painter.Picture(Shadow, new SKRect(-rim, -rim, Width + rim, Height + rim));
        var front = cardStyle == CardStyle.COLUMN ? columnFace : IsDetailed(painter) ? face : largeFace;
        var place = new SKRect(0, 0, Width, Height);
        painter.Picture(showsBack ? Back : front, place);
        if (disabled && !showsBack) painter.Rect(0, 0, Width, Height * 0.99f, shade, Width * 0.09f);
        if (glow is not null) painter.Picture(glow, new SKRect(-0.1f * Width, -20f / 280 * Height, 1.1f * Width, Height * (300f / 280)));
        painter.Restore(matrix, alpha);
    }

    bool IsDetailed(Painter painter) =>
        cardStyle == CardStyle.DETAILED && painter.PixelScale * Width >= SmallestDetailed * World.Screen.ScaleOf(Scene!.Root.Size);

    static Picture Shadow => Pictures.Drawn(":card shadow", 116, 156, static canvas => canvas.Shadow(Brush.Box(11, 11, 94, 132), 9, 4, 3.5f, 0.42f));
}
