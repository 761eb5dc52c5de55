/*
 * Builds a whole level in its constructor and hands it out through Record. DecisionMacking first
 * settles the size, kinds and shapes; then the shapes are drawn, the free cells filled, black
 * holes added and rows that block too much made plain. Colour, kind and counter lie in three
 * arrays under the same index, row times Columns plus column. CreateNewPGLevel is the way in and
 * makes a new creator for each level.
 */
namespace BubbleShooter;

using BubbleShooterEditor;
using Zolo.Engine;
using static BubbleShooter.BubbleType;

/// <summary>The second half of making a level: fills the grid as it was decided, and sees to it that it can be played.</summary>
public sealed class GridCreator
{
    const int Columns = MathG.Columns;

    readonly DecisionMacking decision;
    readonly PG_Values values;
    readonly PG_LevelInfo levelInfo;
    readonly Random random;
    /// <summary>
    /// Without DOUBLE_COLOR, since shapes, plain cells and both halves of a double bubble need a
    /// real colour.
    /// </summary>
    readonly BubbleColor[] solidColors;
    readonly int maxIndex;
    readonly float[] grid;
    readonly BubbleType[] typeGrid;
    readonly int[] counterGrid;
    readonly DrawShape shapes;

    public static LevelData CreateNewPGLevel(PG_Values values, PG_UserInfo user, Random random) => new GridCreator(values, user, random).Record();

    GridCreator(PG_Values values, PG_UserInfo user, Random random)
    {
        (this.values, this.random) = (values, random);
        decision = new(values.realUser ? user : new(), values, random);
        levelInfo = decision.CreateNewLevelInfo();
        solidColors = [.. levelInfo.colorList.Where(static color => color != BubbleColor.DOUBLE_COLOR)];
        maxIndex = levelInfo.maxRow * Columns;
        // Below the bubbles comes one empty row for each shot: 12 rows and 40 shots make 52 rows,
        // or 572 cells, of which the first 132 are filled.
        int cells = maxIndex + levelInfo.totalShootBubble * Columns;
        (grid, typeGrid, counterGrid) = (new float[cells], new BubbleType[cells], new int[cells]);
        shapes = new(grid, maxIndex);
        if (values.shapeTestMood)
        {
            ShowTestShape();
            return;
        }
        // The order matters: the random fill takes only cells the shapes left at 0, black holes
        // replace kinds already set, and the last two steps judge the finished rows.
        DrawShapes();
        CreateGridWithRandom();
        AddBlackHoles();
        BrokenSameBubbleLine();
        BrokenTopChain();
    }

    LevelData Record() => new()
    {
        colors = [.. grid], types = [.. typeGrid.Select(static type => (int)type)], counterBubbleCount = [.. counterGrid],
        totalBubblesToShoot = levelInfo.totalShootBubble, maxPointsForLevelCompletion = levelInfo.maxPointForLevel,
        scoreToStarValues = [.. levelInfo.pointPerStars],
    };

    void ShowTestShape()
    {
        Array.Fill(grid, (int)values.testShapeGridColor, 0, maxIndex);
        if (!shapes.Draw(values.testShape, MathG.Index(values.testShapeStart[0], values.testShapeStart[1]), values.testShapeLength, (int)values.testShapeColor))
            Log.Info($"--------------------->>>{values.testShape} shape failed to draw");
    }

    /// <summary>A plain colour, or two that may be equal.</summary>
    float GetBubble(BubbleColor color)
    {
        // The colour asked for decides only between one and two; a plain one is drawn anew from
        // solidColors.
        var first = random.Draw(solidColors);
        return color == BubbleColor.DOUBLE_COLOR ? LevelData.Encode(first, random.Draw(solidColors)) : (int)first;
    }

    /// <summary>
    /// Two colours have two chances, the coin and their own place in colorList. With four entries,
    /// even draws make that 1/2 + 1/8, or 5/8.
    /// </summary>
    float AnyBubble() => GetBubble(random.Next(2) == 0 ? BubbleColor.DOUBLE_COLOR : random.Draw(levelInfo.colorList));

    void DrawShapes()
    {
        bool isChained = levelInfo.typeList.Contains(CHAINED) || levelInfo.typeList.Contains(DOUBLE_CHAINED);
        // Zip stops at the shorter list, so a spare start cell, or all but the first when one
        // shape is forced, goes unused.
        foreach (var (shape, start) in levelInfo.shapeList.Zip(levelInfo.shapeStartIndexs))
        {
            bool drew = shapes.Draw(shape, start, levelInfo.shapeLength, (int)random.Draw(solidColors));
            if (!drew || GridData.specialShape.Contains(shape) || !isChained)
                SetShapeTypeOnBubbleCell(levelInfo.typeList.Contains(COUNTER_BUBBLE)
                    ? COUNTER_BUBBLE : levelInfo.typeList.Contains(DIAMOND) ? DIAMOND : NORMAL);
            else if (shapes.shapeCellList.Count >= 3) SetShapeTypeOnBubbleCell(Chain());
        }
    }

