namespace BoxLine;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>
/// The board as it is seen: dots, lines and boxes. The newest line glows until the next one, and a row that has just been
/// taken shines, its newest box most.
/// </summary>
public sealed class DotsBoard : Node
{
    const double fillTime = 0.22, popTime = 0.3, ringTime = 0.6;

    static readonly Picture square = Pictures.Get("dots/board"), tall = Pictures.Get("dots/board-tall");
    static readonly Picture dot = Pictures.Get("dots/dot"), touchedDot = Pictures.Get("dots/dot-touched");
    static readonly Picture[] arrows =
        [Pictures.Get("dots/arrow-up"), Pictures.Get("dots/arrow-right"), Pictures.Get("dots/arrow-down"), Pictures.Get("dots/arrow-left")];

    public static readonly Side[] Sides =
        [new("", Palette.Players[0].Main, Pictures.Get("dots/box-ruby")), new("", Palette.Players[3].Main, Pictures.Get("dots/box-mint"))];

    readonly Image frame = new(square);
    readonly Field field;
    readonly Particles sparks = new();

    public DotsBoard() : base("Board")
    {
        Add(frame).Fill();
        field = Add(new Field()).Fill();
        Add(sparks);
        Touch = field.Attach(new LineTouch(field));
    }

    public LineTouch Touch { get; }

    protected override void Resized() => frame.Art = Height > Width ? tall : square;

    public void Begin(BLBoardManager board) => field.Lay(board);

    /// <summary>Shows the line that was drawn last, and what it has closed.</summary>
    public void SpawnLine(BLTurnData line)
    {
        field.SpawnLine(line.Box.LineOn(line.direction));
        foreach (var box in field.Board!.Closed) sparks.Burst(Spray.Sparks, field.Place(box.Location.Row + 0.5f, box.Location.Column + 0.5f));
    }

    /// <summary>The dots and what lies between them. Places are counted in dots from the upper left one.</summary>
    public sealed class Field() : Node("Field")
    {
        readonly List<BLBox> row = [];
        readonly Dictionary<BLBox, double> closedAt = [];
        BLLine? newest;
        double drawnAt;
        Vector2 first;

        public BLBoardManager? Board { get; private set; }
        public float Pitch { get; private set; }

        /// <summary>The line that a tap would draw now.</summary>
        public BLLine? Hinted { get; set; }

        /// <summary>The dot under the finger.</summary>
        public (int Row, int Column)? Touched { get; set; }

        public void Lay(BLBoardManager board)
        {
            Board = board;
            row.Clear();
            closedAt.Clear();
            (newest, Hinted, Touched) = (null, null, null);
            Arrange();
        }

        protected override void Resized() => Arrange();

        void Arrange()
        {
            if (Board is null) return;
            var (middle, room) = Height > Width ? (new Vector2(500, 563), new Vector2(781, 937)) : (new Vector2(500, 484), new Vector2(780));
            var boxes = new Vector2(Board.Columns, Board.Rows);
            Pitch = Math.Min(room.X / boxes.X, room.Y / boxes.Y);
            first = middle - boxes * Pitch / 2;
        }

        public Vector2 Place(float row, float column) => first + new Vector2(column, row) * Pitch;

        /// <summary>The way back: column and row of a place on the board.</summary>
        public Vector2 InDots(Vector2 place) => (place - first) / Pitch;

        public void SpawnLine(BLLine line)
        {
            (newest, drawnAt) = (line, Scene!.Now);
            if (Board!.Closed.Count == 0) row.Clear();
            foreach (var box in Board.Closed)
            {
                // The other player begins a row of their own.
                if (row.Count > 0 && row[^1].Owner != box.Owner) row.Clear();
                row.Add(box);
                closedAt[box] = Scene.Now;
            }
        }

        protected override void Draw(Painter painter)
        {
            if (Board is null) return;
            foreach (var line in Board.Lines)
                if (!Board.IsDrawn(line)) DrawLine(painter, line, Colours.Empty);
            for (int i = 0; i < row.Count; i++) DrawGround(painter, row[i].Location, (i + 1f) / row.Count);
            foreach (var box in Board.Boxes)
                if (box.isBooked) DrawBox(painter, box);
            foreach (var line in Board.Lines)
                if (Board.IsDrawn(line) && line != newest) DrawLine(painter, line, Colours.Of(Board.OwnerOf(line)));
            if (newest is { } last) DrawNewest(painter, last);
            if (Hinted is { } hint)
            {
                DrawLine(painter, hint, Colours.Of(Board.Players.CurrentTurn), 0.34f);
                DrawLine(painter, hint, Colours.Hover);
            }
            if (Touched is { } touched) DrawWays(painter, touched.Row, touched.Column);
            for (int row = 0; row <= Board.Rows; row++)
                for (int column = 0; column <= Board.Columns; column++)
                    Centred(painter, Touched == (row, column) ? touchedDot : dot, Place(row, column), Touched == (row, column) ? 60 : 40);
            if (newest is { } ringed) DrawRings(painter, ringed);
        }

        void Centred(Painter painter, Picture art, Vector2 place, float size, SKColor? tint = null)
        {
            size *= Pitch / 100;
            painter.Picture(art, SKRect.Create(place.X - size / 2, place.Y - size / 2, size, size), tint);
        }

