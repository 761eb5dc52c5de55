/*
 * Turns a level's data into board layout, limits and goals, then counts those goals down during
 * play. LoadLevel goes through AddLevelGoal, which first wipes the previous goals and limits, and
 * then lays out cells and portals. In play, GoalCheck picks at most one goal and hands it to
 * Count, which refreshes score, screen and percentage and tells the GameManager when the whole
 * target is met. Preview, loading and counting share currtenTargetData, so a preview replaces the
 * goals in play.
 */
namespace CandyMatch;

using CandyMatchLevelEditor;
using Zolo.Engine;

/// <summary>A goal while it is played; <see cref="target"/> counts down and may pass 0.</summary>
public sealed class LevelGoal
{
    public CandyType candyType;
    public CandyColor candyColor;
    /// <summary>NONE: the goal is a candy.</summary>
    public TileType tileType;
    public int target;
    public bool isDone;
}

public sealed class TargetData
{
    public readonly List<LevelGoal> Goals = [];
    /// <summary>0 when no score is asked for.</summary>
    public int Score;
    /// <summary>
    /// Becomes true only in CheckScore, so it stays false until the first piece is counted, even
    /// where no score is asked for.
    /// </summary>
    public bool isScoreDone;
}

/// <summary>Brings a level onto the board, and counts what is cleared against its goals.</summary>
public sealed class LevelManager(GameManager flow, Board board, IReadOnlyList<CCLevelData> levelDatas)
{
    public readonly IReadOnlyList<CCLevelData> levelDatas = levelDatas;
    /// <summary>
    /// Cleared and filled again rather than replaced, so whoever holds it sees the goals of the
    /// next level.
    /// </summary>
    public readonly TargetData currtenTargetData = new();
    /// <summary>Pieces still to clear, and how many there were.</summary>
    public int targetClearCounter, totalTargetClear;
    /// <summary>
    /// The full limit, in moves or minutes according to LevelChallenge; it does not count down
    /// here.
    /// </summary>
    public int TotalMoveOrTime;

    // ---- loading

    public void LoadLevel(int level)
    {
        if (levelDatas.Count == 0) return;
        var data = levelDatas[level];
        AddLevelGoal(level);
        (board.Width, board.Height) = (data.COL, data.ROW);
        (board.LevelDifficultyRating, board.LiqSwirlNumCount) = (data.LevelDifficulty, data.LiqSwirlNum);
        if (data.EndPositions.Count > 0) board.EndPositions = [.. data.EndPositions];
        board.tileLayouts.Clear();
        // Cells are added column by column from the bottom, so a cell sits at column * Height +
        // row, as in data.types: with Height 9, column 2, row 3 is place 21. Portals name cells by
        // this place, so AddPortal has to wait for the whole list.
        for (int column = 0; column < board.Width; column++)
            for (int row = 0; row < board.Height; row++)
                board.tileLayouts.Add(new(column, row, (TileType)data.types[column * board.Height + row]));
        AddPortal(data.AllPortalData);
    }

    void AddPortal(PortalData data)
    {
        for (int i = 0; i < data.PortalHead.Count; i++)
        {
            var cells = board.tileLayouts;
            // Heads and ends pair by index. As uint a negative place becomes a huge one, so one
            // comparison rejects both -1 and Count. A bad pair is logged and skipped; the others
            // are still linked.
            if (i >= data.PortalEnd.Count || (uint)data.PortalHead[i] >= (uint)cells.Count || (uint)data.PortalEnd[i] >= (uint)cells.Count)
            {
                Log.Error("PortalData  Error");
                continue;
            }
            var exit = cells[data.PortalEnd[i]];
            (cells[data.PortalHead[i]].PortalColumn, cells[data.PortalHead[i]].PortalRow) = (exit.column, exit.row);
        }
    }

    /// <summary>The goals of a level that is not played yet.</summary>
    public TargetData GetSelectionGoals(int selectionLevel)
    {
        // Also writes the limits into the GameManager and the collectable counts into the board.
        AddLevelGoal(selectionLevel);
        return currtenTargetData;
    }

    public void ResetLoadData()
    {
        currtenTargetData.Goals.Clear();
        (currtenTargetData.Score, currtenTargetData.isScoreDone) = (0, false);
        board.HazelnutGoalCount = board.CherryGoalCount = 0;
        (flow.GameTimer, flow.LevelChallenge, TotalMoveOrTime) = (0, LevelChallenge.NONE, 0);
    }

    void AddLevelGoal(int level)
    {
        ResetLoadData();
        // After the reset, so an unknown level yields empty goals instead of an exception.
        if ((uint)level >= (uint)levelDatas.Count) return;
        var limit = levelDatas[level].BaseChallengeInfo;
        if (limit.BaseChallenge == ChallengeBase.MOVE)
            (flow.MoveCounter, TotalMoveOrTime, flow.LevelChallenge) = (limit.NumberOfMoves, limit.NumberOfMoves, LevelChallenge.MOVE);
        else (flow.GameTimer, TotalMoveOrTime, flow.LevelChallenge) = (limit.TimeInMinutes, limit.TimeInMinutes, LevelChallenge.TIME);
        foreach (var pack in levelDatas[level].ChallengeList)
            if (pack.Challenge != Challenges.NONE) AddChallenge(pack);
        // The score is not part of this sum. CheckPercent takes it as the whole, so it must be
        // taken before any goal counts down.
        totalTargetClear = currtenTargetData.Goals.Sum(static goal => goal.target);
    }

