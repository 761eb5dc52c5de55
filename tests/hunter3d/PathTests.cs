namespace Zolo.Tests;

using Hunter;

public class PathTests
{
    /// <summary>From one cell to another, counted from the lower left corner.</summary>
    static string? Way(Hunt hunt, (int X, int Y) from, (int X, int Y) to, bool isForGuard = false)
    {
        var level = hunt.Level;
        var path = level.FindPath(level.gridArray[from.X, from.Y].position, level.gridArray[to.X, to.Y].position, isForGuard);
        var corner = level.gridArray[0, 0].position;
        return path is null ? null : string.Join(' ', path.Select(point => $"{point.X - corner.X:0.##},{point.Z - corner.Z:0.##}"));
    }

    [Fact]
    public void Ways_are_straight_in_the_open_and_bend_round_corners()
    {
        var hunt = Gardens.Hunt("######", "#....#", "#.b..#", "#....#", "#P####");
        Assert.Equal("1,1", Way(hunt, (1, 1), (1, 1)));
        Assert.Equal("1,1 2,1 3,1 4,1", Way(hunt, (1, 1), (4, 1)));
        Assert.Equal("3,3 4,2", Way(hunt, (3, 3), (4, 2)));
        // Past the corner of the block: the curve bends through the free cell beside it.
        Assert.Equal("2,1 2.36,1.04 2.64,1.16 2.84,1.36 2.96,1.64 3,2", Way(hunt, (2, 1), (3, 2)));
        Assert.Equal("2,1 2.75,1.25 3,2", Way(hunt, (2, 1), (3, 2), isForGuard: true));
        Assert.Null(Way(hunt, (1, 1), (2, 2)));
        Assert.Null(hunt.Level.FindPath(default, new(40, 0, 0), false));
        hunt.Level.ResetLevel();
        Assert.Null(hunt.Level.FindPath(default, default, false));
    }

    [Fact]
    public void Blocks_beside_each_other_stand_as_one()
    {
        var level = Gardens.Hunt("########", "#bb..b.#", "#bb..b.#", "#......#", "#.bb.b.#", "#P######").Level;
        var inner = level.Blocks.Where(static block => block.Cells > 1 || block.Template != 2).ToArray();
        Assert.Equal(new[] { 1, 2, 2, 4 }, level.Blocks.Where(block => level.GetGridCellFromWorldPos(block.Corner) is { gridX: > 0 and < 7,
            gridY: > 0 and < 5 }).Select(static block => block.Cells).Order());
        Assert.Single(level.Blocks, static block => block.IsTurned);
        Assert.NotEmpty(inner);
    }

    [Fact]
    public void A_lone_guard_watches_nearly_all_and_two_share_the_garden()
    {
        string[] rows = ["##########", "#.......a#", .. Enumerable.Repeat("#........#", 7), "#P########"];
        var level = Gardens.Hunt(rows).Level;
        var points = level.enemyList[0].wayPoints;
        // Columns and rows 2 to 8, without the cell on which he began.
        Assert.Equal((-2.5f, 3.5f, -2.5f, 3.5f, 48),
            (points.Min(static p => p.X), points.Max(static p => p.X), points.Min(static p => p.Z), points.Max(static p => p.Z), points.Count));
        rows[8] = "#a.......#";
        var two = Gardens.Hunt(rows).Level;
        Assert.All(two.enemyList, guard => Assert.True(guard.wayPoints.Count < points.Count));
    }

    [Fact]
    public void The_heap_gives_the_cheapest_first()
    {
        var heap = new Heap<Cell>(200);
        var luck = new Random(3);
        var cells = Enumerable.Range(0, 200).Select(_ => new Cell { gCost = luck.Next(900) + 100, hCost = luck.Next(50) }).ToArray();
        foreach (var cell in cells) heap.Add(cell);
        foreach (var cell in cells.Take(60))
        {
            cell.gCost -= luck.Next(100);
            heap.UpdateItem(cell);
        }
        var taken = cells.Select(_ => heap.RemoveFirst()).ToArray();
        Assert.Equal(cells.OrderBy(static cell => cell.fCost).ThenBy(static cell => cell.hCost)
            .Select(static cell => (cell.fCost, cell.hCost)), taken.Select(static cell => (cell.fCost, cell.hCost)));
        Assert.False(heap.Contains(cells[0]));
    }
}
