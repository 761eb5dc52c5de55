namespace Zolo.Tests;

using CandyMatch;
using CandyMatchLevelEditor;
using Board = CandyMatch.Board;

/// <summary>Plays levels to their end without a window. The greedy one looks one swap ahead, the other takes any swap that clears something.</summary>
sealed class Bot(bool isGreedy, int seed)
{
    public readonly record struct Swap(Candy Candy, SwipeData Way, Candy Other);

    public sealed record Outcome(bool Won, int Score, int Stars, int MovesLeft, int Swaps);

    readonly Random random = new(seed);
    readonly List<Swap> swaps = [];
    GameManager flow = null!;
    Board board = null!;

    /// <param name="rest">called whenever the board has come to rest</param>
    public Outcome Play(IReadOnlyList<CCLevelData> levels, int level, Action<Board>? rest = null)
    {
        var flow = new GameManager(random, levels, new(file: null));
        var board = flow.Board;
        flow.PlayLevel(level);
        board.Resolve();
        rest?.Invoke(board);
        int made = 0, left = 0;
        for (; board.GameState == GameStateType.MOVE; made++)
        {
            left = flow.MoveCounter - 1;
            var swap = Choose(flow);
            board.Swipe(swap.Candy, swap.Way);
            board.Resolve();
            rest?.Invoke(board);
        }
        return new(flow.IsTargetDone, flow.TotalPoint, flow.LevelStar, left, made);
    }

    public Swap Choose(GameManager level)
    {
        (flow, board) = (level, level.Board);
        swaps.Clear();
        double best = 0;
        Swap choice = default;
        foreach (var candy in board.AllCandy)
        {
            if (candy is null || !board.IsCandyInput(candy.column, candy.row)) continue;
            Look(candy, SwipeData.RIGHT, board.GetCandy(candy.column + 1, candy.row));
            Look(candy, SwipeData.UP, board.GetCandy(candy.column, candy.row + 1));
        }
        return isGreedy ? choice : swaps[random.Next(swaps.Count)];

        void Look(Candy candy, SwipeData way, Candy? other)
        {
            if (other is null || !board.IsCandyInput(other.column, other.row)) return;
            double worth = WorthOf(candy, other);
            if (worth <= 0) return;
            swaps.Add(new(candy, way, other));
            worth += random.NextDouble();
            if (worth > best) (best, choice) = (worth, new(candy, way, other));
        }
    }

    /// <summary>0 when the swap would be refused.</summary>
    double WorthOf(Candy candy, Candy other)
    {
        if (candy.m_Color == other.m_Color && candy.m_Color != CandyColor.NO_COLOR && !candy.m_Type.IsSpecial()) return 0;
        double lines = Line(candy, other) + Line(other, candy);
        if (lines > 0) return lines;
        candy.otherCandy = other;
        var pair = SpecialCandyManager.GetSpecialCandyType(candy);
        candy.otherCandy = null;
        return pair switch
        {
            SpecialCandyType.NONE => 0,
            SpecialCandyType.COLOR_BOMB_AND_OTHER => candy.m_Type.IsSpecial() && other.m_Type.IsSpecial()
                ? 60
                : 12 + Wanted(candy.m_Type == CandyType.COLOR_BOMB ? other : candy) * 8,
            SpecialCandyType.STRIPED_AND_STRIPED => 26,
            SpecialCandyType.WRAPPED_AND_STRIPED => 45,
            _ => 30,
        };
    }

    /// <summary>What the candy clears once it stands in the other's cell.</summary>
    double Line(Candy candy, Candy place)
    {
        if (candy.m_Color == CandyColor.NO_COLOR) return 0;
        int left = Run(-1, 0), right = Run(1, 0), down = Run(0, -1), up = Run(0, 1);
        int across = left + right + 1, along = down + up + 1;
        if (across < 3 && along < 3) return 0;
        double worth = Cell(place.column, place.row, candy);
        if (across >= 3)
            for (int i = -left; i <= right; i++) if (i != 0) worth += Cell(place.column + i, place.row, board.GetCandy(place.column + i, place.row)!);
        if (along >= 3) for (int i = -down; i <= up; i++) if (i != 0) worth += Cell(place.column, place.row + i, board.GetCandy(place.column, place.row + i)!);
        worth += Math.Max(across, along) switch { >= 5 => 22, 4 => 9, _ => across >= 3 && along >= 3 ? 9 : 0 };
        return worth;

        int Run(int x, int y)
        {
            int length = 0;
            while (board.GetCandy(place.column + x * (length + 1), place.row + y * (length + 1)) is { } next && next != candy && next.m_Color == candy.m_Color)
                length++;
            return length;
        }
    }

    double Cell(int column, int row, Candy candy)
    {
        double worth = 1 + 2 * Wanted(candy) + (candy.m_Type.IsSpecial() ? 7 : 0) + Tile(board.GetTile(column, row), isUnder: true);
        foreach (var (x, y) in stackalloc[] { (-1, 0), (1, 0), (0, -1), (0, 1) })
        {
            worth += Tile(board.GetTile(column + x, row + y), isUnder: false);
            if (board.GetCandy(column + x, row + y) is { m_Type: CandyType.LIQUORICE_SWIRL } swirl) worth += 1 + 3 * Wanted(swirl);
        }
        for (int above = row + 1; above < board.Height; above++)
            if (board.GetCandy(column, above) is { } high && high.m_Type.IsCollectable()) worth += 4;
        return worth;
    }

    double Tile(Tile? tile, bool isUnder)
    {
        if (tile is null || tile.hitPoints <= 0 || isUnder == tile.IsBlocker) return 0;
        foreach (var goal in flow.LevelManager.currtenTargetData.Goals)
            if (goal.tileType == tile.m_Type && !goal.isDone) return 6;
        return 1.5;
    }

    int Wanted(Candy candy)
    {
        foreach (var goal in flow.LevelManager.currtenTargetData.Goals)
            if (goal.tileType == TileType.NONE && goal.candyType == candy.m_Type && goal.candyColor == candy.m_Color && !goal.isDone) return 1;
        return 0;
    }
}
