namespace Zolo.TeenPatti;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The middle of the table: what lies in the pot, and what the next bet costs.</summary>
public sealed class PotView : Node
{
    readonly Label price;

    public PotView() : base("Pot")
    {
        this.Fill();
        Area = Layout.Put(Add(new Node("Area")).Sized(150, 92), static layout => layout.Pot);
        Amount = Add(new Figure("Amount", new Inset { Radius = 27, Depth = 0.5f }, new Label("Pot", 24, 600, Palette.Of(0xCDEFD9)), 54, 34))
            .At(360, 570).Wide(640, 346);
        price = Add(new Label("", 22, 600, Palette.Of(0xCDEFD9))).At(360, 617).Wide(640, 393);
    }

    /// <summary>Where the chips come to lie: narrow enough to leave the open cards beside it readable.</summary>
    public Node Area { get; }
    public Figure Amount { get; }

    /// <summary>Between the hands there is no price.</summary>
    public void HidePrice() => price.Text = "";

    /// <summary>"Chaal 400": the price for the seat whose turn it is.</summary>
    public (string Name, int Amount) Price { set => price.Text = $"{value.Name} <b><color=#FFF6E5>{value.Amount:N0}</color></b>"; }
}
