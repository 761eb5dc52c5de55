namespace Zolo.TrickGames;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZOLOTV;

/// <summary>
/// The table of a trick game: four seats round blue felt, the player's fan below. A game derives it, adds the objects of
/// its own rules in <see cref="AddRules"/> and gets everything else.
/// </summary>
public abstract class TrickTableScene : Scene
{
    const float cardWidth = 150, played = 0.84f;

    static readonly Vector2 middle = new(360, 540);
    static readonly Vector2[] faces = [new(220, 900), new(626, 501), new(360, 176), new(94, 501)];
    static readonly Vector2[] spots = [new(360, 634), new(494, 542), new(360, 446), new(226, 536)];
    static readonly float[] tilts = [0, 5, 2, -4];

    readonly string title, prefix;
    readonly List<Button> controls = [];
    readonly EmojiPanel emojis = new();
    Button back = null!;

    /// <param name="prefix">begins the tags and log lines: "callbreak"</param>
    protected TrickTableScene(string title, string prefix)
    {
        (this.title, this.prefix) = (title, prefix);
        Name = prefix + "_game_scene";
    }

    /// <summary>A table that is only watched: all seats are the computer's.</summary>
    public bool IsTvMatch { get; init; }

    public override IEnumerable<string> Art => ["cards/*@150", "table/seat/*", "hub/faces/*@90"];

    /// <summary>The hands on the table, in seat order.</summary>
    protected CardPool[] CardPools { get; private set; } = [];

    protected virtual string GameTag => prefix + "_game";
    protected virtual string InterfaceTag => prefix + "_ui_manager";

    protected abstract TrickUIManager MakeInterface();

    /// <summary>Attach the game's deck, seats, bids, trick, deal, match and the kit's game manager.</summary>
    protected abstract void AddRules(Node table);

    // ---- how the parts of the table find each other

    internal static TrickGame GameOf(Component part) => part.Scene.Root.FindByTag(((TrickTableScene)part.Scene).GameTag)!.Get<TrickGame>()!;

    public static TrickUIManager? InterfaceOf(Component part)
    {
        string tag = ((TrickTableScene)part.Scene).InterfaceTag;
        var found = part.Scene.Root.FindByTag(tag)?.Get<TrickUIManager>();
        if (found is null) Log.Error("Callbreakui manager not found by tag. Tag Name : " + tag);
        return found;
    }

    public static string LogNameOf(Component part) => ((TrickTableScene)part.Scene).prefix.ToUpperInvariant();

    // ---- the picture, from the back to the front

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Attach(new CardBuilder { CardSize = new(cardWidth, cardWidth * 1.4f) });
        stage.Attach(new CommonCardGameAudioClipDB());
        var screen = MakeInterface();

        stage.Add(new FeltTable(Felt.Peacock) { Radius = 130 }).Sized(664, 810).At(360, 562);
        stage.Add(new TrickCircle(444)).At(middle);
        AddTopBar(stage, screen);

        // Nobody's own seat: all four sit round the middle.
        var faces = IsTvMatch ? [new(360, 890), .. TrickTableScene.faces[1..]] : TrickTableScene.faces;
        var holders = faces.Select((place, seat) => new Node("Seat " + seat).Sized(96, 96).At(place)).ToArray();
        var indicator = screen.TurnIndicator = stage.Add(new Node("Turn indicator").Fill()).Hidden();
        indicator.Add(new PlaySpot()).Sized(cardWidth * played, cardWidth * 1.4f * played).At(spots[0]);
        indicator.Add(new TurnRing(132) { Filled = 1 }).At(faces[0]);

        var glows = spots.Select((place, seat) => stage.Add(new WinningGlow()).Sized(cardWidth * played, cardWidth * 1.4f * played).At(place).Turned(tilts[seat]).Hidden()).ToArray();
        var hands = stage.Add(new Node("Hands").Fill());
        CardPools = [.. Enumerable.Range(0, TrickRules.Seats).Select(seat => AddHand(hands, seat))];
        foreach (var holder in holders) stage.Add(holder);
        // The player's own cards lie in front of everything on the table.
        CardPools[0].Node.MoveUnder(stage);
        AddSeats(stage, holders, glows);
        screen.Bubbles = [.. faces.Select(place => stage.Add(new Node("Bubble").Sized(92, 92).At(place + new Vector2(60, -48))).Attach(new ChatVisual()))];
        AddSideButtons(stage, screen);
        screen.AvatarPos = holders;

