namespace Zolo.Arrange;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The strip under a hand with the name of what it makes.</summary>
public sealed class ComboLabel : Node
{
    public const float High = 46;

    readonly Strip strip = new(left: 64, right: 64);
    readonly Label ComboNameText = new("", 23, 700) { Fits = true };

    public ComboLabel() : base("Combination")
    {
        TakesInput = false;
        Height = High;
        Add(strip);
        Add(ComboNameText);
    }

    static readonly (CardCombination Kind, string Name, string Art)[] names =
    [
        (CardCombination.TROY, "Troy", "trio"), (CardCombination.COLOR_RUN, "Color-Run", "colour-run"), (CardCombination.RUN, "Run", "run"),
        (CardCombination.COLOR, "Color", "colour"), (CardCombination.PAIR, "Pair", "pair"), (CardCombination.HIGH_CARD, "High-Card", "high-card"),
    ];

    // Two is the lowest card, so the weakest hand of a kind has twice its number.
    static (CardCombination Kind, string Name, string Art) Of(double value) =>
        Array.Find(names, kind => value >= 2.0 * (int)kind.Kind) is { Name: not null } found ? found : names[^1];

    /// <summary>Names a hand that is so wide and has its middle there.</summary>
    public void ShowCombo(double value, float width, float x)
    {
        var (kind, name, art) = Of(value);
        bool isNew = !Active || ComboNameText.Text != name;
        Active = true;
        Width = width;
        X = x;
        strip.Art = Pictures.Get("arrange/combo-" + art);
        strip.Sized(width, High).At(Size / 2);
        ComboNameText.Text = name;
        ComboNameText.Colour = kind == CardCombination.TROY ? Palette.Plum : Palette.Ivory;
        ComboNameText.Sized(width - 110, 30).At(width / 2, 20);
        if (isNew) ComboNameText.Punch(0.25f, 0.3, 1);
    }

    public void Hide() => Active = false;

    // ---- given

    public static string GetNameByCombo(double value) => Of(value).Name;
}
