namespace BubbleShooterEditor;

using BubbleShooter;

/// <summary>One cell of a field on which a level is painted.</summary>
/// <param name="mColor">DOUBLE_COLOR takes the other two</param>
public readonly record struct Bubble2(BubbleType mType, BubbleColor mColor,
    BubbleColor mColor1 = BubbleColor.RED, BubbleColor mColor2 = BubbleColor.RED, int mCount = 0)
{
    public float Value => mColor == BubbleColor.DOUBLE_COLOR ? LevelData.Encode(mColor1, mColor2) : (int)mColor;
}

/// <summary>A field on which a level is painted; <see cref="LevelData.SetData"/> makes it a level.</summary>
/// <param name="gridRow">cells across</param>
/// <param name="gridCol">rows</param>
public sealed class Grid2(int gridRow, int gridCol)
{
    /// <summary>The first index runs across, the second down.</summary>
    public Bubble2[,] AllBubbles { get; } = new Bubble2[gridRow, gridCol];

    public float[,] GenerateColors() => Each(static cell => cell.Value);
    public int[,] GenerateTypes() => Each(static cell => (int)cell.mType);
    public int[,] GenerateCounter() => Each(static cell => cell.mCount);

    T[,] Each<T>(Func<Bubble2, T> read)
    {
        var field = new T[gridRow, gridCol];
        for (int across = 0; across < gridRow; across++)
            for (int down = 0; down < gridCol; down++) field[across, down] = read(AllBubbles[across, down]);
        return field;
    }

    public void LoadLevel(LevelData? levelToLoad)
    {
        if (levelToLoad is null) return;
        for (int cell = 0; cell < Math.Min(AllBubbles.Length, levelToLoad.colors.Count); cell++)
        {
            var (first, second) = LevelData.Decode(levelToLoad.colors[cell]);
            var type = (BubbleType)levelToLoad.types[cell];
            int count = cell < levelToLoad.counterBubbleCount.Count ? levelToLoad.counterBubbleCount[cell] : 0;
            AllBubbles[cell % gridRow, cell / gridRow] = second == BubbleColor.NONE
                ? new(type, first, mCount: count) : new(type, BubbleColor.DOUBLE_COLOR, first, second, count);
        }
    }
}