        void DrawLine(Painter painter, BLLine line, Colours colours, float opacity = 1, float filled = 1)
        {
            var from = Place(line.Row, line.Column);
            float half = 0.12f * Pitch, length = Pitch * filled;
            painter.Picture(line.IsLevel ? colours.Level : colours.Upright,
                line.IsLevel ? SKRect.Create(from.X, from.Y - half, length, 2 * half) : SKRect.Create(from.X - half, from.Y, 2 * half, length),
                opacity < 1 ? SKColors.White.Fade(opacity) : null);
        }

        void DrawNewest(Painter painter, BLLine line)
        {
            float filled = Grown(drawnAt, fillTime);
            var middle = line.IsLevel ? Place(line.Row, line.Column + 0.5f) : Place(line.Row + 0.5f, line.Column);
            Centred(painter, line.IsLevel ? Colours.GlowLevel : Colours.GlowUpright, middle, 160, SKColors.White.Fade(filled));
            DrawLine(painter, line, Colours.Of(Board!.OwnerOf(line)), filled: filled);
            // Lighter than the lines before it.
            DrawLine(painter, line, Colours.Shine, 0.4f, filled);
        }

        void DrawRings(Painter painter, BLLine line)
        {
            float grown = Grown(drawnAt, ringTime);
            if (grown >= 1) return;
            var colour = Palette.Gold.Fade(1 - grown);
            float radius = Pitch * (0.14f + 0.24f * grown);
            var (from, to) = (Place(line.Row, line.Column), line.IsLevel ? Place(line.Row, line.Column + 1) : Place(line.Row + 1, line.Column));
            painter.Ring(from.X, from.Y, radius, colour, 5);
            painter.Ring(to.X, to.Y, radius, colour, 5);
        }

        void DrawGround(Painter painter, BLLocation box, float share)
        {
            var place = Place(box.Row, box.Column);
            painter.Rect(place.X, place.Y, Pitch, Pitch, Palette.Gold.Fade(0.25f + 0.6f * share));
        }

        void DrawBox(Painter painter, BLBox box)
        {
            float grown = Grown(closedAt.GetValueOrDefault(box, -10), popTime);
            // A little too large on the way, then right.
            float size = 100 * (grown + 0.5f * MathF.Sin(grown * MathF.PI) * grown);
            Centred(painter, Sides[(int)box.Owner].Piece!, Place(box.Location.Row + 0.5f, box.Location.Column + 0.5f), size);
        }

        /// <summary>Arrows where a line may still leave the touched dot.</summary>
        void DrawWays(Painter painter, int row, int column)
        {
            var place = Place(row, column);
            float length = Pitch * 0.9f, half = Pitch * 0.216f;
            foreach (var way in Directions.All)
            {
                if (!IsFree(row, column, way)) continue;
                painter.Picture(arrows[(int)way], way switch
                {
                    Direction.Up => SKRect.Create(place.X - half, place.Y - length, 2 * half, length),
                    Direction.Down => SKRect.Create(place.X - half, place.Y, 2 * half, length),
                    Direction.Left => SKRect.Create(place.X - length, place.Y - half, length, 2 * half),
                    _ => SKRect.Create(place.X, place.Y - half, length, 2 * half),
                });
            }
        }

        bool IsFree(int row, int column, Direction way) => way switch
        {
            Direction.Up => row > 0 && !Board!.IsDrawn(new(row - 1, column, false)),
            Direction.Down => row < Board!.Rows && !Board.IsDrawn(new(row, column, false)),
            Direction.Left => column > 0 && !Board!.IsDrawn(new(row, column - 1, true)),
            _ => column < Board!.Columns && !Board.IsDrawn(new(row, column, true)),
        };

        float Grown(double since, double time) => Math.Clamp((float)((Scene!.Now - since) / time), 0, 1);
    }

    /// <summary>The pictures of a line, level and upright.</summary>
    sealed record Colours(Picture Level, Picture Upright)
    {
        public static readonly Colours Empty = Named("empty"), Hover = Named("hover"), Shine = new(Blank(100, 14), Blank(14, 100));
        static readonly Colours[] players = [Named("ruby"), Named("mint")];

        public static readonly Picture GlowLevel = Glow(true), GlowUpright = Glow(false);

        public static Colours Of(BLPlayerType player) => players[player == BLPlayerType.Enemy ? 1 : 0];

        static Colours Named(string name) => new(Pictures.Get($"dots/line-{name}-h"), Pictures.Get($"dots/line-{name}-v"));

        static Picture Blank(float width, float height) => Pictures.Drawn($":dots shine {width}", width == 100 ? 100 : 24, height == 100 ? 100 : 24, canvas =>
            canvas.Fill(width == 100 ? Brush.Box(0, 5, width, height) : Brush.Box(5, 0, width, height), 0, SKColors.White));

        static Picture Glow(bool level) => Pictures.Drawn(":dots newest " + level, 160, 160, canvas =>
        {
            var capsule = level ? Brush.Box(26, 64, 108, 32) : Brush.Box(64, 26, 32, 108);
            canvas.Glow(capsule, 16, 9, Palette.Gold);
            canvas.Fill(capsule, 16, [Palette.Of(0xFFE07A), Palette.Of(0xFFB52E)]);
        });
    }
}
