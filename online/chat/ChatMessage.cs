namespace WebSocketChat;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>One message: the sender's badge and name, and the words in a bubble. One's own stand on the right.</summary>
public sealed class ChatMessage : Node
{
    public const float Room = 720;
    const int shortMessage = 9;
    const float nameHeight = 28, edge = 48, radius = 32, inset = 24, above = 14, narrow = 300, wide = 460;
    const float bubbleEdge = edge + 2 * radius + 12;

    readonly ChatBadge m_PofilePic = new(radius);
    readonly Label m_NameText = new("", 20, 700, Palette.Rose) { IsForeign = true, Longest = wide - 2 * inset, Outline = Texts.QuietRim };
    readonly Label m_MessageText = new("", 24, 600, SKColors.White) { IsForeign = true, Wraps = true, Align = Align.Left };
    readonly Bubble m_MessageBackground = new();

    public ChatMessage() : base("Message")
    {
        m_MessageText.Style = m_MessageText.Style with { LineHeight = 32 / 24f };
        Add(m_MessageBackground).Pivot = default;
        m_MessageBackground.Add(m_MessageText).Pivot = default;
        Add(m_PofilePic);
        Add(m_NameText);
        Width = Room;
    }

    public bool IsLeft { get; private set; }
    public string Text => m_MessageText.Text;

    /// <param name="picUrl">the number of the sender's colour</param>
    public void SetMessage(string name, string picUrl, string message, bool isleft)
    {
        m_MessageText.Text = message;
        m_NameText.Text = name;
        m_PofilePic.Show(name, picUrl);
        IsLeftSide(isleft);
    }

    public void IsLeftSide(bool isLeft)
    {
        IsLeft = isLeft;
        float width = m_MessageText.Text.Length <= shortMessage ? narrow : wide;
        m_MessageText.Size = new(width - 2 * inset, 10);
        m_MessageText.Size = new(width - 2 * inset, m_MessageText.Layout.Size.Y);
        m_MessageText.Position = new(inset, above);
        m_MessageBackground.IsLeft = isLeft;
        m_MessageBackground.Size = new(width, m_MessageText.Height + 2 * above);
        m_MessageBackground.Position = new(isLeft ? bubbleEdge : Room - bubbleEdge - width, nameHeight);
        m_PofilePic.Position = new(isLeft ? edge + radius : Room - edge - radius, nameHeight + 27);
        m_NameText.Pivot = new(isLeft ? 0 : 1, 0.5f);
        m_NameText.Position = new(isLeft ? bubbleEdge + 22 : Room - bubbleEdge - 22, 11);
        Height = nameHeight + m_MessageBackground.Height + 4;
    }

    /// <summary>A plate with a small tail towards the badge.</summary>
    sealed class Bubble : Surface
    {
        static readonly Tone m_LeftSideColor = new(0x7B3D84, 0x4F2360, 0x260A33, 0xFFFFFF), m_RightSideColor = new(0x2A88B5, 0x125B88, 0x0A3350, 0xFFFFFF);

        public bool IsLeft { get; set; }

        protected override string Look => IsLeft ? "left" : "right";

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            var tone = IsLeft ? m_LeftSideColor : m_RightSideColor;
            if (!IsLeft)
            {
                canvas.Translate(width, 0);
                canvas.Scale(-1, 1);
            }
            var box = Box(0, 0, width, height);
            canvas.Shadow(Box(3, 0, width - 6, height), 26, 6, 5, 0.4f);
            canvas.Fill(Box(0, 4, width, height), 26, tone.Lip);
            using var outline = Outline(box);
            using var face = new SKPaint { IsAntialias = true, IsDither = true, Shader = Vertical(box, [tone.Light, tone.Main]) };
            canvas.DrawPath(outline, face);
            using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2,
                Shader = Vertical(box, [Palette.Of(0xFFE3C0).Fade(0.5f), Palette.Of(0xFFE3C0).Fade(0.14f)]) };
            canvas.DrawPath(outline, rim);
        }

        static SKPath Outline(SKRect box)
        {
            using var tail = new SKPathBuilder();
            tail.MoveTo(16, 12);
            tail.LineTo(-12, 25);
            tail.LineTo(16, 38);
            tail.Close();
            using var plate = new SKPathBuilder();
            plate.AddRoundRect(new SKRoundRect(SKRect.Inflate(box, -1, -1), 25));
            using SKPath point = tail.Detach(), whole = plate.Detach();
            return whole.Op(point, SKPathOp.Union);
        }
    }

    // ---- given

    public float BubbleWidth => m_MessageBackground.Width;
}
