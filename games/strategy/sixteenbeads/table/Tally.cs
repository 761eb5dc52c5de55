namespace SixteenBeads;

using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>How many beads a player has captured, beside one of them.</summary>
public sealed class Tally : Node
{
    readonly Image bead;
    readonly Label number = new("0", 56, 800, Palette.Gold);

    public Tally(Side taken) : base("Tally")
    {
        Size = new(132, 64);
        bead = Add(new Image(taken.Piece!)).Sized(60, 60);
        Add(number);
        IsLast = true;
    }

    /// <summary>The number always stands at the outer end of the plate.</summary>
    public bool IsLast { set => (bead.Position, number.Position) = (new(value ? 28 : 104, 32), new(value ? 94 : 38, 32)); }

    public void Show(int count)
    {
        if (number.Text == count.ToString()) return;
        number.Text = count.ToString();
        number.Punch();
    }
}
