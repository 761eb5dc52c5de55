namespace PavrikImproved;

using Zolo.CardKit;
using Zolo.CardLines;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The table: the board in the middle, the player's hand on its left, the opponent's on its right.</summary>
public class CardGridScene : Scene
{
    const string rules = """
        Drag a card onto any free cell, or click both. Each line of three that it completes is yours: across, up or slanting, whoever laid the others.

        <b>Two lines at once</b> pay three times as much, three lines four times.

        You have 15 seconds a turn. When the board is full, the higher score wins.
        """;

    const float left = 121, right = 1159;

    public CardGridScene() => Name = "cardgrid_game_scene";

    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["cardlines/*", "cards/*@86", "table/seat/*", "hub/faces/*@80"];

    /// <summary>The layers that the game has when it stands by itself.</summary>
    protected sealed record Shell(Node Lobby, Node MatchMaking, Node Store, ISkins Skins);

    protected virtual bool IsInHub => true;

    /// <summary>What the board lies on; a picture when the player can choose it.</summary>
    protected virtual Image? AddCloth(Node game)
    {
        game.AddWholeTable(Felt.Emerald);
        return null;
    }

    protected virtual Shell? AddShell(Stage stage) => null;

    /// <summary>What lies over all layers.</summary>
    protected virtual void AddPanels(Stage stage) { }

    /// <summary>Who begins the games; in the hub they begin by themselves.</summary>
    protected virtual void AddStart(Stage stage, PVI_GameManager game) { }

    protected override void Build(Stage stage)
    {
        PVI_GameManager.ZoloMode = IsInHub;
        stage.Room();
        var builder = stage.Attach(new PVI_CardBuilder());
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.Attach(new ProfileLoader { ProfileSlots = [], HasPlayer = false });
        stage.Attach(new PVI_Profile { profilePics = [Faces.You.Picture, .. Faces.All.Select(static face => face.Picture)] });
        stage.Attach(new PVI_ChipSystem());

        var game = stage.Add(new Node("Game").Fill());
        var theme = AddCloth(game);
        game.Add(new RoundButton("back", PVI_UIManager.ShowExitWindow, name: "Back")).At(62, 56).Wide(66, 57);
        game.Add(new RoundButton("gear", PVI_UIManager.ShowSettingMenu, name: "Settings")).At(658, 56).Wide(1214, 57);
        var assist = game.Add(new AssistSwitch()).At(603, 250).Wide(right, 633);
        var board = game.Add(new Node("Board")).At(360, 655).Scaled(0.794f).Wide(640, 360, scale: 1).Attach(new PVI_Board { m_Rows = 8, m_Columns = 5 });
        var darkness = game.Add(new Darkness());
        var lines = game.Host(new LineShow(darkness));
        game.Host(new PVI_Mask { m_Image = darkness });

        var shell = AddShell(stage);
        builder.Skins = shell?.Skins;
        AddPanels(stage);
        var screen = new PVI_UIManager
        {
            gameLayer = game, Lines = lines, lobbyLayer = shell?.Lobby, matchmackingLayer = shell?.MatchMaking, storeLayer = shell?.Store,
            rulesPanel = stage.Host(new LinesRules { Title = "Card Grid", Text = rules }),
            m_ScoreCard = stage.Host(new ScoreCard { PlayAgain = PVI_UIManager.OnPlayAgainClick, Leave = PVI_UIManager.GoToMainMenu }),
        };
        PVI_Player[] players = [AddSeat(game, screen, left, PlayerType.CLIENT), AddSeat(game, screen, right, PlayerType.AI)];

        var hints = game.Add(new Node("Hints") { TakesInput = false }.Fill());
        var lesson = game.Add(new LessonText()).At(603, 250).Wide(right, 601);
        game.Add(new Node("Assist shown")).Sized(assist.Width, assist.Height).At(603, 250).Wide(right, 633).Attach(new PVI_FakeAiAssistToggle());
        game.Host(new PVI_Msg());

        var pool = game.Host(new PVI_PlayerPool { m_AllPlayers = players });
        var loop = game.Host(new PVI_GamePlayLoop { m_Board = board, m_AllPlayers = players, uIManager = screen, tutTxt = lesson });
        var controller = game.Host(new PVI_GameController { m_Deck = game.Host(new PVI_Deck()), m_Board = board, m_PlayerPool = pool,
            m_GamePlayLoop = loop, m_AIAssistSlider = assist.Switch, gameplayThemeBG = theme, Skins = shell?.Skins });
        game.Host(new PVI_HintController2
        {
            m_GameController = controller, m_Board = board, m_GamePlayLoop = loop, m_AllPlayers = players,
            m_BoardHightParent = hints, tutTextObj = lesson, AIAssistTglObj = assist,
        });
        stage.Host(screen);
        AddStart(stage, stage.Host(new PVI_GameManager { gameController = controller, uIManager = screen }));
    }

    static PVI_Player AddSeat(Node game, PVI_UIManager screen, float x, PlayerType type)
    {
        bool isHuman = type == PlayerType.CLIENT;
        var seat = game.Add(new Node(isHuman ? "Own seat" : "Opponent").Fill());
        var plate = seat.Add(new SeatPlate("Plate")).AtSeat(isHuman, x);
        var hand = seat.Add(new Node("Hand"));
        var slots = isHuman ? HandSlot.Open(hand) : HandSlot.Closed(hand);
        return seat.Attach(new PVI_Player
        {
            View = plate, uIManager = screen, PlayerType = type, m_CardHolderTrans = hand, m_All4CardAnchors = slots,
            All4CardAnchorsHighlights = [.. slots.Select(static slot => slot.Add(new Image("cards/glow-hint"))
                .Sized(GridCard.Full.X * 1.2f, GridCard.Full.Y * 1.14f).At(slot.Size / 2).Hidden())],
            HolderReach = SeatPlaces.HandReach(isHuman),
        });
    }
}
