namespace CARROM;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static CARROM.Measures;

/// <summary>The one striker of both seats: placed with the slider, aimed by pulling back from it, let go to shoot.</summary>
public sealed partial class Striker : Component
{
    /// <summary>The drag circle's largest size, and how far a computer player pulls, in world units.</summary>
    public const float m_MaxScaleAllowed = 1.6f;

    /// <summary>The squared pull that gives full strength.</summary>
    public const float m_MaxTouchMagnitudeAllowed = m_MaxScaleAllowed * m_MaxScaleAllowed;

    const float leastPull = 0.1f, longestArrow = 380, m_MaxBarScaleAllowed = 1, touch = 130;

    readonly Image m_StrikeGlow = new(Glow("free", Palette.Gold, 0)) { TakesInput = false };
    readonly DragCircle m_StrikerDragArea = new();
    readonly Node seat = new Node("Seat").Sized(StrikerWidth, StrikerWidth);
    readonly AimArrow m_StrikerDirectionBar = new();
    readonly Image m_InvalidStrikerPosHint = new(Glow("taken", Palette.Ruby.Main, 0.62f)) { TakesInput = false };

    bool isBots, mIsLocked = true, shouldDiscard, didDragBegin;

    /// <summary>The striker has been struck.</summary>
    public Action? OnStrike { get; set; }

    /// <summary>The picture of the striker itself.</summary>
    public Disc Body { get; } = new("striker", StrikerWidth);

    /// <summary>It lies on the board, so that it covers no disc.</summary>
    public Node Arrow => m_StrikerDirectionBar;

    CarromBoard Board => BoardManager.instance!.Match.Board;

    protected override void Awake()
    {
        Node.Sized(touch, touch);
        foreach (Node part in (Node[])[m_StrikeGlow, m_StrikerDragArea, seat, m_InvalidStrikerPosHint]) Node.Add(part).At(Node.Size / 2);
        seat.Add(Body).At(seat.Size / 2);
        m_InvalidStrikerPosHint.Add(Texts.Sign("close", 26)).Anchored(0.5f, 0.5f);
        Node.Pressed = _ => { if (m_InvalidStrikerPosHint.Active) Refuse(); };
        Node.DragStarted = _ => OnBeginDrag();
        Node.DragMoved = OnDrag;
        Node.DragEnded = pointer =>
        {
            if (pointer.IsCancelled) shouldDiscard = true;
            OnEndDrag(pointer);
        };
        CancelStriking();
    }

    /// <summary>Comes to the hand of the player whose turn begins.</summary>
    public void OnTurnChange(CarromPlayer player)
    {
        isBots = player.IsAI;
        CancelStriking();
        m_StrikeGlow.Scale = Vector2.One;
        Node.PopIn();
    }

    public void Lock() => mIsLocked = shouldDiscard = true;

    /// <summary>Shows whether it may be struck from where it lies, and refuses the finger if not.</summary>
    public void ValidateStrikerPosition(bool isValid)
    {
        m_InvalidStrikerPosHint.Active = !isValid;
        m_StrikeGlow.Active = isValid && !isBots;
        mIsLocked = !isValid || isBots;
        if (!isValid) CancelStriking();
    }

    /// <summary>A disc lies in the way: it says no, for eye, ear and hand.</summary>
    public void Refuse()
    {
        Node.Shake(8, 0.25, 6);
        global::AudioManager.instance?.PlayAudioClip("wrong", 0.7f);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
    }

    public void CancelStriking()
    {
        m_StrikerDragArea.Active = m_StrikerDirectionBar.Active = didDragBegin = false;
        shouldDiscard = true;
    }

    // ---- on the base line: 0 is its left end, 1 its right one

    public static float GetPercentageByPos(Vector2 place) => (place.X + BaseHalf) / (2 * BaseHalf);
    public Vector2 GetPosByPercentage(float share) => new((2 * share - 1) * BaseHalf, Board.StrikerPosition.Y);
    public void MoveViaSlider(float share) => Board.StrikerPosition = GetPosByPercentage(share);

    // ---- aiming: it flies away from the finger

    /// <summary>
    /// The way back to where the finger took hold, in world units. Where the window ends early on its way, a shorter pull is
    /// full strength.
    /// </summary>
    Vector2 PullOf(Pointer pointer)
    {
        Vector2 start = pointer.Start, way = pointer.Position - start;
        if (way == Vector2.Zero) return way;
        var (corner, size) = World.Screen.WindowOn(Scene.Root.Size);
        float room = way.Length() * Math.Min(Times(start.X, way.X, corner.X, size.X), Times(start.Y, way.Y, corner.Y, size.Y));
        float full = Math.Min(m_MaxScaleAllowed * Camera.UnitsPerWorld * Scene.Camera.Zoom, room * 0.9f);
        return new Vector2(-way.X, way.Y) * (m_MaxScaleAllowed / full);

        // How many times the way fits before the edge.
        static float Times(float from, float way, float edge, float length) =>
            way == 0 ? float.PositiveInfinity : Math.Max(0.01f, ((way > 0 ? edge + length : edge) - from) / way);
    }

