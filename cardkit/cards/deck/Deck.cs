namespace FENNIK_KIT;

using Zolo.Engine;

/// <summary>The pack of a game. A game derives it and says in <see cref="Build"/> which cards there are.</summary>
public abstract class Deck : Component
{
    /// <summary>The one list that everybody deals from; a shuffle reorders it in place.</summary>
    public List<ICard> cards = [];

    public List<ICard> Cards => cards;

    /// <summary>Makes the whole pack; called once for each visit to the table.</summary>
    public abstract List<ICard> Build();

    /// <summary>Called before every deal.</summary>
    public virtual void ShuffleCards() => Util.Shuffle(cards, World.Random);

    public void Init() => cards = Build();

    public void Swap(int i1, int i2) => (cards[i1], cards[i2]) = (cards[i2], cards[i1]);
}
