namespace Zolo.BlackJack;

using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>One player against the dealer: his cards above, the player's below, large buttons under the thumb.</summary>
public sealed class BlackJackScene : Scene
{
    public BlackJackScene() => Name = "blackjack_game_scene";

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["cards/*@150", "table/seat/*", "hub/faces/*@83", "table/chips/*@50", "blackjack/*"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new CardBuilder());
        stage.Attach(new CommonCardGameAudioClipDB());
        stage.Add(new FeltTable(Felt.Emerald) { Radius = 150, HasLines = false }).Sized(664, 966).At(360, 595).Wide(640, 356, 780, 688);
        stage.Add(new ClothArcs()).Sized(596, 60).At(360, 500).Wide(640, 262, 712, 60);
        stage.Add(Texts.Title("Blackjack")).At(360, 50).Wide(124, 128);

        var (dealer, balance, face) = AddSeats(stage);
        var pot = stage.Add(new Figure("Pot", new Inset { Radius = 22, Depth = 0.5f }, new Image("table/chips/chip-500").Sized(44, 44), 50, 28)).At(146, 366).Wide(436, 228).Hidden();
        var dealersHand = stage.Add(new HandView("Dealer's hand", 146, 60, 350, hasStake: false)).At(360, 358).Wide(640, 150);
        var single = stage.Add(new HandView("Hand", 144, 46, 272, hasStake: true)).At(360, 757).Wide(640, 502);
        HandView[] halves = [stage.Add(new HandView("Left hand", 144, 46, 272, hasStake: true)).At(206, 757).Wide(502, 502), stage.Add(new HandView("Right hand", 144, 46, 272, hasStake: true)).At(514, 757).Wide(778, 502)];
        var chips = stage.Add(new Node("Chips").Fill()).Attach(new FlyingChips());

        BlackJackGame game = null!;
        BlackJackUIManager screen = null!;
        stage.Add(new RoundButton("back", () => screen.ShowExitWindow())).At(62, 56).Wide(66, 60);
        stage.Add(new RoundButton("gear", () => screen.ShowSettings())).At(658, 56).Wide(1214, 60);
        screen = new(stage)
        {
            Refill = stage.Add(new QuestionWindow("Refill", "More chips?", "Watch a short film\nand get 5,000 chips.", PushButton.Danger("Leave", static () => Hub.Instance?.CloseGame()), PushButton.Primary("Watch", () => game.ShowRefillAd()))),
        };
        stage.Add(new Node("Screen")).Attach(screen);
        game = stage.Add(new Node("Play")).Attach(new BlackJackGame { Screen = screen, Dealer = dealersHand, Single = single, Halves = halves, Pot = pot, Balance = balance, PlayerFace = face, DealerSeat = dealer, Chips = chips });
    }

    static (AvatarUI Dealer, Counter Balance, Node Face) AddSeats(Stage stage)
    {
        var own = new OwnSeat(96);
        var dealer = new SeatView(96);
        Node[] holders = [stage.Add(new Node("Player")).Sized(400, 96).At(360, 1025).Wide(232, 648), stage.Add(new Node("Dealer")).Sized(96, 96).At(360, 142).Wide(436, 94)];
        stage.Attach(new ProfileLoader
        {
            ProfileSlots = [.. holders.Select(static holder => new UIProfileSlot(holder) { ShowScore = false })],
            AvatarPrefab = seat => seat == 0 ? own.At(200, 48) : dealer.At(48, 48),
        });
        own.Add(new Image("table/chips/coin-1")).Sized(38, 38).At(230, 48);
        var balance = own.Add(new Counter(0, 34, 800) { Colour = Palette.Gold }).At(316, 48);
        return (dealer.Avatar, balance, own.Get<AvatarUI>()!.AvatarImage!);
    }
}

/// <summary>Two fine arcs between the dealer's half of the cloth and the player's.</summary>
sealed class ClothArcs : Surface
{
    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2.5f, Color = Palette.Of(0xBFEFD4).Fade(0.4f) };
        for (int i = 0; i < 2; i++)
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(0, 9 * i);
            builder.QuadTo(width / 2, height + 9 * i, width, 9 * i);
            using var path = builder.Detach();
            canvas.DrawPath(path, line);
        }
    }
}
