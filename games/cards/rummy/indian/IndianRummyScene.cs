namespace IndianRummy;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;

/// <summary>The table: the piles in the middle, the player's hand large along the bottom.</summary>
public sealed class IndianRummyScene : Scene
{
    // In a tall window, and in a wide one.
    static readonly (Vector2 Tall, Vector2 Wide) own = (new(82, 644), new(516, 400)),
        left = (new(92, 340), new(186, 226)), right = (new(628, 340), new(1094, 226)),
        top = (new(360, 152), new(640, 70)), topRight = (new(470, 152), new(850, 70)), topLeft = (new(250, 152), new(430, 70));

    public IndianRummyScene() => Name = "indianrummy_game_scene";

    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["cards/*@128", "table/seat/*", "hub/faces/*@79", "table/chips/*@50", "rummyhand/*"];

    static (Vector2 Tall, Vector2 Wide)[] PlacesFor(int seats) => seats switch
    {
        < 4 => [own, right, left],
        4 => [own, right, top, left],
        _ => [own, right, topRight, topLeft, left],
    };

    protected override void Build(Stage stage)
    {
        // Whoever was drawn for a match for coins has a seat.
        var places = PlacesFor(ZoloKit.GameManagementSystem.ServerManager.Instance?.MatchInfo?.players.Count ?? IndianRummyTable.DrawSeats(World.Random));
        stage.Room();
        stage.Attach(new RummyCardBuilder());
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.Add(new FeltTable(Felt.Emerald)).Sized(664, 470).At(360, 350).Wide(640, 248, 940, 392);

        var rule = stage.Add(new Plate { Radius = 22 }).Sized(212, 92).At(586, 644).Wide(1062, 62);
        rule.Add(new Label("To win: two runs,\none without joker,\nthen runs or sets", 20, 600, Palette.Ivory)).At(rule.Size / 2);
        var chip = new Image("table/chips/chip-50").Sized(34, 34);
        var pot = stage.Add(new Figure("Pot", new Plate(), chip, 48, 28) { Chip = chip }).At(360, 516).Wide(368, 344);
        var table = stage.Add(new RummyTable { IsWild = IndianRummyCard.IsMarked });
        var seats = AddSeats(stage, places);
        var hand = stage.Add(new GroupedHand());

        IndianRummyUIManager screen = null!;
        stage.Add(new RoundButton("back", () => screen.ShowExitWindow())).At(62, 56).Wide(66, 57);
        stage.Add(new RoundButton("gear", () => screen.ShowSettings())).At(658, 56).Wide(1214, 57);
        screen = new()
        {
            Table = table, Hand = hand, Seats = seats, Pot = pot,
            Balance = stage.Add(new Figure("Balance", new Plate { Radius = 26 }, new Image("table/chips/chip-10").Sized(38, 38), 52, 28))
                .At(184, 56).Wide(186, 57),
            DropButton = AddButton(stage, "Drop", Palette.Ruby, 108, 102),
            GroupButton = AddButton(stage, "Group", Palette.Amethyst, 276, 254),
            ShowButton = AddButton(stage, "Show", Palette.Green, 444, 1026),
            DiscardButton = AddButton(stage, "Discard", Palette.Marigold, 612, 1178),
            Caption = stage.Add(new Caption("Result", 560, 36)).At(360, 330).Wide(640, 210),
            Standings = stage.Add(new Node("Final board")).Attach(new IndianRummyStandings()),
        };
        stage.Add(new Node("Screen")).Attach(screen);
        stage.Add(new Node("Play")).Attach(new IndianRummyGameManager { Screen = screen, SeatCount = places.Length });
    }

    static PushButton AddButton(Stage stage, string text, Tone tone, float tall, float wide) =>
        stage.Add(new PushButton(text, tone, null, null, 140, 76) { FontSize = 28 }).At(tall, 1196).Wide(wide, 404);

    static Node[] AddSeats(Stage stage, (Vector2 Tall, Vector2 Wide)[] places)
    {
        var holders = stage.Add(new Node("Seats").Fill());
        Node[] seats = [.. places.Select((place, seat) => holders.Add(new Node("Seat " + seat)).Sized(92, 92).At(place.Tall).Wide(place.Wide))];
        holders.Attach(new ProfileLoader
        {
            ProfileSlots = [.. seats.Select(static seat => new UIProfileSlot(seat) { ShowScore = false })],
            AvatarPrefab = static seat => seat == 0 ? new RummyOwnSeat().At(46, 46) : new SeatView(92).At(46, 46),
        });
        return seats;
    }
}
