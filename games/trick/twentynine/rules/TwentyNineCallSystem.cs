namespace TwentyNine;

/// <summary>
/// The auction: a row of duels. Whoever holds the highest bid meets one challenger after the other; the challenger must bid
/// more, the holder may hold at the same number, and who passes is out.
/// </summary>
public sealed class TwentyNineCallSystem
{
    public const int MinimumCallAllowed = 16, HighestBid = 28, NotAsked = -1, Passed = 0;

    bool mustCallHeigher;

    public TwentyNineCallSystem(int starter) => currentCallingPlayerIndex = starter;

    /// <summary>Every seat's bid, <see cref="Passed"/> or <see cref="NotAsked"/>.</summary>
    public int[] Calls { get; } = [NotAsked, NotAsked, NotAsked, NotAsked];

    /// <summary>Who is to speak.</summary>
    public int currentCallingPlayerIndex { get; private set; }

    /// <summary>Who holds the highest bid; nobody, -1, before the first.</summary>
    public (int playerIndex, int call) largestCallData { get; private set; } = (-1, 0);

    /// <summary>What the seat must reach. As long as nobody has bid, that is less than a bid.</summary>
    public int MinCallToGive { get; private set; } = MinimumCallAllowed;

    public int LeastBid => Math.Max(MinimumCallAllowed, MinCallToGive);

    public bool IsOver { get; private set; }

    /// <summary>The least bid that a seat needs which would go up to a ceiling, or a pass.</summary>
    public int UpTo(int ceiling) => ceiling >= LeastBid ? LeastBid : Passed;

    /// <summary>The seat's answer. A number that is too low is a pass.</summary>
    public void OnCallComplete(int bid)
    {
        int speaker = currentCallingPlayerIndex, neighbour = (speaker + 1) % 4, holder = largestCallData.playerIndex;
        if (bid < LeastBid || bid > HighestBid)
        {
            Calls[speaker] = Passed;
            MoveToNextPlayer(Calls[neighbour] == NotAsked ? neighbour : (holder + 1) % 4);
            return;
        }
        Calls[speaker] = bid;
        largestCallData = (speaker, bid);
        MoveToNextPlayer(holder < 0 ? neighbour : holder);
    }

    void MoveToNextPlayer(int seat)
    {
        var (holder, highest) = largestCallData;
        IsOver = Calls[seat] == Passed || seat == holder;
        if (IsOver) return;
        currentCallingPlayerIndex = seat;
        bool mayHold = mustCallHeigher && Calls[seat] >= MinimumCallAllowed && Calls[seat] < highest;
        mustCallHeigher = !mayHold;
        MinCallToGive = mayHold ? highest : highest + 1;
    }
}
