namespace Zolo.Chess.Opponent;

/// <summary>How long a search may take: so many positions, and so many seconds of whatever clock it is given.</summary>
sealed class Budget(long positions, double seconds, Func<double> clock, Func<bool> isCancelled)
{
    readonly double start = clock();
    long spent;

    public static readonly Budget None = new(0, 0, () => 0, () => true);

    public bool IsSpent { get; private set; }

    /// <summary>Past this point another, deeper round would hardly be finished.</summary>
    public bool IsHalfSpent => IsSpent || spent * 2 > positions || (clock() - start) * 2 > seconds;

    /// <summary>Counts a position.</summary>
    /// <returns>whether the search has to end</returns>
    public bool Spend()
    {
        spent++;
        if (spent >= positions || (spent & 1023) == 0 && (clock() - start >= seconds || isCancelled())) IsSpent = true;
        return IsSpent;
    }
}
