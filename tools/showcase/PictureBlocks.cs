/*
 * Shows pictures, endless motions and effects to set off. The static methods each return a new
 * block whose movement is started by small components: Forever launches a tween when its node
 * starts, and Trail drops sparks behind a moving node. EffectsBlock instead draws on a particle
 * layer and a purse owned by its caller, and so gives places on the canvas, not within the block.
 */
namespace Zolo.Showcase;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What is drawn, and how it moves.</summary>
static class PictureBlocks
{
    public static Node Images()
    {
        var block = new Node();
        // A face in a round mask, with the time that is left round it.
        block.Add(new Node { Clips = true, ClipRadius = 44 }.Sized(88, 88)).At(54, 54).Add(new Image("hub/faces/fox").Sized(100, 100)).At(44, 44);
        block.Add(new Clock().Sized(104, 104)).At(54, 54);
        block.Add(new Image("hub/faces/parrot").Sized(84, 84)).At(160, 54);
        block.Add(new Image("hub/faces/parrot") { Mirrored = true, Colour = new SKColor(0xFF, 0xB0, 0xD0) }.Sized(84, 84)).At(258, 54);

        var colours = new GradientBox { Radius = 22 }.Sized(92, 92);
        colours.SetColours(Palette.Of(0xFF7F8B), Palette.Of(0xFFC928), Palette.Of(0x2CCFA2), Palette.Of(0x6C2BA6));
        block.Add(colours).At(54, 172);
        block.Add(new Image("look/signs/heart") { Colour = new SKColor(0xFF, 0xFF, 0xFF, 0x40) }.Sized(84, 84)).At(160, 172);
        // Lies exactly over the pale heart added before it, which shows through wherever this one
        // is not filled.
        var heart = block.Add(new Image("look/signs/heart") { Colour = Palette.Of(0xFF7566), FillWay = FillWay.FromBottom }.Sized(84, 84)).At(160, 172);
        heart.Attach(new Forever(() => heart.Tween(() => heart.Filled, filled => heart.Filled = filled, 0.15f, 1.6)
            .Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack)));
        block.Add(new Image("hub/icon/whole").Sized(88, 88)).At(258, 172);
        return block;
    }

    /// <summary>A green ring that runs out.</summary>
    sealed class Clock : Node
    {
        protected override void Draw(Painter painter)
        {
            painter.Ring(52, 52, 49, Palette.Inset.Fade(0.6f), 6);
            // The arc shrinks by 40 degrees a second, so a round takes 9 seconds: full at 0, half
            // at 4.5, then it jumps back to full.
            painter.Arc(52, 52, 49, 0, 360 - (float)(World.Now * 40 % 360), Palette.Leaf, 6);
        }
    }

    public static Node Motion()
    {
        var block = new Inset { Radius = 28 };
        Vector2[] bends = [new(36, 180), new(90, 60), new(160, 170), new(226, 50), new(276, 150)];
        // The running line and the coin share this route, so the coin keeps to the drawn line when
        // the bends are changed.
        var way = new Route(bends, curved: true);
        var line = block.Add(new RunningLine(Pictures.Get("look/signs/star"), 14, 26) { Speed = 40, Opacity = 0.35f });
        // Samples the route at 33 points, from 0 to 32/32, so that both ends are included.
        line.Show([.. Enumerable.Range(0, 33).Select(i => way.At(i / 32f))]);

        var trail = block.Add(new Particles());
        var coin = block.Add(new Image("table/chips/coin-1").Sized(44, 44)).At(bends[0]);
        coin.Attach(new Forever(() => coin.Follow(way, 2.6).Repeat(-1, Loop.ThereAndBack)));
        coin.Attach(new Trail(coin, trail));

        var card = block.Add(new Image("cards/heart-12").Sized(60, 84)).At(254, 168);
        card.Attach(new Forever(() => card.TurnBy(14, 0.9).Ease(Ease.InOutSine).Repeat(-1, Loop.ThereAndBack)));
        return block;
    }

    /// <summary>Starts an endless motion with its node.</summary>
    sealed class Forever(Action start) : Component
    {
        /// <summary>
        /// Runs the action once. The repetition comes from Repeat(-1) in the action passed in.
        /// </summary>
        protected override void Start() => start();
    }

    sealed class Trail(Node leader, Particles particles) : Component
    {
        static readonly Spray dust = Spray.Sparks with { Speed = (10, 40), Size = (4, 9), Gravity = 60 };

        int frames;

        protected override void Update()
        {
            // Drops dust on every third frame, about twenty times a second at 60 frames, so the
            // density follows the frame rate.
            if (++frames % 3 == 0) particles.Drop(dust, leader.Position);
        }
    }
}

/// <summary>Four things to set off.</summary>
sealed class EffectsBlock : Node
{
    public EffectsBlock(Particles effects, Purse purse)
    {
        var chest = Add(new Image("table/chips/chest-open").Sized(116, 116)).At(156, 60);
        Add(Trigger("star", "Confetti", () => effects.Burst(Spray.Confetti, chest.CanvasCentre))).At(42, 176);
        // Both ends of the flight are read at the press, so the coins start and land where the
        // chest and purse are at that moment.
        Add(Trigger("gift", "Coins", () => effects.Send(Pictures.Get("table/chips/coin-1"), 40, chest.CanvasCentre, purse.Mouth, 12, () => purse.Take(100))))
            .At(118, 176);
        Add(Trigger("bell", "Shake", () => chest.Shake(14, 0.5))).At(194, 176);
        Add(Trigger("hand-pointing", "Ripple", () => World.Ripple(chest.CanvasCentre))).At(270, 176);
        // Attached to the particle layer, not to this block, which is why it is handed the chest
        // to find its place.
        effects.Attach(new Glitter(effects, chest));
    }

    static RoundButton Trigger(string sign, string name, Action act) => new(sign, act, 64, name: name);

    /// <summary>Now and then something glints in the chest.</summary>
    sealed class Glitter(Particles effects, Node chest) : Component
    {
        static readonly Spray glint = new() { Art = Pictures.Get("look/signs/star"), Count = 1,
            Speed = (10, 50), Size = (14, 22), Gravity = -30, Colours = [Palette.Gold] };

        int frames;

        protected override void Update()
        {
            // Scatters the glints without a random source. On the frames that count, the offset
            // steps through 5, -25, 15, -15, 25, -5 and -35, then repeats.
            if (++frames % 20 == 0) effects.Drop(glint, chest.CanvasCentre + new Vector2(frames * 37 % 70 - 35, 0));
        }
    }
}
