namespace Zolo.CardKit;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZOLOTV;

/// <summary>
/// The table of a card game: two to six seats round a cloth, the player's fan below, settings, emojis, score boards. A game
/// derives it, adds the objects of its own rules in <see cref="AddRules"/>, and replaces what it shows in another way; the
/// parts are listed from the back to the front.
/// </summary>
public abstract class CardTableScene : Scene
{
    readonly string title, prefix;
    readonly List<Button> controls = [];
    Button back = null!;

    /// <param name="prefix">begins the tags and log lines: "callbreak"</param>
    protected CardTableScene(string title, string prefix)
    {
        (this.title, this.prefix) = (title, prefix);
        Name = prefix + "_game_scene";
    }

    /// <summary>A table that is only watched: all seats are the computer's.</summary>
    public bool IsTvMatch { get; init; }

    public override Zolo.Engine.Orientation Orientation => Zolo.Engine.Orientation.Any;

    public override IEnumerable<string> Art => ["cards/*@150", "table/seat/*", "hub/faces/*@90"];

    /// <summary>The seats in the order of play, the player first.</summary>
    protected IReadOnlyList<SeatPlace> Places => IsWide ? Across : Upright;

    protected IReadOnlyList<SeatPlace> Upright { get; private set; } = [];
    protected IReadOnlyList<SeatPlace> Across { get; private set; } = [];

    protected bool IsWide => Root.IsWide;

    /// <summary>Puts something where a seat is, on either canvas.</summary>
    protected T Put<T>(T node, int seat, Func<SeatPlace, Vector2> place) where T : Node => node.At(place(Upright[seat])).Wide(place(Across[seat]));

    /// <summary>The emojis that the player sends; a button of the table opens them.</summary>
    protected EmojiPanel Emojis { get; } = new();

    TableScreen screen = null!;

    protected Label Heading { get; private set; } = null!;

    /// <summary>The hands on the table, in seat order.</summary>
    protected CardPool[] CardPools { get; private set; } = [];

    protected virtual string GameTag => prefix + "_game";
    protected virtual string InterfaceTag => prefix + "_ui_manager";

    // ---- what a game says

    protected abstract TableScreen MakeInterface();

    /// <summary>Attach the game's deck, seats, bids, trick, deal, match and the kit's game manager.</summary>
    protected abstract void AddRules(Node table);

    /// <summary>Where everybody sits: <see cref="SeatPlace.Round"/>, or places of the game's own.</summary>
    protected abstract IReadOnlyList<SeatPlace> ArrangeSeats();

    /// <summary>The same in a wide window.</summary>
    protected virtual IReadOnlyList<SeatPlace> ArrangeAcross() => SeatPlace.Across(Upright.Count);

    /// <summary>The middle of the table, where the pack lies.</summary>
    protected virtual Vector2 Middle => IsWide ? new(640, 266) : new(360, 540);

    /// <summary>How wide a card is in the player's hand.</summary>
    protected virtual float CardWidth => 150;

    /// <summary>How large a card on the table is, beside those in the hand.</summary>
    protected virtual float PlayedScale => 0.84f;

    /// <summary>The middle of the player's fan.</summary>
    protected virtual Vector2 OwnHand => IsWide ? new(640, 648) : new(360, 1160);

    /// <summary>How far the fan opens: see <see cref="CardPool.CardSpacing"/>.</summary>
    protected virtual float HandSpacing => IsWide ? 90 : 67;

    /// <summary>The page of rules that the settings open; none by default.</summary>
    protected virtual string? TextOfRules => null;

    // ---- how the parts of the table find each other

    public static TGame GameOf<TGame>(Component part) where TGame : FENNIK_KIT.Game => Tagged<TGame>(part, ((CardTableScene)part.Scene).GameTag)!;

    public static TScreen? InterfaceOf<TScreen>(Component part) where TScreen : TableScreen
    {
        string tag = ((CardTableScene)part.Scene).InterfaceTag;
        var found = Tagged<TScreen>(part, tag);
        if (found is null) Log.Error("Callbreakui manager not found by tag. Tag Name : " + tag);
        return found;
    }

    public static string LogNameOf(Component part) => ((CardTableScene)part.Scene).prefix.ToUpperInvariant();

    static T? Tagged<T>(Component part, string tag) where T : Component => part.Scene.Root.FindByTag(tag)?.Get<T>();

