namespace Zolo.Arrange;

using System.Numerics;
using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The table of a game in which hands are arranged: the player's cards large on the cloth, the others above with their hands
/// face down. For the rounds everybody's cards step back to their owner, and the middle is free for the hands that are played.
/// </summary>
public abstract class ArrangeScene : Scene
{
    protected const float Face = 92;

    const float pileStep = 3.3f, pilePitch = 61, smallPitch = 33;

    protected ArrangeScene(string prefix) => Name = prefix + "_game_scene";

    public override Orientation Orientation => Orientation.Any;
    public override IEnumerable<string> Art => ["cards/*@140", "table/seat/*", "hub/faces/*@74", "arrange/*"];

    /// <summary>A seat: its face, where its hands wait before play and during it, where it shows the one that is played, and the arrow to that.</summary>
    protected sealed record Place(Vector2 Face, Vector2 Piles, Vector2 SmallPiles, Vector2 Spot, Vector2 Arrow, string Direction);

    /// <summary>What stands where on one canvas.</summary>
    protected sealed record Layout
    {
        /// <summary>The player first, then as play passes.</summary>
        public required IReadOnlyList<Place> Places { get; init; }
        public required (Vector2 Middle, Vector2 Size) Cloth { get; init; }
        /// <summary>The player's hands while they are being made, and how large the cards are.</summary>
        public required (CardSlotUI Slots, float Scale) Hand { get; init; }
        /// <summary>Where they wait during the rounds.</summary>
        public required (CardSlotUI Slots, float Scale) WaitingHands { get; init; }
        /// <summary>How large the hands on the cloth are.</summary>
        public required float PlayedScale { get; init; }
        /// <summary>How large the hands of the others are, before play and during it.</summary>
        public (float Before, float Now) PileScale { get; init; } = (0.3f, 0.2f);
        public required Vector2 Pack { get; init; }
        public Vector2 DealText { get; init; }
        /// <summary>The middle of the row and the radius of the arc, when the hands aren't parted.</summary>
        public required (Vector2 Middle, float Radius) Row { get; init; }

        public Vector2 OwnPlate => Places[0].Face;
    }

    protected static readonly (Vector2, Vector2) WideCloth = (new(640, 318), new(1248, 564));

    protected abstract ArrangeRules Values { get; }

    protected abstract Layout Wide { get; }
    protected abstract Layout Tall { get; }

    /// <summary>Puts something on its place on both canvases.</summary>
    protected T Put<T>(T node, Func<Layout, Vector2> place) where T : Node => node.At(place(Tall)).Wide(place(Wide));

    /// <summary>The hands side by side in the middle of the cloth.</summary>
    protected static (CardSlotUI, float) Row(int cards, float middle, float scale)
    {
        float width = OwnHand.CardWidth * scale, step = OwnHand.Step * scale;
        return (CardSlotUI.GetCardSlots_Division(cards, new(640, middle), step, width + OwnHand.Gap - step), scale);
    }

    protected abstract string TextOfRules { get; }

    /// <summary>The part of the rules that all these games share.</summary>
    protected const string TextOfHands = """
        <b>From the best to the weakest</b>
        <b>Troy</b>: three cards of the same rank.
        <b>Color-Run</b>: three cards in a row, all of one suit.
        <b>Run</b>: three cards in a row. Ace, King, Queen is the highest, then Ace, 3, 2.
        <b>Color</b>: three cards of one suit.
        <b>Pair</b>: two cards of the same rank.
        <b>High-Card</b>: anything else.
        """;

