namespace CallBridge;

using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>The table of Call Bridge.</summary>
public sealed class CallBridgeScene() : TrickTableScene("Call Bridge", "callbridge", CallBridgeRules.Tricks)
{
    public override IEnumerable<string> Art => [.. base.Art, "callbridge/*@40"];

    protected override TrickUIManager MakeInterface() => new CallbridgeUIManager();

    protected override void AddPanels(Stage stage, TableScreen screen)
    {
        base.AddPanels(stage, screen);
        var message = new BasicMessageBox();
        stage.Add(new Node("Message").Sized(640, 84)).Attach(message);
        ((CallbridgeUIManager)screen).messageBox = message;
    }

    protected override void AddRules(Node table)
    {
        var deal =
            table.Attach(new CallBridgeGame { m_CallSystemObject = table.Attach(new CallBridgeCallSystem()), m_Round = table.Attach(new CallBridgeRound()) });
        var match = table.Attach(new CallBridgeGameController { m_Game = deal,
            gameDataController = table.Attach(new CallBridgeGameDataController()), m_saveFilename = "callbridge" });
        var seats = table.Attach(new CallBridgePlayerPool { cardPools = CardPools });
        table.Attach(new ChatManager());
        table.Attach(new GameManager { m_Deck = table.Attach(new CallBridgeDeck()), m_PlayerPool = seats, m_GameController = match });
    }
}
