namespace Zolo.Patience;

using FENNIK_KIT;

/// <summary>
/// A patience without its picture. Every move changes cards, turned cards, score and undo record in one step, with all that
/// follows from it; so the game is whole at any moment, and the table only plays afterwards what has happened.
/// </summary>
public abstract class PatienceGame
{
    protected int step;

    /// <summary>The stock, the last card next.</summary>
    public Pile deck { get; } = new("Deck") { IsClosed = true };
    /// <summary>Where cards go that have left the stock or the table.</summary>
    public Pile emptyDeck { get; } = new("EmptyDeck");
    public abstract IReadOnlyList<Pile> Piles { get; }

    /// <summary>The score that is shown.</summary>
    public abstract int GetScoreValue { get; }
    public int scoreValue { get; protected set; }
    public int moveValue { get; protected set; }

    /// <summary>The cards of the last change: 0 moved with the player's move, higher ones followed by themselves.</summary>
    public Dictionary<ICard, int> LastChanged { get; } = new(ReferenceEqualityComparer.Instance);

    /// <summary>Whether a card may be taken into the hand, with all that lie on it.</summary>
    public abstract bool CanLift(Pile pile, int place);

    /// <summary>Whether another pile takes the card at that place, with all that lie on it.</summary>
    public abstract bool CanDrop(Pile from, int place, Pile to);

    /// <summary>Lays a card, with all that lie on it, where the player has let it go.</summary>
    public abstract bool SnapTo(Pile from, int place, Pile to);

    /// <summary>Draws from the stock, or sends a card to the first pile that takes it, if it lies on top.</summary>
    public abstract bool Tap(Pile pile, int place);

    /// <summary>Takes back the last move with all that followed from it.</summary>
    public abstract bool ExecuteUndo();

    public abstract bool CanUndo { get; }
    public abstract bool IsGameWin { get; }

    protected void BeginChange()
    {
        LastChanged.Clear();
        step = 0;
    }

    protected virtual void Move(Pile from, int place, Pile to)
    {
        foreach (var card in from.Cards.Skip(place)) LastChanged[card] = step;
        from.MoveTo(to, place);
    }

    /// <summary>One move more, and a point less while there is one.</summary>
    protected void IncMove()
    {
        moveValue++;
        DecScore();
    }

    void DecScore() => scoreValue = Math.Max(0, scoreValue - 1);

    /// <summary>Gathers all cards in the stock for another game, in the order of a pack. They stay the same cards: the table has them already.</summary>
    protected void Gather(IEnumerable<ICard> pack)
    {
        var cards = Piles.SelectMany(static pile => pile.Cards).ToLookup(static card => (card.CardType, card.Value));
        var taken = new Dictionary<(CardType, int), int>();
        List<ICard> order = [];
        foreach (var wanted in pack)
        {
            var face = (wanted.CardType, wanted.Value);
            int place = taken.GetValueOrDefault(face);
            order.Add(cards[face].ElementAt(place));
            taken[face] = place + 1;
        }
        foreach (var pile in Piles)
        {
            pile.Cards.Clear();
            pile.Hidden = 0;
        }
        deck.Cards.AddRange(order);
        moveValue = 0;
        BeginChange();
    }
}