    void OnBeginDrag()
    {
        if (mIsLocked) return;
        shouldDiscard = false;
        ShowAim();
    }

    void ShowAim() => didDragBegin = m_StrikerDragArea.Active = m_StrikerDirectionBar.Active = m_StrikeGlow.Active = true;

    void OnDrag(Pointer pointer)
    {
        if (!mIsLocked && didDragBegin) Aim(PullOf(pointer));
    }

    void Aim(Vector2 pull)
    {
        float strength = Math.Clamp(pull.LengthSquared() / m_MaxTouchMagnitudeAllowed, 0, 1);
        m_StrikerDragArea.Scale = new(float.Lerp(0.65f, m_MaxScaleAllowed, strength));
        m_StrikerDragArea.Rotation += 10;
        float length = float.Lerp(0.1f, m_MaxBarScaleAllowed, strength);
        m_StrikerDirectionBar.Position = BoardView.OnDrawing(Board.StrikerPosition);
        m_StrikerDirectionBar.Width = length * longestArrow;
        m_StrikerDirectionBar.Strength = Math.Clamp((int)MathF.Ceiling(length / (m_MaxBarScaleAllowed / AimArrow.Strengths)) - 1, 0, 2);
        m_StrikerDirectionBar.Rotation = MathF.Atan2(-pull.Y, pull.X) * 180 / MathF.PI;
        m_StrikeGlow.Scale = new(1 - strength);
    }

    void OnEndDrag(Pointer pointer)
    {
        if (mIsLocked || !didDragBegin) return;
        bool discard = shouldDiscard;
        CancelStriking();
        m_StrikeGlow.Scale = Vector2.One;
        if (discard) return;
        var pull = PullOf(pointer);
        float squared = pull.LengthSquared();
        if (squared < leastPull) Log.Info("force is too small to recognize " + squared);
        else Strike(pull, float.Lerp(CarromBoard.m_MinForceAllowed, CarromBoard.m_MaxForceAllowed, Math.Clamp(squared / m_MaxTouchMagnitudeAllowed, 0, 1)));
    }

    /// <param name="delay">in seconds</param>
    public void Strike(Vector2 direction, float force, float delay = 0)
    {
        if (delay > 0) After(delay, () => StrikeImmediate(direction, force));
        else StrikeImmediate(direction, force);
    }

    public void StrikeImmediate(Vector2 direction, float force)
    {
        CancelStriking();
        m_StrikeGlow.Active = m_InvalidStrikerPosHint.Active = false;
        Board.Strike(direction, force);
        OnStrike?.Invoke();
    }

    // ---- pocketed

    public void Fall(BoardView view, Vector2 pocket) => view.Fall(Body, pocket, 1);

    public void ResetPot()
    {
        BoardView.LiftOut(Body, seat);
        Body.Position = seat.Size / 2;
    }

    /// <summary>A shining ring round the striker, which it may also cover with its colour.</summary>
    static Picture Glow(string name, SKColor colour, float cover) => Pictures.Drawn(":carrom glow " + name, touch, touch, canvas =>
    {
        const float room = (touch - StrikerWidth) / 2;
        canvas.Glow(Brush.Box(room - 3, room - 3, StrikerWidth + 6, StrikerWidth + 6), StrikerWidth / 2 + 3, 8, colour);
        canvas.Rim(Brush.Box(room - 7, room - 7, StrikerWidth + 14, StrikerWidth + 14), StrikerWidth / 2 + 7, 3, [SKColors.White, colour]);
        canvas.Fill(Brush.Box(room, room, StrikerWidth, StrikerWidth), StrikerWidth / 2, colour.Fade(cover));
    });

    /// <summary>Dashes round the striker that widen and turn with the pull.</summary>
    sealed class DragCircle : Node
    {
        static readonly SKColor ground = Palette.Amethyst.Light.Fade(0.16f);

        public DragCircle() : base("Drag circle")
        {
            this.Sized(touch, touch);
            TakesInput = false;
        }

        protected override void Draw(Painter painter)
        {
            const int dashes = 12;
            float middle = Width / 2;
            painter.Circle(middle, middle, middle, ground);
            for (int i = 0; i < dashes; i++) painter.Arc(middle, middle, middle - 2, i * 360f / dashes, 200f / dashes, Palette.Amethyst.Main, 3.5f);
        }
    }
}
