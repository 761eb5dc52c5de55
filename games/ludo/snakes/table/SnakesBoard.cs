namespace Zolo.Snakes;

using System.Numerics;
using SkiaSharp;
using Zolo.DiceTable;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The board with its tokens: they walk square by square, climb rung by rung and slide down the whole snake.</summary>
public sealed class SnakesBoard : Node
{
    const double step = 0.2, rung = 0.15;

    /// <summary>Units of the drawing for one of the canvas, and for one of the world.</summary>
    const float canvas = 1 / 0.6975f, world = Camera.UnitsPerWorld * canvas;
    const float waiting = 40 / 72f, slide = 1.8f * world, side = 88, rungDistance = 44, width = 72 * canvas;

    static readonly Vector2[][] places =
        [[default], [Aside(1, -1), Aside(-1, 1)], [Aside(1, -1), Aside(-1, 1), Aside(1, 1)], [Aside(1, -1), Aside(-1, 1), Aside(1, 1), Aside(-1, -1)]];
    static readonly float[] sizes = [1, 0.5f, 0.5f, 0.5f];

    readonly LadderLight light = new();
    readonly Node pawns = new("Pawns");
    readonly Particles effects = new();
    readonly Dictionary<int, Pawn> tokens = [];
    readonly List<Pawn>[] standing = [.. Enumerable.Range(0, SnakeLudoBoard.Last + 1).Select(static _ => new List<Pawn>())];

    public SnakesBoard() : base("Board")
    {
        Add(new Image("snakes/board")).Fill();
        Add(light).Fill();
        Add(pawns).Fill();
        Add(effects);
    }

    /// <summary>Where a token waits that has not entered: beside its seat's face, on the canvas.</summary>
    public required Func<int, Vector2> Home { get; init; }

    static Vector2 Aside(float right, float down) => new Vector2(0.12f * right, 0.12f * down) * world;

    /// <summary>Where a token's foot stands on a square.</summary>
    static Vector2 Foot(int square) => CentreOf(square) + new Vector2(0, 14 * canvas);

    static Vector2 CentreOf(int square)
    {
        int row = (square - 1) / 10, column = (square - 1) % 10;
        if (row % 2 == 1) column = 9 - column;
        return new(104 + side * column, 880 - side * row);
    }

    public void Lay(IEnumerable<(int Seat, Side Colour)> seats)
    {
        pawns.DestroyChildren();
        tokens.Clear();
        foreach (var list in standing) list.Clear();
        foreach (var (seat, colour) in seats)
        {
            tokens[seat] = pawns.Add(new Pawn(colour, width).Named($"Token {seat + 1}"));
            standing[0].Add(tokens[seat]);
        }
        PlaceWaiting();
    }

    /// <summary>The plates have moved: so do the tokens that stand on them.</summary>
    public void PlaceWaiting()
    {
        foreach (var (seat, pawn) in tokens)
        {
            if (!standing[0].Contains(pawn)) continue;
            pawn.Position = pawns.FromCanvas(Home(seat));
            pawn.Scale = new(waiting);
        }
    }

    /// <summary>Shows a throw that has been decided.</summary>
    public IEnumerator<Wait> Walk(SnakeLudoTurn turn)
    {
        var pawn = tokens[turn.Player.PlayerNo];
        Leave(pawn, turn.From);
        pawn.ToFront();
        pawn.ScaleTo(1, 0.1);
        for (int square = turn.From + 1; square <= turn.Reached; square++)
        {
            Play("wood-soft");
            yield return pawn.Hop(Foot(square), step);
        }
        Play("wood-soft");
        if (turn.Passage == PointType.Ladder) yield return Wait.For(Climb(pawn, turn.Reached, turn.Rest));
        if (turn.Passage == PointType.Snake) yield return Wait.For(SlideDown(pawn, turn.Reached));
        standing[turn.Rest].Add(pawn);
        Resize(turn.Rest);
        if (!turn.Finishes) yield break;
        effects.Burst(Spray.Confetti, CentreOf(turn.Rest));
        Play("trick-won");
    }

    static void Play(string sound) => AudioManager.instance?.PlayAudioClip(sound, 0.5f);

    void Leave(Pawn pawn, int square)
    {
        standing[square].Remove(pawn);
        if (square > 0) Resize(square);
    }

    void Resize(int square) => Pawn.Share(standing[square], Foot(square), places, sizes, SnakeLudoBoard.At(square).pointType == PointType.none ? 0.2 : 0.5);

    IEnumerator<Wait> Climb(Pawn pawn, int foot, int top)
    {
        Vector2 from = Foot(foot), to = Foot(top);
        int rungs = (int)(Vector2.Distance(from, to) / rungDistance);
        light.Show(CentreOf(foot), CentreOf(top));
        pawn.ScaleTo(1.2f, 0.1);
        for (int i = 1; i <= rungs; i++) yield return pawn.Hop(Vector2.Lerp(from, to, i / (float)rungs), rung);
        pawn.ScaleTo(1, 0.1);
        light.Hide();
    }

    IEnumerator<Wait> SlideDown(Pawn pawn, int head)
    {
        var way = SnakeBodies.Of(head);
        float length = way.Zip(way.Skip(1)).Sum(static pair => Vector2.Distance(pair.First, pair.Second));
        yield return pawn.Tween(length / slide, time =>
        {
            float along = time * (way.Length - 1);
            int at = Math.Min((int)along, way.Length - 2);
            pawn.Position = Vector2.Lerp(way[at], way[at + 1], along - at) + new Vector2(0, 14 * canvas);
            pawn.Scale = new(1.4f - 0.8f * time);
            pawn.Rotation = 12 * MathF.Sin(along * 1.7f) * (1 - time);
        }).Ease(Ease.InOutSine);
        pawn.Rotation = 0;
        pawn.ScaleTo(1, 0.15);
    }

    /// <summary>A ladder in use glows, and the square it leads to is framed.</summary>
    sealed class LadderLight : Node
    {
        static readonly SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);

        Vector2 foot, top;

        public LadderLight() : base("Ladder light")
        {
            Opacity = 0;
            TakesInput = false;
        }

        public void Show(Vector2 foot, Vector2 top)
        {
            (this.foot, this.top) = (foot, top);
            this.StopMotion();
            this.FadeTo(1, 0.15);
        }

        public void Hide()
        {
            this.StopMotion();
            this.FadeTo(0, 0.4);
        }

        protected override void Draw(Painter painter)
        {
            using var glow = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 64,
                StrokeCap = SKStrokeCap.Round, MaskFilter = blur, Color = painter.Shade(Palette.Gold.Fade(0.55f)) };
            painter.Canvas.DrawLine(foot.X, foot.Y, top.X, top.Y, glow);
            painter.Frame(top.X - side / 2, top.Y - side / 2, side, side, Palette.Of(0xFFA41A), 7, 12);
        }
    }
}
