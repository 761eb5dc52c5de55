namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>The table for three.</summary>
public sealed class TwoThreeFiveScene() : TrickTableScene("Two-Three-Five", "twothreefive", VoradAroRaviRules.Tricks)
{
    readonly TTFExchangeNotifier exchange = new();
    readonly VoradAroRaviTrumpHolder trump = new(new(360, 500), new(640, 250));
    VoradAroRaviUIManager screen = null!;

    public override IEnumerable<string> Art => [.. base.Art, "twothreefive/*", "trickgames/*"];

    protected override string TextOfRules => """
        <b>Three players, thirty cards.</b> In every deal one seat owes five tricks, one three and one two. The numbers move round the table.

        <b>Trump.</b> Whoever owes five sees five cards first, chooses the trump and leads.

        <b>Tricks.</b> Follow suit if you can. The highest trump wins, or else the highest card of the suit that was led.

        <b>Debts.</b> If you took more than you owed, you pull a card unseen from those who took less, one for each trick, and give one back each time.

        <b>The match</b> has six rounds. Every trick counts a point. You win with more than both others.
        """;

    protected override TrickUIManager MakeInterface() => screen = new VoradAroRaviUIManager { Exchange = exchange, TrumpHolder = trump };

    protected override IReadOnlyList<SeatPlace> ArrangeSeats() =>
        [new(new(94, 924), new(360, 640)), new(new(626, 228), new(484, 500), 5), new(new(94, 228), new(236, 496), -4)];

    protected override IReadOnlyList<SeatPlace> ArrangeAcross() =>
        [new(new(494, 474), new(640, 326)), new(new(1026, 250), new(784, 200), 5), new(new(254, 250), new(496, 196), -4)];

    protected override void Turned()
    {
        base.Turned();
        screen.KeepAtCards();
        trump.KeepInMiddle();
    }

    protected override void AddCloth(Stage stage)
    {
        stage.Add(new FeltTable(Felt.Peacock) { Radius = 150, HasLines = false }).Sized(664, 832).At(360, 560).Wide(640, 262, 720, 462);
        stage.Add(new TrickCircle(430)).At(360, 540).Wide(640, 266, 400, 400);
        stage.Add(trump).At(626, 890).Wide(912, 400);
    }

    protected override Node MakeSeat(int seat)
    {
        if (seat != 0) return base.MakeSeat(seat);
        return PlaceOwn(screen.TurnSeat = new TurnSeat());
    }

    protected override void AddSideButtons(Stage stage, TableScreen table) =>
        AddSideButton(stage, new Zolo.Look.RoundButton("sort", table.ShowScoreOfPlayers, name: "Scores"), new(500, 924), new(1214, 470));

    protected override void AddPanels(Stage stage, TableScreen table)
    {
        Heading.At(360, 38).Wide(148, 116, scale: 0.88f);   // it is the longest, and below it a crown needs room
        table.DealText!.At(360, 76).Wide(148, 157, scale: 0.91f);
        stage.Add(exchange);
        screen.TrumpSelector = stage.Add(new TrumpSelector()).At(360, 560).Wide(640, 262);
        screen.Notifier = stage.Add(new Caption("Notifier", 460, 26)).At(360, 560).Wide(640, 262);
    }

    protected override void AddRules(Node table)
    {
        table.Attach(new TTFControlGlobals());
        table.Attach(new TTFTimeStepSetter());
        var deal = table.Attach(new VoradAroRaviGame { m_Round = table.Attach(new VoradAroRaviRound()) });
        var match = table.Attach(new VoradAroRaviGameController { m_Game = deal,
            gameDataController = table.Attach(new VoradAroRaviGameDataController()), m_saveFilename = "twothreefive" });
        var seats = table.Attach(new VoradAroRaviPlayerPool { cardPools = CardPools });
        table.Attach(new ChatManager());
        table.Attach(new GameManager { m_Deck = table.Attach(new VoradAroRaviDeck()), m_PlayerPool = seats, m_GameController = match });
    }
}
