namespace Zolo.Patience;

using FENNIK_KIT;

/// <summary>A pile of cards, the lowest first. A card's place in it is counted from 0.</summary>
/// <param name="number">counted from 1 among piles of its kind; -1 for the only one</param>
public sealed class Pile(string name, int number = -1)
{
    public string Name { get; } = name;
    public int Number { get; } = number;

    /// <summary>All its cards lie face down, as in a stock.</summary>
    public bool IsClosed { get; init; }

    /// <summary>How many of the lowest cards lie face down.</summary>
    public int Hidden { get; set; }

    public List<ICard> Cards { get; } = [];
    public int Count => Cards.Count;
    public ICard? Top => Count > 0 ? Cards[^1] : null;

    public bool IsTopMostCard(int place) => place == Count - 1;

    public bool IsOpen(int place) => !IsClosed && place >= Hidden;

    /// <summary>Moves the card at a place, and all that lie on it, to another pile.</summary>
    public void MoveTo(Pile other, int place)
    {
        other.Cards.AddRange(Cards.Skip(place));
        Cards.RemoveRange(place, Count - place);
    }

    /// <summary>Turns the whole pile over onto another: its top card becomes the lowest.</summary>
    public void TurnOnto(Pile other)
    {
        other.Cards.AddRange(Cards.AsEnumerable().Reverse());
        Cards.Clear();
    }

    public override string ToString() =>
        $"{Name}: {string.Join(' ', Cards.Select((card, place) => $"{card.CardType.ToString()[0]}{card.Value}{(IsOpen(place) ? "" : "*")}"))}";
}
