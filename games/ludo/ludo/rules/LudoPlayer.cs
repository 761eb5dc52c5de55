namespace Zolo.Ludo;

public enum PawnStatus
{
    /// <summary>In its yard.</summary>
    DEATH = 0,
    RUN = 1,
    HOME = 2,
}

public sealed class LudoPawn(LudoPlayer player, int slot)
{
    public LudoPlayer mPlayer { get; } = player;

    /// <summary>Its place in the yard.</summary>
    public int Slot { get; } = slot;

    public PawnStatus mStatus { get; internal set; }

    /// <summary>Steps since it left the yard.</summary>
    public int totalMoveCounter { get; internal set; }

    public int GetRemainingMove => LudoRoad.Steps - totalMoveCounter;
    public int pointIndex => PointAfter(0);
    public bool IsSafePoint => LudoRoad.IsStar(pointIndex);

    public int PointAfter(int steps) => LudoRoad.PointAt(mPlayer.boardPosition, totalMoveCounter + steps);

    /// <summary>Out of the yard with a 6 only; home with the exact value only.</summary>
    public bool CanMove(int eyes) => mStatus == PawnStatus.RUN ? GetRemainingMove >= eyes : mStatus == PawnStatus.DEATH && eyes == 6;
}

/// <summary>A seat with its pawns and its luck.</summary>
public sealed class LudoPlayer
{
    readonly Random random;

    public LudoPlayer(int position, ColorType colour, Random random)
    {
        (boardPosition, mColorTpye, this.random) = (position, colour, random);
        noSixCounterLimit = random.Next(2, 5);
        pawns = [.. Enumerable.Range(0, 4).Select(slot => new LudoPawn(this, slot))];
    }

    public int boardPosition { get; }
    public ColorType mColorTpye { get; }
    public bool IsAI { get; init; }
    public IReadOnlyList<LudoPawn> pawns { get; }

    /// <summary>Sixes in a row.</summary>
    public int sixDiceCounter { get; internal set; }

    /// <summary>Throws in a row without a six, and after how many one must come.</summary>
    public int noSixCounter { get; private set; }
    public int noSixCounterLimit { get; private set; }

    public bool GetNeedSixDiceNumber => noSixCounter == noSixCounterLimit;
    public bool IsHome => pawns.All(static pawn => pawn.mStatus == PawnStatus.HOME);

    internal void Count(int eyes)
    {
        if (eyes == 6)
        {
            sixDiceCounter++;
            noSixCounter = 0;
            noSixCounterLimit = random.Next(2, 5);
        }
        else
        {
            sixDiceCounter = 0;
            noSixCounter++;
        }
    }
}
