namespace Zolo.CallBreak.Tests;

using FENNIK_KIT;

sealed class Card : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
    public override string ToString() => "♣♦♥♠"[(int)CardType] + Value.ToString();
}

static class Cards
{
    /// <summary>"S A 5 2, H K" and the like.</summary>
    public static List<ICard> Of(string text) =>
        [.. from suit in text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            from value in suit[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries)
            select (ICard)new Card { CardType = (CardType)"CDHS".IndexOf(suit[0]), Value = value switch { "A" => 14, "K" => 13, "Q" => 12, "J" => 11, _ => int.Parse(value) } }];

    public static string Text(IEnumerable<ICard> cards) =>
        string.Join(", ", cards.GroupBy(card => card.CardType).OrderByDescending(suit => suit.Key).Select(suit => "CDHS"[(int)suit.Key] + " " +
            string.Join(" ", suit.OrderByDescending(card => card.Value).Select(card => card.Value switch { 14 => "A", 13 => "K", 12 => "Q", 11 => "J", var v => v.ToString() }))));
}
