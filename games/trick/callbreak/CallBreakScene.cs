namespace CallBreak;

using System.Globalization;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>The table of Call Break.</summary>
public sealed class CallBreakScene() : TrickTableScene("Call Break", "callbreak", CallBreakRules.Tricks)
{
    protected override TrickUIManager MakeInterface() => new CallbreakUIManager();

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

/// <summary>What the table shows beside the cards.</summary>
public sealed class CallbreakUIManager : TrickUIManager
{
    public const string MY_TAG_NAME = "callbreak_ui_manager";

    protected override int LowestBid => CallBreakRules.LowestBid;
    protected override int HighestBid => CallBreakRules.HighestBid;
    protected override string Score(float score) => score.ToString("N1", CultureInfo.InvariantCulture);
    protected override string TextOfDeal(int deal) => $"Deal {deal + 1} of {CallBreakGameController.MAX_GAME_COUNT}";
}
