namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>
/// A seat: sorts its hand, bids, plays. For the player it dims the cards that may not be played and waits for a tap; for
/// the computer it chooses at once and then seems to think. A game says what is legal, what to play and what to bid.
/// </summary>
public abstract class TrickPlayer : Player, IPlayerCall, IPlayerChat
{
    /// <summary>How far a card that may be played stands out of the hand.</summary>
    const float playable = 26;

    /// <summary>Tricks won in this deal.</summary>
    public int winCount;

    protected TrickGame game = null!;
    protected TrickUIManager? uiManager;

    ICard? lead;   // chosen before it was asked for

    /// <summary>The bid of this deal, or <see cref="NoBid"/>.</summary>
    public int Call { get; set; }

    /// <summary>What stands for no bid: 0, or -1 in games in which 0 is one.</summary>
    public virtual int NoBid => 0;

    public bool HasBid => Call > NoBid;

    public List<ICard> clubList => distributedCards.OfSuit(CardType.CLUB);
    public List<ICard> diamondList => distributedCards.OfSuit(CardType.DIAMOND);
    public List<ICard> heartList => distributedCards.OfSuit(CardType.HEART);
    public List<ICard> spadeList => distributedCards.OfSuit(CardType.SPADE);

    string LogName => TrickTableScene.LogNameOf(this) + "_AI_PLAYER : ";

    // ---- the rules of the game

    /// <param name="trick">the cards on the table in the order of play; none for the leader</param>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    protected abstract List<ICard> LegalCards(List<ICard> trick, List<ICard> gone);

    /// <summary>The computer's choice, one of the legal cards.</summary>
    protected abstract ICard ChooseCard(List<ICard> trick, List<ICard> gone);

    /// <summary>The bid that the hand is good for: the computer makes it, the player gets it as a hint. Games without bids leave it.</summary>
    public virtual int CalculateCall() => NoBid;

    // ---- the hand

    protected override void Awake()
    {
        game = TrickTableScene.GameOf(this);
        uiManager = TrickTableScene.InterfaceOf(this);
        Call = NoBid;
    }

    public override void OnCardsSet()
    {
        winCount = 0;
        lead = null;
        SortCards();
        cardPool.AddCardsInPool(distributedCards);
    }

    public virtual void SortCards() => distributedCards = HandOrder.Sorted(distributedCards);

    public override void OnCardsPlayed(List<ICard> playedCards, Action finishCallback)
    {
        distributedCards.RemoveAll(playedCards.Contains);
        bool breaks = BreaksSuit(playedCards);
        cardPool.PlayCards(playedCards, () =>
        {
            if (breaks) CardBreak();
            finishCallback();
        });
    }

    /// <summary>
    /// Whether a card of the suit for which the game waits falls while no finished trick holds one. Of the computer's seats only
    /// one that throws it on another suit breaks it, and a trick is trumped once.
    /// </summary>
    bool BreaksSuit(List<ICard> playedCards)
    {
        var suit = game.Rules.BrokenSuit;
        if (suit == CardType.NONE || !playedCards.Exists(IsOfSuit) || game.previousRoundData.Exists(trick => trick.CardsInOrder.Any(IsOfSuit))) return false;
        if (playerType == PlayerType.CLIENT) return true;
        List<ICard> trick = [.. game.m_Round.currentRoundData.CardsInOrder];
        return trick.Count > 0 && !IsOfSuit(trick[0]) && (suit != game.Rules.Trump || !trick.Exists(IsOfSuit));

        bool IsOfSuit(ICard card) => card.CardType == suit;
    }

