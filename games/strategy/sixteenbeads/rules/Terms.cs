namespace dravelin_16AI;

/// <summary>The numbers are those of the beads on the board.</summary>
public enum Player { TOP = Data.Top, BOTTOM = Data.Bottom }
public enum DifficultyLevel { EASY, MEDIUM, HARD }

/// <summary>A step or a capture.</summary>
public enum BeadAction { MOVE, CUT }

/// <summary>What a move from one point to another would be.</summary>
public enum PositionBy { CURRENT, MOVE, CUT, FORBIDDEN, EMPTY }

public enum MoveType { BEST, GOOD, NORMAL, BLUNDER, UNKNOWN }
public enum AfterMove { RISK, COUNTER_RISK, SAFE }

/// <summary>What a bead meets where it stands after its move.</summary>
/// <param name="attack">lines through it between one bead of each side</param>
/// <param name="risk">ways in which it can be taken at once</param>
/// <param name="counterAttack">enemies beside it that an own bead covers</param>
/// <param name="counterDefend">own beads beside it</param>
/// <param name="counterRisk">captures that it threatens</param>
/// <param name="grab">free points beside it that have a point behind them</param>
public record struct PointInfo(int attack, int risk, int counterAttack, int counterDefend, int counterRisk, int grab);

/// <summary>A chain of jumps.</summary>
/// <param name="path">the start and every landing</param>
/// <param name="riskList">who could take the bead at its end, and where that enemy would land: two points each</param>
/// <param name="risk">how many could</param>
public record struct BestPathInfo(List<int> path, List<int>? riskList, int risk);

/// <summary>A move as the computer judges it.</summary>
public record struct MovePoint(int id, int from, int to, MoveType type, BeadAction action, AfterMove afterMove, PointInfo info)
{
    /// <summary>The chain to play, once it was looked for.</summary>
    public BestPathInfo pathInfo { get; set; }
    public bool havePath { get; set; }
    /// <summary>Its class is settled.</summary>
    public bool done { get; set; }
    /// <summary>It offers a bead to take the one that captures it.</summary>
    public bool selectForAggressive { get; set; }
}

/// <param name="playAggressive">no capture is worth its price: attack instead</param>
public sealed record MoveReport(List<MovePoint> best, List<MovePoint> good, List<MovePoint> normal, List<MovePoint> blunder, bool playAggressive);

/// <summary>Steps that may begin an attack.</summary>
public sealed class MovesInfo
{
    public List<MovePoint> gotoRiskyEmpty { get; } = [];
    public List<MovePoint> moveRiskyBeads { get; } = [];
    public List<MovePoint> gotoMostValuable { get; } = [];
    public List<MovePoint> gotoImportents { get; } = [];
    public List<MovePoint> mustMovingOppning { get; } = [];
}
