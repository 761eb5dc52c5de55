namespace BubbleShooter;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The page of help: every kind of bubble that has a will of its own.</summary>
public sealed class KindsPage : Node
{
    static readonly Dictionary<BubbleType, string> texts = new()
    {
        [BubbleType.CHAINED] = "Chained: match it once to free it,\nthen once more to pop it",
        [BubbleType.DOUBLE_CHAINED] = "Two chains:\neach match breaks one",
        [BubbleType.COUNTER_BUBBLE] = "Pop it before it reaches 0,\nor it hardens into a diamond",
        [BubbleType.STONE] = "Stones match nothing.\nCut away what they hang from",
        [BubbleType.DIAMOND] = "Diamonds never pop.\nLet them fall",
        [BubbleType.BLACK_HOLE] = "Black holes swallow every shot\nthat lands beside them",
        [BubbleType.WATER_BUBBLE] = "Water spreads whenever\na shot pops nothing",
        [BubbleType.SLIME] = "Slime pops with its colour,\nbut not without a clean bubble",
        [BubbleType.ICE] = "When ice pops, it freezes\ntwo neighbours",
    };

    readonly PanelMotion motion;

    public KindsPage() : base("Kinds of bubbles")
    {
        this.Fill();
        Solid = true;
        Add(new Dim()).Tapped = _ => motion!.Close();
        var window = Add(new DialogFrame().Sized(664, 1130)).At(360, 640).Wide(640, 360, 1190, 640);
        window.Add(Texts.Title("Special bubbles", 42)).Anchored(0.5f, 0).At(0, 46);
        window.Add(new RoundButton("close", () => motion!.Close(), size: 60, name: "Close help")).Anchored(1, 0).At(-46, 42);
        int place = 0;
        foreach (var (type, text) in texts)
        {
            var line = window.Add(new Node($"{type}").Sized(590, 104)).At(332, 160 + 111 * place)
                .Wide(212 + 383 * (place % 3), 194 + 172 * (place / 3), 360, 150);
            line.Add(new SpecialBall(type)).Sized(88, 88).At(50, 52).Wide(50, 75);
            line.Add(new Label(text.Replace('\n', ' '), 25, 600, Palette.Plum) { Wraps = true, Align = Align.Left })
                .Sized(470, 96).At(350, 52).Wide(234, 75, 244, 150);
            place++;
        }
        motion = new(this, window) { Back = () => motion!.Close(), HoldsGame = true };
        Active = false;
    }

    public static string TextOf(BubbleType type) => texts[type];

    public void Open() => motion.Open();
}

/// <summary>A bubble of that kind, to be looked at.</summary>
sealed class SpecialBall(BubbleType type) : Node("Ball")
{
    protected override void Draw(Painter painter) => Balls.Draw(painter, new(type, BubbleColor.BLUE, Count: 9), Size / 2, Width);
}
