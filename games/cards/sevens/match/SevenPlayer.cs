using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;

public sealed class SevenDeck : Deck
{
    public override List<ICard> Build()
    {
        Log.Info("Building Deck");
        return [.. Enumerable.Range(0, 52).Select(SevenCard.At)];
    }
}

public sealed class SevenPlayerPool : PlayerPool
{
    public required CardPool[] cardPools { get; init; }

    public override void InitAllPlayers()
    {
        for (int seat = 0; seat < cardPools.Length; seat++) AddPlayer(new SevenPlayer(), seat == 0 ? PlayerType.CLIENT : PlayerType.AI, cardPools[seat]);
    }
}

/// <summary>A seat: plays a card that fits, or passes by playing none.</summary>
public sealed class SevenPlayer : Player
{
    const double passTime = 1.5;

    SevenGame game = null!;
    SevenUIManager? screen;

    protected override void Awake()
    {
        game = CardTableScene.GameOf<SevenGame>(this);
        screen = CardTableScene.InterfaceOf<SevenUIManager>(this);
    }

    public override void OnCardsSet()
    {
        if (playerType == PlayerType.CLIENT) distributedCards = [.. distributedCards.OrderBy(static card => ((SevenCard)card).DeckIndex)];
        cardPool.AddCardsInPool(distributedCards);
    }

    public override void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed)
    {
        if (playerType == PlayerType.CLIENT) AskPlayer(cardsPlayed);
        else if (SevenRules.GetNextCardToPlay(distributedCards, game.Board, World.Random) is { } card) Play(card, cardsPlayed);
        else ShowPassAnim(() => cardsPlayed([]));
    }

    void AskPlayer(Action<List<ICard>> cardsPlayed)
    {
        bool any = false;
        foreach (var (card, view) in cardPool.InstantiatedCards)
        {
            if (!cardPool.RevealedCards.Contains(view)) continue;
            bool may = game.Board.IsUnlocked((SevenCard)card);
            any |= may;
            view.SetDisabled(!may, may ? null : view.Refuse);
            view.Stand = may ? 36 : 0;
            view.Glow = may ? "playable" : null;
        }
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CLIENT_TURN);
        screen?.ShowIndicator("Your Turn");
        if (!any)
        {
            screen?.ShowPassBtn(() =>
            {
                screen.HideIndicator();
                EnableCards();
                cardsPlayed([]);
            });
            return;
        }
        // A lit place on the board takes the card that fits there.
        if (screen?.Board is { } board) board.Chosen = (suit, line) =>
            cardPool.RevealedCards.Find(view => view.CardType == suit && view.Glow is not null
                && SevenBoard.LineOf((SevenCard)CardOf(view)) == line)?.OnPointerClickEvent?.Invoke();
        cardPool.GetPlayedCardsFromPlayerInput(chosen =>
        {
            if (screen?.Board is { } asked) asked.Chosen = null;
            screen?.HideIndicator();
            EnableCards();
            Play((SevenCard)chosen[0], cardsPlayed);
        }, dragToPlay: true);
    }

    ICard CardOf(CardVisual view) => cardPool.InstantiatedCards.First(card => card.Value == view).Key;

    void EnableCards()
    {
        foreach (var view in cardPool.RevealedCards)
        {
            view.SetDisabled(false);
            view.Glow = null;
            view.Stand = 0;
        }
    }

    void Play(SevenCard card, Action<List<ICard>> cardsPlayed)
    {
        game.Board.UnlockCard(card);
        if (card.IndexPos == SevenCard.Seven)
        {
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
            AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.TRUMP_BREAK);
        }
        cardsPlayed([card]);
    }

    /// <summary>Shows plainly who passes before the next seat moves.</summary>
    void ShowPassAnim(Action passed)
    {
        screen?.PassIconVisible(indexInPlayerPool, true);
        After(passTime, () =>
        {
            screen?.PassIconVisible(indexInPlayerPool, false);
            passed();
        });
    }

    public override void OnCardsPlayed(List<ICard> playedCards, Action finishCallback)
    {
        if (playedCards.Count == 0)
        {
            finishCallback();
            return;
        }
        distributedCards.Remove(playedCards[0]);
        screen?.ShowCards(indexInPlayerPool, distributedCards.Count);
        ((SevenCardPool)cardPool).PlayCardsForSeven((SevenCard)playedCards[0], finishCallback);
    }

    // ---- given

    public bool IsAnyCardLeft => distributedCards.Count > 0;
}
