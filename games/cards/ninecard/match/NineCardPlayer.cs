namespace NineCardGame;

using Zolo.CardPack;
using FENNIK_KIT;
using Zolo.Arrange;

public sealed class NineCardDeck : Deck
{
    public override List<ICard> Build() => Pack.Build<NineCard>();
}

public sealed class NineCardPlayer : ArrangePlayer
{
    const double first = 0.55, others = 0.01;

    /// <summary>The seat has not played in this deal.</summary>
    bool isFirstChaal => distributedCards.Count == Screen.Values.HandSize;

    protected override double TimeToPlay => isFirstChaal ? first : others;
}

public sealed class NineCardPlayerPool : ArrangePlayerPool
{
    protected override ArrangePlayer MakePlayer() => new NineCardPlayer { Screen = Screen };
}

public sealed class NineCardRound : ArrangeRound
{
    /// <summary>The player's own seat is not enlarged.</summary>
    protected override void Celebrate(int winner) =>
        ParticleManager.Instance?.InvokeWinParticle(winner, true, () => ParticleManager.Instance?.RegularCardParticle(winner, null));
}

public sealed class NineCardGameData : ArrangeGameData;

public sealed class NineCardGameDataController : ArrangeGameDataController<NineCardGameData, NineCard>;
