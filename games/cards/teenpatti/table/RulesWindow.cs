namespace Zolo.TeenPatti;

using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>How to play, and the hands from the best to the worst.</summary>
public sealed class RulesWindow : DialogWindow
{
    const string text = """
        Everybody pays the boot and gets three cards. In your turn bet, or pack.

        <b>Blind</b>  You have not looked at your cards and pay half as much as those who have.

        <b>Chaal</b>  You have looked and pay in full.

        <b>Side show</b>  For a bet you ask the player before you to compare hands. The weaker one packs.

        <b>Show</b>  With two players left, a bet lays the cards open.
        """;

    static readonly (string Name, (CardType Suit, int Value)[] Cards)[] hands =
    [
        ("Trail", [(CardType.SPADE, 9), (CardType.HEART, 9), (CardType.CLUB, 9)]),
        ("Straight Flush", [(CardType.HEART, 8), (CardType.HEART, 7), (CardType.HEART, 6)]),
        ("Run", [(CardType.SPADE, 5), (CardType.DIAMOND, 4), (CardType.CLUB, 3)]),
        ("Color", [(CardType.DIAMOND, 13), (CardType.DIAMOND, 9), (CardType.DIAMOND, 2)]),
        ("Pair", [(CardType.CLUB, 10), (CardType.HEART, 10), (CardType.SPADE, 4)]),
        ("High Card", [(CardType.HEART, 14), (CardType.CLUB, 8), (CardType.DIAMOND, 6)]),
    ];

    public RulesWindow() : base("Rules", "Rules", 664, 1120)
    {
        (HoldsGame, Back) = (true, Close);
        Frame.Wide(0, 0, 1000, 640);
        Frame.Add(new RoundButton("close", Close, 60, name: "Close rules")).Anchored(1, 0).At(-48, 44);
        Frame.Add(new Label(text, 24, 500, Palette.Plum) { Wraps = true, Align = Align.Left }).Sized(560, 430).At(332, 332).Wide(282, 352, 450, 470);
        var felt = Frame.Add(new Cloth()).Sized(420, 500).At(332, 826).Wide(754, 352);
        for (int i = 0; i < hands.Length; i++)
        {
            float y = 48 + i * 81;
            for (int card = 0; card < 3; card++)
                felt.Add(new Image(CardBuilder.NameOf(hands[i].Cards[card].Suit, hands[i].Cards[card].Value) + "-large")).Sized(51, 71).At(44 + card * 55, y);
            felt.Add(new Label(hands[i].Name, 26, 700) { Align = Align.Left }).Sized(210, 40).At(307, y);
        }
    }

    /// <summary>A piece of the table's felt.</summary>
    sealed class Cloth : Surface
    {
        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            var box = Brush.Box(0, 0, width, height);
            canvas.Fill(box, 22, [Felt.Emerald.Main, Felt.Emerald.Dark]);
            canvas.Rim(box, 22, 3, [Palette.Shadow.Fade(0.5f), Brush.White(0.2f)]);
        }
    }
}
