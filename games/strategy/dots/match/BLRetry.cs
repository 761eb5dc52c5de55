namespace BoxLine;

/// <summary>The match that a restart left behind.</summary>
public sealed class BLRetry
{
    public bool isRetry, isAiActive;
    public int Row, Column;

    /// <summary>Whether a match is to be played again. It is told once.</summary>
    public bool Take()
    {
        bool was = isRetry;
        isRetry = false;
        return was;
    }

    public void Write(bool vsAI, int rows, int columns) => (isRetry, isAiActive, Row, Column) = (true, vsAI, rows, columns);
}
