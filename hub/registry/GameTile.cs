namespace ZoloKit.GameManagementSystem;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>A game to press: its subject on its own bright colours, its name in a band at the foot, a lip below.</summary>
public class GameTile : Button
{
    public const float Lip = 8;

    protected readonly Image subject = new((Picture?)null, "Subject");
    protected readonly Label name = new("") { Fits = true, Style = new(24, 700, SKColors.White) { LineHeight = 1.1f } };
    string title = "";
    protected Tone ground = Palette.Amethyst;

    public GameTile(float width, float height) : base("Game")
    {
        Add(subject);
        Add(name);
        Size = new(width, height);
        IsSelfContained = true;
    }

    /// <summary>Height of the name band; 0 for none.</summary>
    protected virtual float Band => 54;

    public string DisplayName
    {
        get => title;
        set
        {
            Name = title = value;
            SetName();
        }
    }

    public virtual void SetGame(Game game)
    {
        var icon = GameIcon.Of(game);
        (subject.Art, ground) = (icon.Subject, icon.Ground);
        DisplayName = game.DisplayName;
    }

    protected override void Resized()
    {
        if (name is null) return;
        float high = Height - Lip, art = Math.Min(Width - 30, high - Band - 12);
        subject.Size = new(art, art);
        subject.Position = new(Width / 2, (high - Band) / 2 + 3);
        name.Size = new(Width - 24, Band - 8);
        name.Position = new(Width / 2, high - Band / 2);
        SetName();
    }

    /// <summary>A long name takes two lines where that makes it larger, or where one has no room for it.</summary>
    protected void SetName()
    {
        name.Text = title;
        float line = name.Layout.Size.Y;
        bool fits = name.IsWhole;
        if (fits && line >= name.FontSize * name.Style.LineHeight) return;
        name.Text = InTwoLines(title);
        if (fits && name.Layout.Size.Y <= 2 * line) name.Text = title;
    }

    /// <summary>Breaks at the blank or hyphen nearest to the middle.</summary>
    static string InTwoLines(string text)
    {
        int half = Enumerable.Range(1, text.Length).Where(at => text[at - 1] is ' ' or '-').DefaultIfEmpty().MinBy(at => Math.Abs(2 * at - text.Length));
        return half == 0 ? text : text[..half].TrimEnd() + "\n" + text[half..];
    }

    protected override void Draw(Painter painter)
    {
        DrawGround(painter, ground, Width, Height, Band, Depth);
        float down = Depth > 0.5f ? 5 : 0;
        subject.Position = new(subject.X, (Height - Lip - Band) / 2 + 3 + down);
        name.Position = new(name.X, Height - Lip - Band / 2 + down);
    }

    protected override void DrawOver(Painter painter)
    {
        if (IsHovered && !IsHeld) painter.Rect(0, 0, Width, Height - Lip, White(0.08f), 34);
    }

    /// <summary>The tile without what stands on it.</summary>
    /// <param name="subject">how far from the left the glow lies, for a subject that doesn't stand in the usual place</param>
    public static void DrawGround(Painter painter, Tone tone, float width, float height, float band, float pressed, float subject = 0)
    {
        float radius = Math.Min(34, width * 0.17f), high = height - Lip;
        var picture = Pictures.Drawn($":tile {tone.Main} {width:0}x{height:0} {band:0} {subject:0} {pressed > 0.5f}",
            width + 2 * Surface.Rim, height + 2 * Surface.Rim, canvas =>
        {
            canvas.Translate(Surface.Rim, Surface.Rim);
            canvas.Shadow(Box(5, 0, width - 10, high + 4), radius, 14, pressed > 0.5f ? 4 : 8, 0.45f);
            canvas.Fill(Box(0, Lip, width, high), radius, tone.Lip);
            canvas.Translate(0, pressed > 0.5f ? 5 : 0);
            var face = Box(0, 0, width, high);
            canvas.Fill(face, radius, [tone.Light, tone.Main, tone.Main], [0, 0.7f, 1]);
            canvas.Save();
            using var shape = new SKRoundRect(face, radius);
            canvas.ClipRoundRect(shape, SKClipOperation.Intersect, true);
            float glow = Math.Min(width, high) * 0.52f;
            using var light = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateRadialGradient(new SKPoint(subject > 0 ? subject : band > 0 ? width / 2 : width - high * 0.52f, (high - band) / 2),
                    glow, [White(0.45f), White(0)], SKShaderTileMode.Clamp),
            };
            canvas.DrawRect(face, light);
            if (band > 0)
            {
                using var name = new SKPaint { Color = tone.Lip };
                canvas.DrawRect(Box(0, high - band, width, band), name);
            }
            canvas.Restore();
            canvas.Rim(face, radius, 4, [White(0.8f), White(0.16f), White(0.2f)], [0, 0.3f, 1]);
        });
        painter.Picture(picture, new SKRect(-Surface.Rim, -Surface.Rim, width + Surface.Rim, height + Surface.Rim));
    }
}
