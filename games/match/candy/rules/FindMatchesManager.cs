namespace CandyMatch;

/// <summary>Finds lines of three, and swaps that would make one.</summary>
public sealed class FindMatchesManager(Board board)
{
    /// <summary>The candy to move and the two it would line up with.</summary>
    public readonly record struct Hint(Candy Moving, Candy One, Candy Other);

    static readonly SwipeData[] ways = [SwipeData.UP, SwipeData.DOWN, SwipeData.LEFT, SwipeData.RIGHT];

    readonly List<Hint> _hintCandyList = [];

    // ---- lines

    /// <summary>Marks all lines on the board, column by column from the left and each from below.</summary>
    public void FindMatches()
    {
        for (int column = 0; column < board.Width; column++)
            for (int row = 0; row < board.Height; row++)
                if (board.AllCandy[column, row] is { } candy && GetCandyMatchesList(candy) is var (one, other))
                    AddCandyMatches(candy, one, other);
    }

    /// <summary>
    /// The neighbours that make a line with this candy in its middle; a row goes before a column. Only colours count, and
    /// having none is one too.
    /// </summary>
    (Candy, Candy)? GetCandyMatchesList(Candy candy)
    {
        var (column, row) = (candy.column, candy.row);
        return Pair(candy, board.GetCandy(column - 1, row), board.GetCandy(column + 1, row))
            ?? Pair(candy, board.GetCandy(column, row + 1), board.GetCandy(column, row - 1));

        static (Candy, Candy)? Pair(Candy candy, Candy? one, Candy? other) =>
            one is not null && other is not null && one.m_Color == candy.m_Color && other.m_Color == candy.m_Color ? (one, other) : null;
    }

    void AddCandyMatches(Candy middle, Candy one, Candy other)
    {
        Add(middle);
        Add(one);
        Add(other);
        board.Onlooker.Play(Clip.CANDY_MATCH);

        void Add(Candy candy)
        {
            candy.Mark();
            if (board.MatchesCandyList.Contains(candy)) return;
            board.MatchesCandyList.Add(candy);
            board.Specials.SpecialCandyMatches(candy);
        }
    }

    /// <summary>Marks what has arrived at an exit.</summary>
    public void FindEndPosition()
    {
        foreach (var candy in board.AllCandy)
            if (candy is not null && candy.m_Type.IsCollectable() && board.AllTile[candy.column, candy.row].IsDownPosition) candy.isMatched = true;
    }

    // ---- possible moves

    public bool IsPossibleMatches()
    {
        HintCandyUpdate();
        return _hintCandyList.Count > 0;
    }

    /// <summary>One of the possible lines.</summary>
    public Hint? MakeHintCandy() => IsPossibleMatches() ? _hintCandyList[board.Random.Next(_hintCandyList.Count)] : null;

    void HintCandyUpdate()
    {
        _hintCandyList.Clear();
        foreach (var candy in board.AllCandy)
        {
            if (candy is not null && candy.m_Color != CandyColor.NO_COLOR && board.IsCandyInput(candy.column, candy.row)) IsCandyMatch(candy);
        }
    }

    /// <summary>Whether one of its four steps makes a line; the first one that does is kept.</summary>
    bool IsCandyMatch(Candy candy)
    {
        foreach (var way in ways)
            if (IsMoveCandyMatch(candy, way)) return true;
        return false;
    }

    /// <summary>Whether the candy would stand in a line after a step that way: between two, or at the end of two.</summary>
    bool IsMoveCandyMatch(Candy candy, SwipeData way)
    {
        var (x, y) = way switch { SwipeData.UP => (0, 1), SwipeData.DOWN => (0, -1), SwipeData.LEFT => (-1, 0), _ => (1, 0) };
        var (column, row) = (candy.column + x, candy.row + y);
        if (board.GetCandy(column, row) is null || !board.IsCandyInput(column, row)) return false;

        // Across the way, the left or lower side first.
        var (a, b) = (-Math.Abs(y), -Math.Abs(x));
        return Is(column + a, row + b, column - a, row - b)
            || Is(column + a, row + b, column + 2 * a, row + 2 * b)
            || Is(column - a, row - b, column - 2 * a, row - 2 * b)
            || Is(column + x, row + y, column + 2 * x, row + 2 * y);

        bool Is(int column1, int row1, int column2, int row2)
        {
            if (board.GetCandy(column1, row1) is not { } one || one.m_Color != candy.m_Color) return false;
            if (board.GetCandy(column2, row2) is not { } other || other.m_Color != candy.m_Color) return false;
            _hintCandyList.Add(new(candy, one, other));
            return true;
        }
    }
}