    void AddChallenge(ChallengePack pack)
    {
        var goals = currtenTargetData.Goals;
        // A score counts only as the last goal.
        currtenTargetData.Score = pack.Challenge == Challenges.SCORE ? pack.TargetScore : 0;
        switch (pack.Challenge)
        {
            case Challenges.CLEAR_CANDY: goals.Add(new() { candyType = pack.CandyToClear,
                candyColor = pack.ColorOfCandy, target = pack.NumberOfCandies }); break;
            case Challenges.CLEAR_TILE: goals.Add(new() { tileType = pack.TileToClear, target = pack.NumberOfTiles }); break;
            case Challenges.POSITION:
                // No colour is set here, which is why GoalCheck ignores colour for cherries and
                // hazelnuts.
                goals.Add(new() { candyType = pack.CandyToSetInPos, target = pack.NumberOfPosCandy });
                if (pack.CandyToSetInPos == CandyType.HAZELNUT) board.HazelnutGoalCount = pack.NumberOfPosCandy;
                if (pack.CandyToSetInPos == CandyType.CHERRY) board.CherryGoalCount = pack.NumberOfPosCandy;
                break;
        }
    }

    // ---- counting

    public void GoalCheck(CandyType candyType, CandyColor candyColor)
    {
        bool isColourless = candyType is CandyType.COLOR_BOMB or CandyType.CHERRY or CandyType.HAZELNUT;
        // A tile goal keeps the default candyType, so without the NONE test a candy of that type
        // could count against it. Find takes the first fit: one piece lowers one goal at most.
        Count(currtenTargetData.Goals.Find(goal => goal.tileType == TileType.NONE
            && goal.candyType == candyType && (isColourless || goal.candyColor == candyColor)));
    }

    /// <summary>
    /// Candy goals carry TileType.NONE, so a search for NONE would hit one of them. Passing null
    /// still lets Count look at the score.
    /// </summary>
    public void GoalCheck(TileType tileType) =>
        Count(tileType is TileType.NONE or TileType.BLANK ? null : currtenTargetData.Goals.Find(goal => goal.tileType == tileType));

    void Count(LevelGoal? goal)
    {
        // Needed without a goal too: the points just added for the piece may reach the score.
        bool isChanged = CheckScore();
        if (goal is not null)
        {
            goal.target--;
            isChanged = true;
            // Further pieces take target to -1, -2 and so on; isDone keeps the sound to the first
            // time.
            if (goal.target <= 0 && !goal.isDone)
            {
                goal.isDone = true;
                board.Onlooker.Play(Clip.REACHED_GOAL);
            }
        }
        if (isChanged) flow.Screens.UpdateGoal(currtenTargetData);
        CheckPercent();
        // Comes after CheckPercent, so TargetPercent is up to date when TargetReached runs.
        if (!flow.IsTargetDone && IsTargetDone()) flow.TargetReached();
    }

    /// <summary>True at the moment at which the score is reached.</summary>
    bool CheckScore()
    {
        bool wasDone = currtenTargetData.isScoreDone;
        // With a Score of 9,000, going from 8,950 to 9,010 points returns true once; the next call
        // finds wasDone set. A Score of 0 is done at 0 points, but silently.
        currtenTargetData.isScoreDone = flow.TotalPoint >= currtenTargetData.Score;
        if (wasDone || !currtenTargetData.isScoreDone || currtenTargetData.Score == 0) return false;
        board.Onlooker.Play(Clip.REACHED_GOAL);
        return true;
    }

    void CheckPercent()
    {
        if (currtenTargetData.Goals.Count == 0)
        {
            flow.TargetPercent = Percent(flow.TotalPoint, currtenTargetData.Score);
            return;
        }
        targetClearCounter = 0;
        // Surplus in one goal must not hide what another lacks. Goals of 20 and 12 make 32; with
        // -3 and 8 left the counter is 8 and the result 75, where a plain sum of 5 would give 84.
        foreach (var goal in currtenTargetData.Goals) targetClearCounter += Math.Max(0, goal.target);
        flow.TargetPercent = Percent(totalTargetClear - targetClearCounter, totalTargetClear);
    }

    /// <summary>Whole, and 0 of nothing.</summary>
    internal static int Percent(int part, int whole) => whole == 0 ? 0 : (int)(part * 100L / whole);

    /// <summary>
    /// TrueForAll holds for an empty list, so a level with only a score depends on isScoreDone
    /// alone.
    /// </summary>
    public bool IsTargetDone() => currtenTargetData.isScoreDone && currtenTargetData.Goals.TrueForAll(static goal => goal.isDone);
}
