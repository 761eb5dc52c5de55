namespace Zolo.Snakes;

/// <summary>A seat with its token and its luck.</summary>
public sealed class SnakeLudoPlayer(int number, Random random)
{
    public int PlayerNo { get; } = number;
    public bool AI { get; init; }

    /// <summary>The square it stands on, 0 before its first 1.</summary>
    public int currentPoint { get; internal set; }

    /// <summary>It has entered the board.</summary>
    public bool moveActive { get; private set; }

    /// <summary>1s in a row.</summary>
    public int oneCounter { get; internal set; }

    /// <summary>Throws in a row without a 1, and how many there may be before a 1 must come.</summary>
    public int noOneCounter { get; private set; }
    public int noOneLimit { get; private set; } = random.Next(3, 5);

    public int remPoint => SnakeLudoBoard.Last - currentPoint;

    /// <summary>Throws the die.</summary>
    /// <param name="leader">where the person at this screen stands: computer players help or hinder themselves by it</param>
    internal int GetDiceNumber(int leader, int? typed)
    {
        int eyes = AI && currentPoint is >= 1 and <= 79 && random.Next(10) >= 5 ? AI_Decision(leader) : random.Next(1, 7);
        if (noOneCounter >= noOneLimit) eyes = 1;
        eyes = typed ?? eyes;
        if (eyes == 1)
        {
            oneCounter++;
            noOneCounter = 0;
            noOneLimit = random.Next(2, 4);
            moveActive = true;
        }
        else
        {
            oneCounter = 0;
            noOneCounter++;
        }
        return eyes;
    }

    /// <summary>Far behind the person it finds ladders, else it runs into snakes.</summary>
    int AI_Decision(int leader)
    {
        bool behind = leader - currentPoint >= 10;
        var (distance, type) = Get_AI_NextPoint();
        bool chooses = behind ? type == PointType.Ladder && distance is >= 3 and <= 6 : type == PointType.Snake && distance is >= 2 and <= 6;
        return chooses ? distance : random.Next(1, 7);
    }

    /// <summary>The first ladder or snake on the next ten squares.</summary>
    (int Distance, PointType Type) Get_AI_NextPoint()
    {
        for (int distance = 1; distance <= 10; distance++)
            if (SnakeLudoBoard.At(currentPoint + distance).pointType is not PointType.none and var type) return (distance, type);
        return (10, PointType.none);
    }
}
