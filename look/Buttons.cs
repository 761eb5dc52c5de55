/*
 * Draws the two kinds of push button, a wide one with text and a round one with a sign. Both split
 * the work: the body is a picture kept for each combination of tone, size and state, while label
 * and sign are live nodes laid over it. Draw picks the picture, moves the live parts with the
 * press and takes the colours of the disabled tone when the button is off. The static Picture
 * methods paint the body with a border of Surface.Rim on every side, so that the shadow has room.
 */
namespace Zolo.Look;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Brush;

/// <summary>
/// A thick, glossy button with a lip: <c>PushButton.Primary("Play", Start)</c>. One marigold button at most on a screen.
/// </summary>
public class PushButton : Button
{
    /// <summary>
    /// The face stands 8 above the bottom and sinks by 6, so 2 of the lip still show under a
    /// pressed button.
    /// </summary>
    const float lip = 8, depth = 6;

    readonly Node face;
    readonly Label label;
    readonly Image? sign;
    Tone tone;

    public PushButton(string text, Tone tone, Action? clicked = null, string? sign = null, float width = 208, float height = 84)
        : base(text.Length > 0 ? text : sign)
    {
        this.tone = tone;
        Clicked = clicked;
        face = Add(new Node("Face"));
        label = face.Add(new Label(text, 32, 800));
        if (sign is not null) this.sign = face.Add(new Image("look/signs/" + sign).Sized(38, 38));
        // Setting the size can call Resized, and Arrange needs face, label and sign, so this comes
        // after all three are made.
        Size = new Vector2(width, height);
        Dress();
    }

    /// <summary>The next thing to do: marigold.</summary>
    public static PushButton Primary(string text, Action? clicked = null, string? sign = null) => new(text, Palette.Marigold, clicked, sign);
    /// <summary>Everything else: amethyst.</summary>
    public static PushButton Secondary(string text, Action? clicked = null, string? sign = null) => new(text, Palette.Amethyst, clicked, sign);
    /// <summary>What costs something: ruby.</summary>
    public static PushButton Danger(string text, Action? clicked = null, string? sign = null) => new(text, Palette.Ruby, clicked, sign);
    /// <summary>A yes that is a signal: leaf.</summary>
    public static PushButton Success(string text, Action? clicked = null, string? sign = null) => new(text, Palette.Green, clicked, sign);

    public string Text { get => label.Text; set { label.Text = value; Arrange(); } }

    /// <summary>For a button that was made with a sign.</summary>
    public string Sign { set { if (sign is not null) sign.Art = Pictures.Get("look/signs/" + value); } }

    public Tone Tone { get => tone; set { tone = value; Dress(); } }
    public float FontSize { get => label.FontSize; set { label.FontSize = value; Arrange(); } }

    Tone Shown => Enabled ? tone : Palette.Disabled;

    /// <summary>
    /// Colours the label and sign for the tone now shown. It must run again whenever the tone or
    /// Enabled changes.
    /// </summary>
    void Dress()
    {
        label.Colour = Shown.Label;
        // Dark labels catch the light on their lower edge, white ones stand on their lip.
        bool white = Shown.Label == SKColors.White;
        label.Lip = !Enabled ? default : white ? (Shown.Lip, 2.5f) : (Palette.Of(0xFFE9A8).Fade(0.8f), 1.6f);
        if (sign is not null) sign.Colour = Shown.Label;
    }

    protected override void Resized() => Arrange();

