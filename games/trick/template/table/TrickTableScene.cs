namespace Zolo.TrickGames;

using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The table of a trick game: the kit's card table with the ring in which tricks are played, the light on the card that wins
/// and the bid panel. A game derives it and adds the objects of its own rules in <see cref="CardTableScene.AddRules"/>.
/// </summary>
/// <param name="prefix">begins the tags and log lines: "callbreak"</param>
public abstract class TrickTableScene(string title, string prefix, TrickRules rules) : CardTableScene(title, prefix)
{
    public TrickRules Rules { get; } = rules;

    public static TrickGame GameOf(Component part) => GameOf<TrickGame>(part);
    public static TrickUIManager? InterfaceOf(Component part) => InterfaceOf<TrickUIManager>(part);

    /// <summary>Nobody sits at a watched table, so all seats stand round the middle.</summary>
    protected override IReadOnlyList<SeatPlace> ArrangeSeats()
    {
        var places = SeatPlace.Round(Rules.Seats);
        return IsTvMatch ? [places[0] with { Face = new(360, 890) }, .. places.Skip(1)] : places;
    }

    protected override void AddCloth(Stage stage)
    {
        base.AddCloth(stage);
        stage.Add(new TrickCircle(444)).At(360, 540).Wide(640, 266, 400, 400);
    }

    protected override Node[] AddGlows(Stage stage) =>
        [.. Places.Select((place, seat) => Put(stage.Add(new WinningGlow()).Sized(CardWidth * PlayedScale, CardWidth * 1.4f * PlayedScale),
            seat, static place => place.Spot).Turned(place.Tilt).Hidden())];

    protected override Node MakeSeat(int seat) => seat == 0 && !IsTvMatch ? PlaceOwn(new BiddersSeat()) : base.MakeSeat(seat);

    /// <summary>The bid panel lies between the others' bids and the player's hand: both matter now. Games without bids have none.</summary>
    protected override void AddPanels(Stage stage, TableScreen screen)
    {
        if (screen is TrickUIManager { Bids: true } bidders) bidders.bidPanel = AddBidPanel(stage);
    }

    protected static BidPanel AddBidPanel(Stage stage) =>
        stage.Add(new Node("Bid panel").Sized(BidPanel.Width, BidPanel.Height).At(360, 734).Wide(640, 296)).Attach(new BidPanel());
}

/// <summary>The ring on the felt inside which tricks are played.</summary>
public sealed class TrickCircle : Surface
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
