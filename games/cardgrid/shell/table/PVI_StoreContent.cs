/*
 * Shows one store tile as a stack: ground, art, rim with name band, one cover for each state, and
 * the caption. The tile decides nothing about ownership; its owner sets ContentVisual,
 * ContentState and Caption, and a click is passed back through OnContentClick with the tile as
 * argument. Setting ContentState switches the covers, while Draw and the nested Edge read the
 * state whenever they paint. Pictures that depend on size or colour are drawn by static helpers,
 * whose names include those values.
 */
namespace PavrikImproved;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>A tile of the store; all of it is the button.</summary>
public sealed class PVI_StoreContent : Button
{
    const float band = 54, radius = 34, badge = 50;

    readonly Tone tone;
    /// <summary>
    /// Clipping to the tile's own radius keeps square pictures from sticking out at the round
    /// corners.
    /// </summary>
    readonly Node art = new("Art") { Clips = true, ClipRadius = radius };
    readonly Node m_RewardBG = new("Locked"), m_SelectedBorder = new("Selected"), m_CommingSoonBG = new("Coming soon"), open = new("Open");
    readonly Label m_CaptionText = new("", 24, 700, SKColors.White);

    /// <param name="tone">the colours of its ground</param>
    public PVI_StoreContent(Vector2 size, Tone tone) : base("Store content")
    {
        this.tone = tone;
        Size = size;
        Clicked = OnClick;
        // The lip at the foot belongs to the ground alone, so everything on the face is measured
        // against high. The middle also leaves out the name band, to centre a sign on the art.
        float high = size.Y - GameTile.Lip, middle = (high - band) / 2;
        var corner = new Vector2(size.X - 38, 38);
        // The order of adding is the order of painting: the rim must come after the art, the
        // covers after the rim and the caption last.
        Add(art).Sized(size.X, high).At(size.X / 2, high / 2);
        Add(new Edge(this)).Sized(size.X, high).At(size.X / 2, high / 2);

        m_RewardBG.Add(new Node("Shade").Fill()).Attach(new Shade());
        m_RewardBG.Add(new Badge(Palette.Inset)).At(corner);
        m_RewardBG.Add(Texts.Sign("lock", 28, Palette.Gold)).At(corner);
        // This button is only a sign. It takes no input, so a press on it counts as a press on the
        // tile.
        m_RewardBG.Add(new PushButton("Unlock", Palette.Amethyst, null, "film", 172, 58) { FontSize = 24, TakesInput = false })
            .At(size.X / 2, high - band - 38);
        m_SelectedBorder.Add(new Badge(Palette.Green.Main)).At(corner);
        m_SelectedBorder.Add(Texts.Sign("check", 30)).At(corner);
        open.Add(new Badge(Palette.Inset.Fade(0.62f))).At(corner);
        m_CommingSoonBG.Add(Texts.Sign("hourglass", 62, Palette.Rose)).At(size.X / 2, middle + 8);
        // The covers span the whole face and would catch the clicks if they took input.
        foreach (var cover in (Node[])[m_RewardBG, m_SelectedBorder, open, m_CommingSoonBG])
            Add(cover).Sized(size.X, high).At(size.X / 2, high / 2).TakesInput = false;
        Add(m_CaptionText).At(size.X / 2, high - band / 2);
        (ContentState, Caption) = (StoreContentState.LOCKED, "Caption!");
    }

    public Action<PVI_StoreContent>? OnContentClick { get; set; }

    /// <summary>What the tile shows of its entry.</summary>
    public Node? ContentVisual
    {
        // The tile owns the node it is given: the picture shown before is destroyed, not handed
        // back. Null leaves the art empty.
        set
        {
            art.DestroyChildren();
            if (value is not null) art.Add(value);
        }
    }

    public string Caption
    {
        get => m_CaptionText.Text;
        // The node's name follows the caption, so the tile bears the name of the skin it shows.
        set => m_CaptionText.Text = Name = value;
    }

    public StoreContentState ContentState
    {
        get;
        set
        {
            // The constructor assigns a state after all covers exist, because only this setter
            // hides those that don't fit.
            field = value;
            m_RewardBG.Active = value == StoreContentState.LOCKED;
            m_SelectedBorder.Active = value == StoreContentState.SELECTED;
            open.Active = value == StoreContentState.NOT_SELECTED;
            m_CommingSoonBG.Active = value == StoreContentState.COMMING_SOON;
            art.Active = value != StoreContentState.COMMING_SOON;
            m_CaptionText.Colour = value == StoreContentState.COMMING_SOON ? Palette.Rose : SKColors.White;
        }
    }

