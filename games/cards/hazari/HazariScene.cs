namespace Hazari;

using Zolo.Arrange;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>Four seats and thirteen cards each.</summary>
public sealed class HazariScene() : ArrangeScene("hazari")
{
    protected override ArrangeRules Values => HazariUtil.Rules;

    protected override Layout Wide { get; } = new()
    {
        Places =
        [
            new(new(512, 664), default, default, new(640, 456), new(490, 490), "right"),
            new(new(1151, 178), new(954, 222), new(1151, 322), new(905, 330), new(772, 240), "right"),
            new(new(640, 66), new(640, 222), new(783, 148), new(640, 250), new(508, 216), "right"),
            new(new(129, 178), new(326, 222), new(129, 322), new(375, 330), new(508, 240), "left"),
        ],
        Cloth = WideCloth, Hand = Row(13, 402, 1), Row = (new(640, 402), 2000), PlayedScale = 0.72f, Pack = new(640, 222), DealText = new(386, 112),
        // Two hands on each side of the player's plate.
        WaitingHands = (CardSlotUI.GetCardSlots_Division(6, new(246, 660), 33, 62).With(CardSlotUI.GetCardSlots_Division(7, new(1030, 660), 33, 62)), 0.56f),
    };

    /// <summary>The hands lie two by two.</summary>
    protected override Layout Tall { get; } = new()
    {
        Places =
        [
            new(new(80, 1142), default, default, new(360, 880), new(360, 640), "down"),
            new(new(624, 330), new(574, 476), new(574, 476), new(536, 640), new(360, 640), "right"),
            new(new(360, 186), new(520, 186), new(520, 186), new(360, 412), new(360, 640), "up"),
            new(new(96, 330), new(146, 476), new(146, 476), new(184, 640), new(360, 640), "left"),
        ],
        Cloth = (new(360, 604), new(664, 984)),
        Hand = (CardSlotUI.GetCardSlots_Division(6, new(360, 614), 56.3f, 101.5f)
            .With(CardSlotUI.GetCardSlots_Division(7, new(360, 884), 56.3f, 101.5f)), 0.97f),
        Row = (new(360, 760), 1080), PlayedScale = 0.8f, PileScale = (0.2f, 0.2f), Pack = new(360, 420), DealText = new(360, 56),
        WaitingHands = (CardSlotUI.GetCardSlots_Division(13, new(360, 1230), 26, 56), 0.44f),
    };

    protected override ArrangeUiManager MakeScreen(Stage stage, Node[] seats, ArrangePool[] hands)
    {
        var row = stage.Add(new ControlRow());
        HazariUiManager screen = new()
        {
            Values = Values, Hands = hands, AvatarPos = seats, comboHints = AddComboHints(stage, 4),
            ReadyMarks = AddReadyMarks(seats), TurnIndicator = AddTurnIndicator(stage),
            IndicatorImage = AddWinnerArrow(stage),
            playerMoveAblePanel = row,
            SortBtn = AddButton(row, "Sort", Palette.Amethyst, 32, 158, "sort", (28, 150)),
            UndoBtn = AddButton(row, "Undo", Palette.Amethyst, 202, 158, "undo", (190, 150)).Hidden(),
            BestSortBtn = AddButton(row, "Best sort", Palette.Amethyst, 890, 188, tall: (352, 178)),
            PlayBtn = AddButton(row, "Play", Palette.Marigold, 1090, 158, tall: (542, 150)),
            DealText = AddDealText(stage), m_LeaderboardButton = OnlineServices.Current.Backend is null
                ? null
                : stage.Add(new RoundButton("trophy", name: "Leaderboard")).At(578, 56).Wide(1134, 57),
            ScoreCard = stage.Add(new Node("Deal's end")).Attach(new HazariScoreCardUI()), Rules = AddRulesPage(stage),
        };
        row.Attach(new HazariSettingsPanel { Table = screen, m_basicSettingsPanel = AddSettings(stage, screen),
            m_DivisionSettingBtn = AddViewButton(row, "Split", 520, 964), m_RoundSettingBtn = AddViewButton(row, "Round", 636, 1074) });
        return screen;
    }

    protected override void AddRules(Node table, ArrangeUiManager screen)
    {
        var deal = table.Attach(new HazariGame { Screen = screen, m_Round = table.Attach(new HazariRound { Screen = screen }) });
        var match = table.Attach(new HazariGameController { uiManager = (HazariUiManager)screen, m_Game = deal,
            gameDataController = table.Attach(new HazariGameDataController()), m_saveFilename = "hazari" });
        table.Attach(new FENNIK_KIT.GameManager { m_Deck = table.Attach(new HazariDeck()),
            m_PlayerPool = table.Attach(new HazariPlayerPool { Screen = screen }), m_GameController = match });
    }

    /// <summary>In a wide window they stand clear of the message that says what was chosen.</summary>
    static PushButton AddViewButton(Node row, string text, float tall, float wide) =>
        row.Add(new PushButton(text, Palette.Amethyst, null, null, 104, 52) { FontSize = 21 }).At(tall, 1142).Wide(wide, 108);

    protected override string TextOfRules => $"""
        Make four hands of your thirteen cards: three hands of three, and one of four. Then all players show them, one in each round, and the best hand takes the cards of everybody.

        {TextOfHands}
        Of two hands of the same kind the higher cards win, of equal ones the one played later. Of the last four cards the best three count.

        <b>Arranging</b>
        Drag the cards, or let Sort help you. Best sort makes hands as the computer does; with some thought yours are often better. Your strongest hand is played first.

        <b>Points</b>
        A card from 10 to Ace is worth 10 points, every other 5. Whoever has 1,000 points after a deal has won.
        """;
}
