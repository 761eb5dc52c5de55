namespace Zolo.TeenPatti;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>The dealer at the head of the table: takes tips, gives thanks.</summary>
public sealed class DealerView : Node
{
    /// <summary>Nobody else at the table looks like her.</summary>
    public const string FaceName = "woman-braid";

    readonly Label words;
    readonly SpeechBubble bubble;
    TimedStep? silence;

    public DealerView() : base("Dealer")
    {
        this.Fill();
        Face = Layout.Put(Add(new Node("Dealer's face").Sized(160, 160)), static layout => layout.Dealer).Scaled(0.56f);
        Face.Add(new Image("hub/faces/" + FaceName)).At(80, 80);
        Face.Add(new Image("table/seat/ring-brass")).At(80, 80);
        Tip = Layout.Put(Add(new PushButton("Tip", Palette.Amethyst, width: 132, height: 56) { FontSize = 24 }.Named("Tip")), static layout => layout.Tip);
        Thanks = Add(new Image("table/gifts/rose-open")).Sized(40, 40).Hidden();
        bubble = Add(new SpeechBubble()).At(360, 118).Wide(640, 118).Pivoted(0.5f, 0).Hidden();
        words = bubble.Add(new Label("", 24, 700, Palette.Plum));
    }

    public Node Face { get; }
    public PushButton Tip { get; }

    /// <summary>What the dealer gives back.</summary>
    public Image Thanks { get; }

    public void Say(string text, double seconds)
    {
        words.Text = text;
        bubble.Size = new(words.Width + 52, 56);
        words.Position = bubble.Size / 2;
        bubble.Active = true;
        bubble.PopIn();
        silence?.Stop();
        silence = After(seconds, () => bubble.Active = false);
    }
}

/// <summary>Ivory paper with a tail that points up to the speaker.</summary>
sealed class SpeechBubble : Surface
{
    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(0, 0, width, height);
        canvas.Shadow(box, 24, 6, 5, 0.4f);
        canvas.Fill(Box(0, 4, width, height), 24, Palette.Paper.Lip);
        using var paint = new SKPaint { IsAntialias = true, Color = Palette.Paper.Light };
        using var tail = new SKPathBuilder();
        tail.MoveTo(width / 2 - 14, 2);
        tail.LineTo(width / 2, -14);
        tail.LineTo(width / 2 + 14, 2);
        tail.Close();
        using var path = tail.Detach();
        canvas.DrawPath(path, paint);
        canvas.Fill(box, 24, [Palette.Paper.Light, Palette.Paper.Main]);
    }
}
