using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

namespace Zolo.CardLines;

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

    protected override void Awake()
    {
        Node.Add(flights.Fill());
        Node.Add(sparks);
    }

    /// <param name="number">of this line among those of the move, from 0</param>
    public IEnumerator<Wait> Show(IReadOnlyList<CellView> cells, IReadOnlyList<GridCard> cards, SeatPlate seat, int number)
    {
        Raise(cells, cards, seat, true);
        var line = Round(cells);
        darkness.Shine(line);
        AudioManager.instance?.PlayLink("right", 0.8f, number);
        foreach (var cell in cells)
        {
            cell.ResetLoading();
            cell.Load(Seconds);
        }
        foreach (var card in cards) card.Punch(0.06f, 0.4);

        const double leave = Seconds - 0.5 - 0.08 - 0.04 * stars;
        yield return Wait.Seconds(leave);
        flights.Send(Star, 30, new(line.MidX, line.MidY), seat.PlaceOfScore, stars, () => AudioManager.instance?.PlayLink("coin", 0.35f, number));
        yield return Wait.Seconds(Seconds - leave);

        foreach (var cell in cells) cell.ResetLoading();
        Raise(cells, cards, seat, false);
    }

    static void Raise(IReadOnlyList<CellView> cells, IReadOnlyList<GridCard> cards, SeatPlate seat, bool isRaised)
    {
        foreach (var cell in cells) cell.IsRaised = isRaised;
        foreach (var card in cards) card.IsRaised = isRaised;
        seat.IsRaised = isRaised;
    }

    /// <summary>Lets golden words rise from a place, by so much; they go by themselves.</summary>
    public GoldWords Say(string words, float size, Vector2 place, float rise)
    {
        var said = Node.Add(new GoldWords(words, size));
        said.Position = said.Within(Node.Size, place, rise);
        return said;
    }

    /// <summary>Sparks burst from words that tell of something great.</summary>
    public void Celebrate(GoldWords words)
    {
        foreach (float x in (float[])[0.1f, 0.5f, 0.9f]) sparks.Burst(Spray.Sparks with { Count = 16, Speed = (180, 520), Seconds = (0.5f, 0.9f) }, words.Position + new Vector2((x - 0.5f) * words.Width, 0));
    }

    /// <summary>The rectangle of a line on the canvas.</summary>
    public static SKRect Round(IReadOnlyList<CellView> cells)
    {
        Vector2 least = cells[0].CanvasCentre, most = least;
        foreach (var cell in cells) (least, most) = (Vector2.Min(least, cell.CanvasCentre), Vector2.Max(most, cell.CanvasCentre));
        return SKRect.Inflate(new SKRect(least.X, least.Y, most.X, most.Y), CellView.Step.X / 2, CellView.Step.Y / 2);
    }

    static Picture Star => Pictures.Drawn(":score star", 40, 40, static canvas =>
    {
        canvas.Glow(Brush.Box(10, 10, 20, 20), 10, 5, Palette.Gold);
        canvas.Fill(Brush.Box(13, 13, 14, 14), 7, [Palette.Of(0xFFF9D8), Palette.Of(0xFFC93C)]);
    });
}
