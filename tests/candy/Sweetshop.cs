namespace Zolo.Tests;

using CandyMatch;
using CandyMatchLevelEditor;
using Board = CandyMatch.Board;

/// <summary>A board on which every candy is laid by hand. Cells are counted from the lower left.</summary>
sealed class Sweetshop
{
    /// <param name="rows">tiles as level files write them</param>
    public Sweetshop(params string[] rows) : this(["moves 20", "goal red 99"], rows) { }

    public Sweetshop(string[] head, string[] rows, CandyMatchData? save = null)
    {
        Level = LevelReader.Read("test", ["rating 1", .. head, "board", .. rows.Length > 0 ? rows : Enumerable.Repeat(".......", 7)]);
        Flow = new(new Random(1), [Level], save ?? new(file: null));
        Flow.PlayLevel(0);
        Board.Resolve();
        // Five colours in an order that makes no line and no possible one; red is left for the test.
        foreach (var candy in Board.AllCandy) Lay(candy, CandyType.NORMAL, (CandyColor)(1 + ((candy?.column ?? 0) + 2 * (candy?.row ?? 0)) % 5));
        for (int column = 0; column < Board.Width; column++)
            for (int row = 0; row < Board.Height; row++) Board.AllTile[column, row].SetTileType((TileType)Level.types[column * Board.Height + row]);
        Flow.TotalPoint = 0;
    }

    public CCLevelData Level { get; }
    public GameManager Flow { get; }
    public Board Board => Flow.Board;
    public Candy this[int column, int row] => Board.AllCandy[column, row]!;

    public Sweetshop Lay(int column, int row, CandyType type, CandyColor color = CandyColor.RED)
    {
        Lay(Board.AllCandy[column, row], type, color);
        return this;
    }

    static void Lay(Candy? candy, CandyType type, CandyColor color)
    {
        candy?.SetColor(color);
        candy?.SetType(type);
    }

    /// <summary>Red candies where the picture has an r.</summary>
    public Sweetshop Reds(params string[] picture)
    {
        for (int row = 0; row < picture.Length; row++)
            for (int column = 0; column < picture[row].Length; column++)
                if (picture[^(row + 1)][column] == 'r') Lay(column, row, CandyType.NORMAL);
        return this;
    }

    /// <summary>Swaps and clears, and stops before anything falls.</summary>
    public Sweetshop Swap(int column, int row, SwipeData way)
    {
        Assert.True(Board.Swipe(this[column, row], way));
        Board.Step();
        if (Board.IsBusy && Cleared == 0) Board.Step();   // a pair goes off a moment later
        return this;
    }

    public int Cleared => Board.AllCandy.Cast<Candy?>().Count(static candy => candy is null);
}
