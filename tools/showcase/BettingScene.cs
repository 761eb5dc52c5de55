namespace Zolo.Showcase;

using System.Globalization;
using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What betting tables share: chips for any amount, numbers, captions, a window, the strength of a hand.</summary>
public sealed class BettingScene : Scene
{
    static readonly int[] amounts = [75, 150, 1000];

    QuestionWindow window = null!;
    long inPot;

    public BettingScene() => Name = "showcase-betting";

    public override Orientation Orientation => Orientation.Landscape;

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new FeltTable(Felt.Emerald)).Sized(968, 456).At(640, 300);
        var pot = stage.Add(new Node("Pot")).Sized(196, 92).At(640, 236);
        var sum = stage.Add(new Figure("Sum", new Inset { Radius = 27, Depth = 0.5f }, Texts.Quiet("Pot"), 54, 34)).At(640, 346);
        var caption = stage.Add(new Caption("Last bet", 560)).At(640, 130);
        var strength = stage.Add(new StrengthMeter()).At(640, 420);
        var chips = stage.Add(new Node("Chips").Fill()).Attach(new FlyingChips());
        window = stage.Add(new QuestionWindow("Question", "More chips?", "Watch a short film\nand get 50,000 chips.",
            PushButton.Danger("Leave", Close), PushButton.Primary("Watch", Close)) { HoldsGame = true, Back = Close });

        var row = stage.Add(new Row(16)).Sized(1024, 84).At(640, 640);
        for (int i = 0; i < amounts.Length; i++)
        {
            int amount = amounts[i];
            var from = new Vector2(300 + i * 340, 520);
            string name = amount.ToString("N0", CultureInfo.InvariantCulture);
            row.Add(new PushButton(name, Palette.Amethyst, () => Bet(amount, from), width: 150, height: 76).Named("Bet " + amount));
        }
        row.Add(new PushButton("To the winner", Palette.Amethyst, Pay, width: 290, height: 76));
        row.Add(new PushButton("Question", Palette.Amethyst, window.Open, width: 220, height: 76));

        void Bet(int amount, Vector2 from)
        {
            chips.Bet(amount, from, pot);
            sum.Show(inPot += amount, 0.5);
            caption.Say($"A bet of {amount:N0}", 2);
            strength.Show(Chips.Of(amount).Length);
        }

        void Pay()
        {
            chips.Pay(new(180, 300));
            sum.Show(inPot = 0, 0.5);
        }

        void Close() => window.Close();
    }
}
