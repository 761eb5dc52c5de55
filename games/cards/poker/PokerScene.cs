namespace PokerCardGame;

using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The felt for the player and four bots.</summary>
public sealed class PokerScene : Scene
{
    public PokerScene() => Name = "poker_game_scene";

    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => [$"cards/*@{PokerPlaces.Now.OwnCard}", "table/seat/*", "hub/faces/*@83", "table/chips/*@50", "poker/*"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new CardBuilder());
        stage.Attach(new CommonCardGameAudioClipDB());
        var (tall, wide) = (PokerPlaces.Tall, PokerPlaces.Wide);
        stage.Add(new FeltTable(Felt.Emerald)).Sized(tall.TableSize.X, tall.TableSize.Y)
            .At(tall.Table).Wide(wide.Table.X, wide.Table.Y, wide.TableSize.X, wide.TableSize.Y);
        var table = new PokerTable(World.Current.Random);
        var pots = stage.Add(new PotManager());
        var cards = new PokerCardPool();
        var seats = AddSeats(stage);
        stage.Add(cards);
        foreach (var seat in seats) stage.Add(seat.m_WinDetails);
        var meter = stage.Add(new HandStrengthMeter()).At(360, 1005).Wide(640, 674);
        var chips = stage.Add(new Node("Chips").Fill()).Attach(new FlyingChips());

        PokerGame game = null!;
        UIManager screen = null!;
        stage.Add(new RoundButton("back", () => screen.ShowExitWindow())).At(62, 56).Wide(66, 57);
        stage.Add(new RoundButton("gear", () => screen.ShowSettings())).At(658, 56).Wide(1214, 57);
        if (OnlineServices.Current.Backend is not null)
            stage.Add(new RoundButton("trophy", static () => ServerManager.Instance?.ShowLeaderboard(), name: "Leaderboard")).At(574, 56).Wide(1134, 57);
        var emotes = new EmojiPicker { IsSquareUpright = true, Chosen = mood => game.ShowEmote(mood) };
        stage.Add(new RoundButton("chat", emotes.ShowPanel, name: "Emoji")).At(658, 994).Wide(66, 566);
        screen = new(stage, table)
        {
            m_getMoreChipsPanel = stage.Add(new QuestionWindow("Refill", "More chips?", "Watch a short film\nand get 10,000 chips.",
                PushButton.Danger("Leave", static () => Hub.Instance?.CloseGame()), PushButton.Primary("Watch", () => game.ShowRewardVideo()))),
        };
        stage.Add(new Node("Emojis").Sized(360, 96)).At(600, 860).Wide(300, 478).Attach(emotes);
        stage.Add(new Node("Screen")).Attach(screen);
        var view = new PokerTableView { Table = table, Screen = screen, Seats = seats, Cards = cards, Pots = pots, Meter = meter, Chips = chips };
        screen.Player = new(view);
        game = stage.Add(new Node("Play")).Attach(new PokerGame(view, screen.Player));
    }

    static PokerPlayerVisual[] AddSeats(Stage stage)
    {
        PokerPlayerVisual[] seats = [.. PokerPlaces.Wide.Face.Select(static (_, seat) => new PokerPlayerVisual(seat))];
        var holders = stage.Add(new Node("Seats").Fill());
        holders.Attach(new ProfileLoader
        {
            // The player's chips stand beside the face, so that plate has nothing to say.
            ProfileSlots =
                [.. seats.Select((_, seat) => new UIProfileSlot(holders.Add(new Node("Seat " + seat).Fill())) { ShowName = seat > 0, ShowScore = seat > 0 })],
            AvatarPrefab = seat => seats[seat],
        });
        return seats;
    }
}
