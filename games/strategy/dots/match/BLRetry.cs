namespace BoxLine;

/// <summary>The match that a restart left behind.</summary>
public sealed class BLRetry
{
    public bool isRetry, isAiActive;
    public int Row, Column;

    public void Write(bool vsAI, int rows, int columns) => (isRetry, isAiActive, Row, Column) = (true, vsAI, rows, columns);
}
