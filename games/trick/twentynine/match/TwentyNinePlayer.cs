namespace TwentyNine;

using FENNIK_KIT;
using Zolo.TrickGames;

public sealed class TwentyNineDeck : TrickDeck<TwentyNineCard>
{
    bool isMixed;

    /// <summary>A new pack is mixed well. After that it is only shuffled by hand, a few blocks at a time.</summary>
    public override void ShuffleCards()
    {
        if (!isMixed) base.ShuffleCards();
        isMixed = true;
        TwentyNineUtility.ShuffleCards(cards, 5, 9, World.Random);
    }
}

public sealed class TwentyNinePlayerPool : TrickPlayerPool<TwentyNinePlayer>;

/// <summary>A seat: the player may ask for the trump in place of a card; the computer's seats ask their bot.</summary>
public sealed class TwentyNinePlayer : TrickPlayer
{
    public TwentyNineBot Bot => field ??= new(indexInPlayerPool, World.Random);

    TwentyNineGame Game => (TwentyNineGame)game;
    TwentyNineDeal Deal => Game.Deal;
    TwentyNineUIManager? Screen => (TwentyNineUIManager?)uiManager;
    RoundData OpenTrick => game.m_Round.currentRoundData;

    public override int NoBid => TwentyNineCallSystem.NotAsked;

    /// <summary>The opponents tease the player's partner, and the partner one of them.</summary>
    protected override Player Addressed => game.players[indexInPlayerPool != 2 ? 2 : World.Random.Next(2) == 0 ? 1 : 3];

    /// <summary>The deal keeps the hands in order.</summary>
    public override void SortCards() { }

    protected override List<ICard> LegalCards(List<ICard> trick, List<ICard> gone) => Deal.LegalCards(indexInPlayerPool, trick.Count == 0 ? new() : OpenTrick);
    protected override ICard ChooseCard(List<ICard> trick, List<ICard> gone) => Bot.Choose(Deal, game.previousRoundData, OpenTrick).Card!;

    public override void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed)
    {
        bool leads = TwentyNineUtility.SuitLed(currentRoundData) == CardType.NONE;
        if (leads && distributedCards.Count == 0) Game.DismissFor("Trump wasn't shown !");
        else if (playerType == PlayerType.CLIENT) AskPlayer(cardsPlayed);
        else
        {
            var (card, asks) = Bot.Choose(Deal, previousRoundsData, currentRoundData);
            if (Deal.SitsOut(indexInPlayerPool)) cardsPlayed([card!]);
            else if (asks) Think(card!, cards => Game.RevealTrump(indexInPlayerPool, () => cardsPlayed(cards)));
            else Think(card!, cardsPlayed);
        }
    }

    void AskPlayer(Action<List<ICard>> cardsPlayed)
    {
        if (Deal.SitsOut(indexInPlayerPool))
        {
            cardsPlayed([TwentyNineCard.Placeholder]);
            return;
        }
        Screen?.ShowTurnControls(mayUndo: Deal.MayUndo, maySkip: Deal.IsDecided);
        AskPlayer(Deal.LegalCards(indexInPlayerPool, OpenTrick), chosen =>
        {
            Screen?.HideTurnControls();
            cardsPlayed(chosen);
        });
        if (!Deal.MayAskForTrump(indexInPlayerPool, OpenTrick)) return;
        if (distributedCards.Count == 0) AskForTrump();   // nothing else is left to play
        else Screen?.OfferTrump(AskForTrump);

        void AskForTrump()
        {
            cardPool.StopPlayerInput();
            Screen?.HideTurnControls();
            Screen?.SetTurnIndicator(false);
            foreach (var view in cardPool.InstantiatedCards.Values) view.SetDisabled(true);
            Game.RevealTrump(indexInPlayerPool, () => AskPlayer(cardsPlayed));
        }
    }

    public override void OnCardsPlayed(List<ICard> playedCards, Action finishCallback)
    {
        if (playedCards[0].CardType == CardType.NONE)
        {
            finishCallback();
            return;
        }
        Deal.Play(indexInPlayerPool, playedCards[0], OpenTrick);
        cardPool.PlayCards(playedCards, finishCallback);
    }
}
