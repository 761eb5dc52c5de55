namespace CandyMatch;

/// <summary>A sweet. Those that are cleared go back to the board's pool and come again from the top as others.</summary>
public sealed class Candy
{
    public CandyColor m_Color { get; private set; } = CandyColor.NO_COLOR;
    public CandyType m_Type { get; private set; }

    /// <summary>What it is worth when it is destroyed.</summary>
    public int m_Point { get; private set; } = 60;

    /// <summary>The cell it belongs to. Its picture may still be on the way there.</summary>
    public int column, row;
    /// <summary>The cell before the last swap.</summary>
    public int previousColumn, previousRow;

    /// <summary>It moved during the fall that is being worked out.</summary>
    public bool isFalling;
    /// <summary>The next sweep over the board removes it.</summary>
    public bool isMatched;
    public bool IsInputActive = true;

    /// <summary>The partner of a swap, or the candy that a colour bomb went off with.</summary>
    public Candy? otherCandy;

    public void SetColor(CandyColor color) => m_Color = color;

    public void SetType(CandyType type)
    {
        m_Type = type;
        if (type.IsColourless()) m_Color = CandyColor.NO_COLOR;
        m_Point = type switch
        {
            CandyType.VERTICAL_STRIPED or CandyType.HORIZONTAL_STRIPED => 300,
            CandyType.WRAPPED => 500,
            CandyType.COLOR_BOMB => 800,
            CandyType.CHERRY or CandyType.HAZELNUT => 1500,
            _ => 60,
        };
    }

    /// <summary>Lines and effects remove neither liquorice nor what is to be collected, and even take back such a mark.</summary>
    public void Mark() => isMatched = m_Type < CandyType.LIQUORICE_SWIRL;
}
