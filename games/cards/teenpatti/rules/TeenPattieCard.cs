namespace TeenPattie;

using FENNIK_KIT;

public sealed class TeenPattieCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}
