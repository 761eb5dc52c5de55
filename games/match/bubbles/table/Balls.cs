namespace BubbleShooter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>How bubbles look: each colour has a sign of its own, and special kinds wear a cover through which it shows.</summary>
public static class Balls
{
    public const float Size = 62.5f;

    static readonly string[] names = ["", "ruby", "mint", "sky", "sun", "violet", "orange"];
    static readonly SKColor[] colours = [SKColors.White, Palette.Of(0xF2405E), Palette.Of(0x2CCFA2),
        Palette.Of(0x3F8CF5), Palette.Of(0xFFC928), Palette.Of(0xB268E4), Palette.Of(0xFF8A2B)];

    /// <summary>The first of two colours lies on the left; files know each pair in this order.</summary>
    static readonly string[] order = ["ruby", "sky", "violet", "sun", "mint", "orange"];

    static readonly (Picture Art, bool Mirrored)[,] bodies = Bodies();
    static readonly Dictionary<BubbleType, Picture> covers = new()
    {
        [BubbleType.CHAINED] = Get("cover-chain"), [BubbleType.DOUBLE_CHAINED] = Get("cover-chain-double"), [BubbleType.COUNTER_BUBBLE] = Get("cover-counter"),
        [BubbleType.WATER_BUBBLE] = Get("cover-water"), [BubbleType.SLIME] = Get("cover-slime"), [BubbleType.ICE] = Get("cover-ice"),
    };
    static readonly Picture stone = Get("stone"), diamond = Get("diamond"), hole = Get("black-hole");

    static readonly Digits digits = new(23);

    public static readonly Picture Bomb = Get("bomb"), Fire = Get("fire");

    static (Picture, bool)[,] Bodies()
    {
        var all = new (Picture, bool)[names.Length, names.Length];
        for (int a = 1; a < names.Length; a++)
        {
            all[a, 0] = all[a, a] = (Get(names[a]), false);
            for (int b = 1; b < names.Length; b++)
                if (a != b)
                    all[a, b] = Array.IndexOf(order, names[a]) < Array.IndexOf(order, names[b])
                        ? (Get($"{names[a]}-{names[b]}"), false)
                        : (Get($"{names[b]}-{names[a]}"), true);
        }
        return all;
    }

    static Picture Get(string name) => Pictures.Get("bubbles/" + name);

    public static Picture Of(BubbleColor color) => bodies[(int)color, 0].Art;

    /// <summary>What lies in the cannon.</summary>
    public static Picture Of(BubbleMatch match) => match.shootBubbleType switch
    {
        ShootBubbleType.BOMB => Bomb,
        ShootBubbleType.FIRE => Fire,
        _ => Of(match.CurrentThrowingBubble),
    };

    public static SKColor ColourOf(BubbleColor color) => colours[(int)color];

    public static SKColor ColourOf(Bubble bubble) => bubble.HasColor ? ColourOf(bubble.Color) : Palette.Of(0xB7AFC4);

    public static void Draw(Painter painter, Bubble bubble, Vector2 place, float size = Size)
    {
        var box = SKRect.Create(place.X - size / 2, place.Y - size / 2, size, size);
        switch (bubble.Type)
        {
            case BubbleType.STONE: painter.Picture(stone, box); return;
            case BubbleType.DIAMOND: painter.Picture(diamond, box); return;
            case BubbleType.BLACK_HOLE: painter.Picture(hole, box); return;
        }
        var (art, mirrored) = bodies[(int)bubble.Color, (int)bubble.Color2];
        if (mirrored)
        {
            var canvas = painter.CanvasFor(place);
            canvas.Save();
            canvas.Scale(-1, 1, place.X, place.Y);
            painter.Picture(art, box);
            canvas.Restore();
        }
        else painter.Picture(art, box);
        if (covers.TryGetValue(bubble.Type, out var cover)) painter.Picture(cover, box);
        if (bubble.Type == BubbleType.COUNTER_BUBBLE) digits.Draw(painter, bubble.CounterSprite, place + new Vector2(0, 1.5f), Palette.Gold);
    }
}
