// The card vocabulary of the card kit. It moves there together with the kit; the rules need no more of it than this.
namespace FENNIK_KIT
{
    public enum CardType { NONE = -1, CLUB, DIAMOND, HEART, SPADE }

    public interface ICard
    {
        CardType CardType { get; set; }
        int Value { get; set; }
    }
}

namespace TeenPattie
{
    using FENNIK_KIT;

    public sealed class TeenPattieCard : ICard
    {
        public CardType CardType { get; set; }
        public int Value { get; set; }
    }
}
