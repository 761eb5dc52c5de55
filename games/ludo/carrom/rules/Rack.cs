namespace CARROM;

using System.Numerics;

/// <summary>How the nineteen pucks stand before the break: five columns round the red; a puck's id is its place in the list.</summary>
public static class Rack
{
    public const int Red = 16;

    public static readonly IReadOnlyList<(Vector2 Spot, PawnType Type)> Pucks = Build();

    static List<(Vector2, PawnType)> Build()
    {
        const float across = 0.8509035f * Measures.PuckWidth;
        var pucks = new List<(Vector2, PawnType)>();
        var colour = PawnType.WHITE;
        for (int column = 0; column < 3; column++)
        {
            float x = (2 - column) * across;
            for (int row = 0; row < 3 + column; row++)
            {
                float y = (row - 1 - column / 2f) * Measures.PuckWidth;
                bool isRed = column == 2 && row == 2;
                pucks.Add((new(x, y), isRed ? PawnType.RED : colour));
                if (x > 0) pucks.Add((new(-x, y), colour));
                if (row >= column) colour = colour == PawnType.WHITE ? PawnType.BLACK : PawnType.WHITE;
            }
        }
        return pucks;
    }
}
