/*
 * Stateless helpers for whole-number shares, for moves across a honeycomb flattened to one
 * row-major index, and for random picks that draw on the Random passed in.
 */
namespace BubbleShooter;

/// <summary>Whole percents, and steps on the honeycomb by index: row x 11 + column. No step looks at the sides.</summary>
public static class MathG
{
    public const int Columns = BubbleShooterEditor.LevelData.Columns;

    /// <summary>
    /// Multiplies before it divides, and the division drops the fraction: 33 percent of 50 is 1650
    /// / 100, which gives 16.
    /// </summary>
    public static int Percentage(int num, int percent) => num * percent / 100;
    public static int Percentage(int num, float percent) => (int)(num * percent / 100);

    public static int Index(int row, int column) => row * Columns + column;
    public static (int Row, int Column) RowCol(int index) => (index / Columns, index % Columns);

    public static int TBIndex(bool isTop, int index, int range = 1) => index + (isTop ? -range : range) * Columns;

    /// <summary>
    /// Odd rows stand half a bubble to the right, so only one of the two diagonals changes the
    /// column. From 12 (row 1, column 1) down right is 24, down left 23.
    /// </summary>
    public static int ArrowIndex(bool isRight, bool isTop, int index)
    {
        bool isOdd = index / Columns % 2 != 0;
        return TBIndex(isTop, index) + (isRight && isOdd ? 1 : !isRight && !isOdd ? -1 : 0);
    }

    public static void Shuffle<T>(IList<T> list, Random random)
    {
        for (int left = list.Count; left > 1; left--)
        {
            int chosen = random.Next(left);
            (list[chosen], list[left - 1]) = (list[left - 1], list[chosen]);
        }
    }

    /// <summary>From a to b, both included.</summary>
    public static int Draw(this Random random, int a, int b) => random.Next(a, b + 1);

    public static T Draw<T>(this Random random, IReadOnlyList<T> list) => list[random.Next(list.Count)];
}
