namespace WebSocketChat;

using System.Globalization;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Who speaks: the first letter of a name on a disc of the person's colour. Without a colour or a name it is white.</summary>
public sealed class ChatBadge : Node
{
    static readonly SKColor[] profileImageBgColors =
        [.. from colour in (string[])["#F44336", "#E91E63", "#9C27B0", "#673AB7", "#3F51B5", "#2196F3", "#009688", "#FF9800"] select SKColor.Parse(colour)];

    readonly Label m_PicNameText;
    readonly Image nobody;
    SKColor? colour;

    public ChatBadge(float radius) : base("Badge")
    {
        Size = new(2 * radius);
        m_PicNameText = Add(new Label("", MathF.Round(radius * 0.95f), 800) { IsForeign = true }).At(radius, radius);
        nobody = Add(Texts.Sign("person", radius, Palette.Mauve)).At(radius, radius);
    }

    public static int Colours => profileImageBgColors.Length;

    /// <param name="colour">the number of a colour, as it travels</param>
    public void Show(string name, string colour)
    {
        name = name.Trim();
        bool isKnown = int.TryParse(colour, NumberStyles.None, CultureInfo.InvariantCulture, out int index) && index < Colours && name.Length > 0;
        this.colour = isKnown ? profileImageBgColors[index] : null;
        m_PicNameText.Outline = (Lip, 1.5f);
        m_PicNameText.Text = isKnown ? StringInfo.GetNextTextElement(name).ToUpperInvariant() : "";
        nobody.Active = !isKnown;
    }

    SKColor Lip => colour is { } own ? NodeMotion.Mix(own, Palette.Shadow, 0.35f) : Palette.Paper.Lip;

    protected override void Draw(Painter painter)
    {
        float radius = Width / 2;
        painter.Circle(radius, radius + radius * 0.08f, radius, Lip);
        painter.Circle(radius, radius, radius, Palette.Ivory);
        painter.Picture(Disc(colour ?? SKColors.White), SKRect.Create(radius * 0.09f, radius * 0.09f, radius * 1.82f, radius * 1.82f));
    }

    static Picture Disc(SKColor colour) => Pictures.Drawn($":chat badge {colour}", 58, 58, canvas =>
        canvas.Fill(Brush.Box(0, 0, 58, 58), 29, [NodeMotion.Mix(colour, SKColors.White, 0.26f), colour, colour], [0, 0.7f, 1]));
}
