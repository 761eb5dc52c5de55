namespace BubbleShooterEditor;

using BubbleShooter;

/// <summary>A level as it starts, authored or generated: three lists with an entry for each cell, row by row from the top.</summary>
public sealed class LevelData
{
    public const int Columns = 11;

    /// <summary>0 for none, 1 to 6 for a <see cref="BubbleColor"/>; 3.5 is blue and pink.</summary>
    public List<float> colors = [];
    public List<int> types = [];

    /// <summary>Only read for counters.</summary>
    public List<int> counterBubbleCount = [];
    public int totalBubblesToShoot;
    public int maxPointsForLevelCompletion;

    /// <summary>For one, two and three stars.</summary>
    public List<int> scoreToStarValues = [];

    /// <summary>Entries after the last whole row count for nothing.</summary>
    public int Rows => colors.Count / Columns;

    public Bubble? this[int cell]
    {
        get
        {
            var type = (BubbleType)types[cell];
            if (type == BubbleType.NORMAL && colors[cell] < 0.1f) return null;
            var (first, second) = Decode(colors[cell]);
            return new(type, first, second == first ? BubbleColor.NONE : second, type == BubbleType.COUNTER_BUBBLE ? counterBubbleCount[cell] : 0);
        }
    }

    public static float Encode(BubbleColor first, BubbleColor second) => (int)first + (int)second / 10f;

    public static (BubbleColor First, BubbleColor Second) Decode(float value)
    {
        int first = (int)value;
        return ((BubbleColor)first, (BubbleColor)(int)((value - first) * 10 + 0.1));
    }

    /// <summary>Takes a painted field; its first index runs across, its second down.</summary>
    public void SetData(float[,] colors, int[,] types, int[,] count, int totalBubbles, int maxPoints, IEnumerable<int> scoreToStarVals)
    {
        this.colors = Lined(colors);
        this.types = Lined(types);
        counterBubbleCount = Lined(count);
        totalBubblesToShoot = totalBubbles;
        maxPointsForLevelCompletion = maxPoints;
        scoreToStarValues = [.. scoreToStarVals];
    }

    static List<T> Lined<T>(T[,] field)
    {
        var line = new List<T>(field.Length);
        for (int down = 0; down < field.GetLength(1); down++)
            for (int across = 0; across < field.GetLength(0); across++) line.Add(field[across, down]);
        return line;
    }
}
