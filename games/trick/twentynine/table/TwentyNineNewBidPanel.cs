namespace TwentyNine;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Thirteen bids and a pass below the hand; the top bidder stands beside the four cards.</summary>
public sealed class TwentyNineNewBidPanel : Node
{
    const float width = 86.3f, height = 76, stepX = 96.3f, stepY = 84;

    readonly PushButton[] AllBidButtons = [.. Enumerable.Range(TwentyNineCallSystem.MinimumCallAllowed, 13).Select(static bid =>
        new PushButton(bid.ToString(CultureInfo.InvariantCulture), Palette.Amethyst, null, null, width, height))];
    readonly PushButton PassBidButton = new("Pass", Palette.Ruby, null, null, width, height);
    readonly Node topBidder = new Plate { Radius = 30 }.Named("Top bidder");
    readonly Image face = new((Picture?)null, "Face");
    readonly Label title = new("Top Bidder", 20, 700, Palette.Gold), name = new("", 30, 800) { IsForeign = true, Fits = true },
        side = new("", 22, 600, Palette.Rose), bid = new("", 40, 800, Palette.Gold);

    Action<int>? bidCallback;

    public TwentyNineNewBidPanel() : base("Bid panel")
    {
        this.Fill();
        Active = false;
        for (int i = 0; i < AllBidButtons.Length; i++)
        {
            int call = TwentyNineCallSystem.MinimumCallAllowed + i;
            Put(AllBidButtons[i], i).Clicked = () => Choose(call);
        }
        Put(PassBidButton, 13).Clicked = () => Choose(TwentyNineCallSystem.Passed);

        Add(topBidder).Sized(273, 216).At(555.5f, 970).Wide(555.5f, 611);
        topBidder.Add(face).Sized(74, 74).At(58, 64);
        (face.Clips, face.ClipRadius) = (true, 37);
        topBidder.Add(title).Sized(150, 26).At(184, 34);
        topBidder.Add(name).Sized(150, 36).At(184, 64);
        topBidder.Add(side).Sized(150, 28).At(184, 94);
        foreach (var label in (Label[])[title, name, side]) (label.Align, label.Fits) = (Align.Left, true);
        var box = topBidder.Add(new Inset { Radius = 18 }).Sized(241, 72).At(136.5f, 164);
        box.Add(new Label("BID", 24, 800)).At(46, 36);
        box.Add(bid).At(190, 36);
    }

    static System.Numerics.Vector2 PlaceOf(int index) => new(28 + width / 2 + index % 7 * stepX, 1094 + height / 2 + index / 7 * stepY);

    /// <summary>Below the hand, or beside it in a wide window.</summary>
    PushButton Put(PushButton button, int index) =>
        index == 13
            ? Add(button).At(PlaceOf(index)).Wide(1143, 678, 210, 60)
            : Add(button).At(PlaceOf(index)).Wide(767 + index % 5 * 107.5f, 546 + index / 5 * 66, 102, 60);

    /// <param name="minCall">the least that may be bid</param>
    /// <param name="bidder">who holds the highest bid, if anybody does</param>
    public void ShowNewBidPanel(int minCall, AvatarUI? bidder, int playerIndex, int highest, Action<int> answer)
    {
        bidCallback = answer;
        for (int i = 0; i < AllBidButtons.Length; i++)
        {
            int call = TwentyNineCallSystem.MinimumCallAllowed + i;
            (AllBidButtons[i].Enabled, AllBidButtons[i].Opacity) = call < minCall ? (false, 0.62f) : (true, 1);
            AllBidButtons[i].Tone = call == minCall ? Palette.Marigold : Palette.Amethyst;
        }
        topBidder.Active = bidder is not null;
        if (bidder is not null)
        {
            face.Art = bidder.AvatarImage!.Art;
            name.Text = bidder.AvatarName!.Text;
            side.Text = playerIndex % 2 == 1 ? "Opponent" : "Your Partner";
            bid.Text = highest.ToString(CultureInfo.InvariantCulture);
        }
        Active = true;
    }

    void Choose(int call)
    {
        var answer = bidCallback;
        Close();
        answer?.Invoke(call);
    }

    public void Close() => (Active, bidCallback) = (false, null);
}
