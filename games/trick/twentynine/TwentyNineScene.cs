namespace TwentyNine;

using System.Numerics;
using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.TrickGames;

/// <summary>The table of Twenty-Nine: both teams and the trump above it, the auction and the tricks on its cloth.</summary>
public sealed class TwentyNineScene() : TrickTableScene("Twenty-Nine", "twentynine", TwentyNineGame.Tricks)
{
    const float ring = 92;

    static readonly Vector2[] bids = [new(360, 644), new(494, 526), new(360, 432), new(226, 526)],
        widePlates = [new(640, 366), new(790, 262), new(640, 150), new(490, 262)];

    TwentyNineUIManager screen = null!;

    public override IEnumerable<string> Art => [.. base.Art, "twentynine/*", "trickgames/*"];

    protected override string TextOfRules => """
        <b>Two against two.</b> You and your partner play against left and right. Each suit ranks J, 9, A, 10, K, Q, 8, 7. A jack counts 3 points, a nine 2, an ace and a ten 1: 28 in the pack.

        <b>The bid.</b> With four cards in hand you say how many points your team will take, from 16 on. Whoever bids most chooses the trump and keeps it secret.

        <b>Ask for the trump.</b> Follow suit if you can. If you cannot, you may ask to see the trump: press its card, which glows then. After that you must play a trump if you have one. Before that no trump takes a trick.

        <b>Marriage.</b> King and queen of trump in one hand when it is shown: the bid goes down by 4 for the bidders' team, or up by 4 for the others, but never below 16 or above 28.

        <b>Seventh card, joker.</b> The trump may be the suit of your seventh card, unseen, or no suit at all.

        <b>Double.</b> Whoever doubts a bid doubles; the answers are redouble and full set. A deal is worth 1, 2, 4 or 6 points, and one more with all 28.

        <b>Single hand.</b> Play alone, without trump, and take every trick: 3 points.

        <b>The match</b> ends when a team has won 6 points, or lost 6.
        """;

    protected override TrickUIManager MakeInterface() => screen;

    protected override IReadOnlyList<SeatPlace> ArrangeSeats() =>
        [new(IsTvMatch ? new(360, 1146) : new(260, 767), new(360, IsTvMatch ? 655 : 633)), new(new(626, 494), new(488, 547), 5),
            new(new(360, 280), new(360, IsTvMatch ? 489 : 467), 1), new(new(94, 494), new(232, 547), -5)];

    protected override IReadOnlyList<SeatPlace> ArrangeAcross() =>
        [new(new(476, IsTvMatch ? 474 : 460), new(640, 340)), new(new(1006, 300), new(770, 256), 5),
            new(new(566, 56), new(640, 182), 1), new(new(274, 300), new(510, 252), -5)];

    protected override Vector2 Middle => IsWide ? base.Middle : new(360, 534);
    protected override float CardWidth => 154;
    protected override float PlayedScale => 0.74f;
    protected override Vector2 OwnHand => IsWide ? new(IsTvMatch ? 640 : 360, 640) : new(360, 970);

    protected override void Build(Stage stage)
    {
        screen = MakeScreen();
        base.Build(stage);
    }

    protected override void Turned()
    {
        base.Turned();
        screen.PlaceSigns();
    }

    protected override void AddCloth(Stage stage)
    {
        stage.Add(new FeltTable(Felt.Peacock) { Radius = 150, HasLines = false }).Sized(664, 552).At(360, 534).Wide(640, 262, 664, 462);
        stage.Add(screen.TopDownTeamScoreView).At(161, 167).Wide(165, 167);
        stage.Add(screen.LeftRightTeamScoreView).At(559, 167).Wide(1115, 167);
    }

    /// <summary>Who watches sees everybody's cards.</summary>
    static readonly TableHand.OpenRow[] openHands =
        [new(new(0, 175), new(118, 174), 13, 24), new(new(134, 0), new(350, 0), 13, 24), new(new(0, 175), new(-118, 174), 13, 24)];

    protected override TableHand MakeHand(int seat) => new TwentyNineHand { Open = IsTvMatch && seat > 0 ? openHands[seat - 1] : null };

    protected override CardPool AddHand(Node hands, int seat)
    {
        var hand = base.AddHand(hands, seat);
        hand.poolStyle = PoolStyle.STRAIGHT;
        hand.m_revealDuration = 0.22f;
        if (IsTvMatch && seat > 0) hand.CardScaling = 0.36f;
        return hand;
    }

    protected override Node MakeSeat(int seat)
    {
        string colour = Palette.Players[seat % 2 == 0 ? 2 : 0].Name;
        if (seat != 0 || IsTvMatch) return new SeatView(ring, colour).At(48, 48);
        var own = new TurnSeat(ring, 292);
        screen.TurnSeat = own;
        own.Get<AvatarUI>()!.BorderImage!.Art = Pictures.Get("table/seat/ring-" + colour);
        return own.Pivoted(ring / 2 / own.Width, 0.5f).At(48, 48);
    }

