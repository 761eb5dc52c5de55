namespace NineCardGame;

using FENNIK_KIT;
using Zolo.Arrange;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Three seats, the pot between them, and lights that count the rounds.</summary>
public sealed class NineCardScene() : ArrangeScene("ninecard")
{
    NineCardBulbController bulbs = null!;
    Node pot = null!;
    Figure potText = null!;

    public override IEnumerable<string> Art => [.. base.Art, "ninecard/*"];

    protected override ArrangeRules Values => NineCardUtil.Rules;

    protected override Layout Wide { get; } = new()
    {
        Places =
        [
            new(new(512, 664), default, default, new(640, 440), new(640, 290), "down"),
            new(new(1151, 146), new(962, 222), new(1151, 290), new(890, 330), new(640, 290), "right"),
            new(new(129, 146), new(318, 222), new(129, 290), new(390, 330), new(640, 290), "left"),
        ],
        Cloth = WideCloth, Hand = Row(9, 382, 1.2f), Row = (new(640, 382), 2000), PlayedScale = 0.84f, Pack = new(640, 222),
        // At the left of the player's plate: the right side has the switch and the chips.
        WaitingHands = (CardSlotUI.GetCardSlots_Division(9, new(246, 660), 29, 55), 0.5f),
    };

    /// <summary>Two hands and one below them.</summary>
    protected override Layout Tall { get; } = new()
    {
        Places =
        [
            new(new(80, 1142), default, default, new(360, 868), new(360, 640), "down"),
            new(new(624, 330), new(586, 476), new(586, 476), new(536, 640), new(360, 640), "right"),
            new(new(96, 330), new(134, 476), new(134, 476), new(184, 640), new(360, 640), "left"),
        ],
        Cloth = (new(360, 604), new(664, 984)),
        Hand = (CardSlotUI.GetCardSlots_Division(6, new(360, 614), 61.5f, 111).With(CardSlotUI.GetCardSlots_Division(3, new(360, 884), 61.5f, 111)), 1.06f),
        Row = (new(360, 760), 1080), PlayedScale = 0.84f, PileScale = (0.2f, 0.2f), Pack = new(360, 420),
        WaitingHands = (CardSlotUI.GetCardSlots_Division(9, new(246, 1230), 29, 55), 0.44f),
    };

    protected override void AddOnCloth(Stage stage)
    {
        pot = stage.Add(new Node("Pot")).Sized(180, 60).At(360, 204).Wide(640, 134);
        potText = stage.Add(new Figure("Pot", new Inset { Radius = 22, Depth = 0.5f }, new Label("Pot", 22, 600, Palette.Ivory), 44, 28))
            .At(360, 266).Wide(640, 196);
        UILightBulb[] rows = [AddLights(new(360, 1078), new(640, 584)), AddLights(new(494, 330), new(1022, 146)), AddLights(new(226, 330), new(258, 146))];
        bulbs = stage.Attach(new NineCardBulbController { m_AllLights = rows });

        UILightBulb AddLights(System.Numerics.Vector2 tall, System.Numerics.Vector2 wide) => stage.Add(new UILightBulb(Values.Rounds)).At(tall).Wide(wide);
    }

    protected override ArrangeUiManager MakeScreen(Stage stage, Node[] seats, ArrangePool[] hands)
    {
        var row = stage.Add(new ControlRow());
        NineCardUiManager screen = new()
        {
            Values = Values, Hands = hands, AvatarPos = seats, comboHints = AddComboHints(stage, Values.Rounds),
            ReadyMarks = AddReadyMarks(seats), TurnIndicator = AddTurnIndicator(stage),
            IndicatorImage = AddWinnerArrow(stage),
            playerMoveAblePanel = row,
            SortBtn = AddButton(row, "Sort", Palette.Amethyst, 32, 158, "sort", (28, 150)),
            UndoBtn = AddButton(row, "Undo", Palette.Amethyst, 202, 158, "undo", (190, 150)).Hidden(),
            PlayBtn = AddButton(row, "Play", Palette.Marigold, 1090, 158, tall: (542, 150)),
            DealBtn = AddButton(stage, "Deal", Palette.Marigold, 1090, 158, tall: (542, 150)).Hidden(),
            AutoDealText = stage.Add(new Label("Auto-deal", 20, 700)).At(632, 1108).Wide(1026, 630).Hidden(),
            autoDealToggle = stage.Add(new ToggleSwitch(true, "Auto-deal")).At(632, 1150).Wide(1026, 674).Hidden(),
            Bulbs = bulbs, Rules = AddRulesPage(stage),
        };
        bulbs.Watch(screen);
        stage.Add(new Node("Result")).Attach(new NineCardScoreCardUI { Screen = screen });
        stage.Attach(new NineCardSettingsPanel { m_basicSettingsPanel = AddSettings(stage, screen) });
        return screen;
    }

    protected override void AddRules(Node table, ArrangeUiManager screen)
    {
        var own = table.Parent!.Add(new Figure("Your chips", new Plate { Radius = 26 }, new Image("ninecard/chip-5").Sized(38, 38), 56, 30))
            .At(470, 1142).Wide(890, 666);
        var chips = table.Attach(new NineCardChipsController { Screen = (NineCardUiManager)screen,
            m_ChipsFinalDestination = pot, m_ChipText = potText, m_PlayerChipText = own });
        var round = table.Attach(new NineCardRound { Screen = screen });
        var deal = table.Attach(new NineCardGame { Screen = screen, Chips = chips, Bulbs = bulbs, m_Round = round });
        var match = table.Attach(new NineCardGameController { uiManager = (NineCardUiManager)screen, m_Game = deal,
            gameDataController = table.Attach(new NineCardGameDataController()), m_saveFilename = "ninecard" });
        table.Attach(new GameManager { m_Deck = table.Attach(new NineCardDeck()),
            m_PlayerPool = table.Attach(new NineCardPlayerPool { Screen = screen }), m_GameController = match });
    }

    protected override string TextOfRules => $"""
        Make three hands of your nine cards. Then all players show them, one in each round, and the best hand wins the round. Whoever wins two rounds takes the pot; if nobody does, it stays for the next deal.

        {TextOfHands}
        Of two hands of the same kind the higher cards win; of two colors with the same highest card, the larger sum of the others. Of equal hands the one that was played later wins.

        <b>Arranging</b>
        Drag the cards, or sort them. When you press Play, your strongest hand goes first. Your hands are played by themselves unless you switch Auto-deal off.

        <b>Chips</b>
        All pay five chips into the pot at each deal.

        <b>Score</b>
        The cards you take count: 10 to Ace 10 points, others 5. The pot doesn't depend on it.
        """;
}