    // ---- the picture, from the back to the front

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new CardBuilder { CardSize = new(OwnHand.CardWidth, OwnHand.CardWidth * 1.4f) });
        stage.Attach(new CommonCardGameAudioClipDB());
        var (tall, wide) = (Tall.Cloth, Wide.Cloth);
        stage.Add(new FeltTable(Felt.Peacock) { Radius = 96, HasLines = false }).Sized(tall.Size.X, tall.Size.Y)
            .At(tall.Middle).Wide(wide.Middle.X, wide.Middle.Y, wide.Size.X, wide.Size.Y);
        AddOnCloth(stage);

        var seats = stage.Add(new Node("Seats").Fill());
        int count = Wide.Places.Count;
        Node[] holders =
            [.. Enumerable.Range(0, count).Select(seat => Put(seats.Add(new Node("Seat " + seat)).Sized(Face, Face), layout => layout.Places[seat].Face))];
        var lights = stage.Add(new Node("Lights").Fill());
        var hands = stage.Add(new Node("Hands").Fill());
        ArrangePool[] pools = [.. Enumerable.Range(0, count).Select(seat => hands.Add(new Node("Hand " + seat).Fill()).Attach(MakeHand(seat)))];
        hands.Children[0].ToFront();   // the player's own cards lie in front
        for (int seat = 1; seat < count; seat++) hands.Children[seat - 1].TakesInput = false;

        stage.Attach(new ProfileLoader { ProfileSlots = [.. holders.Select(static holder => new UIProfileSlot(holder))],
            AvatarPrefab = seat => (seat == 0 ? (Node)new ArrangeOwnSeat() : new SeatView(Face)).At(Face / 2, Face / 2) });
        stage.Attach(new ParticleManager { AvatarPos = holders, RegularCardParticles = [.. pools.Select(pool => lights.Add(new WinningHand(pool)).Hidden())] });

        ArrangeUiManager table = null!;
        stage.Add(new RoundButton("back", () => table.ShowExitWindow())).At(62, 56).Wide(66, 57);
        stage.Add(new RoundButton("gear", () => table.ShowSettings())).At(658, 56).Wide(1214, 57);
        table = MakeScreen(stage, holders, pools);
        stage.Add(new Node("Table screen")).Attach(table);
        AddRules(stage.Add(new Node("Rules")), table);
    }

    /// <summary>What a game has on the cloth, under the cards.</summary>
    protected virtual void AddOnCloth(Stage stage) { }

    /// <summary>The names of the hands, the buttons, the boards, and what speaks for all of them.</summary>
    protected abstract ArrangeUiManager MakeScreen(Stage stage, Node[] seats, ArrangePool[] hands);

    /// <summary>Attach the game's deck, seats, round, deal, match and the kit's game manager.</summary>
    protected abstract void AddRules(Node table, ArrangeUiManager screen);

    // ---- its parts

    ArrangePool MakeHand(int seat)
    {
        HandPlaces wide = PlacesOf(seat, Wide), tall = PlacesOf(seat, Tall);
        return seat == 0
            ? new OwnHand { WidePlaces = wide, TallPlaces = tall, ValueOf = Values.ValueOf }
            : new ArrangePool { WidePlaces = wide, TallPlaces = tall, ValueOf = Values.ValueOf };
    }

    HandPlaces PlacesOf(int seat, Layout layout)
    {
        var place = layout.Places[seat];
        return new()
        {
            Pack = layout.Pack, Spot = place.Spot, PlayedScale = layout.PlayedScale, Middle = layout.Row.Middle, Radius = layout.Row.Radius,
            Arranging = seat == 0 ? layout.Hand : (Piles(place.Piles, pilePitch * layout.PileScale.Before / 0.3f), layout.PileScale.Before),
            Playing = seat == 0 ? layout.WaitingHands : (Piles(place.SmallPiles, smallPitch), layout.PileScale.Now),
        };
    }

    CardSlotUI Piles(Vector2 middle, float pitch) =>
        CardSlotUI.GetCardSlots_Division(Values.HandSize, middle, pileStep * pitch / pilePitch, pitch * (1 - 3 * pileStep / pilePitch));

    protected WinnerArrow AddWinnerArrow(Stage stage)
    {
        var arrow = stage.Add(new WinnerArrow { Ways = Way });
        stage.Turned += arrow.Stand;
        return arrow;

        (Vector2, string) Way(int seat)
        {
            var place = (stage.IsWide ? Wide : Tall).Places[seat];
            return (place.Arrow, place.Direction);
        }
    }

    /// <param name="tall">left edge and width on the tall canvas</param>
    protected static PushButton AddButton(Node row, string text, Tone tone, float left,
        float width, string? sign = null, (float Left, float Width) tall = default) =>
        row.Add(new PushButton(text, tone, null, sign, tall.Width, 76) { FontSize = 30 })
            .At(tall.Left + tall.Width / 2, 1226).Wide(left + width / 2, 666, width, 76);

    protected static ComboLabel[] AddComboHints(Stage stage, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => stage.Add(new ComboLabel()).Hidden())];

    protected static Node[] AddReadyMarks(Node[] seats) =>
        [.. seats.Skip(1).Select(static seat => seat.Add(new ReadyMark()).At(Face - 12, Face - 12).Hidden())];

    /// <summary>Shown while the player makes the hands: as they are dealt they hardly ever win.</summary>
    protected Node AddTurnIndicator(Stage stage)
    {
        var indicator = stage.Add(new Node("Turn indicator").Fill()).Hidden();
        Put(indicator.Add(new TurnRing(Face * 1.2f) { Filled = 1 }), static layout => layout.OwnPlate);
        Put(indicator.Add(new Label("Rearrange", 20, 700, Palette.Rose) { Align = Align.Left })
            .Sized(120, 26), static layout => layout.OwnPlate + new Vector2(120, 16));
        return indicator;
    }

    /// <summary>A small plate on the cloth that says which deal is played.</summary>
    protected Label AddDealText(Stage stage)
    {
        var plate = stage.Add(new Inset { Radius = 22, Depth = 0.4f }).Sized(252, 44);
        Put(plate, static layout => layout.DealText);
        return plate.Add(new Label("", 20, 600, Palette.Ivory) { Fits = true }).Sized(230, 28).At(plate.Size / 2);
    }

    /// <summary>Sound and vibration, for whoever opens the game's own settings.</summary>
    protected static BasicSettingsPanel AddSettings(Stage stage, ArrangeUiManager screen) =>
        stage.Add(new Node("Game settings").Fill()).Attach(new BasicSettingsPanel { RulesPanel = screen.Rules });

    protected RulesPanel AddRulesPage(Stage stage) => stage.Add(new Node("Rules page").Fill()).Attach(new RulesPanel { Text = TextOfRules });
}

/// <summary>The light under the hand that has won the round.</summary>
sealed class WinningHand(ArrangePool hand) : WinningGlow
{
    protected override void OnActive(bool active)
    {
        if (active)
            this.Sized((hand.playedCards.Count - 1) * hand.PlayedStep + OwnHand.CardWidth * hand.CardPlayedScaling,
                OwnHand.CardWidth * 1.4f * hand.CardPlayedScaling).At(hand.target);
        base.OnActive(active);
    }
}
