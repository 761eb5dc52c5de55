namespace Zolo.CardLines;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A place for one card, with all its lights: a card would land here, this would be a good one, its line is being counted.</summary>
public class CellView : Node
{
    /// <summary>From one cell to the next.</summary>
    public static readonly Vector2 Step = new(104.5f, 132);

    const float glow = 24;

    public CellView() : base("Cell")
    {
        Size = Step;
        Ground = Lay(new Image("cardlines/cell"), Step);
        Track = Lay(new Image(Frame(isGold: false)), Frame(isGold: false).Size).Hidden();
        LoadingImage = Lay(new Image(Frame(isGold: true)) { FillWay = FillWay.Round, Filled = 0 }, Frame(isGold: true).Size);
        Highlight = Lay(new Image(Lit, "Lit"), Lit.Size).Hidden();
        PingImage = Lay(new Image("cardlines/ping"), Step * new Vector2(170f / 110, 210f / 150)).Hidden();
    }

    public Image Ground { get; }
    Image Track { get; }

    /// <summary>The gold frame that runs round the card while its line is counted.</summary>
    public Image LoadingImage { get; }
    public Image Highlight { get; }
    public Image PingImage { get; }

    Image Lay(Image image, Vector2 size)
    {
        image.KeepsShape = false;
        return Add(image).Sized(size.X, size.Y).At(Step / 2);
    }

    public void ResetLoading()
    {
        LoadingImage.StopMotion();
        LoadingImage.Filled = 0;
        Track.Active = false;
    }

    /// <summary>Runs the gold frame from where it stands once round.</summary>
    public Tween Load(double seconds)
    {
        Track.Active = true;
        return LoadingImage.FillTo(1, seconds).Ease(Ease.Linear);
    }

    /// <summary>Lifts the cell above the dark, or lays it back.</summary>
    public bool IsRaised { set => Layer = value ? Layers.Cells : 0; }

    /// <summary>Seen round the edge too, for the card in the hand covers the cell.</summary>
    static Picture Lit => Pictures.Drawn(":lit cell", Step.X - 2 + 2 * glow, Step.Y - 2 + 2 * glow, static canvas =>
    {
        var box = Brush.Box(glow, glow, Step.X - 2, Step.Y - 2);
        canvas.Glow(box, 13, 9, Palette.Gold.Fade(0.85f));
        canvas.Fill(box, 13, [Palette.Of(0xFFF2A8), Palette.Of(0xFFC02E)]);
        canvas.Rim(box, 13, 5, [Palette.Of(0xFFF6C8), Palette.Of(0xFFB52E)]);
    });

    static Picture Frame(bool isGold) => Pictures.Drawn($":line frame {isGold}", 103.5f + 2 * glow, 135 + 2 * glow, canvas =>
    {
        var box = Brush.Box(glow, glow, 103.5f, 135);
        if (!isGold)
        {
            canvas.Glow(SKRect.Inflate(box, 3, 2), 16, 9, Palette.Of(0xFFC93C).Fade(0.7f));
            canvas.Fill(box, 13, Palette.Of(0x3A1245));
        }
        canvas.Rim(box, 13, 7, isGold ? [Palette.Of(0xFFF2A8), Palette.Of(0xFFC93C), Palette.Of(0xF39A16)] : [Palette.Of(0x8A4A96), Palette.Of(0x8A4A96)]);
    });
}

/// <summary>Marks the card that was played last. It lies over the card.</summary>
public sealed class LastCardMark : Image
{
    public LastCardMark() : base("cardlines/cell-last", "Last card")
    {
        KeepsShape = TakesInput = false;
        Size = CellView.Step - new Vector2(4, 3);
    }
}
