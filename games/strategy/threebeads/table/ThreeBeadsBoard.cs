/*
 * Shows the board and its beads and animates what happens to them, while TBBoardManager is asked
 * which beads may move. Begin must come first: it makes one image per bead and keeps it in images,
 * where the other methods look it up to change art, scale or position. Select and MoveTo also hand
 * points to the nested Ways and Blink, which read them whenever they draw.
 */
namespace ThreeBeads;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The board with its beads: what may move, where it can go, and the bead that slides.</summary>
public sealed class ThreeBeadsBoard : Node
{
    const float step = 300, beadSize = 210, targetSize = 180, home = 0.2f;

    static readonly SKColor way = Palette.Of(0xFFC21A);
    /// <summary>
    /// The index is the number of a bead's PlayerType, so the order matters. Static fields are set
    /// in textual order and Sides reads this array, so it must stay above Sides.
    /// </summary>
    static readonly string[] colours = ["ruby", "mint"];

    public static readonly Side[] Sides = [.. colours.Select(static colour => new Side("", Palette.Players[colour == "ruby" ? 0 : 3].Main, Bead(colour)))];

    readonly Node layer = new("Beads");
    readonly Blink blink = new();
    readonly Ways ways = new();
    readonly Dictionary<TBBead, Image> images = [];
    TBBoardManager? board;

    public ThreeBeadsBoard() : base("Board")
    {
        Add(new Image("threebeads/board")).Fill();
        Add(ways).Fill();
        Add(blink);
        Add(layer).Fill();
        Touch = Attach(new TBInputManager(this));
    }

    public TBInputManager Touch { get; }

    /// <summary>How long a bead slides.</summary>
    public double BeadMovingDuration { get; init; } = 0.5;

    static Picture Bead(string colour, string state = "") => Pictures.Get($"threebeads/bead-{colour}{state}");

    /// <summary>
    /// Column 2, row 1 lies at (200 + 600, 184 + 300) = (800, 484).
    /// </summary>
    public static Vector2 PlaceOf(Point point) => new(200 + step * point.PointAddress.col, 184 + step * point.PointAddress.row);

    public void Begin(TBBoardManager board)
    {
        this.board = board;
        ways.Last = null;
        layer.DestroyChildren();
        images.Clear();
        foreach (var bead in board.PlayerSideBeads.Concat(board.EnemySideBeads))
        {
            var image = images[bead] = layer.Add(new Image(Bead(colours[(int)bead.PlayerType]))).Sized(beadSize, beadSize).At(PlaceOf(bead.AssignedPoint));
            image.TakesInput = false;
            image.PopIn();
        }
        Touch.Begin(board);
    }

    /// <summary>Marks the beads that the side to move can move.</summary>
    public void CheckBeadsToHighLight()
    {
        foreach (var (bead, image) in images) image.Art = Bead(colours[(int)bead.PlayerType], board!.MayMove(bead) ? "-movable" : "");
    }

    /// <summary>The chosen bead blinks, and its ways light up; without one all is dark.</summary>
    public void Select(Point? point)
    {
        // The reset comes first, as it sets the art of every bead and would wipe the "-selected"
        // given below. A point without a bead still reaches the ways and the rings.
        CheckBeadsToHighLight();
        ways.Chosen = blink.Chosen = point;
        if (point?.AssignedBead is { } bead) images[bead].Art = Bead(colours[(int)bead.PlayerType], "-selected");
    }

    /// <summary>The bead hangs on the finger.</summary>
    public void Hold(TBBead bead, Vector2 place)
    {
        var image = images[bead];
        // Ends a running slide, which would otherwise pull the bead away from the finger.
        image.StopMotion();
        image.ToFront();
        image.Scale = new(1.14f);
        image.Position = place;
    }

    public void LetGo(TBBead bead)
    {
        // The target is wherever the bead is assigned now, so without a move it glides back to its
        // old point and loses the enlargement from Hold.
        images[bead].MoveTo(PlaceOf(bead.AssignedPoint), home).Ease(Ease.OutCubic);
        images[bead].ScaleTo(1, home);
    }

    /// <summary>Shows the bead on its new point: it slides there.</summary>
    /// <param name="from">the point that it has left</param>
    public Awaited MoveTo(TBBead bead, Point from)
    {
        // The bead must already be assigned to its new point: AssignedPoint gives the target, and
        // from serves only to draw the way.
        Select(null);
        ways.Last = (from, bead.AssignedPoint);
        var image = images[bead];
        image.StopMotion();
        image.ToFront();
        image.ScaleTo(1, home);
        // Only the slide is returned for awaiting; the scaling runs beside it, 0.2 against 0.5
        // seconds by default.
        return image.MoveTo(PlaceOf(bead.AssignedPoint), BeadMovingDuration).Ease(Ease.OutCubic);
    }

    public void MarkWin(TBPlayerType winner)
    {
        foreach (var (bead, image) in images)
        {
            image.Art = Bead(colours[(int)bead.PlayerType], bead.PlayerType == winner ? "-selected" : "");
            if (bead.PlayerType == winner) image.Punch();
            else image.FadeTo(0.5f, 0.3);
        }
    }

    /// <summary>The way of the last move; lit lines from the chosen point to its free neighbours, and the marks on them.</summary>
    sealed class Ways() : Node("Ways")
    {
        static readonly Picture target = Pictures.Get("threebeads/target");

        public (Point From, Point To)? Last { get; set; }

        public Point? Chosen { get; set; }

        protected override void Draw(Painter painter)
        {
            // The pattern does not match null, so nothing is drawn here until a move was made.
            if (Last is var (left, reached))
            {
                painter.Line(PlaceOf(left), PlaceOf(reached), Palette.Ivory.Fade(0.75f), 9);
                painter.Ring(PlaceOf(left).X, PlaceOf(left).Y, 47, Palette.Ivory, 7);
            }
            if (Chosen is null) return;
            var from = PlaceOf(Chosen);
            // All lines are drawn before the marks, so that no line runs over a mark.
            foreach (var free in Chosen.FreeWays) painter.Line(from, PlaceOf(Chosen.GetPointOnDir(free)!), way, 16);
            foreach (var free in Chosen.FreeWays)
            {
                var place = PlaceOf(Chosen.GetPointOnDir(free)!);
                painter.Picture(target, SKRect.Create(place.X - targetSize / 2, place.Y - targetSize / 2, targetSize, targetSize));
            }
        }
    }

    /// <summary>Rings that run outwards from the chosen point.</summary>
    sealed class Blink() : Node("Blink")
    {
        const double duration = 0.9;

        public Point? Chosen { get; set; }

        protected override void Draw(Painter painter)
        {
            if (Chosen is null) return;
            var place = PlaceOf(Chosen);
            // The fraction of the current pulse, from 0 up to 1. At 2.25 seconds, 2.25 / 0.9 = 2.5
            // gives 0.5: a radius of 210 * 0.48 = 100.8 at half strength.
            float time = (float)(Scene!.LoopNow / duration % 1);
            painter.Ring(place.X, place.Y, beadSize * (0.3f + 0.36f * time), Palette.Gold.Fade(1 - time), 8);
        }
    }
}
