namespace Zolo.CardLines;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// Tells of a scored line: it rises out of the dark, a gold frame runs round its cards, and at last its stars fly to the
/// score. Each further line of a move sounds a step higher.
/// </summary>
public sealed class LineShow(Darkness darkness) : Component
{
    public const double Seconds = 2;

    const int stars = 5;

    readonly Node flights = new("Flights") { Layer = Layers.Words, TakesInput = false };

    readonly Particles sparks = new() { Layer = Layers.Words };

    /// <summary>The line that is being told.</summary>
    IReadOnlyList<CellView>? told;

    protected override void Awake()
    {
        Node.Add(flights.Fill());
        Node.Add(sparks);
        Scene.Root.Turned += FollowTable;
    }

    /// <summary>The window has turned, and the line lies elsewhere: its light and its words go on there.</summary>
    void FollowTable()
    {
        if (told is not null) darkness.Shine(Round(told));
        foreach (var words in Node.Children.OfType<GoldWords>()) words.Position = words.Start();
    }

    /// <param name="number">of this line among those of the move, from 0</param>
    public IEnumerator<Wait> Show(IReadOnlyList<CellView> cells, IReadOnlyList<GridCard> cards, SeatPlate seat, int number)
    {
        Raise(cells, cards, seat, true);
        told = cells;
        darkness.Shine(Round(cells));
        AudioManager.instance?.PlayLink("right", 0.8f, number);
        foreach (var cell in cells)
        {
            cell.ResetLoading();
            cell.Load(Seconds);
        }
        foreach (var card in cards) card.Punch(0.06f, 0.4);

        const double leave = Seconds - 0.5 - 0.08 - 0.04 * stars;
        yield return Wait.Seconds(leave);
        var line = Round(cells);
        flights.Send(Star, 30, new(line.MidX, line.MidY), seat.PlaceOfScore, stars, () => AudioManager.instance?.PlayLink("coin", 0.35f, number));
        yield return Wait.Seconds(Seconds - leave);

        foreach (var cell in cells) cell.ResetLoading();
        Raise(cells, cards, seat, false);
        told = null;
    }

    static void Raise(IReadOnlyList<CellView> cells, IReadOnlyList<GridCard> cards, SeatPlate seat, bool isRaised)
    {
        foreach (var cell in cells) cell.IsRaised = isRaised;
        foreach (var card in cards) card.IsRaised = isRaised;
        seat.IsRaised = isRaised;
    }

    /// <summary>Golden words for a line. They will rise by so much to stand above it, or below it under the upper edge: never on its cards.</summary>
    public GoldWords Say(string words, float size, IReadOnlyList<CellView> cells, float rise)
    {
        const float gap = 14, edge = 20;
        var said = new GoldWords(words, size);
        float away = said.Height / 2 + gap;
        return Say(said, Rest, rise);

        Vector2 Rest()
        {
            var line = Round(cells);
            return new(line.MidX, line.Top - away - said.Height / 2 < edge ? line.Bottom + away : line.Top - away);
        }
    }

    /// <summary>Golden words in the middle of the table, with a burst of sparks.</summary>
    public GoldWords Shout(string words, float size, float rise)
    {
        var said = Say(new GoldWords(words, size), () => Node.Size / 2 - new Vector2(0, 50), rise);
        foreach (float x in (float[])[0.1f, 0.5f, 0.9f])
            sparks.Burst(Spray.Sparks with { Count = 20, Speed = (200, 620), Seconds = (0.5f, 1) }, said.Position + new Vector2((x - 0.5f) * said.Width, 0));
        said.Punch(0.2f, 0.5);
        return said;
    }

    /// <param name="rest">where the words stand in the end</param>
    GoldWords Say(GoldWords said, Func<Vector2> rest, float rise)
    {
        said.Start = () =>
        {
            // Between the seats, so that one sees the score grow; on the upright canvas they stand above and below.
            float border = Node.Width > Node.Height ? 240 : 24;
            var place = rest();
            return new(Math.Clamp(place.X, said.Width / 2 + border, Node.Width - said.Width / 2 - border), place.Y + rise);
        };
        return Node.Add(said).At(said.Start());
    }

    /// <summary>The rectangle of a line on the canvas.</summary>
    static SKRect Round(IReadOnlyList<CellView> cells)
    {
        Vector2 least = cells[0].CanvasCentre, most = least;
        foreach (var cell in cells) (least, most) = (Vector2.Min(least, cell.CanvasCentre), Vector2.Max(most, cell.CanvasCentre));
        var half = cells[0].CanvasScale * CellView.Step / 2;
        return SKRect.Inflate(new SKRect(least.X, least.Y, most.X, most.Y), half.X, half.Y);
    }

    static Picture Star => Pictures.Drawn(":score star", 40, 40, static canvas =>
    {
        canvas.Glow(Brush.Box(10, 10, 20, 20), 10, 5, Palette.Gold);
        canvas.Fill(Brush.Box(13, 13, 14, 14), 7, [Palette.Of(0xFFF9D8), Palette.Of(0xFFC93C)]);
    });
}
