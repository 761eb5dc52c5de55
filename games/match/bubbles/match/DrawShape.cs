/*
 * Turns a shape, a start cell and a length into a list of cells and paints them into the caller's
 * own grid array. Draw empties the list, Collect picks the strokes, Walk follows one stroke from
 * neighbour to neighbour, and Take gathers its cells. The list is used again for the next figure,
 * so GridCreator has to set the kinds of its cells before it calls Draw again.
 */
namespace BubbleShooter;

/// <summary>Draws figures of one colour on a grid that is being made.</summary>
/// <param name="maxIndex">the first cell below the bubbles</param>
public sealed class DrawShape(float[] grid, int maxIndex)
{
    /// <summary>The cells of the last figure; some may lie outside the grid.</summary>
    public List<int> shapeCellList { get; } = [];

    /// <summary>True when it drew anything.</summary>
    public bool Draw(Shape shape, int start, int length, float bubble)
    {
        shapeCellList.Clear();
        Collect(shape, start, length);
        foreach (int cell in shapeCellList) if (cell >= 0 && cell < maxIndex) grid[cell] = bubble;
        // One gathered cell is enough, even one above the grid that was not painted. Shape.NONE
        // succeeds with an empty list.
        return shapeCellList.Count > 0 || shape == Shape.NONE;
    }

    void Collect(Shape shape, int start, int length)
    {
        switch (shape)
        {
            case Shape.LINE_LR: Walk(start, length, Right); break;
            case Shape.LINE_TB: Walk(start, length, Down); break;
            case Shape.LINE_LTC_RBC: Walk(start, length, DownRight); break;
            case Shape.LINE_RTC_LBC: Walk(start, length, DownLeft); break;
            // Nested walks run from the inside out: each returns the cell after its last, where
            // the next stroke begins. If a stroke leaves the grid, those after it add nothing.
            case Shape.LINE_L: Walk(Walk(start, length, Down), length, Right); break;
            case Shape.LINE_A:
                Walk(start, length, DownLeft);
                Walk(start, length, DownRight);
                break;
            case Shape.LINE_V:
                Walk(start, length, UpLeft);
                Walk(start, length, UpRight);
                break;
            case Shape.CIRCLE: Take(start, start - 1, start + 1, UpRight(start), UpLeft(start), DownRight(start), DownLeft(start)); break;
            // A length of 0 matches no case, so the list stays empty and Draw returns false.
            case Shape.DRAW_Z when length > 0:
                int end = Math.Min(start + length, maxIndex) - 1;
                Walk(start, length, Right);
                Walk(DownLeft(end - 1) + 1, length, Right);
                break;
            case Shape.STONE_Z_TB:
                int second = DownLeft(start), third = DownRight(second);
                Take(start, second, third, DownLeft(third));
                break;
            case Shape.STONE_Z_LR:
                Walk(start, 2, Right);
                Walk(DownLeft(start + 1), 3, Right);
                break;
            case Shape.SMALL_DIAMOND: SmallDiamond(start); break;
            case Shape.BIG_DIAMOND when length < 3: SmallDiamond(start); break;
            // Only the outline: four sides of length cells, at most 12 for a length of 3.
            case Shape.BIG_DIAMOND: Walk(Walk(Walk(Walk(start, length, DownLeft), length, DownRight), length, UpRight), length, UpLeft); break;
            case Shape.TRI_ANGLE: Walk(Walk(Walk(start, length, DownLeft), length, Right), length, UpLeft); break;
        }
    }

    void SmallDiamond(int start)
    {
        int left = DownLeft(start);
        Take(start, left, left + 1, DownLeft(left + 1));
    }

    static int Right(int cell) => cell + 1;
    static int Down(int cell) => MathG.TBIndex(false, cell);
    static int DownLeft(int cell) => MathG.ArrowIndex(false, false, cell);
    static int DownRight(int cell) => MathG.ArrowIndex(true, false, cell);
    static int UpLeft(int cell) => MathG.ArrowIndex(false, true, cell);
    static int UpRight(int cell) => MathG.ArrowIndex(true, true, cell);

    /// <returns>the cell after the last one</returns>
    int Walk(int cell, int length, Func<int, int> step)
    {
        for (int i = 0; i < length && cell >= 0 && cell < maxIndex; i++)
        {
            Take(cell);
            cell = step(cell);
        }
        return cell;
    }

    void Take(params ReadOnlySpan<int> cells)
    {
        // Strokes may meet, as at the tip of LINE_A, so a cell is taken once. Negative cells pass
        // here and count in the list; whoever writes to an array must leave them out.
        foreach (int cell in cells) if (cell < maxIndex && !shapeCellList.Contains(cell)) shapeCellList.Add(cell);
    }
}
