namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.TrickGames;

public sealed class VoradAroRaviCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

public sealed class VoradAroRaviDeck : TrickDeck<VoradAroRaviCard>
{
    public override void ShuffleCards() { if (TTFControlGlobals.backDoor is not { enableShuffle: false }) base.ShuffleCards(); }
}

public sealed class VoradAroRaviPlayerPool : TrickPlayerPool<VoradAroRaviPlayer>;

/// <summary>A seat with the tricks that it owes in this deal.</summary>
public sealed class VoradAroRaviPlayer : TrickPlayer
{
    public int total;

    /// <summary>5, 3 or 2.</summary>
    public int trick => VoradAroRaviRules.TargetsOf(game.currentGameIndex)[indexInPlayerPool];

    /// <summary>Until the trump is chosen the cards lie as they were dealt: the first five decide.</summary>
    public override void SortCards()
    {
        if (((VoradAroRaviGame)game).selectedTrump != CardType.NONE) distributedCards = VoradAroRaviRules.SortCard(distributedCards);
    }

    protected override List<ICard> LegalCards(List<ICard> trick, List<ICard> gone) => VoradAroRaviRules.LegalCards(distributedCards, trick);

    protected override ICard ChooseCard(List<ICard> trick, List<ICard> gone) => VoradAroRaviBot.Choose(distributedCards, trick, gone, game.Rules.Trump);
}