    // ---- the picture, from the back to the front

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new CardBuilder { CardSize = new(CardWidth, CardWidth * 1.4f) });
        stage.Attach(new CommonCardGameAudioClipDB());
        Upright = ArrangeSeats();
        Across = ArrangeAcross();
        var screen = MakeInterface();

        AddCloth(stage);
        AddTopBar(stage, screen);
        screen.TurnIndicator = AddTurnIndicator(stage).Hidden();
        var glows = AddGlows(stage);

        var hands = stage.Add(new Node("Hands").Fill());
        CardPools = [.. Places.Select((_, seat) => AddHand(hands, seat))];
        screen.AvatarPos = [.. Places.Select((_, seat) => Put(stage.Add(new Node("Seat " + seat)).Sized(96, 96), seat, static place => place.Face))];
        // The player's own cards lie in front of everything on the table.
        CardPools[0].Node.MoveUnder(stage);
        stage.Attach(new ProfileLoader { ProfileSlots = [.. screen.AvatarPos.Select(static holder => new UIProfileSlot(holder))],
            AvatarPrefab = seat => NameBeside(MakeSeat(seat), seat), HasPlayer = !IsTvMatch });
        stage.Attach(new ParticleManager { AvatarPos = screen.AvatarPos, RegularCardParticles = glows });
        screen.Bubbles = [.. Places.Select((_, seat) => Put(stage.Add(new Node("Bubble").Sized(92, 92)), seat,
            static place => place.Face + new Vector2(60, place.Face.Y < 100 ? 60 : -48)).Attach(new ChatVisual()))];
        AddSideButtons(stage, screen);

        AddPanels(stage, screen);
        stage.Add(new Node("Emojis").Sized(360, 96).At(222, 790).Wide(104, 612)).Attach(Emojis);   // in front: it opens while others bid, too
        AddBoards(stage, screen);
        if (TextOfRules is { } rules) screen.Rules = stage.Add(new Node("Rules page").Fill()).Attach(new RulesPanel { Text = rules });

        stage.Add(new Node("Table screen").Tagged(InterfaceTag)).Attach(screen);
        if (IsTvMatch) AddSpectators(stage, screen);
        AddRules(stage.Add(new Node("Rules").Tagged(GameTag)));
        this.screen = screen;
        screen.DealInLines = IsWide;
        stage.Turned += Turned;
    }

    protected virtual void AddCloth(Stage stage) =>
        stage.Add(new FeltTable(Felt.Peacock) { Radius = 130 }).Sized(664, 810).At(360, 562).Wide(640, 262, 860, 462);

    void AddTopBar(Stage stage, TableScreen screen)
    {
        back = stage.Add(new RoundButton("back", screen.ShowExitWindow)).At(62, 56).Wide(66, 60);
        controls.Add(stage.Add(new RoundButton("gear", screen.ShowSettings)).At(658, 56).Wide(1214, 60));
        Heading = stage.Add(Texts.Title(title)).At(360, 38).Wide(104, 126, scale: 0.94f);
        screen.DealText = stage.Add(Texts.Quiet("").At(360, 76).Wide(104, 172, scale: 0.91f));
        if (OnlineServices.Current.Backend is not null)
            controls.Add(screen.m_LeaderboardButton = stage.Add(new RoundButton("trophy", name: "Leaderboard").At(574, 56).Wide(1214, 152)));
    }

    /// <summary>What is seen while the player must play.</summary>
    protected virtual Node AddTurnIndicator(Stage stage)
    {
        var indicator = stage.Add(new Node("Turn indicator").Fill());
        indicator.Add(new PlaySpot()).Sized(CardWidth * PlayedScale, CardWidth * 1.4f * PlayedScale).At(Upright[0].Spot).Wide(Across[0].Spot);
        indicator.Add(new TurnRing(132) { Filled = 1 }).At(Upright[0].Face).Wide(Across[0].Face);
        return indicator;
    }

    /// <summary>A light for each seat that is switched on when its card wins.</summary>
    protected virtual Node[] AddGlows(Stage stage) => [];

    /// <summary>The cards of a seat before they are given their place; a game with a hand of its own makes it here.</summary>
    protected virtual TableHand MakeHand(int seat) => new();

    /// <summary>The player's cards are a fan, everybody else's lie behind the face.</summary>
    protected virtual CardPool AddHand(Node hands, int seat)
    {
        var pool = MakeHand(seat);
        pool.poolStyle = seat == 0 ? PoolStyle.ROUNDED : PoolStyle.STRAIGHT;
        pool.CardScaling = seat == 0 ? 1 : 0.3f;
        pool.CardPlayedScaling = PlayedScale;
        var hand = hands.Add(new Node("Hand " + seat));
        hand.Attach(pool);
        hand.TakesInput = seat == 0;
        Place(pool, seat);
        return pool;
    }

    /// <summary>Puts a hand where its seat is on this canvas; its cards follow.</summary>
    void Place(TableHand pool, int seat)
    {
        var (face, spot, tilt) = Places[seat];
        pool.Node.At(spot).Turned(tilt);
        pool.Pack = Middle;
        pool.CardSpacing = seat == 0 ? HandSpacing : 0;
        pool.Sit(Vector2.Transform((seat == 0 ? OwnHand : face) - spot, Matrix3x2.CreateRotation(-tilt * MathF.PI / 180)));
    }

    /// <summary>The window has turned in the middle of a game.</summary>
    protected virtual void Turned()
    {
        screen.DealInLines = IsWide;
        for (int seat = 0; seat < CardPools.Length; seat++)
        {
            var pool = (TableHand)CardPools[seat];
            Place(pool, seat);
            pool.UpdateRevealedCardPosition(false);
            foreach (var card in pool.CardsInQueue) card.CanvasPosition = Middle;
        }
    }

    /// <summary>Above a wide table, and before the hand, there is room for a name beside the face, not below it.</summary>
    Node NameBeside(Node seat, int index)
    {
        if ((index == 0 || Across[index].Face.Y < 100) && seat.GetBelow<SeatView>() is { Avatar.Plate: { } plate } view)
        {
            plate.Wide(view.Width + 14 + plate.Width / 2, view.Height / 2);
            view.Loader.StarImage?.Wide(view.Width * 0.28f, view.Height * 0.2f);   // else the crown would stick out of the window
        }
        return seat;
    }

    /// <summary>The face of a seat, with all that stands round it.</summary>
    protected virtual Node MakeSeat(int seat) => seat == 0 && !IsTvMatch ? PlaceOwn(new OwnSeat()) : new SeatView().At(48, 48);

    /// <summary>Puts the player's long plate so that its face is where the others' are.</summary>
    protected static Node PlaceOwn(OwnSeat seat) => seat.Pivoted(54 / 400f, 0.5f).At(48, 48);

    /// <summary>The scores so far and the emojis.</summary>
    protected virtual void AddSideButtons(Stage stage, TableScreen screen)
    {
        Emojis.IsSquareAcross = true;
        AddSideButton(stage, new RoundButton("chat", Emojis.ShowPanel, name: "Emoji"), new(94, 900), new(66, 470));
        AddSideButton(stage, new RoundButton("sort", screen.ShowScoreOfPlayers, name: "Scores"), new(626, 900), new(1214, 470));
    }

    /// <summary>A button that only players of the table have, no spectators.</summary>
    protected void AddSideButton(Stage stage, Button button, Vector2 place, Vector2? wide = null) =>
        controls.Add(stage.Add(button).At(place).Wide(wide ?? place));

    /// <summary>Panels on which the player chooses something during play.</summary>
    protected virtual void AddPanels(Stage stage, TableScreen screen) { }

    /// <summary>The score sheet and the end of the match.</summary>
    protected virtual void AddBoards(Stage stage, TableScreen screen)
    {
        screen.ScoreBoard = stage.Add(new Node("Score board").Fill()).Attach(new BasicScoreBoard(Places.Count));
        screen.FinalScoreBoard = stage.Add(new Node("Final board").Fill()).Attach(new BasicFinalScoreBoard(Places.Count));
    }

    /// <summary>What turns the table into a live match when one was chosen on television.</summary>
    void AddSpectators(Stage stage, TableScreen screen)
    {
        var viewers = stage.Add(new LivePlate()).At(594, 56).Wide(1150, 60).Hidden();
        stage.Attach(new TV_MatchUIDataInjector
        {
            AllAvatarHolders = screen.AvatarPos,
            Seated = () =>
            {
                for (int seat = 0; seat < Places.Count; seat++) NameBeside(screen.AvatarPos[seat], seat);
                screen.NameBoards();
            },
            FakeLoaderHolder = stage.Add(new Node("Spectators").Fill()).Hidden(),
            AllButtonsToDeactivate = controls,
            BackButton = back,
            ViewCountText = viewers.Views,
        });
    }
}

/// <summary>The dashed place that waits for the player's card.</summary>
sealed class PlaySpot : Surface
{
    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        using var dashes = SKPathEffect.CreateDash([16, 10], 0);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke,
            StrokeWidth = 4, StrokeCap = SKStrokeCap.Round, Color = Palette.Gold, PathEffect = dashes };
        var box = Brush.Box(2, 2, width - 4, height - 4);
        canvas.Fill(box, 11, Brush.White(0.16f));
        canvas.DrawRoundRect(box, 11, 11, line);
    }
}