    public void OnClick()
    {
        PVM3Console.Out(Caption + " Clicked! XD");
        OnContentClick?.Invoke(this);
    }

    protected override void Draw(Painter painter)
    {
        // A tile without content gets a flat, half-clear plate and no ground, a little darker
        // under the pointer or while held.
        if (ContentState == StoreContentState.COMMING_SOON)
        {
            painter.Rect(0, 0, Width, Height - GameTile.Lip, Palette.Inset.Fade(IsHovered || IsHeld ? 0.62f : 0.5f), radius);
            return;
        }
        // The glow is painted before the ground, which covers its inner part and leaves a halo of
        // up to 30 on each side.
        if (ContentState == StoreContentState.SELECTED)
            painter.Picture(Glow(Width, Height - GameTile.Lip), new SKRect(-30, -30, Width + 30, Height - GameTile.Lip + 30));
        GameTile.DrawGround(painter, tone, Width, Height, band, 0);
    }

    /// <summary>
    /// The picture is larger than the face by 30 on every side, and the glowing box by 2. For a
    /// face 300 wide the picture measures 360, with the box from 28 to 332 around a face from 30 to
    /// 330.
    /// </summary>
    static Picture Glow(float width, float high) =>
        Pictures.Drawn($":store glow {width:0}x{high:0}", width + 60, high + 60,
            canvas => canvas.Glow(Brush.Box(28, 28, width + 4, high + 4), radius, 10, Palette.Gold.Fade(0.8f)));

    /// <summary>Name band and rim, over the art.</summary>
    sealed class Edge(PVI_StoreContent tile) : Node("Edge")
    {
        protected override void Draw(Painter painter)
        {
            if (tile.ContentState == StoreContentState.COMMING_SOON)
            {
                painter.Picture(Dashes(Width, Height), new SKRect(0, 0, Width, Height));
                return;
            }
            painter.Picture(Foot(tile.tone.Lip, Width, Height), new SKRect(0, 0, Width, Height));
            bool isSelected = tile.ContentState == StoreContentState.SELECTED;
            // The frame is set in by half its width and its radius shrinks as much, so the
            // stroke's outer edge meets the tile's edge. At 6 wide that means an inset of 3 and a
            // radius of 31.
            float width = isSelected ? 6 : 3;
            painter.Frame(width / 2, width / 2, Width - width, Height - width,
                isSelected ? Palette.Of(0xFFC93C) : SKColors.White.Fade(0.5f), width, radius - width / 2);
        }
    }

    static Picture Foot(SKColor colour, float width, float high) => Pictures.Drawn($":store band {colour} {width:0}x{high:0}", width, high, canvas =>
    {
        // The band is a plain rectangle; the clip gives it the round lower corners of the tile.
        using var shape = new SKRoundRect(Brush.Box(0, 0, width, high), radius);
        canvas.ClipRoundRect(shape, SKClipOperation.Intersect, true);
        canvas.Fill(Brush.Box(0, high - band, width, band), 0, colour);
    });

    static Picture Dashes(float width, float high) => Pictures.Drawn($":store dashes {width:0}x{high:0}", width, high, canvas =>
    {
        // The box is set in by 2 because a stroke of 3 reaches 1.5 outward and would otherwise be
        // cut off at the picture's edge.
        using var dashes = SKPathEffect.CreateDash([14, 10], 0);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, PathEffect = dashes, Color = Palette.Rose.Fade(0.5f) };
        canvas.DrawRoundRect(Brush.Box(2, 2, width - 4, high - 4), radius - 2, radius - 2, line);
    });

    /// <summary>A round sign's ground with an ivory ring.</summary>
    sealed class Badge : Node
    {
        readonly SKColor colour;

        public Badge(SKColor colour) : base("Badge")
        {
            this.colour = colour;
            Size = new(badge, badge);
        }

        protected override void Draw(Painter painter)
        {
            painter.Circle(badge / 2, badge / 2, badge / 2 - 2, colour);
            // A ring 4 wide on a radius of 23 reaches out to 25, exactly half the badge.
            painter.Ring(badge / 2, badge / 2, badge / 2 - 2, Palette.Ivory, 4);
        }
    }

    /// <summary>Art that isn't the player's yet lies in the dark.</summary>
    sealed class Shade : Component
    {
        /// <summary>
        /// The height stops short of the name band, so that the caption of a locked tile stays
        /// bright.
        /// </summary>
        protected override void Draw(Painter painter) => painter.Rect(0, 0, Node.Width, Node.Height - band, Palette.Inset.Fade(0.34f), radius);
    }
}