        AddPanels(stage, screen);
        stage.Add(new Node("Table screen").Tagged(InterfaceTag)).Attach(screen);
        if (IsTvMatch) AddSpectators(stage, holders);
        AddRules(stage.Add(new Node("Rules").Tagged(GameTag)));
    }

    void AddTopBar(Stage stage, TrickUIManager screen)
    {
        back = stage.Add(new RoundButton("back", screen.ShowExitWindow)).At(62, 56);
        controls.Add(stage.Add(new RoundButton("gear", screen.ShowSettings)).At(658, 56));
        stage.Add(Texts.Title(title)).At(360, 38);
        screen.DealText = stage.Add(Texts.Quiet("").At(360, 76));
        if (OnlineServices.Current.Backend is not null) screen.m_LeaderboardButton = stage.Add(new RoundButton("trophy", name: "Leaderboard").At(574, 56));
    }

    /// <summary>The scores so far and the emojis stand below the seats at the sides.</summary>
    void AddSideButtons(Stage stage, TrickUIManager screen)
    {
        controls.Add(stage.Add(new RoundButton("chat", emojis.ShowPanel, name: "Emoji")).At(faces[3].X, faces[0].Y));
        controls.Add(stage.Add(new RoundButton("sort", screen.ShowScoreOfPlayers, name: "Scores")).At(faces[1].X, faces[0].Y));
    }

    /// <summary>What turns the table into a live match when one was chosen on television.</summary>
    void AddSpectators(Stage stage, Node[] holders)
    {
        var viewers = stage.Add(new LivePlate().At(594, 56)).Hidden();
        stage.Attach(new TV_MatchUIDataInjector
        {
            AllAvatarHolders = holders,
            FakeLoaderHolder = stage.Add(new Node("Spectators").Fill()).Hidden(),
            AllButtonsToDeactivate = controls,
            BackButton = back,
            ViewCountText = viewers.Views,
        });
    }

    static CardPool AddHand(Node hands, int seat)
    {
        var pool = new TrickCardPool
        {
            Pack = middle,
            poolStyle = seat == 0 ? PoolStyle.ROUNDED : PoolStyle.STRAIGHT,
            CardSpacing = seat == 0 ? 67 : 0,
            CardScaling = seat == 0 ? 1 : 0.3f,
            CardPlayedScaling = played,
            pivot = Vector2.Transform((seat == 0 ? new Vector2(360, 1160) : faces[seat]) - spots[seat], Matrix3x2.CreateRotation(-tilts[seat] * MathF.PI / 180)),
        };
        var hand = hands.Add(new Node("Hand " + seat).At(spots[seat]).Turned(tilts[seat]));
        hand.Attach(pool);
        hand.TakesInput = seat == 0;
        return pool;
    }

    void AddSeats(Stage stage, Node[] holders, Node[] glows)
    {
        stage.Attach(new ProfileLoader
        {
            ProfileSlots = [.. holders.Select(holder => new UIProfileSlot(holder))],
            AvatarPrefab = seat => seat == 0 && !IsTvMatch ? new OwnSeat().Pivoted(54 / 400f, 0.5f).At(48, 48) : new SeatView().At(48, 48),
        });
        stage.Attach(new ParticleManager { AvatarPos = holders, RegularCardParticles = glows });
    }

    void AddPanels(Stage stage, TrickUIManager screen)
    {
        // The bid panel lies between the others' bids and the player's hand: both matter now.
        screen.bidPanel = stage.Add(new Node("Bid panel").Sized(BidPanel.Width, BidPanel.Height).At(360, 734)).Attach(new BidPanel());
        stage.Add(new Node("Emojis").Sized(360, 96).At(222, 790)).Attach(emojis);   // in front: it opens while others bid, too
        screen.ScoreBoard = stage.Add(new Node("Score board").Fill()).Attach(new BasicScoreBoard());
        screen.FinalScoreBoard = stage.Add(new Node("Final board").Fill()).Attach(new BasicFinalScoreBoard());
    }
}

/// <summary>The ring on the felt inside which tricks are played.</summary>
sealed class TrickCircle : Surface
{
    public TrickCircle(float size) => Size = new(size, size);

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        using var cloth = new SKPaint { IsAntialias = true, Color = Palette.Of(0x072F55).Fade(0.16f) };
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2.5f, Color = Palette.Of(0xFFE3A0).Fade(0.3f) };
        canvas.DrawCircle(width / 2, height / 2, width / 2, cloth);
        canvas.DrawCircle(width / 2, height / 2, width / 2, line);
    }
}

/// <summary>Golden light and sparks round the card that takes the trick, whenever it is switched on.</summary>
sealed class WinningGlow : Node
{
    readonly Particles sparks = new();

    public WinningGlow() : base("Winning card") => Add(sparks);

    protected override void OnActive(bool active)
    {
        if (!active) return;
        sparks.Burst(Spray.Sparks with { Count = 26, Speed = (260, 560) }, Size / 2);
        Opacity = 1;
        this.FadeTo(0, 0.3).After(0.35);   // gone before the card leaves
    }

    protected override void Draw(Painter painter) => painter.Picture(Light, new SKRect(-Surface.Rim, -Surface.Rim, Width + Surface.Rim, Height + Surface.Rim));

    Picture Light => Pictures.Drawn(":winning card", Width + 2 * Surface.Rim, Height + 2 * Surface.Rim, canvas =>
    {
        var card = Brush.Box(Surface.Rim, Surface.Rim, Width, Height);
        canvas.Glow(card, 20, 22, Palette.Gold.Fade(0.9f));
        canvas.Fill(SKRect.Inflate(card, 6, 6), 16, Palette.Gold);
    });
}

/// <summary>The dashed place that waits for the player's card.</summary>
sealed class PlaySpot : Surface
{
    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        using var dashes = SKPathEffect.CreateDash([16, 10], 0);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4, StrokeCap = SKStrokeCap.Round, Color = Palette.Gold, PathEffect = dashes };
        var box = Brush.Box(2, 2, width - 4, height - 4);
        canvas.Fill(box, 11, Brush.White(0.16f));
        canvas.DrawRoundRect(box, 11, 11, line);
    }
}