    protected override void AddSideButtons(Stage stage, TableScreen table)
    {
        stage.Add(screen.Controls).Active = !IsTvMatch;
        Add(screen.LastHandButton = new PushButton("Last trick", Palette.Amethyst, screen.SetLastHandPanel, "cards", 236, 92), 146, new(845, 572));
        Add(screen.UndoButton = new PushButton("Undo", Palette.Amethyst, () => GameOf<TwentyNineGame>(screen).UndoGame(), "undo", 236, 92),
            394, new(1119, 572));
        Add(screen.EmojiButton = new PushButton("", Palette.Amethyst, Emojis.ShowPanel, "chat", 168, 92).Named("Emoji"), 608, new(1119, 664));
        Add(screen.SkipButton = new PushButton("Skip", Palette.Marigold, () => GameOf<TwentyNineGame>(screen).SkipGame(), "forward", 168, 92),
            608, new(1119, 664));
        screen.m_LeaderboardButton?.At(574, 56).Wide(1134, 60);   // its usual place belongs to the opponents' score
        screen.UndoButton.Enabled = screen.LastHandButton.Enabled = screen.SkipButton.Active = false;

        void Add(Button button, float x, Vector2 wide)
        {
            AddSideButton(stage, button, new(x, 1180));
            button.Wide(wide.X, wide.Y, 258, 80);
            button.MoveUnder(screen.Controls);
        }
    }

    TwentyNineUIManager MakeScreen() => new()
    {
        BidPlates = [.. Enumerable.Range(0, 4).Select(static seat => new BidPlate(seat))], Duel = new(), BidSign = new(),
        TopDownTeamScoreView = new(isTopDown: true), LeftRightTeamScoreView = new(isTopDown: false),
        Trumpcard = new(), NewBidPanel = new(), NewCommonPanel = new(), TrumpPanel = new(), LastHandPanel = new(), Caption = new("Caption", 600, 26),
        MarriageIcons = [.. Enumerable.Range(0, 4).Select(static _ => new Image("twentynine/marriage", "Marriage").Sized(48, 48))],
    };

    protected override Node AddTurnIndicator(Stage stage)
    {
        screen.OwnGlow = Put(stage.Add(new TurnRing(132) { Filled = 1 }), 0, static place => place.Face).Hidden();
        return base.AddTurnIndicator(stage);
    }

    protected override void AddPanels(Stage stage, TableScreen table)
    {
        // The trump has the middle.
        Heading.At(204, 40).Scaled(0.82f).Wide(205, 40, scale: 0.85f);
        table.DealText!.At(204, 76).Wide(205, 78);
        var auction = stage.Add(new Node("Auction").Fill());   // a new bid comes in front of the others, of nothing else
        for (int seat = 0; seat < 4; seat++)
        {
            auction.Add(screen.BidPlates[seat]).At(IsTvMatch && seat == 2 ? new(360, 452) : bids[seat]).Wide(widePlates[seat]).Hidden();
            Put(stage.Add(screen.MarriageIcons[seat]), seat, static place => place.Face + new Vector2(-36, -32)).Hidden();
        }
        stage.Add(screen.Duel).Hidden();
        stage.Add(screen.BidSign);
        stage.Add(screen.Trumpcard);
        stage.Add(screen.NewBidPanel);
        stage.Add(screen.NewCommonPanel);
        // In a wide window it lies beside the four cards, as the bids do: faces and trump stay in sight.
        stage.Add(new Node("Trump panel")).At(360, 534).Wide(909, 608, scale: 0.84f).Add(screen.TrumpPanel).Wide(0, 0, 806, 252);
        stage.Add(screen.Caption);
        stage.Add(screen.LastHandPanel);
        screen.Announcement = stage.Add(new Node("Announcement").Fill()).Attach(new Announcement());
    }

    protected override void AddBoards(Stage stage, TableScreen table)
    {
        Emojis.Node.At(512, 1076).Wide(1068, 484);   // above their button
        table.FinalScoreBoard = stage.Add(new Node("Final board").Fill()).Attach(new BasicFinalScoreBoard { IsInPairs = true });
    }

    protected override void AddRules(Node table)
    {
        var deal = table.Attach(new TwentyNineGame { m_Round = table.Attach(new TwentyNineRound()), isTvMatch = IsTvMatch });
        var match = table.Attach(new TwentyNineGameController { m_Game = deal,
            gameDataController = table.Attach(new TwentyNineGameDataController()), m_saveFilename = IsTvMatch ? "twentynine_tv" : "twentynine" });
        var seats = table.Attach(new TwentyNinePlayerPool { cardPools = CardPools, isTvMatch = IsTvMatch });
        table.Attach(new ChatManager());
        table.Attach(new GameManager { m_Deck = table.Attach(new TwentyNineDeck()), m_PlayerPool = seats, m_GameController = match });
    }
}
