namespace Zolo.Ludo;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>Four places on a seat's plate: they fill up as its pawns come home. In the end they make way for its rank.</summary>
public sealed class HomePlaces : Node
{
    const float radius = 15, apart = 36;

    readonly Label rank = new("", 30, 800, Palette.Gold);
    Side? side;
    int home;

    public HomePlaces() : base("Home places")
    {
        Size = new(3 * apart + 2 * radius, 2 * radius);
        TakesInput = false;
        Add(rank);
        BeginsLeft = false;
    }

    /// <summary>The rank stands at this end: under the beginning of a name, or at the end of a long plate.</summary>
    public bool BeginsLeft { set => (rank.Pivot, rank.Position) = (new(value ? 0 : 1, 0.5f), new(value ? 0 : Width, radius)); }

    public void Show(Side side, int home, string place = "") => (this.side, this.home, rank.Text) = (side, home, place);

    protected override void Draw(Painter painter)
    {
        if (side is not { } wearer || rank.Text.Length > 0) return;
        for (int i = 0; i < 4; i++)
        {
            float middle = radius + apart * i;
            painter.Circle(middle, radius, radius, Palette.Shadow.Fade(0.45f));
            painter.Ring(middle, radius, radius - 1, NodeMotion.Mix(wearer.Colour, SKColors.White, 0.3f).Fade(0.8f), 2);
            if (i < home) painter.Picture(wearer.Piece, SKRect.Create(middle - radius, 0, 2 * radius, 2 * radius));
        }
    }
}
