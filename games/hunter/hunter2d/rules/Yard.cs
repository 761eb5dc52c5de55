namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Sight;

/// <summary>The ground of a level: which cells are blocked, who stands where, what stops a look and where one can walk.</summary>
public sealed class Yard
{
    public const float Cell = 0.5f;

    /// <summary>The lower edge of every level in the world.</summary>
    public const float Bottom = -5;

    readonly char[,] cells;

    /// <param name="size">width and length of the level</param>
    Yard(Vector2 size)
    {
        Size = size;
        cells = new char[(int)MathF.Round(size.X / Cell), (int)MathF.Ceiling(size.Y / Cell)];
        for (int column = 0; column < Columns; column++)
            for (int row = 0; row < Rows; row++) cells[column, row] = ObstacleShape.Free;
    }

    public Vector2 Size { get; }
    public int Columns => cells.GetLength(0);
    public int Rows => cells.GetLength(1);

    /// <summary>Where the upper wall begins: the first edge of a cell at or above the upper edge.</summary>
    public float Ceiling => Bottom + Rows * Cell;

    /// <summary>What stops a look.</summary>
    public Walls Walls { get; } = new();
    public PathGrid Paths { get; private set; } = null!;

    public Vector2? Hunter { get; private set; }
    public List<Vector2> Guards { get; } = [];

    /// <summary>What stands on a cell, counted from the lower left; beyond the edges nothing.</summary>
    public char this[int column, int row] => column >= 0 && column < Columns && row >= 0 && row < Rows ? cells[column, row] : ObstacleShape.Free;

    public Vector2 PlaceOf(int column, int row) => new((column + 0.5f) * Cell - Size.X / 2, Bottom + (row + 0.5f) * Cell);

    (int Column, int Row) At(Vector2 place) => ((int)MathF.Floor((place.X + Size.X / 2) / Cell), (int)MathF.Floor((place.Y - Bottom) / Cell));

    /// <summary>Builds a level from its points and the variants that were drawn for them. Places are snapped; a second time that changes nothing.</summary>
    public static Yard Of(Vector2 size, SaveLoad.GameData level)
    {
        var yard = new Yard(size);
        int small = 0, big = 0;
        foreach (var point in level.spawnables)
        {
            point.Position = new(MathHelpers.RoundTransform(point.Position, 0.25f, fixEdges: true));
            switch (point.Type)
            {
                case SpawnType.OBSTACLE: yard.Put(Variant(ObstacleShape.Small, level.objSmall, small++), point.Position); break;
                case SpawnType.OBSTACLE_BIG: yard.Put(Variant(ObstacleShape.Big, level.objBig, big++), point.Position); break;
                case SpawnType.ENEMY: yard.Guards.Add(point.Position); break;
                case SpawnType.PLAYER: yard.Hunter = point.Position; break;
            }
        }
        yard.Finish();
        return yard;

        // A saved list may be shorter, or speak of more variants than there are.
        static ObstacleShape Variant(ObstacleShape[] all, List<int> drawn, int i) => all[i < drawn.Count && drawn[i] >= 0 ? drawn[i] % all.Length : 0];
    }

    /// <summary>Builds a level from a drawing, rows from the top: P is the hunter, digits are guards in their order, other letters marked places.</summary>
    public static Yard Of(string[] drawing, out Dictionary<char, Vector2> marks)
    {
        var yard = new Yard(new Vector2(drawing[0].Length, drawing.Length) * Cell);
        marks = [];
        for (int row = 0; row < yard.Rows; row++)
            for (int column = 0; column < yard.Columns; column++)
            {
                char sign = drawing[yard.Rows - 1 - row][column];
                if (sign is ObstacleShape.Crate or ObstacleShape.Hedge or ObstacleShape.Wall) yard.cells[column, row] = sign;
                else if (sign != ObstacleShape.Free) marks[sign] = yard.PlaceOf(column, row);
            }
        yard.Hunter = marks['P'];
        yard.Guards.AddRange(marks.Where(static mark => char.IsDigit(mark.Key)).OrderBy(static mark => mark.Key).Select(static mark => mark.Value));
        yard.Finish();
        return yard;
    }

    void Put(ObstacleShape shape, Vector2 place)
    {
        var (column, row) = At(place);
        foreach (var (right, up, kind) in shape.Cells())
            if (column + right >= 0 && column + right < Columns && row + up >= 0 && row + up < Rows) cells[column + right, row + up] = kind;
    }

    void Finish()
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0, end; column < Columns; column = end + 1)
            {
                // One wall for each unbroken row of cells.
                for (end = column; IsBlocked(end, row); end++) { }
                if (end > column) Walls.Add((PlaceOf(column, row) + PlaceOf(end - 1, row)) / 2, new((end - column) * Cell, Cell));
            }
        float middle = (Bottom + Ceiling) / 2, height = Ceiling - Bottom;
        Walls.Add(new(-Size.X / 2 - 0.5f, middle), new(1, height + 2));
        Walls.Add(new(Size.X / 2 + 0.5f, middle), new(1, height + 2));
        Walls.Add(new(0, Ceiling + 0.5f), new(Size.X, 1));
        Walls.Add(new(0, Bottom - 0.5f), new(Size.X, 1));

        Paths = new PathGrid(PlaceOf(0, 0), Columns, Rows, (column, row) => !IsBlocked(column, row));
        if (Hunter is { } hunter && Paths.IsFree(hunter)) Paths.KeepWhatIsReachedFrom(hunter);
    }

    bool IsBlocked(int column, int row) => this[column, row] != ObstacleShape.Free;

    /// <summary>The hunter is there, and so many guards, each within his reach.</summary>
    public bool IsComplete(int guards) =>
        Hunter is { } hunter && Paths.IsFree(hunter) && Guards.Count == guards && Guards.TrueForAll(Paths.IsFree);
}
