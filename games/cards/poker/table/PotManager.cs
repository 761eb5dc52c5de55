namespace PokerCardGame;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The pots in the middle: one, or the main pot and the side pots in a row.</summary>
public sealed class PotManager : Node
{
    const float nameRoom = 100;

    readonly List<(Figure Plate, Label Name)> shown = [];
    IReadOnlyList<int> amounts = [];

    public PotManager() : base("Pots") => this.Fill();

    public Vector2 Place => PokerPlaces.Of(this).Pots;

    /// <summary>The places of the pots, in their order.</summary>
    public Vector2 PlaceOf(int pot) => pot < shown.Count ? shown[pot].Plate.CanvasCentre : Place;

    /// <summary>The table is empty.</summary>
    public void ResetPotManager() => SetPotAmountText([]);

    /// <summary>Shows the amounts, the main pot first.</summary>
    public void SetPotAmountText(IReadOnlyList<int> pots)
    {
        amounts = pots;
        while (shown.Count > pots.Count)
        {
            shown[^1].Plate.Destroy();
            shown.RemoveAt(shown.Count - 1);
        }
        while (shown.Count < pots.Count) shown.Add(MakePot(isMain: shown.Count == 0));
        Lay();
    }

    // The window has turned.
    protected override void Resized()
    {
        if (shown.Count > 0) Lay();
    }

    /// <summary>Side by side; on an upright table two in a row. Four in one row have no room for names: the main pot is larger.</summary>
    void Lay()
    {
        const float gap = 16, rowHeight = 46;
        int abreast = Scene!.Root.IsWide ? shown.Count : 2;
        for (int i = 0; i < shown.Count; i++)
        {
            var (plate, name) = shown[i];
            name.Active = abreast < 4;
            name.Parent!.Width = plate.Height + (name.Active ? nameRoom : 0);
            plate.Show(amounts[i]);
        }
        for (int first = 0; first < shown.Count; first += abreast)
        {
            var row = shown.GetRange(first, Math.Min(abreast, shown.Count - first));
            float x = Place.X - (row.Sum(static pot => pot.Plate.Width) + gap * (row.Count - 1)) / 2, y = Place.Y + first / abreast * rowHeight;
            foreach (var (plate, _) in row)
            {
                plate.At(x + plate.Width / 2, y);
                x += plate.Width + gap;
            }
        }
    }

    (Figure Plate, Label Name) MakePot(bool isMain)
    {
        float high = isMain ? 46 : 40;
        var sign = new Node("Sign").Sized(high, high);
        var chip = sign.Add(new Image("table/chips/chip-100")).Sized(high, high).At(high / 2, high / 2);
        var name = sign.Add(new Label(isMain ? "Main pot" : "Side pot", 22, 600, Palette.Of(0xBFEFD4))).At(high + nameRoom / 2 + 4, high / 2);
        return (Add(new Figure(name.Text, new Inset { Radius = 22, Depth = 0.5f }, sign, high, isMain ? 32 : 26) { Chip = chip }), name);
    }
}
