namespace PokerCardGame;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The pots in the middle: one, or the main pot and the side pots in a row.</summary>
public sealed class PotManager : Node
{
    readonly List<Node> shown = [];

    public PotManager() : base("Pots") => this.Fill();

    public Vector2 Place => PokerPlaces.Of(this).Pots;

    /// <summary>The places of the pots, in their order.</summary>
    public Vector2 PlaceOf(int pot) => pot < shown.Count ? shown[pot].CanvasCentre : Place;

    /// <summary>The table is empty.</summary>
    public void ResetPotManager() => SetPotAmountText([]);

    /// <summary>Shows the amounts, the main pot first.</summary>
    public void SetPotAmountText(IReadOnlyList<int> pots)
    {
        while (shown.Count > pots.Count)
        {
            shown[^1].Destroy();
            shown.RemoveAt(shown.Count - 1);
        }
        while (shown.Count < pots.Count) shown.Add(Add(MakePot(isMain: shown.Count == 0)));
        for (int i = 0; i < pots.Count; i++) ((Figure)shown[i]).Show(pots[i]);
        Lay();
    }

    // The window has turned.
    protected override void Resized()
    {
        if (shown.Count > 0) Lay();
    }

    /// <summary>Side by side; on an upright table two in a row.</summary>
    void Lay()
    {
        const float gap = 16, rowHeight = 46;
        int abreast = Scene!.Root.IsWide ? shown.Count : 2;
        for (int first = 0; first < shown.Count; first += abreast)
        {
            var row = shown.GetRange(first, Math.Min(abreast, shown.Count - first));
            float x = Place.X - (row.Sum(static pot => pot.Width) + gap * (row.Count - 1)) / 2, y = Place.Y + first / abreast * rowHeight;
            foreach (var pot in row)
            {
                pot.At(x + pot.Width / 2, y);
                x += pot.Width + gap;
            }
        }
    }

    static Figure MakePot(bool isMain)
    {
        float high = isMain ? 46 : 40;
        var sign = new Node("Sign").Sized(isMain ? 156 : 140, high);
        sign.Add(new Image(isMain ? "table/chips/chip-1k" : "table/chips/chip-500")).Sized(high, high).At(high / 2, high / 2);
        sign.Add(new Label(isMain ? "Main pot" : "Side pot", 22, 600, Palette.Of(0xBFEFD4))).At(high + (sign.Width - high) / 2, high / 2);
        return new Figure(isMain ? "Main pot" : "Side pot", new Inset { Radius = 22, Depth = 0.5f }, sign, high, isMain ? 32 : 26);
    }
}
