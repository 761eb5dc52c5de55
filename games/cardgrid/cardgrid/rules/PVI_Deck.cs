namespace PavrikImproved;

using FENNIK_KIT;
using Zolo.CardLines;

/// <summary>52 cards. The first game of all gets them in an order in which its lessons work out.</summary>
public sealed class PVI_Deck : Deck
{
    const string log = "PVM3Deck";

    const string lessons =
        "AH KH AD KD QH JC KC QD 0S 9S QC 0H 4C 4S 0C 2H JD AS AC 9H 2D QS 9C 3H 0D 2S " +
        "2C 8H 3D KS 8C 4H 9D 3S 3C 7H 4D JS 5C 6H 5D 8S 7C 5H 8D 5S 6C JH 6D 7D 6S 7S";

    /// <summary>The source of chance; the world's unless another is given.</summary>
    public Random? Luck { get; init; }

    Random Chance => Luck ?? World.Random;

    /// <summary>Set before the pack is made.</summary>
    public bool firsttime { get; set; }

    public int CardCount => cards.Count;

    public override List<ICard> Build()
    {
        if (firsttime) return TutDeck();
        PVM3Console.Out(log, "Build()");
        return [.. from suit in Enumerable.Range(0, 4) from rank in Enumerable.Range(1, 13) select PVI_Card.Of(new LineCard(rank, suit))];
    }

    public static List<ICard> TutDeck() => [.. lessons.Split(' ').Select(static card => PVI_Card.Of(LineCard.Of(card)))];

    public PVI_Card? GetARandomCard()
    {
        if (!firsttime) PVM3Console.Out(log, "GetARandomCard()");
        if (cards.Count == 0) return null;
        int place = firsttime ? 0 : Chance.Next(cards.Count);
        var card = (PVI_Card)cards[place];
        cards.RemoveAt(place);
        return card;
    }

    public override void ShuffleCards()
    {
        if (firsttime || cards.Count == 0) return;
        for (int place = Chance.Next(cards.Count); place >= 1; place--) Swap(place, Chance.Next(place));
    }

    // ---- given

    public List<PVI_Card> Get4RandomCards()
    {
        PVM3Console.Out(log, "Get4RandomCards()");
        return [.. Enumerable.Range(0, 4).Select(_ => GetARandomCard()).OfType<PVI_Card>()];
    }
}
