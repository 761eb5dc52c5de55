namespace Zolo.Tests;

using CandyMatch;
using static CandyMatch.CandyType;
using static CandyMatch.SwipeData;

public class RulesTests
{
    [Theory]
    [InlineData(NORMAL, 2, 1, DOWN, "..r....", "rr.....")]
    [InlineData(VERTICAL_STRIPED, 2, 1, DOWN, "..r....", "rr.r...")]
    [InlineData(VERTICAL_STRIPED, 2, 0, UP, "..r....", "rr.r...")]                          // the partner makes the line, and becomes special
    [InlineData(HORIZONTAL_STRIPED, 1, 1, LEFT, "r......", "r......", ".r.....", "r......")]
    [InlineData(COLOR_BOMB, 2, 1, DOWN, "..r....", "rr.rr..")]
    [InlineData(WRAPPED, 1, 0, RIGHT, "..r....", "..r....", ".r.rr..")]
    public void A_clear_earns_a_special_candy_at_the_swap(CandyType earned, int column, int row, SwipeData way, params string[] reds)
    {
        var shop = new Sweetshop().Reds(reds);
        shop.Swap(column, row, way);
        var special = shop.Board.AllCandy.Cast<Candy?>().Where(static candy => candy is { m_Type: not NORMAL }).ToList();
        if (earned == NORMAL) Assert.Empty(special);
        else
        {
            var candy = Assert.Single(special)!;
            var at = way switch { LEFT => (column - 1, row), RIGHT => (column + 1, row), DOWN => (column, row - 1), _ => (column, row) };
            Assert.Equal((earned, at), (candy.m_Type, (candy.column, candy.row)));
            Assert.Equal(earned == COLOR_BOMB ? CandyColor.NO_COLOR : CandyColor.RED, candy.m_Color);
        }
        Assert.Equal(reds.Sum(static line => line.Count('r')) - special.Count, shop.Cleared);
    }

    /// <summary>Swapped in the middle of a board of seven by seven, without a line: how many candies go. 0: the swap is refused.</summary>
    [Theory]
    [InlineData(NORMAL, VERTICAL_STRIPED, 0)]
    [InlineData(WRAPPED, NORMAL, 0)]
    [InlineData(HORIZONTAL_STRIPED, HORIZONTAL_STRIPED, 13)]
    [InlineData(VERTICAL_STRIPED, HORIZONTAL_STRIPED, 13)]
    [InlineData(VERTICAL_STRIPED, WRAPPED, 33)]
    [InlineData(WRAPPED, HORIZONTAL_STRIPED, 33)]
    [InlineData(WRAPPED, WRAPPED, 12)]
    [InlineData(COLOR_BOMB, NORMAL, 6)]
    [InlineData(CHERRY, WRAPPED, 0)]
    [InlineData(HAZELNUT, COLOR_BOMB, 0)]
    [InlineData(LIQUORICE_SWIRL, COLOR_BOMB, 0)]
    public void Two_candies_do_more_together(CandyType one, CandyType other, int cleared)
    {
        var shop = new Sweetshop().Reds("r.....r", ".......", ".......", ".......", ".......", ".......", "r.....r")
            .Lay(3, 3, one, CandyColor.ORANGE).Lay(4, 3, other);
        var (moved, partner) = (shop[3, 3], shop[4, 3]);
        shop.Swap(3, 3, RIGHT);
        Assert.Equal(cleared, shop.Cleared);
        Assert.Equal(cleared == 0 ? 20 : 19, shop.Flow.MoveCounter);
        if (cleared == 0) Assert.Equal((3, 4, GameStateType.MOVE), (moved.column, partner.column, shop.Board.GameState));
    }

    [Theory]
    [InlineData(VERTICAL_STRIPED)]
    [InlineData(HORIZONTAL_STRIPED)]
    [InlineData(WRAPPED)]
    [InlineData(COLOR_BOMB)]
    public void A_colour_bomb_makes_others_like_its_partner(CandyType partner)
    {
        var shop = new Sweetshop().Reds("r.....r", ".......", ".......", ".......", ".......", ".......", "r.....r").Lay(3, 3, COLOR_BOMB).Lay(4, 3, partner);
        shop.Swap(3, 3, RIGHT);
        // In every corner stood a red one: lines along the edges, or squares of four.
        if (partner == COLOR_BOMB) Assert.InRange(shop.Cleared, 2 + 4, 49);
        else Assert.InRange(shop.Cleared, partner == WRAPPED ? 16 : 14, 49);
        Assert.Null(shop.Board.AllCandy[3, 3]);
        Assert.Null(shop.Board.AllCandy[4, 3]);
    }

