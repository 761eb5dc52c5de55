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

    const float handBottom = 500, pileScale = 0.3f, pileStep = 3.3f, pilePitch = 61, smallPileScale = 0.2f, smallPitch = 33;

    protected static readonly Vector2 OwnPlate = new(512, 664);

    protected ArrangeScene(string prefix) => Name = prefix + "_game_scene";

    public override Orientation Orientation => Orientation.Landscape;
    public override IEnumerable<string> Art => ["cards/*@140", "table/seat/*", "hub/faces/*@74", "arrange/*"];

    /// <summary>A seat: its face, where its hands wait before play and during it, and where it shows the one that is played.</summary>
    protected sealed record Place(Vector2 Face, Vector2 Piles, Vector2 SmallPiles, Vector2 Spot, string Direction);

    protected abstract ArrangeRules Values { get; }

    /// <summary>The player first, then as play passes.</summary>
    protected abstract IReadOnlyList<Place> Places { get; }

    /// <summary>How large the player's cards are while they are being arranged.</summary>
    protected virtual float HandScale => 1;

    /// <summary>Where the player's hands wait during the rounds, and how large.</summary>
    protected abstract (CardSlotUI Slots, float Scale) WaitingHands { get; }

    /// <summary>How large the hands on the cloth are.</summary>
    protected abstract float PlayedScale { get; }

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
        stage.Add(new FeltTable(Felt.Peacock) { Radius = 96, HasLines = false }).Sized(1248, 564).At(640, 318);
        AddOnCloth(stage);

        var seats = stage.Add(new Node("Seats").Fill());
        Node[] holders = [.. Places.Select((place, seat) => seats.Add(new Node("Seat " + seat)).Sized(Face, Face).At(place.Face))];
        var lights = stage.Add(new Node("Lights").Fill());
        var hands = stage.Add(new Node("Hands").Fill());
        ArrangePool[] pools = [.. Places.Select((place, seat) => hands.Add(new Node("Hand " + seat).Fill()).Attach(seat == 0 ? MakeOwnHand(place) : MakeHand(place)))];
        hands.Children[0].ToFront();   // the player's own cards lie in front
        for (int seat = 1; seat < Places.Count; seat++) hands.Children[seat - 1].TakesInput = false;

        stage.Attach(new ProfileLoader { ProfileSlots = [.. holders.Select(static holder => new UIProfileSlot(holder))], AvatarPrefab = seat => (seat == 0 ? (Node)new ArrangeOwnSeat() : new SeatView(Face)).At(Face / 2, Face / 2) });
        stage.Attach(new ParticleManager { AvatarPos = holders, RegularCardParticles = [.. pools.Select(pool => lights.Add(new WinningHand(pool)).Hidden())] });

        ArrangeUiManager table = null!;
        stage.Add(new RoundButton("back", () => table.ShowExitWindow())).At(66, 57);
        stage.Add(new RoundButton("gear", () => table.ShowSettings())).At(1214, 57);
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

    Vector2 Pack => new(640, 222);

    ArrangePool MakeOwnHand(Place place)
    {
        float width = OwnHand.CardWidth * HandScale, step = OwnHand.Step * HandScale;
        Vector2 middle = new(640, handBottom - width * 0.7f);
        return new OwnHand
        {
            Pack = Pack, Middle = middle, target = place.Spot, CardPlayedScaling = PlayedScale,
            Arranging = (CardSlotUI.GetCardSlots_Division(Values.HandSize, middle, step, width + OwnHand.Gap - step), HandScale), Playing = WaitingHands,
        };
    }

    ArrangePool MakeHand(Place place) => new()
    {
        Pack = Pack, target = place.Spot, CardPlayedScaling = PlayedScale,
        Arranging = (Piles(place.Piles, pilePitch), pileScale), Playing = (Piles(place.SmallPiles, smallPitch), smallPileScale),
    };

    CardSlotUI Piles(Vector2 middle, float pitch) => CardSlotUI.GetCardSlots_Division(Values.HandSize, middle, pileStep * pitch / pilePitch, pitch * (1 - 3 * pileStep / pilePitch));

    protected static PushButton AddButton(Node row, string text, Tone tone, float left, float width, string? sign = null) =>
        row.Add(new PushButton(text, tone, null, sign, width, 76) { FontSize = 30 }).At(left + width / 2, 666);

    protected static ComboLabel[] AddComboHints(Stage stage, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => stage.Add(new ComboLabel()).At(640, handBottom + 9 + ComboLabel.High / 2).Hidden())];

    protected static Node[] AddReadyMarks(Node[] seats) => [.. seats.Skip(1).Select(static seat => seat.Add(new ReadyMark()).At(Face - 12, Face - 12).Hidden())];

    /// <summary>Shown while the player makes the hands.</summary>
    protected static Node AddTurnIndicator(Stage stage)
    {
        var indicator = stage.Add(new Node("Turn indicator").Fill()).Hidden();
        indicator.Add(new TurnRing(Face * 1.2f) { Filled = 1 }).At(OwnPlate);
        indicator.Add(new Label("Your turn", 20, 700, Palette.Rose) { Align = Align.Left }).Sized(120, 26).At(OwnPlate + new Vector2(120, 16));
        return indicator;
    }

    /// <summary>A small plate on the cloth that says which deal is played.</summary>
    protected static Label AddDealText(Stage stage)
    {
        var plate = stage.Add(new Inset { Radius = 22, Depth = 0.4f }).Sized(252, 44).At(386, 112);
        return plate.Add(new Label("", 20, 600, Palette.Ivory) { Fits = true }).Sized(230, 28).At(plate.Size / 2);
    }

    protected RulesPanel AddRulesPage(Stage stage) => stage.Add(new Node("Rules page").Fill()).Attach(new RulesPanel { Text = TextOfRules });
}

/// <summary>The light under the hand that has won the round.</summary>
sealed class WinningHand(ArrangePool hand) : WinningGlow
{
    protected override void OnActive(bool active)
    {
        if (active) this.Sized((hand.playedCards.Count - 1) * hand.PlayedStep + OwnHand.CardWidth * hand.CardPlayedScaling, OwnHand.CardWidth * 1.4f * hand.CardPlayedScaling).At(hand.target);
        base.OnActive(active);
    }
}
