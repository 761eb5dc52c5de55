namespace CARROM;

/// <summary>One seat: seat 0 plays white from the bottom, seat 1 black from the top.</summary>
public sealed partial class CarromPlayer(int id, bool isAI, CarromMatch match)
{
    public int PlayerID { get; } = id;
    public bool IsAI { get; } = isAI;
    public PawnType MyType { get; } = id == 0 ? PawnType.WHITE : PawnType.BLACK;

    /// <summary>The y of its base line.</summary>
    public float StrikerStartPositionY { get; } = id == 0 ? -Measures.BaseLine : Measures.BaseLine;

    /// <summary>Own pucks still on the board.</summary>
    public int PawnLeft => match.Board.CountLeft(MyType);

    public bool IsRedCovered { get; internal set; }

    public int Score => CarromMatch.TOTAL_PAWN_COUNT_PER_COLOR - PawnLeft + (IsRedCovered ? 1 : 0);
}
