using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.TrickGames;

/// <summary>The table of Spades: the two teams above it, each seat in the colours of its own.</summary>
public sealed class SpadesScene() : TrickTableScene("Spades", "spades", SpadesRules.Tricks)
{
    public override IEnumerable<string> Art => [.. base.Art, "spades/*"];

    protected override TrickUIManager MakeInterface() => new SpadesUIManager();

    protected override IReadOnlyList<SeatPlace> ArrangeSeats() =>
        [new(new(220, 900), new(360, 712)), new(new(626, 562), new(490, 622), 4), new(new(360, 282), new(360, 526), 2), new(new(94, 562), new(230, 616), -4)];

    // The teams have the corners: the cloth is narrower.
    protected override IReadOnlyList<SeatPlace> ArrangeAcross() =>
        base.ArrangeAcross() is [var own, var right, var top, var left]
            ? [own, right with { Face = new(1028, 248) }, top, left with { Face = new(252, 248) }]
            : [];

    protected override System.Numerics.Vector2 Middle => IsWide ? base.Middle : new(360, 618);

    protected override void AddCloth(Stage stage)
    {
        stage.Add(new FeltTable(Felt.Peacock) { Radius = 160, HasLines = false }).Sized(664, 706).At(360, 615).Wide(640, 262, 720, 462);
        stage.Add(new TrickCircle(430)).At(360, 618).Wide(640, 266, 400, 400);
    }

    protected override Node MakeSeat(int seat) => TeamLook.Of(seat).Dress(base.MakeSeat(seat), side: seat == 1 ? -0.42f : 0.42f);

    protected override void AddPanels(Stage stage, TableScreen screen)
    {
        base.AddPanels(stage, screen);
        var spades = (SpadesUIManager)screen;
        Heading.At(360, 38).Wide(104, 620);   // the totals have its place
        screen.DealText!.At(360, 76).Scaled(0.91f).Wide(104, 666, scale: 0.91f);
        spades.bidPanel!.NilText = "Win 0: ±100";
        spades.bidPanel.Node.At(360, 846).Wide(640, 304);   // over the own plate: the others' bids matter now
        spades.Teams =
            [.. TeamLook.All.Select((look, team) => stage.Add(new TeamPlate(look)).At(189 + 342 * team, 154).Wide(152 + 976 * team, 146, scale: 0.76f))];
        spades.m_NilBidPanel = stage.Add(new Node("Blind nil")).Attach(new NilBidPanel());
        screen.m_LeaderboardButton?.At(626, 812).Wide(1214, 378);   // above the scores: its usual place belongs to a total
    }

    protected override void AddBoards(Stage stage, TableScreen screen)
    {
        screen.ScoreBoard = stage.Add(new Node("Score board").Fill()).Attach(new BasicScoreBoard());
        ((SpadesUIManager)screen).ScoreSheet = stage.Add(new Node("Score sheet")).Attach(new SpadesScoreBoard());
        screen.FinalScoreBoard = stage.Add(new Node("Final board").Fill())
            .Attach(new BasicFinalScoreBoard { IsInPairs = true, Badges = [.. TeamLook.All.Select(static team => team.Badge)] });
    }

    protected override void AddRules(Node table)
    {
        var deal = table.Attach(new SpadesGame { m_CallSystemObject = table.Attach(new SpadesCallSystem()), m_Round = table.Attach(new SpadesRound()) });
        var match = table.Attach(new SpadesGameController { m_Game = deal,
            gameDataController = table.Attach(new SpadesGameDataController()), m_saveFilename = "spades" });
        var seats = table.Attach(new SpadesPlayerPool { cardPools = CardPools });
        table.Attach(new NilWatch());
        table.Attach(new ChatManager());
        table.Attach(new GameManager { m_Deck = table.Attach(new SpadesDeck()), m_PlayerPool = seats, m_GameController = match });
    }
}
