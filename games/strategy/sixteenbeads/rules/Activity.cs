namespace dravelin_16AI;

/// <summary>Plays moves on the board.</summary>
public sealed class Activity(Database data, MathAI math)
{
    internal I16BeadsCallback? Callback { get; set; }

    /// <summary>A person's step or jump. The turn passes unless the bead must capture again.</summary>
    /// <returns>false, and nothing has changed, when it is not allowed</returns>
    public bool PlayerMove(int from, int to)
    {
        var way = math.GetPositionBy(from, to);
        if (way is not (PositionBy.MOVE or PositionBy.CUT)) return false;
        if (way == PositionBy.CUT) Callback?.CutBead(MathAI.CutBeadIndex(from, to));
        MoveSingleTurn(from, to);
        if (way == PositionBy.CUT && math.GetCounterRisks(to, data.Turn) is { Count: > 0 } next)
        {
            Callback?.ContinueMove(next);
            return true;
        }
        PassTurn();
        Callback?.NextPlayer();
        return true;
    }

    /// <summary>A whole turn along these points, which must be legal.</summary>
    public bool MoveBead(int[] moveArray)
    {
        if (moveArray.Length < 2) return false;
        for (int i = 1; i < moveArray.Length; i++) MoveSingleTurn(moveArray[i - 1], moveArray[i]);
        PassTurn();
        return true;
    }

    public void MoveSingleTurn(int from, int to)
    {
        bool takes = math.GetPositionBy(from, to) == PositionBy.CUT;
        math.Move(from, to);
        if (takes) math.UpdateBoardAt(Data.Empty, MathAI.CutBeadIndex(from, to));
    }

    void PassTurn()
    {
        data.isTopPlayerTurn = !data.isTopPlayerTurn;
        data.countMoves++;
    }

    // ---- given

    /// <summary>One step or jump as a turn of its own, told to nobody.</summary>
    public bool MoveBead(int from, int to) => math.GetPositionBy(from, to) is PositionBy.MOVE or PositionBy.CUT && MoveBead([from, to]);
}
