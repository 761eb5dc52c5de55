namespace dravelin_16AI;

/// <summary>What a board tells: who may go where, and who can be taken.</summary>
public sealed partial class MathAI(int[] board)
{
    public MathAI(Database data) : this(data.board) { }

    /// <summary>A board of its own, to try moves on.</summary>
    public MathAI Copy() => new((int[])board.Clone());

    // ---- beads

    public int ToBead(int index) => board[index];
    public static int ToBead(Player player) => (int)player;
    public static int ToOppositeBead(Player player) => (int)OppositePlayer(player);
    public static int ToOppositeBead(int bead) => bead switch { Data.Top => Data.Bottom, Data.Bottom => Data.Top, _ => bead };
    public static Player OppositePlayer(Player p) => p == Player.TOP ? Player.BOTTOM : Player.TOP;

    public void UpdateBoardAt(int bead, int beadIndex) => board[beadIndex] = bead;

    public void Move(int from, int to) => (board[to], board[from]) = (board[from], Data.Empty);

    public static int GetRow(int beadIndex) => beadIndex / 5;
    public int CountBeads(Player player) => board.Count(bead => bead == (int)player);

    /// <summary>How far down a side's beads stand on average, as the number of a point.</summary>
    public int GetBeadsCloud(Player player)
    {
        int count = CountBeads(player);
        return count == 0 ? 0 : Enumerable.Range(0, Data.boardSize).Where(index => board[index] == (int)player).Sum() / count;
    }

    // ---- moves

    /// <summary>The point in the middle of a jump. Beside the tips of the triangles the rows don't count evenly.</summary>
    public static int CutBeadIndex(int p1, int p2)
    {
        int sum = p1 + p2;
        return sum is 13 or 73 ? sum / 2 : (sum + 1) / 2;
    }

    public static bool IsCutMove(int indexFrom, int indexTo) => Data.wayCutFrom[indexFrom].Contains(indexTo);

    public PositionBy GetPositionBy(int indexFrom, int indexTo)
    {
        if (board[indexFrom] == Data.Empty) return PositionBy.EMPTY;
        if (indexFrom == indexTo) return PositionBy.CURRENT;
        if (board[indexTo] != Data.Empty) return PositionBy.FORBIDDEN;
        if (Data.wayMove[indexFrom].Contains(indexTo)) return PositionBy.MOVE;
        return IsCutMove(indexFrom, indexTo) && board[CutBeadIndex(indexFrom, indexTo)] == ToOppositeBead(board[indexFrom])
            ? PositionBy.CUT
            : PositionBy.FORBIDDEN;
    }

    /// <summary>Where a bead of the player on that point could step, or jump.</summary>
    public List<int> NeighbourPoints(int beadIndex, BeadAction action, Player player) => action == BeadAction.MOVE
        ? [.. Data.wayMove[beadIndex].Where(point => board[point] == Data.Empty)]
        : [.. Data.wayCutFrom[beadIndex].Where(point => board[point] == Data.Empty && board[CutBeadIndex(beadIndex, point)] == ToOppositeBead(player))];

    public List<int> MoveAbleBeads(BeadAction action, Player player) =>
        [.. Enumerable.Range(0, Data.boardSize).Where(index => board[index] == (int)player && NeighbourPoints(index, action, player).Count > 0)];

    /// <summary>Where the bead on that point can go: steps first, then jumps.</summary>
    public List<int> BeadPossibleMovePoints(int beadIndex)
    {
        var player = (Player)board[beadIndex];
        return [.. NeighbourPoints(beadIndex, BeadAction.MOVE, player), .. NeighbourPoints(beadIndex, BeadAction.CUT, player)];
    }

    /// <summary>The jumps that a bead of the player would have from that point.</summary>
    public List<int> GetCounterRisks(int beadIndex, Player player) => NeighbourPoints(beadIndex, BeadAction.CUT, player);
}
