namespace TwentyNine;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The last trick, each card before its seat. Any tap closes it.</summary>
public sealed class LastHandPanel : Node
{
    static readonly (float X, float Y)[] places = [(226, 372), (350, 256), (226, 140), (102, 256)];

    readonly Node[] pCardsPos;
    readonly Plate plate = new() { Radius = 36 };

    public LastHandPanel() : base("Last trick")
    {
        this.Fill();
        Active = false;
        Tapped = _ => Active = false;
        Attach(new OpenWindow { Back = () => Active = false });
        Add(plate).Sized(452, 470).At(360, 534).Wide(640, 262);
        plate.Add(Texts.Title("Last trick", 30)).At(226, 36);
        pCardsPos = [.. places.Select(place => plate.Add(new Node()).Sized(108, 151).At(place.X, place.Y))];
    }

    public void SetPanel(RoundData trick)
    {
        for (int seat = 0; seat < pCardsPos.Length; seat++)
        {
            var holder = pCardsPos[seat];
            holder.DestroyChildren();
            if (trick.playedCards.GetValueOrDefault(seat)?[0] is not { CardType: not CardType.NONE } card) continue;
            var view = CardBuilder.instance!.BuildCard(card, holder);
            view.SetCardStyle(CardStyle.SIMPLE);
            view.At(holder.Size / 2).Scaled(holder.Width / view.Width);
            view.TakesInput = false;
            if (seat == trick.winnerPlayerIndex) view.Glow = "chosen";
        }
        Active = true;
        plate.PopIn();
    }
}
