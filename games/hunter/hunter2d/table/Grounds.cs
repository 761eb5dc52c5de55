namespace Duzuvaro2D;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The places where levels play: each has a floor, a wall, a hedge and a crate of its own.</summary>
sealed class Grounds
{
    static readonly string[] names = ["house", "garden", "castle", "snow", "harbour"];

    public static int Count => names.Length;
    public static IEnumerable<string> Art => names.Select(static name => $"hunter2d/{name}/*@{Ground.ToLayer(Yard.Cell)}");

    readonly Picture[] hedges, walls;

    public Grounds(int index)
    {
        string name = names[Math.Clamp(index, 0, Count - 1)];
        Floor = Pictures.Get($"hunter2d/{name}/floor");
        Crate = Pictures.Get($"hunter2d/{name}/crate");
        hedges = All("hedge");
        walls = All("wall");

        Picture[] All(string kind) => [.. Enumerable.Range(0, 16).Select(number => Pictures.Get($"hunter2d/{name}/{kind}-{number}"))];
    }

    public Picture Floor { get; }
    public Picture Crate { get; }

    /// <param name="joined">which neighbours are of the same kind: 1 above, 2 right, 4 below, 8 left</param>
    public Picture Block(char kind, int joined) => kind switch
    {
        ObstacleShape.Hedge => hedges[joined],
        ObstacleShape.Wall => walls[joined],
        _ => Crate,
    };
}

/// <summary>The floor of a yard with the walls round it, and in a layer above it what stands there.</summary>
sealed class GroundView : Node
{
    const float overlap = 0.6f;   // else the wall behind would shine through the seams

    static readonly float cell = Ground.ToLayer(Yard.Cell);

    Yard? yard;
    Grounds art = new(0);

    public GroundView() : base("Ground") => Blocks = new BlockView(this);

    /// <summary>What stands on the floor; put it over what lies there.</summary>
    public Node Blocks { get; }

    public void Show(Yard yard, int ground)
    {
        (this.yard, art) = (yard, new(ground));
        Meadow.Show(ground);
    }

    /// <summary>What lies round the yard; put it under everything.</summary>
    public Meadow Meadow { get; } = new();

    /// <summary>With its walls, on the layer.</summary>
    public SKRect Bounds => yard is null ? default : SKRect.Union(PlaceOf(-1, -1), PlaceOf(yard.Columns, yard.Rows));

    SKRect PlaceOf(int column, int row)
    {
        var middle = Ground.ToLayer(yard!.PlaceOf(column, row));
        return new(middle.X - cell / 2 - overlap, middle.Y - cell / 2 - overlap, middle.X + cell / 2 + overlap, middle.Y + cell / 2 + overlap);
    }

    protected override void Draw(Painter painter)
    {
        if (yard is null) return;
        // A picture of the floor covers two cells each way.
        for (int row = 0; row < yard.Rows; row += 2)
            for (int column = 0; column < yard.Columns; column += 2)
            {
                var place = SKRect.Union(PlaceOf(column, row), PlaceOf(column + 1, row + 1));
                if (!painter.IsOutside(place)) painter.Picture(art.Floor, place);
            }
        for (int column = -1; column <= yard.Columns; column++)
        {
            Wall(painter, column, -1);
            Wall(painter, column, yard.Rows);
        }
        for (int row = 0; row < yard.Rows; row++)
        {
            Wall(painter, -1, row);
            Wall(painter, yard.Columns, row);
        }
        var floor = SKRect.Union(PlaceOf(0, 0), PlaceOf(yard.Columns - 1, yard.Rows - 1));
        painter.Picture(Shade, new(floor.Left, floor.Top, floor.Right, floor.Top + 26));
    }

    void Wall(Painter painter, int column, int row)
    {
        var place = PlaceOf(column, row);
        if (painter.IsOutside(place)) return;
        painter.Picture(art.Block(ObstacleShape.Wall,
            Joined(IsWall(column, row + 1), IsWall(column + 1, row), IsWall(column, row - 1), IsWall(column - 1, row))), place);
    }

    /// <summary>From the neighbours of the same kind in the world to those that one sees: 1 above, 2 right, 4 below, 8 left.</summary>
    static int Joined(bool above, bool right, bool below, bool left) =>
        Duzuvaro2D.Ground.IsAcross ? Sum(left, above, right, below) : Sum(above, right, below, left);

    static int Sum(bool one, bool two, bool four, bool eight) => (one ? 1 : 0) + (two ? 2 : 0) + (four ? 4 : 0) + (eight ? 8 : 0);

    bool IsWall(int column, int row) =>
        column >= -1 && column <= yard!.Columns && row >= -1 && row <= yard.Rows && (column == -1 || column == yard.Columns || row == -1 || row == yard.Rows);

    /// <summary>What the upper wall throws on the floor.</summary>
    static Picture Shade => Pictures.Drawn(":hunter2d shade", 8, 26, static canvas =>
    {
        using var dark = new SKPaint { Shader = SKShader.CreateLinearGradient(default, new(0, 26),
            [Palette.Shadow.Fade(0.3f), Palette.Shadow.Fade(0)], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, 8, 26, dark);
    });

    static Picture BlockShadow => Pictures.Drawn(":hunter2d block shadow", 96, 96, static canvas =>
    {
        using var soft = new SKPaint { Color = Palette.Shadow.Fade(0.34f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5) };
        canvas.DrawRoundRect(18, 24, 60, 60, 10, 10, soft);
    });

    sealed class BlockView(GroundView ground) : Node("Blocks")
    {
        protected override void Draw(Painter painter)
        {
            if (ground.yard is not { } yard) return;
            // All shadows first: none may fall on a neighbour.
            for (int pass = 0; pass < 2; pass++)
                for (int row = yard.Rows - 1; row >= 0; row--)
                    for (int column = 0; column < yard.Columns; column++)
                    {
                        char kind = yard[column, row];
                        if (kind == ObstacleShape.Free) continue;
                        var place = ground.PlaceOf(column, row);
                        if (painter.IsOutside(SKRect.Inflate(place, 16, 16))) continue;
                        if (pass == 0) painter.Picture(BlockShadow, SKRect.Inflate(place, 16, 16));
                        else
                            painter.Picture(ground.art.Block(kind, Joined(yard[column, row + 1] == kind,
                                yard[column + 1, row] == kind, yard[column, row - 1] == kind, yard[column - 1, row] == kind)), place);
                    }
        }
    }
}
