using FENNIK_KIT;

namespace TeenPattie;

public sealed class TeenPattieCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}
