namespace CallBridge;

using FENNIK_KIT;
using Zolo.TrickGames;

public sealed class CallBridgeCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

public sealed class CallBridgeDeck : TrickDeck<CallBridgeCard>;

public sealed class CallBridgePlayerPool : TrickPlayerPool<CallBridgePlayer>;

/// <summary>A seat with its total of the match.</summary>
public sealed class CallBridgePlayer : TrickPlayer
{
    public int total;

    public override int CalculateCall() =>
        CallBridgeBot.CalculateCall(TrickBot.GetCardPackStrength(distributedCards, CallBridgeRules.Tricks.Trump, World.Random), World.Random);

    protected override List<ICard> LegalCards(List<ICard> trick, List<ICard> gone) => CallBridgeRules.LegalCards(distributedCards, trick, gone);

    protected override ICard ChooseCard(List<ICard> trick, List<ICard> gone) => CallBridgeBot.Choose(distributedCards, trick, gone, Call, winCount);
}
