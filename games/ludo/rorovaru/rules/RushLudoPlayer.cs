namespace Zolo.RoroVaru;

public sealed class RushLudoBead(RushLudoPlayer player, int number)
{
    public RushLudoPlayer Player { get; } = player;
    public int Number { get; } = number;
    public int currentPoint { get; internal set; }
}

/// <summary>A seat: its beads stand on the ring from the first turn, and only what they catch counts.</summary>
public sealed class RushLudoPlayer
{
    public RushLudoPlayer(int number)
    {
        playerNo = number;
        // Two begin at home, two at the other side of the ring; neighbours begin at each other's.
        int other = number switch { 0 => 2, 1 => 3, 2 => 0, _ => 1 };
        var (first, second) = number is 1 or 3 ? (other, number) : (number, other);
        beadList = [.. Enumerable.Range(0, 4).Select(i => new RushLudoBead(this, i) { currentPoint = RushLudoRing.StartOf(i < 2 ? first : second) })];
    }

    public int playerNo { get; }

    /// <summary>The computer plays it; a person who has fallen asleep may take it back.</summary>
    public bool AI { get; set; }
    public IReadOnlyList<RushLudoBead> beadList { get; }
    public int startPoint => RushLudoRing.StartOf(playerNo);
    public int KillCount { get; internal set; }
    public int sixCounter { get; internal set; }
}

/// <summary>A closed ring of 36 points, walked clockwise from the lower left corner. Only the starts are safe.</summary>
public static class RushLudoRing
{
    public const int Points = 36;

    public static int StartOf(int seat) => 4 + 9 * seat;
    public static bool isSave(int point) => point % 9 == 4;
}
