using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>The table of Sevens: the others in a row above it, the four rows of cards large on the cloth.</summary>
public sealed class SevenScene() : CardTableScene("Sevens", "sevens")
{
    readonly SevenBoard board = new();

    public override IEnumerable<string> Art => [.. base.Art, "sevens/*"];

    protected override TableScreen MakeInterface() => new SevenUIManager { Board = board };

    // The others stand as they sit, the left one first; their cards leave from beside the face.
    protected override IReadOnlyList<SeatPlace> ArrangeSeats() =>
        [new(new(196, 920), new(360, 596)), new(new(530, 164), new(595, 164)), new(new(304, 164), new(369, 164)), new(new(78, 164), new(143, 164))];

    // Play passes up the column.
    protected override IReadOnlyList<SeatPlace> ArrangeAcross() =>
        [new(new(86, 660), new(723, 262)), new(new(82, 410), new(147, 410)), new(new(82, 296), new(147, 296)), new(new(82, 182), new(147, 182))];

    protected override System.Numerics.Vector2 OwnHand => IsWide ? new(848, 648) : base.OwnHand;
    protected override float HandSpacing => IsWide ? 82 : base.HandSpacing;

    protected override System.Numerics.Vector2 Middle => IsWide ? new(723, 262) : new(360, 596);

    protected override float PlayedScale => SevenBoard.CardWidth / CardWidth;

    protected override void AddCloth(Stage stage)
    {
        stage.Add(new FeltTable(Felt.Peacock) { Radius = 86, HasLines = false }).Sized(664, 720).At(360, 596).Wide(723, 262, 886, 500);
        stage.Add(board).At(360, 571.6f).Wide(723, 262, SevenBoard.WideSize.X, SevenBoard.WideSize.Y, SevenBoard.WideScale);
        board.Arrange(0);
    }

    protected override Node AddTurnIndicator(Stage stage)
    {
        var indicator = stage.Add(new Node("Turn indicator").Fill());
        Put(indicator.Add(new TurnRing(132) { Filled = 1 }), 0, static place => place.Face);
        return indicator;
    }

    protected override void Turned()
    {
        base.Turned();
        board.Arrange(0);
    }

    protected override TableHand MakeHand(int seat) => new SevenCardPool { Board = board };

    protected override CardPool AddHand(Node hands, int seat)
    {
        var pool = base.AddHand(hands, seat);
        if (seat > 0) pool.CardScaling = 0.16f;
        return pool;
    }

    protected override Node MakeSeat(int seat) => seat == 0 ? PlaceOwn(new SevenOwnSeat()) : new SevenSeat();

    /// <summary>Nobody talks here, and the totals are in sight all the time.</summary>
    protected override void AddSideButtons(Stage stage, TableScreen screen) { }

    protected override void AddPanels(Stage stage, TableScreen screen)
    {
        Heading.At(360, 38).Wide(190, 38);
        screen.DealText!.At(360, 76).Wide(190, 86, scale: 0.91f);
        var pass = stage.Add(new PushButton("Pass", Palette.Marigold, null, null, 140)).At(620, 920).Wide(138, 528, 220, 84).Hidden();
        pass.Attach(new OpenWindow { Main = pass });
        ((SevenUIManager)screen).m_PassButton = pass;
    }

    protected override void AddBoards(Stage stage, TableScreen screen)
    {
        screen.ScoreBoard = stage.Add(new Node("Score board").Fill()).Attach(new BasicScoreBoard { Title = "Value of cards left" });
        screen.FinalScoreBoard = stage.Add(new Node("Final board").Fill()).Attach(new BasicFinalScoreBoard());
    }

    protected override void AddRules(Node table)
    {
        var deal = table.Attach(new SevenGame { m_Round = table.Attach(new SevenRound()) });
        var match = table.Attach(new SevenGameController { m_Game = deal,
            gameDataController = table.Attach(new SevenGameDataController()), m_saveFilename = "sevens" });
        table.Attach(new GameManager { m_Deck = table.Attach(new SevenDeck()),
            m_PlayerPool = table.Attach(new SevenPlayerPool { cardPools = CardPools }), m_GameController = match });
    }
}