    /// <summary>
    /// Three red ones are cleared in the lowest row. The tile stands in one of its cells, beside one of them, or above two
    /// that lie next to each other.
    /// </summary>
    [Theory]
    [InlineData('j', 0, 0, 0)]
    [InlineData('c', 0, 0, 0)]
    [InlineData('j', 0, 1, 2)]
    [InlineData('c', 0, 1, 1)]
    [InlineData('i', 0, 1, 0)]
    [InlineData('x', 0, 1, 0)]
    [InlineData('m', 0, 1, 1)]
    [InlineData('m', 3, 0, 1)]
    public void A_clear_hits_the_tiles_under_and_beside_it(char tile, int column, int row, int hitsLeft)
    {
        var rows = Enumerable.Range(0, 7).Select(_ => ".......".ToCharArray()).ToArray();
        rows[6 - row][column] = tile;
        var shop = new Sweetshop([.. rows.Select(static line => new string(line))]).Reds("..r....", "rr.....");
        shop.Swap(2, 1, DOWN);
        var hit = shop.Board.AllTile[column, row];
        Assert.Equal((hitsLeft, hitsLeft == 0), (Math.Max(0, hit.hitPoints), hit.m_Type == TileType.NONE));
    }

    [Fact]
    public void Liquorice_goes_with_its_neighbours_and_cherries_at_their_exit()
    {
        var shop = new Sweetshop(["moves 20", "goal cherry 1", "exits 4"], [".......", ".......", ".......", ".......", "......."])
            .Reds("..r....", "rr.....").Lay(0, 1, LIQUORICE_SWIRL).Lay(3, 1, CHERRY).Lay(5, 4, LIQUORICE_SWIRL);
        shop.Swap(2, 1, DOWN);
        Assert.Null(shop.Board.AllCandy[0, 1]);
        Assert.Equal(LIQUORICE_SWIRL, shop[5, 4].m_Type);
        Assert.Equal(1, shop.Flow.LevelManager.currtenTargetData.Goals[0].target);
        shop.Board.Resolve();

        // A column falls: the cherry arrives.
        shop = new Sweetshop(["moves 20", "goal cherry 1", "exits 4"], [".......", ".......", ".......", ".......", "......."])
            .Reds("..r....", "...r...", "...r...").Lay(3, 3, CHERRY);
        shop.Swap(2, 2, RIGHT);
        shop.Board.Resolve();
        Assert.True(shop.Flow.IsTargetDone);
    }

    [Fact]
    public void Candies_fall_through_portals_and_slide_under_what_is_cut_off()
    {
        var shop = new Sweetshop("...", "1..", "-..", "A..").Reds("..r", "rr.");
        var (entering, next) = (shop[0, 2], shop[0, 3]);
        shop.Swap(2, 1, DOWN).Board.Step();
        Assert.Equal((0, 0, 0, 2), (entering.column, entering.row, next.column, next.row));

        // Under a hole in the top row, cells fill from the side. Only the hole itself stays empty.
        Assert.Equal(1, new Sweetshop(".-.", "...", "...").Cleared);
    }

    [Theory]
    [InlineData(6, 6, 2)]
    [InlineData(0, 1, 0)]
    public void Chocolate_spreads_unless_a_clear_hits_it(int column, int row, int left)
    {
        var rows = Enumerable.Range(0, 7).Select(_ => ".......".ToCharArray()).ToArray();
        rows[6 - row][column] = 'x';
        var shop = new Sweetshop([.. rows.Select(static line => new string(line))]).Reds("..r....", "rr.....");
        shop.Swap(2, 1, DOWN);
        while (shop.Board.Delay != 0.5) shop.Board.Step();   // at rest, before the next turn or a shuffle
        Assert.Equal(left, shop.Board.AllTile.Cast<Tile>().Count(static tile => tile.m_Type == TileType.CHOCOLATE));
    }
}
