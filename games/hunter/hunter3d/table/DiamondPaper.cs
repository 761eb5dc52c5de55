namespace Hunter;

using Zolo.Engine;
using Zolo.Look;

/// <summary>For the end of a level: the diamonds that it brought, and all that the hunter has.</summary>
sealed class DiamondPaper : Node
{
    const float width = 484;

    readonly Label count = new("", 88, 800, Palette.Plum);
    readonly DiamondCount total = new();

    public DiamondPaper() : base("Diamonds earned")
    {
        Size = new(width, 330);
        Add(new Image("hunter3d/diamond").Sized(160, 160)).At(width / 2, 80);
        Add(count).At(width / 2, 200);
        Add(total).At(width / 2, 288);
    }

    public int Count { set => count.Text = value.ToString(); }
    public int Total { set => total.Count = value; }
}
