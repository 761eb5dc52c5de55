namespace BubbleShooter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The honeycomb as the player sees it. It follows the rules a little later: what pops and falls is told to it piece by piece.</summary>
public sealed class BubbleField : Node
{
    /// <summary>On the canvas: the ceiling, and the first bubble.</summary>
    public const float Ceiling = 231;
    public static readonly Vector2 First = new(39.75f, 262);

    const double shakeTime = 0.4;
    const float shakeWidth = 6, gravity = 2600, dotGap = 27;

    static readonly SKColor shadow = Palette.Of(0x070B3C).Fade(0.34f);

    struct Loose
    {
        public Bubble Bubble;
        public Vector2 Place, Speed;
        /// <summary>Bursts instead of falling.</summary>
        public bool Pops;
        public float Age;
    }

    readonly BubbleGrid grid;
    readonly Bubble?[,] shown = new Bubble?[BubbleGrid.Rows, BubbleGrid.Columns];
    readonly double[,] shakenAt = new double[BubbleGrid.Rows, BubbleGrid.Columns];
    readonly List<Loose> loose = [];
    readonly Particles drops = new();

    public BubbleField(BubbleGrid grid) : base("Field")
    {
        this.grid = grid;
        foreach (var cell in grid.Bubbles) shown[cell.Row, cell.Column] = cell.Bubble;
        Size = new(720, 1600);
        Pivot = UpperLeft;
        Position = new(0, Ceiling);
        Clips = true;
        Scroll = grid.HiddenRows * BubbleCell.YGap;
        Add(drops);
        Attach(new Motion(this));
    }

    /// <summary>How far the grid has been drawn up, in canvas units.</summary>
    public float Scroll { get; set; }

    /// <summary>The way that is aimed, with the bubble that would fly it.</summary>
    public AimPath? Aim { get; set; }
    public Picture? AimArt { get; set; }
    public bool shortRay { get; set; }

    /// <summary>The shot on its way.</summary>
    public (Picture Art, Vector2 Place, float Size)? Shot { get; set; }

    Vector2 Origin => new(First.X, First.Y - Ceiling - Scroll);

    /// <summary>A place of the grid on this node.</summary>
    public Vector2 On(Vector2 place) => Origin + place;

    // ---- what the rules have decided

    public void Put(BubbleCell cell, Bubble? bubble) => shown[cell.Row, cell.Column] = bubble;

    public void DestroyBubbleWithPerticle(BubbleCell cell, Bubble bubble)
    {
        Put(cell, null);
        loose.Add(new() { Bubble = bubble, Place = On(cell.Place), Pops = true });
        drops.Burst(Spray.Sparks with { Count = 7, Speed = (90, 300), Size = (6, 13), Colours = [Balls.ColourOf(bubble), SKColors.White] }, On(cell.Place));
    }

    public void Drop(BubbleCell cell, Bubble bubble)
    {
        Put(cell, null);
        // Looks only: they must not change the course of a game.
        float side = MathF.Sin(cell.Row * 12.9f + cell.Column * 78.2f);
        loose.Add(new() { Bubble = bubble, Place = On(cell.Place), Speed = new(side * 130, -150 - 90 * MathF.Abs(side)) });
    }

    public void ShakeCells(IEnumerable<BubbleCell> cells)
    {
        foreach (var cell in cells) shakenAt[cell.Row, cell.Column] = World.Now;
    }

    void Move(float seconds)
    {
        for (int i = loose.Count - 1; i >= 0; i--)
        {
            var ball = loose[i];
            ball.Age += seconds;
            if (!ball.Pops)
            {
                ball.Speed.Y += gravity * seconds;
                ball.Place += ball.Speed * seconds;
                if (ball.Place.X is < 34 or > 686) ball.Speed.X = -ball.Speed.X;
            }
            if (ball.Pops ? ball.Age > 0.13f : ball.Place.Y > 900) loose.RemoveAt(i);
            else loose[i] = ball;
        }
    }

    // ---- the picture

    protected override void Draw(Painter painter)
    {
        int first = Math.Max(0, (int)(Scroll / BubbleCell.YGap) - 1), last = Math.Min(BubbleGrid.Rows - 1, first + BubbleGrid.NumberOfRowToshow + 4);
        for (int row = first; row <= last; row++)
            for (int column = 0; column < BubbleGrid.Columns; column++)
                if (shown[row, column] is not null)
                {
                    var place = On(grid[row, column].Place);
                    painter.Circle(place.X, place.Y + 6, 28.5f, shadow);
                }
        for (int row = first; row <= last; row++)
            for (int column = 0; column < BubbleGrid.Columns; column++)
                if (shown[row, column] is { } bubble) Balls.Draw(painter, bubble, On(grid[row, column].Place) + new Vector2(Shake(shakenAt[row, column]), 0));

        if (Aim is not null) DrawPaths(painter, Aim);
        foreach (var ball in loose)
            if (!ball.Pops) Balls.Draw(painter, ball.Bubble, ball.Place);
        foreach (var ball in loose)
            if (ball.Pops)
                painter.Ring(ball.Place.X, ball.Place.Y, 26 + 150 * ball.Age, Balls.ColourOf(ball.Bubble).Fade(1 - ball.Age / 0.13f), 9 - 50 * ball.Age);
        if (Shot is var (art, at, size)) painter.Picture(art, SKRect.Create(at.X - size / 2, at.Y - size / 2, size, size));
    }

    float Shake(double since)
    {
        double age = World.Now - since;
        return since > 0 && age < shakeTime ? (float)(shakeWidth * Math.Sin(age * 55) * (1 - age / shakeTime)) : 0;
    }

    /// <summary>Dots along the way, one of them on every turning point, and the cell in which the shot will lie.</summary>
    void DrawPaths(Painter painter, AimPath path)
    {
        float length = 0, along = 0;
        for (int i = 1; i < path.Dots.Count; i++) length += Vector2.Distance(path.Dots[i - 1], path.Dots[i]);
        for (int i = 1; i < path.Dots.Count && !(shortRay && i > 2); i++)
        {
            Vector2 from = On(path.Dots[i - 1]), to = On(path.Dots[i]);
            float way = Vector2.Distance(from, to);
            int count = Math.Max(1, (int)MathF.Round(way / dotGap));
            for (int dot = 0; dot < count && !(shortRay && i == 2 && dot > 2); dot++)
            {
                float part = (float)dot / count, at = along + part * way;
                var place = Vector2.Lerp(from, to, part);
                // The first ones would lie under the cannon.
                if (at < 92 || place.Y < 0) continue;
                float radius = 7 - 2 * at / length;
                painter.Circle(place.X, place.Y + 2.5f, radius, shadow);
                painter.Circle(place.X, place.Y, radius, Palette.Ivory);
            }
            along += way;
        }
        if (path.Cell is null || (shortRay && path.Dots.Count > 2)) return;
        var end = On(path.Cell.Place);
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        painter.Circle(end.X, end.Y, 30, Palette.Ivory.Fade(0.45f));
        painter.Fade(0.62f);
        painter.Picture(AimArt, SKRect.Create(end.X - 30, end.Y - 30, 60, 60));
        painter.Restore(matrix, alpha);
        for (int i = 0; i < 10; i++) painter.Arc(end.X, end.Y, 29, i * 36, 22, Palette.Ivory, 4.5f);
    }

    sealed class Motion(BubbleField field) : Component
    {
        protected override void Update() => field.Move((float)World.Delta);
    }
}
