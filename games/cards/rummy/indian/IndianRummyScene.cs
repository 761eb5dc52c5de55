namespace IndianRummy;

using System.Numerics;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;

/// <summary>The table: the piles in the middle, the player's hand large along the bottom.</summary>
public sealed class IndianRummyScene : Scene
{
    static readonly Vector2 left = new(186, 226), top = new(640, 70), right = new(1094, 226), own = new(516, 400);

    public IndianRummyScene() => Name = "indianrummy_game_scene";

    public override Orientation Orientation => Orientation.Landscape;
    public override IEnumerable<string> Art => ["cards/*@128", "table/seat/*", "hub/faces/*@79", "table/chips/*@50", "rummyhand/*"];

    static Vector2[] PlacesFor(int seats) => seats switch
    {
        3 => [own, right, left],
        4 => [own, right, top, left],
        _ => [own, right, new(850, 70), new(430, 70), left],
    };

    protected override void Build(Stage stage)
    {
        // Whoever was drawn for a match for coins has a seat.
        var places = PlacesFor(ZoloKit.GameManagementSystem.ServerManager.Instance?.MatchInfo?.players.Count ?? IndianRummyTable.DrawSeats(World.Random));
        stage.Room();
        stage.Attach(new RummyCardBuilder());
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.Add(new FeltTable(Felt.Emerald)).Sized(940, 392).At(640, 248);

        var pot = stage.Add(new Figure("Pot", new Plate(), new Image("table/chips/chip-100").Sized(34, 34), 48, 28)).At(368, 344);
        var table = stage.Add(new RummyTable { IsWild = IndianRummyCard.IsMarked });
        var seats = AddSeats(stage, places);
        var hand = stage.Add(new GroupedHand()).At(640, 470 + GroupedHand.CardHeight / 2);

        IndianRummyUIManager screen = null!;
        stage.Add(new RoundButton("back", () => screen.ShowExitWindow())).At(66, 57);
        stage.Add(new RoundButton("gear", () => screen.ShowSettings())).At(1214, 57);
        screen = new()
        {
            Table = table, Hand = hand, Seats = seats, Pot = pot,
            Balance = stage.Add(new Figure("Balance", new Plate { Radius = 26 }, new Image("table/chips/chip-10").Sized(38, 38), 52, 28)).At(186, 57),
            DropButton = AddButton(stage, "Drop", Palette.Ruby, 102),
            GroupButton = AddButton(stage, "Group", Palette.Amethyst, 254),
            ShowButton = AddButton(stage, "Show", Palette.Green, 1026),
            DiscardButton = AddButton(stage, "Discard", Palette.Marigold, 1178),
            Caption = stage.Add(new Caption("Result", 560, 36)).At(640, 210),
            Standings = stage.Add(new Node("Final board")).Attach(new IndianRummyStandings()),
        };
        stage.Add(new Node("Screen")).Attach(screen);
        stage.Add(new Node("Play")).Attach(new IndianRummyGameManager { Screen = screen, SeatCount = places.Length });
    }

    static PushButton AddButton(Stage stage, string text, Tone tone, float x) => stage.Add(new PushButton(text, tone, null, null, 140, 76) { FontSize = 28 }).At(x, 404);

    static Node[] AddSeats(Stage stage, Vector2[] places)
    {
        var holders = stage.Add(new Node("Seats").Fill());
        Node[] seats = [.. places.Select((place, seat) => holders.Add(new Node("Seat " + seat)).Sized(92, 92).At(place))];
        holders.Attach(new ProfileLoader
        {
            ProfileSlots = [.. seats.Select(static seat => new UIProfileSlot(seat) { ShowScore = false })],
            AvatarPrefab = static seat => seat == 0 ? new RummyOwnSeat().At(46, 46) : new SeatView(92).At(46, 46),
        });
        return seats;
    }
}
