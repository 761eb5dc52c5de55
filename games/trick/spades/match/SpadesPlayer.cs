using FENNIK_KIT;
using Zolo.TrickGames;

public sealed class SpadesCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

public sealed class SpadesDeck : TrickDeck<SpadesCard>;

public sealed class SpadesPlayerPool : TrickPlayerPool<SpadesPlayer>;

public sealed class SpadesPlayer : TrickPlayer
{
    /// <summary>Bid nil without having seen the cards. Only the player is asked.</summary>
    public bool BlindNilBid { get; set; }

    /// <summary>A bid of 0 is one.</summary>
    public override int NoBid => -1;

    public SeatResult Result => new(Math.Max(0, Call), winCount, BlindNilBid);

    SpadesPlayer Partner => (SpadesPlayer)game.players[SpadesRules.PartnerOf(indexInPlayerPool)];

    /// <summary>The others talk to the player's partner, and the partner to one of them.</summary>
    protected override Player Addressed => game.players[indexInPlayerPool != 2 ? 2 : World.Random.Next(2) == 0 ? 1 : 3];

    public override void OnCardsSet()
    {
        BlindNilBid = false;
        base.OnCardsSet();
    }

    public override void BidCall(Action onCallComplete)
    {
        if (!BlindNilBid)
        {
            base.BidCall(onCallComplete);
            return;
        }
        Call = 0;
        uiManager?.ShowAllBidInUI();
        onCallComplete();
    }

    public override int CalculateCall() => SpadesBot.CalculateCall(distributedCards, Partner.Call, World.Random);

    protected override List<ICard> LegalCards(List<ICard> trick, List<ICard> gone) => SpadesRules.LegalCards(distributedCards, trick, gone);

    protected override ICard ChooseCard(List<ICard> trick, List<ICard> gone) =>
        new SpadesBot([.. game.players.Cast<SpadesPlayer>().Select(static player => player.Result)], indexInPlayerPool).Choose(distributedCards, trick, gone);
}
