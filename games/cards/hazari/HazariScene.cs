namespace Hazari;

using FENNIK_KIT;
using Zolo.Arrange;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>Four seats and thirteen cards each.</summary>
public sealed class HazariScene() : ArrangeScene("hazari")
{
    protected override ArrangeRules Values => HazariUtil.Rules;

    protected override IReadOnlyList<Place> Places { get; } =
    [
        new(OwnPlate, default, default, new(640, 474), "down"),
        new(new(1151, 178), new(954, 222), new(1151, 322), new(905, 330), "right"),
        new(new(640, 66), new(640, 222), new(783, 148), new(640, 262), "up"),
        new(new(129, 178), new(326, 222), new(129, 322), new(375, 330), "left"),
    ];

    protected override float PlayedScale => 0.72f;

    /// <summary>Two hands on each side of the player's plate.</summary>
    protected override (CardSlotUI Slots, float Scale) WaitingHands =>
        (CardSlotUI.GetCardSlots_Division(6, new(246, 660), 33, 62).With(CardSlotUI.GetCardSlots_Division(7, new(1030, 660), 33, 62)), 0.56f);

    protected override ArrangeUiManager MakeScreen(Stage stage, Node[] seats, ArrangePool[] hands)
    {
        var row = stage.Add(new ControlRow());
        HazariUiManager screen = new()
        {
            Values = Values, Hands = hands, AvatarPos = seats, comboHints = AddComboHints(stage, 4), ReadyMarks = AddReadyMarks(seats), TurnIndicator = AddTurnIndicator(stage),
            IndicatorImage = stage.Add(new WinnerArrow { Directions = [.. Places.Select(static place => place.Direction)] }).At(640, 368),
            playerMoveAblePanel = row,
            SortBtn = AddButton(row, "Sort", Palette.Amethyst, 32, 158, "sort"), UndoBtn = AddButton(row, "Undo", Palette.Amethyst, 202, 158, "undo").Hidden(),
            BestSortBtn = AddButton(row, "Best sort", Palette.Amethyst, 890, 188), PlayBtn = AddButton(row, "Play", Palette.Marigold, 1090, 158),
            DealText = AddDealText(stage), m_LeaderboardButton = OnlineServices.Current.Backend is null ? null : stage.Add(new RoundButton("trophy", name: "Leaderboard")).At(1134, 57),
            ScoreCard = stage.Add(new Node("Deal's end")).Attach(new HazariScoreCardUI()), Rules = AddRulesPage(stage),
        };
        row.Attach(new HazariSettingsPanel { Table = screen, m_DivisionSettingBtn = AddViewButton(row, "Split", 835), m_RoundSettingBtn = AddViewButton(row, "Round", 953) });
        return screen;
    }

    protected override void AddRules(Node table, ArrangeUiManager screen)
    {
        var deal = table.Attach(new HazariGame { Screen = screen, m_Round = table.Attach(new HazariRound { Screen = screen }) });
        var match = table.Attach(new HazariGameController { uiManager = (HazariUiManager)screen, m_Game = deal, gameDataController = table.Attach(new HazariGameDataController()), m_saveFilename = "hazari" });
        table.Attach(new FENNIK_KIT.GameManager { m_Deck = table.Attach(new HazariDeck()), m_PlayerPool = table.Attach(new HazariPlayerPool { Screen = screen }), m_GameController = match });
    }

    static PushButton AddViewButton(Node row, string text, float x) => row.Add(new PushButton(text, Palette.Amethyst, null, null, 110, 52) { FontSize = 22 }).At(x, 112);

    protected override string TextOfRules => $"""
        Make four hands of your thirteen cards: three hands of three, and one of four. Then all players show them, one in each round, and the best hand takes the cards of everybody.

        {TextOfHands}
        Of two hands of the same kind the higher cards win, and of equal ones the one that was played later. Of the four cards in the last hand the best three count.

        <b>Arranging</b>
        Drag the cards, or let Sort and Best sort help you. When you press Play, your strongest hand goes first.

        <b>Points</b>
        A card from 10 to Ace is worth 10 points, every other 5. Whoever has 1,000 points after a deal has won.
        """;
}