    /// <summary>The loudest moment of a deal: trump or hearts are broken.</summary>
    public virtual void CardBreak()
    {
        ShakeController.instance?.SetRippleEffect(default, 1);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.TRUMP_BREAK);
    }

    // ---- the bid

    public virtual void BidCall(Action onCallComplete)
    {
        Call = CalculateCall();
        Log.Info($"{LogName}Player {indexInPlayerPool} Bid {Call}");
        winCount = 0;
        if (uiManager is null) onCallComplete();
        else uiManager.ExposeBid(indexInPlayerPool, onCallComplete, game.isTvMatch, game.hasWaitTime);
    }

    // ---- the turn

    public override void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed)
    {
        List<ICard> trick = [.. currentRoundData.CardsInOrder], gone = [.. previousRoundsData.SelectMany(round => round.CardsInOrder)];
        if (playerType == PlayerType.CLIENT) AskPlayer(LegalCards(trick, gone), cardsPlayed);
        else
        {
            Log.Info(LogName + "Player Choosing Card to Play");
            Think(ChooseCard(trick, gone), cardsPlayed);
        }
    }

    /// <summary>
    /// The seat is about to lead: the player may choose while the last bid still rings or the old cards are on their way.
    /// The card waits until the trick begins.
    /// </summary>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    internal void LetChooseLead(List<ICard> gone)
    {
        if (playerType == PlayerType.CLIENT) Offer(LegalCards([], gone), chosen =>
        {
            lead = chosen;
            var view = cardPool.InstantiatedCards[chosen];
            (view.Glow, view.Stand) = ("chosen", playable);
        });
    }

    protected void AskPlayer(List<ICard> legal, Action<List<ICard>> cardsPlayed)
    {
        if (lead is { } early)
        {
            lead = null;
            var view = cardPool.InstantiatedCards[early];
            (view.Glow, view.Stand) = (null, 0);
            cardsPlayed([early]);
            return;
        }
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CLIENT_TURN);
        uiManager?.SetTurnIndicator(true);
        Offer(legal, chosen =>
        {
            uiManager?.SetTurnIndicator(false);
            cardsPlayed([chosen]);
        });
    }

    /// <summary>Lets the player choose one of the legal cards, which stand out; the rest of the hand is dimmed.</summary>
    void Offer(List<ICard> legal, Action<ICard> chosen)
    {
        foreach (var card in distributedCards)
        {
            var view = cardPool.InstantiatedCards[card];
            bool may = legal.Contains(card);
            view.SetDisabled(!may);
            view.Stand = may ? playable : 0;
        }
        cardPool.GetPlayedCardsFromPlayerInput(cards =>
        {
            foreach (var card in distributedCards) cardPool.InstantiatedCards[card].SetDisabled(false);
            chosen(cards[0]);
        }, dragToPlay: true);
    }

    protected void Think(ICard chosen, Action<List<ICard>> cardsPlayed)
    {
        Log.Info($"{LogName}Player {indexInPlayerPool} Played {chosen.Value} of {chosen.CardType}");
        double time = game.IsRushed ? 0 : game.TimeToPlay;
        if (time <= 0)
        {
            Log.Info("Not waiting");
            cardsPlayed([chosen]);
            return;
        }
        uiManager?.ShowAvatarLoad(indexInPlayerPool);
        After(time, () =>
        {
            uiManager?.HideAvatarLoad(indexInPlayerPool);
            cardsPlayed([chosen]);
        });
    }

    // ---- moods

    /// <summary>Gives a computer's seat the chance to show an emoji; mostly it keeps its face.</summary>
    public void SetReaction(string message)
    {
        if (playerType == PlayerType.AI && World.Random.NextDouble() < 0.25) ChatManager.instance?.TrytoBroadcastMessage(indexInPlayerPool, message, Addressed);
    }

    /// <summary>Who should answer an emoji of this seat; by default anybody.</summary>
    protected virtual Player? Addressed => null;

    public string GetReaction(string initialMessage) => Moods.Answer(initialMessage, World.Random);

    public void ShowChatMessageInUI(string messageToShow, Action callback)
    {
        Log.Info("showing text");
        if (uiManager?.Bubbles.ElementAtOrDefault(indexInPlayerPool) is { } bubble) bubble.PlayMessageAnimation(messageToShow, callback);
        else callback();
    }
}
