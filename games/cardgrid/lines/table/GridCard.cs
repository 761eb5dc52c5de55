namespace Zolo.CardLines;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A card of these tables. In the player's hand it is a little larger, turned, with a wide shadow.</summary>
public class GridCard : CardVisual
{
    public static readonly Vector2 Full = new(86, 120);

    const double pickUp = 0.1, margin = 40;

    bool isHeld;

    public GridCard() => Rises = false;

    public bool IsHeld
    {
        get => isHeld;
        set
        {
            if (isHeld == value) return;
            isHeld = value;
            Layer = value ? Layers.Held : 0;
            this.ScaleTo(value ? 1.08f : 1, pickUp);
            this.TurnTo(value ? 5 : 0, pickUp);
        }
    }

    /// <summary>It waits for the click on its cell.</summary>
    public bool IsChosen
    {
        set
        {
            Glow = value ? "chosen" : null;
            Layer = value ? Layers.Held : 0;
            this.ScaleTo(value ? 1.08f : 1, pickUp);
        }
    }

    /// <summary>From the finger to the card.</summary>
    public Vector2 Grip { get; private set; }

    /// <summary>The finger takes the card where it has touched it.</summary>
    public void Hold(Pointer pointer)
    {
        this.StopMotion();
        Grip = CanvasPosition - pointer.Start;
        IsHeld = true;
        AudioManager.instance?.PlayAudioClip("card-slide", 1);
    }

    public void Follow(Pointer pointer) => CanvasPosition = pointer.Position + Grip;

    /// <summary>Lets the card slide back to its slot.</summary>
    /// <param name="isRefused">it was let go where it may not lie</param>
    public void GoHome(double seconds, bool isRefused = false)
    {
        IsHeld = false;
        var home = Parent!.Size / 2;
        if (Position != home) this.MoveTo(home, seconds).Ease(Ease.OutCubic);
        if (isRefused) Refuse();
    }

    /// <summary>Lifts the card above the dark, or lays it back.</summary>
    public bool IsRaised { set => Layer = value ? Layers.Cards : 0; }

    protected override void Draw(Painter painter)
    {
        const float rim = (float)margin;
        if (isHeld) painter.Picture(Wide, new SKRect(-rim, -rim, Width + rim, Height + rim));
        base.Draw(painter);
    }

    static Picture Wide => Pictures.Drawn(":held grid card", Full.X + 2 * (float)margin, Full.Y + 2 * (float)margin, static canvas =>
        canvas.Shadow(Brush.Box((float)margin + 4, (float)margin, Full.X - 8, Full.Y), 9, 18, 11, 0.55f));
}

/// <summary>The place of a card in a hand; it stays as a dashed line while the card is away.</summary>
public sealed class HandSlot : Node
{
    public HandSlot(string name) : base(name) => Size = GridCard.Full;

    /// <summary>Cards that lie closed leave nothing behind.</summary>
    public bool HasPlace { get; init; } = true;

    /// <summary>The player's hand round a node: two by two cards, as large as on the table; on the upright canvas a row of larger ones.</summary>
    public static HandSlot[] Open(Node hand)
    {
        const float gap = 6, upright = 1.2f, step = 112;
        return Lay(slot => hand.Add(new HandSlot("Slot " + slot)).At((slot - 1.5f) * step, 0).Scaled(upright)
            .Wide((slot % 2 - 0.5f) * (GridCard.Full.X + gap), (slot / 2 - 0.5f) * (GridCard.Full.Y + gap), scale: 1));
    }

    /// <summary>Another's hand: small cards in a row, face down.</summary>
    public static HandSlot[] Closed(Node hand)
    {
        const float width = 40, step = 46;
        return Lay(slot => hand.Add(new HandSlot("Slot " + slot) { HasPlace = false }).At((slot - 1.5f) * step, 0).Scaled(width / GridCard.Full.X));
    }

    static HandSlot[] Lay(Func<int, HandSlot> make) => [.. Enumerable.Range(0, LineSeat.Slots).Select(make)];

    protected override void Draw(Painter painter)
    {
        if (HasPlace) painter.Picture(Place, new SKRect(0, 0, Width, Height));
    }

    static Picture Place => Pictures.Drawn(":hand place", GridCard.Full.X, GridCard.Full.Y, static canvas =>
    {
        var box = Brush.Box(1.5f, 1.5f, GridCard.Full.X - 3, GridCard.Full.Y - 3);
        canvas.Fill(box, 8, Palette.Shadow.Fade(0.42f));
        using var dashes = SKPathEffect.CreateDash([9, 7], 0);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke,
            StrokeWidth = 2.4f, PathEffect = dashes, Color = Palette.Gold.Fade(0.6f) };
        canvas.DrawRoundRect(box, 8, 8, line);
    });
}
