namespace ZOLO_BlackJack;

using FENNIK_KIT;
using NineCardGame;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.CardPack;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>One player against the dealer: his cards above, the player's below; the large buttons lie under the thumb, in a wide window at the side.</summary>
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
        stage.Add(new FeltTable(Felt.Emerald) { Radius = 150, HasLines = false }).Sized(664, 966).At(360, 595).Wide(640, 356, 812, 688);
        stage.Add(new ClothArcs()).Sized(596, 60).At(360, 500).Wide(640, 262, 744, 50);
        stage.Add(Texts.Title("Blackjack")).At(360, 50).Wide(116, 128);

        var seats = AddSeats(stage);
        var pot = stage.Add(new PotPlace()).At(146, 366).Wide(344, 172);
        var insurance = stage.Add(new InsurancePlace()).At(132, 716).Wide(344, 410);
        var dealer = stage.Add(new BlackJackCardPool("Dealer's hand", 0.41f, 2.4f, isDealers: true)).Sized(146, 204).At(360, 344).Wide(690, 140, 118, 165);
        var single = AddHand(stage, "Hand", 360, 640);
        BlackJackCardPool[] halves = [AddHand(stage, "Left hand", 206, 490), AddHand(stage, "Right hand", 514, 790)];
        var chips = stage.Add(new Node("Chips").Fill()).Attach(new FlyingChips());

        var visual = new BlackJackPlayerVisual { Table = SitDown(World.Current.Random), Chips = chips, Face = seats.Face,
            CoinText = seats.Coins, PlayerChipsNotification = seats.Won, WinningObject = seats.Crown, Pot = pot, Insurance = insurance };

        BlackJackGame game = null!;
        BlackJackUIManager screen = null!;
        stage.Add(new RoundButton("back", () => screen.ShowExitWindow())).At(62, 56).Wide(66, 60);
        stage.Add(new RoundButton("gear", () => screen.ShowSettings())).At(658, 56).Wide(1214, 60);
        screen = new(stage)
        {
            Refill = stage.Add(new QuestionWindow("Refill", "More chips?", "Watch a short film\nand get 5,000 chips.",
                PushButton.Danger("Leave", static () => Hub.Instance?.CloseGame()), PushButton.Primary("Watch", () => game.ShowRefillAd()))),
        };
        stage.Add(new Node("Screen")).Attach(screen);
        game = stage.Add(new Node("Play")).Attach(new BlackJackGame(screen, visual, new(screen, visual, dealer, single, halves)));
    }

    /// <summary>The plain table, with a mixed pack and the chips that the player has kept.</summary>
    static BlackJackRound SitDown(Random random)
    {
        var cards = Pack.Build<NineCard>();
        Util.Shuffle(cards, random);
        return new(new(cards, random), new(BlackJackPlayerPrefsController.GetPlayerChips()) { ChipsChanged = BlackJackPlayerPrefsController.SetPlayerChips });
    }

    static BlackJackCardPool AddHand(Stage stage, string name, float x, float wideX) =>
        stage.Add(new BlackJackCardPool(name, 0.32f, 1.89f)).Sized(144, 202).At(x, 757).Wide(wideX, 466, 132, 185);

    static (Node Face, Counter Coins, Caption Won, AvatarLoader Crown) AddSeats(Stage stage)
    {
        var own = new OwnSeat(96);
        var dealer = new SeatView(96);
        Node[] holders = [stage.Add(new Node("Player")).Sized(400, 96).At(360, 1025).Wide(640, 662),
            stage.Add(new Node("Dealer")).Sized(96, 96).At(360, 142).Wide(478, 108)];
        stage.Attach(new ProfileLoader
        {
            ProfileSlots = [.. holders.Select(static holder => new UIProfileSlot(holder) { ShowScore = false })],
            PlayerFace = OnlineServices.OwnFace,
            AvatarPrefab = seat => seat == 0 ? own.At(200, 48) : dealer.At(48, 48),
        });
        own.Get<AvatarUI>()!.AvatarName!.Sized(94, 32).At(157, 48);   // it ends before the coin
        own.Add(new Image("table/chips/coin-1")).Sized(38, 38).At(230, 48);
        var coins = own.Add(new Counter(0, 34, 800) { Colour = Palette.Gold }).At(316, 48);
        var won = own.Add(new Caption("Won", 150, 26, Palette.Leaf)).At(482, 48);
        dealer.Avatar.Plate!.Y -= 14;   // clear of the cards
        dealer.Attach(new DealersName(dealer.Avatar));
        var crown = own.Get<AvatarLoader>()!;
        if (crown.StarImage is { } star) star.Wide(star.X, 20);   // below the stakes
        return (own.Get<AvatarUI>()!.AvatarImage!, coins, won, crown);
    }

    /// <summary>The face changes from visit to visit, the name doesn't.</summary>
    sealed class DealersName(AvatarUI seat) : Component
    {
        protected override void Start() => seat.SetName("Dealer");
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