    /// <summary>
    /// Centres sign and text as one group and shrinks the label if it is too wide. With a width of
    /// 208 and a sign, room is 208 - 36 - 48 = 124; a label of 155 is scaled to 0.8, the group is
    /// 172 wide and starts at 18. Without text the gap of 10 is dropped, so the sign alone stands
    /// in the middle.
    /// </summary>
    void Arrange()
    {
        // The base constructor may set off a resize before the face exists.
        if (face is null) return;
        face.Size = new(Width, Height - lip);
        face.Pivot = Vector2.Zero;
        float room = Width - 36 - (sign is null ? 0 : sign.Width + 10);
        label.Scale = new(MathF.Min(1, room / MathF.Max(1, label.Width)));
        float text = label.Width * label.Scale.X, all = text + (sign is null ? 0 : sign.Width + (text > 0 ? 10 : 0));
        float left = (Width - all) / 2, middle = (Height - lip) / 2;
        if (sign is not null) { sign.Position = new(left + sign.Width / 2, middle); left += sign.Width + 10; }
        label.Position = new(left + text / 2, middle);
    }

    bool wasEnabled = true;
    /// <summary>
    /// The key holds all that the painting depends on, since the static lambda in Draw can capture
    /// nothing. Whatever else is to change the look has to join it.
    /// </summary>
    KeptPicture<(Tone Tone, Vector2 Size, bool Pressed, bool Enabled)> body;

    protected override void Draw(Painter painter)
    {
        // Nothing here is told when Enabled changes, so it is compared at each drawing and the
        // label is dressed again.
        if (wasEnabled != Enabled) { wasEnabled = Enabled; Dress(); }
        bool pressed = Enabled && Depth > 0.5f;
        // Label and sign slide smoothly with Depth, while the body has just two pictures and
        // switches between them at half depth.
        face.Y = Enabled ? Depth * depth : 0;
        var picture = body.Of((Shown, Size, pressed, Enabled), static look => Picture(look.Tone, look.Size.X, look.Size.Y, look.Pressed, look.Enabled));
        painter.Picture(picture, new SKRect(-Surface.Rim, -Surface.Rim, Width + Surface.Rim, Height + Surface.Rim));
        if (IsHovered && !IsHeld) painter.Rect(0, 0, Width, Height - lip, White(0.06f), Radius(Height));
    }

    /// <summary>
    /// A height of 84 gives 28.56; from about 88 on the radius stays at 30.
    /// </summary>
    static float Radius(float height) => Math.Min(30, 0.34f * height);

    static Picture Picture(Tone tone, float width, float height, bool pressed, bool enabled) =>
        Pictures.Drawn($":button {tone.Main} {width:0}x{height:0} {(pressed ? "down" : "up")} {enabled}",
            width + 2 * Surface.Rim, height + 2 * Surface.Rim, canvas =>
        {
            canvas.Translate(Surface.Rim, Surface.Rim);
            float radius = Radius(height), high = height - lip;
            var face = Box(0, pressed ? depth : 0, width, high);
            if (enabled) canvas.Shadow(Box(4, 0, width - 8, high + 4), radius, pressed ? 10 : 14, pressed ? 4 : 8, 0.42f);
            // The lip is the same shape set 8 lower, and the face painted over it hides all but
            // the bottom. At height 84 it spans 8 to 84, the face 0 to 76, or 6 to 82 when
            // pressed.
            canvas.Fill(Box(0, lip, width, high), radius, tone.Lip);
            canvas.Fill(face, radius, [tone.Light, tone.Main]);
            if (pressed)
            {
                // A pressed face is shaded from the top down to 35% of its height, as if it lay
                // below the edge, and gets no shine.
                canvas.Fill(face, radius, [tone.Lip.Fade(0.55f), tone.Lip.Fade(0)], [0, 0.35f]);
                canvas.Rim(face, radius, 3, [White(0.1f), White(0.22f)]);
                return;
            }
            canvas.Rim(face, radius, 3, [White(0.75f), White(0.12f), White(0.22f)], [0, 0.45f, 1]);
            if (enabled) canvas.Fill(Box(20, 7, width - 40, 0.13f * high), 0.065f * high, [White(0.62f), White(0.2f)]);
        });
}

/// <summary>A round amethyst button with a sign: back, settings, help. 68 across in the corners of a screen.</summary>
public class RoundButton : Button
{
    readonly Image sign;
    readonly Tone tone;
    KeptPicture<(Tone Tone, float Size, bool Pressed)> body;

