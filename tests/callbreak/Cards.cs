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
            select (ICard)new Card { CardType = (CardType)"CDHS".IndexOf(suit[0]),
                Value = value switch { "A" => 14, "K" => 13, "Q" => 12, "J" => 11, _ => int.Parse(value) } }];

    public static string Text(IEnumerable<ICard> cards) => Zolo.Tests.TrickTable.Text(cards);
}
