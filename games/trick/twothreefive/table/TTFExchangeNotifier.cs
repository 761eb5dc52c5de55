namespace VoradAroRavi;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Somebody's hand face down in the middle of the table, from which the player takes a card; then the arrow for the one to give back.</summary>
public sealed class TTFExchangeNotifier : Node
{
    const float width = 106, height = 148, stepX = 116, stepY = 160;

    static readonly Vector2 first = new(128, 442), wideFirst = new(379, 243);

    readonly List<Button> cards = [];
    readonly Node hand = new Node("Hand") { FadesAsOne = true }.Fill();
    readonly Image arrow = new((Picture?)null, "Arrow");
    readonly Plate pill = new() { Radius = 26 };
    readonly Label text = new("", 26, 700) { IsForeign = true };   // it names somebody
    Action<int>? picked;

    public TTFExchangeNotifier() : base("Exchange")
    {
        this.Fill();
        Active = false;
        Add(pill).Sized(300, 52).At(360, 732).Wide(640, 334);
        pill.Add(text);
        Add(arrow).Sized(101, 106).At(360, 814).Wide(640, 396, 76, 80).TakesInput = false;
        Add(hand);
    }

    /// <summary>Where the face of the seat stands whose cards these are.</summary>
    public Vector2 Giver => Scene!.Root.IsWide ? new(640, 62) : new(360, 228);

    /// <summary>The middle of a card, on the canvas.</summary>
    public Vector2 PlaceOf(int index) => Scene!.Root.IsWide ? WidePlaceOf(index) : UprightPlaceOf(index);

    static Vector2 UprightPlaceOf(int index) => first + new Vector2(index % 5 * stepX, index / 5 * stepY);

    /// <summary>All in one row that overlaps.</summary>
    static Vector2 WidePlaceOf(int index) => wideFirst + new Vector2(index * 58, 0);

    public void AskForCard(string words, int count, Action<int> answer)
    {
        Say(words, "take-down");
        picked = answer;
        hand.FadeTo(1, 0.2);
        Lay(count);
    }

    /// <summary>Lays the cards out, unless they lie there from the last time.</summary>
    void Lay(int count)
    {
        if (cards.Count == count) return;
        foreach (var old in cards) old.Destroy();
        cards.Clear();
        for (int i = 0; i < count; i++)
        {
            int index = i;
            var card = hand.Add(new Button("Card " + (i + 1))).Sized(width, height).At(UprightPlaceOf(i)).Wide(WidePlaceOf(i).X, WidePlaceOf(i).Y, 91, 127);
            card.Add(new Image(CardBuilder.instance!.cardBackImage)).Fill();
            card.Clicked = () => Pick(index);
            cards.Add(card);
            card.PopIn();
        }
    }

    void Pick(int index)
    {
        var answer = picked;
        picked = null;
        if (answer is null) return;
        cards[index].Active = false;
        answer(index);
    }

    /// <summary>The card that was given back lies where the other one was taken.</summary>
    public void FillGap(int index)
    {
        cards[index].Active = true;
        hand.FadeTo(1, 0.2);
    }

    /// <param name="gap">the place of the card that was taken</param>
    public void AskToGive(string words, int count, int gap)
    {
        Lay(count);
        cards[gap].Active = false;
        hand.FadeTo(0.45f, 0.2);
        Say(words, "give-up");
    }

    void Say(string words, string sign)
    {
        Active = true;
        text.Text = words;
        pill.Width = text.Width + 56;
        text.At(pill.Size / 2);
        arrow.Art = Pictures.Get("twothreefive/" + sign);
        arrow.PopIn();
    }

    public void Close()
    {
        picked = null;
        foreach (var card in cards) card.Destroy();
        cards.Clear();
        Active = false;
    }
}
