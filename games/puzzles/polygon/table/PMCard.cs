/*
 * Shows a number as a square card. Up to 12 the picture is chosen by value and the label stays
 * empty; above that a plain picture is used and the label writes the number. Setting Number
 * refreshes both, so a card can change value in place.
 */
namespace PolygonMarge;

using Zolo.Engine;
using Zolo.Look;

/// <summary>A numbered card; the highest share one picture, with the number on it.</summary>
public sealed class PMCard : Node
{
    const int drawn = 12;

    readonly Image face = new();
    readonly Label number = Texts.Title("", 44);

    public PMCard(int number, float size) : base("Card")
    {
        Size = new(size, size);
        // The label is placed at this same point, so the two 0.47 factors belong together.
        Pivot = new(0.5f, 0.47f);
        TakesInput = false;
        Add(face).Fill();
        Add(this.number).At(size / 2, size * 0.47f);
        Number = number;
    }

    public int Number
    {
        get;
        set
        {
            field = value;
            face.Art = Pictures.Get(value <= drawn ? $"polygon/hex-{value}" : "polygon/hex-plain");
            number.Text = value <= drawn ? "" : $"{value}";
        }
    }
}
