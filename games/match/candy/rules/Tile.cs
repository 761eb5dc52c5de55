namespace CandyMatch;

/// <summary>What a cell is, and what lies in it under or over the candy. It stays when the candy goes.</summary>
public sealed class Tile(int column, int row)
{
    public readonly int column = column, row = row;

    public TileType m_Type { get; private set; }

    /// <summary>-1 for what cannot be hit.</summary>
    public int hitPoints { get; private set; } = -1;

    public int m_Point { get; private set; }

    /// <summary>Where a candy that falls into this portal comes out; negative for an exit.</summary>
    public int PortalColumn = TileLayout.Nowhere, PortalRow = TileLayout.Nowhere;

    /// <summary>Cherries and hazelnuts leave the board here.</summary>
    public bool IsDownPosition;

    public bool IsEntrance => m_Type == TileType.PORTAL && PortalColumn >= 0 && PortalRow >= 0;
    public bool IsExit => m_Type == TileType.PORTAL && PortalColumn < 0 && PortalRow < 0;

    public bool HoldsCandy => m_Type is TileType.NONE or TileType.JELLY or TileType.PORTAL or TileType.LIQUORICE_LOCK;
    public bool LetsSwipe => m_Type is TileType.NONE or TileType.JELLY or TileType.PORTAL;
    /// <summary>Nothing falls through it, so that what is below fills from the side.</summary>
    public bool StopsFalls => m_Type is TileType.BLANK or TileType.REGULAR_ICING or TileType.CHOCOLATE or TileType.MARMALADE;
    /// <summary>A clear beside it hits it.</summary>
    public bool IsBlocker => m_Type is TileType.REGULAR_ICING or TileType.CHOCOLATE or TileType.MARMALADE;

    public BackgroundTileType Marker =>
        IsDownPosition
            ? BackgroundTileType.DOWN_POSITION
            : IsEntrance ? BackgroundTileType.PORTAL_END : IsExit ? BackgroundTileType.PORTAL_HEAD : BackgroundTileType.NONE;

    public void SetTileType(TileType type)
    {
        m_Type = type;
        hitPoints = type switch
        {
            TileType.JELLY or TileType.MARMALADE => 2,
            TileType.REGULAR_ICING or TileType.LIQUORICE_LOCK or TileType.CHOCOLATE => 1,
            _ => -1,
        };
        m_Point = type switch
        {
            TileType.JELLY or TileType.LIQUORICE_LOCK => 800,
            TileType.REGULAR_ICING or TileType.MARMALADE => 500,
            TileType.CHOCOLATE => 1000,
            _ => m_Point,
        };
    }

    /// <summary>One hit. True when it was the last one.</summary>
    public bool TakeHit() => hitPoints > 0 && --hitPoints == 0;
}

/// <summary>A cell of a level before it is played.</summary>
public sealed class TileLayout(int column, int row, TileType tileType)
{
    public const int Nowhere = -10;

    public readonly int column = column, row = row;
    public readonly TileType tileType = tileType;
    public int PortalColumn = Nowhere, PortalRow = Nowhere;
}
