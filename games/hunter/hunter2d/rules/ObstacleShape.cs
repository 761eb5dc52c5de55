namespace Duzuvaro2D;

/// <summary>What an obstacle is made of: C a crate, H a hedge, W a wall, one for each half-unit cell. The middle one stands on the obstacle's place.</summary>
public sealed class ObstacleShape(params string[] rows)
{
    public const char Crate = 'C', Hedge = 'H', Wall = 'W', Free = '.';

    /// <summary>No part of a small one leaves the cross round its middle: that far off no guard can stand.</summary>
    public static readonly ObstacleShape[] Small =
    [
        new("C"),
        new(".CC"),
        new("C", "C", "."),
        new("HHH"),
        new(".HH"),
        new("H", "H", "."),
        new("WWW"),
        new(".", "W", "W"),
    ];

    public static readonly ObstacleShape[] Big =
    [
        new("HHH", "HHH", "HHH"),
        new("WWW", "W..", "W.."),
        new("WWW", "..W", "..W"),
        new("CC.", "CCC", ".C."),
        new("H.H", "HHH", "H.H"),
        new(".H.", "HHH", ".H."),
        new("W.W", "W.W", "WWW"),
    ];

    /// <summary>Each cell, counted from the middle, rows from the top.</summary>
    public IEnumerable<(int Right, int Up, char Kind)> Cells()
    {
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
                if (rows[row][column] != Free) yield return (column - rows[row].Length / 2, rows.Length / 2 - row, rows[row][column]);
    }
}
