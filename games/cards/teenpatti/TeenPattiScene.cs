namespace Zolo.TeenPatti;

using FENNIK_KIT;
using TeenPattie;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The table for one player and four bots.</summary>
public sealed class TeenPattiScene : Scene
{
    public TeenPattiScene() => Name = "teenpatti_game_scene";

    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art =>
        [$"cards/back-berry@{Layout.Now.OwnCard}", "table/seat/*", "hub/faces/*@79", "table/chips/*@50", $"cards/*@{Layout.Now.OwnCard}"];

    protected override void Build(Stage stage)
    {
        var screen = new TeenPattieUIManager();

        stage.Room();
        var (tall, wide) = (Layout.Tall, Layout.Wide);
        stage.Add(new FeltTable(Felt.Emerald)).Sized(tall.TableSize.X, tall.TableSize.Y)
            .At(tall.Table).Wide(wide.Table.X, wide.Table.Y, wide.TableSize.X, wide.TableSize.Y);
        screen.Pot = stage.Add(new PotView());
        var hands = AddHands(stage);
        stage.Add(new Node("Chips").Fill()).Attach(new BidCoinManager());
        screen.Seats = AddSeats(stage, screen.Pot.Area);
        screen.DealerTitle = stage.Add(new Caption("Dealer title", 560).At(360, 146).Wide(640, 150));
        var dealer = stage.Add(new DealerView());
        screen.Shuffle = stage.Add(new ShuffledPack());

        screen.StrengthMeter = stage.Add(new StrengthMeter().At(500, 1050).Wide(640, 666));
        screen._mShowCard = stage.Add(new PushButton("See cards", Palette.Amethyst,
            screen.FlipPlayerCards, "eye", 220, 68) { FontSize = 26 }.At(360, 965).Wide(640, 586)).Hidden();
        screen._mBidHolder = stage.Add(new Node("Bid holder").Pivoted(0, 0)).Fill().At(0, 140);   // rises for the player's turn
        screen._mBidHolder.Add(new Node("BidUI").Fill().With(new TeenPattieBidSystem())).Active = false;
        var emojis = new EmojiPanel { IsSquareUpright = true };
        stage.Add(new RoundButton("chat", emojis.ShowPanel, name: "Emoji")).At(658, 1050).Wide(66, 584);
        stage.Add(new Node("Emojis").Sized(360, 96)).At(600, 920).Wide(212, 468).Attach(emojis);
        stage.Add(new Node("Gifts").Fill())
            .Attach(new TeenPattieGiftManager { Dealer = dealer, avatars = [.. screen.Seats.Select(static seat => seat.Holder)] });
        screen.Effects = stage.Add(new Particles());

        stage.Add(new RoundButton("back", screen.QuitGame)).At(62, 56).Wide(66, 60);
        stage.Add(new RoundButton("info", screen.OnClickInfoBtn)).At(574, 56).Wide(1126, 60);
        stage.Add(new RoundButton("gear", screen.ShowSettings)).At(658, 56).Wide(1214, 60);

        screen.RulePanel = stage.Add(new RulesWindow());
        screen.InfoPanel = stage.Add(new LimitsWindow(PushButton.Primary("Okay", screen.OnClickOkeyBtn)) { HoldsGame = true, Back = screen.OnClickOkeyBtn });
        screen.RewardPanel = stage.Add(new QuestionWindow("Reward", "More chips?", "",
            PushButton.Danger("Leave", screen.NoAd), PushButton.Primary("Watch", screen.YesAd)));
        screen.SideShowPanel = stage.Add(new SideShowWindow(PushButton.Danger("Accept", screen.SideShowAccept),
            PushButton.Primary("Reject", screen.SideShowReject)) { Back = screen.SideShowReject });
        stage.Add(new Node("Start").Fill()).Attach(new TeenPattieConfirmationPanel());

        stage.Add(new Node("UIManager").Tagged(TeenPattieUIManager.MY_TAG_NAME)).Attach(screen);
        AddPlay(stage, hands);
    }

    static TeenPattieCardPool[] AddHands(Stage stage) =>
        [.. Enumerable.Range(0, Table.SeatCount).Select(seat => stage.Add(new Node("Cards " + seat)).Attach(new TeenPattieCardPool(seat)))];

    /// <summary>Everybody gets a face and a name; the dealer's is taken.</summary>
    static TableSeat[] AddSeats(Stage stage, Node pot)
    {
        TableSeat[] seats = [.. Enumerable.Range(0, Table.SeatCount).Select(seat => new TableSeat(seat, pot))];
        var holders = stage.Add(new Node("Seats").Fill());
        holders.Attach(new ProfileLoader
        {
            ProfileSlots = [.. seats.Select(seat => new UIProfileSlot(holders.Add(new Node("Holder " + seat.Seat).Fill())) { ShowScore = false })],
            AvatarPrefab = seat => seats[seat],
            AllAvatars = [.. Faces.All.Where(static face => face.Name != DealerView.FaceName)
                .Select(static face => new UIAvatarSlot(face.Picture, face.IsMale))],
        });
        return seats;
    }

    /// <summary>Deck, seats, turns and hands: what plays on this table.</summary>
    static void AddPlay(Stage stage, TeenPattieCardPool[] hands)
    {
        var play = stage.Add(new Node("Play"));
        play.Attach(new CardBuilder());
        play.Attach(new CommonCardGameAudioClipDB());
        var deck = play.Add(new Node("Deck")).Attach(new TeenPattieDeck());
        var round = play.Add(new Node("Round")).Attach(new TeenPattieRound());
        var calls = play.Add(new Node("CallSystem")).Attach(new TeenPattieCallSystem());
        var game = play.Add(new Node("Game").Tagged(TeenPattieGame.MY_TAG_NAME)).Attach(new TeenPattieGame { m_Round = round, m_CallSystemObject = calls });
        var data = play.Add(new Node("Data")).Attach(new TeenPattieGameDataController());
        var controller = play.Add(new Node("GameController"))
            .Attach(new TeenPattieGameController { m_Game = game, gameDataController = data, shouldSaveGameData = false });
        var table = play.Add(new Node("Players").With(new ChatManager()));
        var players = table.Attach(new TeenPattiePlayerPool { cardPools = hands });
        play.Add(new Node("GameManager")).Attach(new FENNIK_KIT.GameManager { m_Deck = deck, m_PlayerPool = players, m_GameController = controller });
    }
}
