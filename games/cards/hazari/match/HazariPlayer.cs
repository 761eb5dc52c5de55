namespace Hazari;

using Zolo.CardPack;
using FENNIK_KIT;
using NineCardGame;
using Zolo.Arrange;

public sealed class HazariCard : NineCard;

public sealed class HazariDeck : Deck
{
    public override List<ICard> Build() => Pack.Build<HazariCard>();
}

public sealed class HazariPlayer : ArrangePlayer
{
    const double afterPlayButton = 0.45;

    /// <summary>Only the hand that follows the button at once waits until the cards have gone out of the way.</summary>
    protected override double TimeToPlay => Screen.PlayBtn.IsActive ? afterPlayButton : 0;
}

public sealed class HazariPlayerPool : ArrangePlayerPool
{
    protected override ArrangePlayer MakePlayer() => new HazariPlayer { Screen = Screen };
}

public sealed class HazariRound : ArrangeRound;

public sealed class HazariGameData : ArrangeGameData;

public sealed class HazariGameDataController : ArrangeGameDataController<HazariGameData, HazariCard>;