    public RoundButton(string sign, Action? clicked = null, float size = 68, Tone? tone = null, string? name = null) : base(name ?? sign)
    {
        Clicked = clicked;
        // This is settled by the sign given at creation; setting Sign later does not change it.
        IsBack = sign == "back";
        this.tone = tone ?? Palette.Amethyst;
        this.sign = Add(new Image("look/signs/" + sign));
        Size = new(size, size);
    }

    public string Sign { set => sign.Art = Pictures.Get("look/signs/" + value); }

    /// <summary>The arrow that leads out of a screen. Escape does what the topmost one does.</summary>
    public bool IsBack { get; }

    /// <summary>Any picture in place of a sign; it fills more of the button.</summary>
    public Picture Face
    {
        set
        {
            sign.Art = value;
            signPart = 0.66f;
            // The size stays the same, so the new share has to be applied by hand: at 68 the
            // picture grows from 34 to about 45.
            Resized();
        }
    }

    float signPart = 0.5f;

    Tone Shown => Enabled ? tone : Palette.Disabled;

    /// <summary>
    /// Touch follows the circle with 4 to spare: at 68 it reaches 38 from the centre, so the
    /// corners of the square, 48 away, do not count.
    /// </summary>
    public override bool Contains(Vector2 local) => Vector2.Distance(local, Size / 2) <= Width / 2 + 4;

    protected override void Resized()
    {
        if (sign is null) return;
        sign.Size = Size * signPart;
        sign.Position = Size / 2;
    }

    protected override void Draw(Painter painter)
    {
        float radius = Width / 2, down = Depth * radius * 0.1f;
        var picture = body.Of((Shown, Width, Enabled && Depth > 0.5f), static look => Picture(look.Tone, look.Size, look.Pressed));
        painter.Picture(picture, new SKRect(-Surface.Rim, -Surface.Rim, Width + Surface.Rim, Height + Surface.Rim));
        if (IsHovered && !IsHeld) painter.Circle(radius, radius - radius * 0.08f, radius * 0.94f, White(0.08f));
        // This replaces the position from Resized at each drawing. The sign rests a little above
        // the middle, as the raised disc does, and sinks with it: at 68 from 31.3 to 34.7.
        sign.Position = new(radius, radius * 0.92f + down);
        sign.Colour = Shown.Label;
    }

    static Picture Picture(Tone tone, float size, bool pressed) =>
        Pictures.Drawn($":round {tone.Main} {size:0} {(pressed ? "down" : "up")}", size + 2 * Surface.Rim, size + 2 * Surface.Rim, canvas =>
        {
            canvas.Translate(Surface.Rim, Surface.Rim);
            // At 68 the lip is 5.1: the disc is painted 2.55 up and the lip 2.55 down. Pressed,
            // the disc moves to 0 and half of the lip stays in sight.
            float radius = size / 2, lip = radius * 0.15f;
            var disc = Box(0, pressed ? 0 : -lip / 2, size, size);
            canvas.Shadow(Box(2, 0, size - 4, size), radius, pressed ? 6 : 10, 6, 0.4f);
            canvas.Fill(Box(0, lip / 2, size, size), radius, tone.Lip);
            canvas.Fill(disc, radius, [tone.Light, tone.Main]);
            canvas.Rim(disc, radius, 2.8f, [White(0.75f), White(0.1f), White(0.2f)]);
            if (pressed) return;
            using var shine = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke,
                StrokeWidth = 0.11f * radius, StrokeCap = SKStrokeCap.Round, Color = White(0.55f) };
            // Angles run clockwise from the right, so the arc goes from 224 to 286 degrees, from
            // the upper left to just past the top.
            canvas.DrawArc(SKRect.Inflate(disc, -0.26f * radius, -0.26f * radius), 224, 62, false, shine);
        });
}
