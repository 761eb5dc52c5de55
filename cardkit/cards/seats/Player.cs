namespace FENNIK_KIT;

using Zolo.Engine;

/// <summary>The numbers are fixed: scenes and services use them.</summary>
public enum PlayerType
{
    AI,
    /// <summary>The person at this screen; always seat 0.</summary>
    CLIENT,
}

/// <summary>
/// A seat at the table. A game derives it and fills three operations, here in the order in which they are called:
/// <see cref="OnCardsSet"/> when the seat has been dealt its hand, <see cref="GetPlayingCards"/> when it is its turn,
/// <see cref="OnCardsPlayed"/> when it has chosen.
/// </summary>
public abstract class Player : Component
{
    /// <summary>The seat's number; play goes from each to the next.</summary>
    public int indexInPlayerPool;
    public PlayerType playerType;

    /// <summary>The seat's hand as it lies on the table.</summary>
    public CardPool cardPool = null!;

    /// <summary>The cards that the seat still holds; this is what a saved match restores.</summary>
    public List<ICard> distributedCards = [];

    /// <summary>Sort the hand and put it into the card pool.</summary>
    public abstract void OnCardsSet();

    /// <summary>Choose, at once or later, and report the cards once.</summary>
    /// <param name="previousRoundsData">the finished tricks of the deal</param>
    /// <param name="currentRoundData">the open trick</param>
    public abstract void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed);

    /// <summary>Show the played cards and take them out of <see cref="distributedCards"/>; the trick goes on after the callback.</summary>
    public virtual void OnCardsPlayed(List<ICard> playedCards, Action finishCallback) => finishCallback();

    public void SetCards(List<ICard> cards)
    {
        distributedCards = cards;
        OnCardsSet();
    }

    /// <summary>One turn: the seat chooses, shows, and only then does the trick hear of it.</summary>
    public void PlayCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> onHandComplete) =>
        GetPlayingCards(previousRoundsData, currentRoundData, cards => OnCardsPlayed(cards, () => onHandComplete(cards)));

    // ---- given

    public List<ICard> GetCards() => distributedCards;
}
