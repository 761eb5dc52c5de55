namespace Rummy;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Rummy;

/// <summary>The table for two: the piles in the middle, the player's hand large along the bottom.</summary>
public sealed class GinRummyScene : Scene
{
    public GinRummyScene() => Name = "ginrummy_game_scene";

    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["cards/*@128", "table/seat/*", "hub/faces/*@79", "rummyhand/*", "ginrummy/*"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new RummyCardBuilder());
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.Add(new FeltTable(Felt.Emerald)).Sized(664, 470).At(360, 350).Wide(640, 248, 940, 392);
        var rule = stage.Add(new Inset { Radius = 22, Depth = 0.4f }).Sized(248, 92).At(568, 644).Wide(390, 259);
        rule.Add(new Label("Group 3+ of a kind, or\n3+ in a row of one suit.\nKnock with 7 correct.", 20, 600, Palette.Ivory)).At(rule.Size / 2);
        var table = stage.Add(new RummyTable());
        var seats = AddSeats(stage);
        var hand = stage.Add(new GroupedHand());

        RummyUiManager screen = null!;
        stage.Add(new RoundButton("back", () => screen.ShowExitWindow())).At(62, 56).Wide(66, 57);
        stage.Add(new RoundButton("gear", () => screen.ShowSettings())).At(658, 56).Wide(1214, 57);
        screen = new()
        {
            Table = table, Hand = hand, Seats = seats,
            Totals = [AddTotal(stage, 214, 214), AddTotal(stage, 506, 1066)],
            SortButton = AddButton(stage, "Sort", Palette.Amethyst, 108, 102),
            passButton = AddButton(stage, "Pass", Palette.Marigold, 276, 254).Hidden(),
            knockButton = AddButton(stage, "Knock", Palette.Green, 444, 1026).Hidden(),
            ginButton = AddButton(stage, "Gin", Palette.Green, 444, 1026).Hidden(),
            DiscardButton = AddButton(stage, "Discard", Palette.Marigold, 612, 1178),
            OppCall = stage.Add(new RummyOppCall()).At(360, 372).Wide(640, 250).Hidden(),
            EndPanel = stage.Add(new Node("Deal's end")).Attach(new RummyEndPanel { NextDeal = RummyGameManager.ReloadGame }),
            m_FinalScoreboard = stage.Add(new Node("Final board").Fill()).Attach(new BasicFinalScoreBoard(2) { ReportsResult = false }),
        };
        stage.Add(new Node("Screen")).Attach(screen);
        stage.Add(new Node("Play")).Attach(new RummyGameManager { Screen = screen });
    }

    static PushButton AddButton(Stage stage, string text, Tone tone, float tall, float wide) =>
        stage.Add(new PushButton(text, tone, null, null, 140, 76) { FontSize = 28 }).At(tall, 1196).Wide(wide, 404);

    static Label AddTotal(Stage stage, float tall, float wide)
    {
        var plate = stage.Add(new Plate { Radius = 26 }).Sized(196, 52).At(tall, 56).Wide(wide, 57);
        return plate.Add(new Label("", 24, 700, Palette.Gold) { Fits = true }).Sized(170, 34).At(plate.Size / 2);
    }

    static Node[] AddSeats(Stage stage)
    {
        var holders = stage.Add(new Node("Seats").Fill());
        Node[] seats = [holders.Add(new Node("Seat 0")).Sized(92, 92).At(82, 644).Wide(516, 400),
            holders.Add(new Node("Seat 1")).Sized(92, 92).At(360, 152).Wide(640, 70)];
        holders.Attach(new ProfileLoader
        {
            ProfileSlots = [.. seats.Select(static seat => new UIProfileSlot(seat) { ShowScore = false })],
            AvatarPrefab = static seat => seat == 0 ? new RummyOwnSeat().At(46, 46) : new SeatView(92).At(46, 46),
        });
        return seats;
    }
}
