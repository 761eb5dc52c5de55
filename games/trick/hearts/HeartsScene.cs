namespace Hearts;

using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>The table of Hearts.</summary>
public sealed class HeartsScene() : TrickTableScene("Hearts", "hearts", HeartsRules.Tricks)
{
    readonly PassingView passing = new();

    public override IEnumerable<string> Art => [.. base.Art, "hearts/*"];

    protected override TrickUIManager MakeInterface() => new HeartsUIManager { Passing = passing };

    protected override void AddCloth(Stage stage)
    {
        base.AddCloth(stage);
        passing.Circle = stage.GetAllBelow<TrickCircle>().Single();
        stage.Add(passing);
    }

    protected override Node MakeSeat(int seat) => seat == 0 ? PlaceOwn(new HeartsOwnSeat()) : base.MakeSeat(seat);

    protected override void Turned()
    {
        base.Turned();
        passing.Relay?.Invoke();
    }

    protected override void AddPanels(Stage stage, TableScreen screen)
    {
        var hearts = (HeartsUIManager)screen;
        // Beside the hand: at its usual place the left seat's crown would cover the goal.
        Heading.At(360, 38).Wide(104, 596);
        screen.DealText!.Scaled(0.91f).At(360, 76).Wide(104, 654, scale: 0.91f);
        passing.Say = hearts.SayToPlayer;
        hearts.bidPanel = AddBidPanel(stage);   // nobody bids, but a seat could be asked to
        hearts.CommonPanel = stage.Add(new Node("Message")).Attach(new Announcement { Button = "OK" });
    }

    protected override void AddRules(Node table)
    {
        var deal = table.Attach(new HeartsGame { m_Round = table.Attach(new HeartsRound()) });
        var match = table.Attach(new HeartsGameController { m_Game = deal,
            gameDataController = table.Attach(new HeartsGameDataController()), m_saveFilename = "hearts" });
        var seats = table.Attach(new HeartsPlayerPool { cardPools = CardPools });
        table.Attach(new ChatManager());
        table.Attach(new GameManager { m_Deck = table.Attach(new HeartsDeck()), m_PlayerPool = seats, m_GameController = match });
    }
}