    /// <summary>
    /// Call it only when a chained kind is listed, for the last case takes DOUBLE_CHAINED for
    /// granted. Next(10) gives 0 to 9, so "&gt; 3" means six in ten and "== 1" one in ten.
    /// </summary>
    BubbleType Chain() => (levelInfo.typeList.Contains(CHAINED), levelInfo.typeList.Contains(DOUBLE_CHAINED), levelInfo.difficulty) switch
    {
        (true, true, Difficulty.EASY) => random.Next(2) == 0 ? CHAINED : solidColors.Length >= 3 ? NORMAL : DOUBLE_CHAINED,
        (true, true, Difficulty.MEDIUM) => random.Next(2) == 0 ? DOUBLE_CHAINED : CHAINED,
        (true, true, _) => random.Next(10) < 3 ? CHAINED : DOUBLE_CHAINED,
        (true, false, Difficulty.EASY) => random.Next(2) == 0 ? CHAINED : NORMAL,
        (true, false, Difficulty.MEDIUM) => random.Next(10) > 3 ? CHAINED : NORMAL,
        (true, false, _) => random.Next(10) == 1 ? CHAINED : NORMAL,
        _ => random.Next(10) > 1 ? DOUBLE_CHAINED : NORMAL,
    };

    void SetShapeTypeOnBubbleCell(BubbleType type)
    {
        // Where shapes overlap, the later one also clears the counter that the earlier one left.
        foreach (int cell in shapes.shapeCellList.Where(cell => cell >= 0 && cell < maxIndex))
            (typeGrid[cell], counterGrid[cell]) = (type, type == COUNTER_BUBBLE ? random.Draw(0, 14) : 0);
    }

    /// <summary>What the shapes left free: each special kind takes its share, plain bubbles the rest.</summary>
    void CreateGridWithRandom()
    {
        int[] free = [.. Enumerable.Range(0, maxIndex).Where(cell => grid[cell] == 0)];
        MathG.Shuffle(free, random);
        int filled = 0;
        // The kinds take turns along one shuffled list, so their cells are scattered and never
        // shared. Chains come from DrawShapes and black holes from AddBlackHoles, so both are
        // passed over here.
        foreach (var kind in levelInfo.typeList.Where(static type => type is not (NORMAL or CHAINED or DOUBLE_CHAINED or BLACK_HOLE)))
        {
            int share = decision.GetSpecialBubbleLimit(kind, levelInfo);
            if (levelInfo.difficulty == Difficulty.HARD) share /= 2;
            for (; share > 0 && filled < free.Length; share--, filled++)
            {
                int cell = free[filled];
                typeGrid[cell] = kind;
                // Stones and diamonds placed here have no colour and keep 0.
                if (kind is not (STONE or DIAMOND)) grid[cell] = AnyBubble();
                if (kind == COUNTER_BUBBLE) counterGrid[cell] = random.Draw(4, 14);
            }
        }
        foreach (int cell in free.Skip(filled)) grid[cell] = AnyBubble();
    }

    /// <summary>Two columns of them, never near the upper and lower edge.</summary>
    void AddBlackHoles()
    {
        int share = decision.GetSpecialBubbleLimit(BLACK_HOLE, levelInfo);
        if (share == 0 || maxIndex - 22 < 25) return;
        // The return above also keeps share from being 0 here. With 12 rows and a share of 4, step
        // is 16 / 4 = 4: row 2 takes two holes, above becomes 5, and row 6 takes the other two.
        // The loop ends at cell 109, so the last two rows stay free.
        int step = (2 * levelInfo.maxRow - 8) / share, above = 1;
        for (int cell = 24; cell <= maxIndex - 23 && share > 0; cell++)
        {
            var (row, column) = MathG.RowCol(cell);
            if (row <= above || column is not (2 or 8)) continue;
            typeGrid[cell] = BLACK_HOLE;
            share--;
            if (column == 8) above += step;
        }
    }

    /// <summary>A row that could hardly be broken becomes plain.</summary>
    void BrokenSameBubbleLine()
    {
        int before = 0;
        for (int row = 0; row < levelInfo.maxRow; row++)
        {
            int blocking = typeGrid[(row * Columns)..((row + 1) * Columns)].Count(GridData.unblockType.Contains);
            // The top two rows bear 2 blocking bubbles, the others 8, and two neighbours together
            // 10: 5 above 6 clears both. Row 0 never reaches the second test with more than 2, so
            // row - 1 exists there.
            if (blocking > (row < 2 ? 2 : 8)) MakePlain(row);
            else if (blocking + before >= 11)
            {
                MakePlain(row - 1);
                MakePlain(row);
            }
            before = blocking;
        }
    }

    void MakePlain(int row)
    {
        for (int column = 0; column < Columns; column++) MakePlainCell(MathG.Index(row, column));
    }

    /// <summary>
    /// Kind and colour change together, because a stone or diamond may have no colour to show.
    /// </summary>
    void MakePlainCell(int cell) => (typeGrid[cell], grid[cell]) = (NORMAL, (int)random.Draw(solidColors));

    /// <summary>All else hangs from the top rows, so they can be freed.</summary>
    void BrokenTopChain()
    {
        int[] corners = [MathG.Index(0, 1), MathG.Index(0, 9), MathG.Index(1, 0), MathG.Index(1, 9), MathG.Index(1, 10)];
        // Diamonds and counters leave both top rows altogether, stones only the listed cells: a
        // stone in cell 9 goes, one in cell 5 stays.
        for (int cell = 0; cell < 2 * Columns; cell++)
            if (typeGrid[cell] is DIAMOND or COUNTER_BUBBLE || (typeGrid[cell] == STONE && corners.Contains(cell))) MakePlainCell(cell);
    }
}
