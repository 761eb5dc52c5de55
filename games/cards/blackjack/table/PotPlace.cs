namespace ZOLO_BlackJack;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What is at stake: two chips for the amount, and the amount below them.</summary>
public sealed class PotPlace : Node
{
    const float least = 100, high = 74;

    readonly Inset plate = new() { Radius = 18, Depth = 0.5f };
    readonly Image[] chips = [new Image().Sized(56, 56), new Image().Sized(56, 56)];
    readonly Label word = new("Pot", 22, 600, Palette.Of(0xBFEFD4));
    readonly Counter amount = new(0, 28, 800);

    public PotPlace() : base("Pot")
    {
        Size = new(least, high);
        foreach (var part in (Node[])[plate, .. chips, word, amount]) Add(part);
        Active = false;
    }

    public void SetPotCoinText(int pot)
    {
        Active = pot > 0;
        if (pot == 0) return;
        int[] worths = Chips.Of(pot);
        float middle = least / 2, width = Math.Max(least, TextLayout.Measure(pot.ToString("N0", CultureInfo.InvariantCulture), 28, 800) + 26);
        for (int i = 0; i < chips.Length; i++)
        {
            chips[i].Active = i < worths.Length;
            if (i < worths.Length) chips[i].Art = Chips.Art(worths[i]);
            chips[i].At(middle + (worths.Length > 1 ? 46 * i - 23 : 0), -22);
        }
        plate.Sized(width, high).At(middle, high / 2);
        word.At(middle, 22);
        amount.At(middle, 50);
        amount.CountTo(pot, 0.3);
    }
}
