namespace CallBreak;

using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>The table of Call Break.</summary>
public sealed class CallBreakScene() : TrickTableScene("Call Break", "callbreak", CallBreakRules.Tricks)
{
    protected override TrickUIManager MakeInterface() => new CallbreakUIManager();

    /// <summary>For those who watch, the left seat's cards lie where the player's face would be.</summary>
    protected override IReadOnlyList<SeatPlace> ArrangeAcross()
    {
        var places = base.ArrangeAcross();
        return IsTvMatch ? [places[0] with { Face = new(300, 468) }, .. places.Skip(1)] : places;
    }

    /// <summary>Who watches sees everybody's cards.</summary>
    static readonly TableHand.OpenRow[] openHands =
        [new(new(-18, 182), new(95, 182), 12, 13), new(new(160, 2), new(343, -3), 12, 13), new(new(18, 182), new(-94, 182), 12, 13)];

    protected override TableHand MakeHand(int seat) => new() { Open = IsTvMatch && seat > 0 ? openHands[seat - 1] : null };

    protected override void AddRules(Node table)
    {
        var deal = table.Attach(new CallBreakGame
        {
            m_CallSystemObject = table.Attach(new CallBreakCallSystem()),
            m_Round = table.Attach(new CallBreakRound()),
            isTvMatch = IsTvMatch,
        });
        var match = table.Attach(new CallBreakGameController
        {
            m_Game = deal,
            gameDataController = table.Attach(new CallBreakGameDataController()),
            m_saveFilename = IsTvMatch ? "callbreak_tv" : "callbreak",
        });
        var seats = table.Attach(new CallBreakPlayerPool { cardPools = CardPools, isTvMatch = IsTvMatch });
        table.Attach(new ChatManager());
        table.Attach(new GameManager { m_Deck = table.Attach(new CallBreakDeck()), m_PlayerPool = seats, m_GameController = match });
    }
}
