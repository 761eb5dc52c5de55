namespace CandyMatch;

using static CandyType;
using static SpecialCandyType;

/// <summary>What a clear earns, and what special candies do, alone and in pairs.</summary>
public sealed class SpecialCandyManager(Board _board)
{
    readonly List<Candy> found = [];

    // ---- earned by a clear

    /// <summary>Makes one candy of the found lines special, and keeps it on the board.</summary>
    public void MakeSpecialCandy()
    {
        var matches = _board.MatchesCandyList;
        if (matches.Count < 4) return;
        var first = matches[0];
        int inRow = 0, inColumn = 0;
        foreach (var candy in matches)
        {
            if (candy.m_Color == CandyColor.NO_COLOR || candy.m_Color != first.m_Color) continue;
            if (candy.row == first.row) inRow++;
            if (candy.column == first.column) inColumn++;
        }
        if (inRow == 4) SetCandyType(VERTICAL_STRIPED);
        else if (inColumn == 4) SetCandyType(HORIZONTAL_STRIPED);
        else if (inRow > 4 || inColumn > 4) SetCandyType(COLOR_BOMB);
        else if ((inRow, inColumn) is (3, 1) or (1, 3)) SetCandyType(WRAPPED);
    }

    /// <summary>The player's own candy becomes special, or its partner when that has the colour of the line; in a cascade the first one found.</summary>
    void SetCandyType(CandyType type)
    {
        var chosen = _board.MatchesCandyList[0];
        if (_board.currentCandy is { } moved)
        {
            var partner = moved.otherCandy;
            if (chosen.row == moved.row || chosen.column == moved.column || chosen.row == partner?.row)
                chosen = partner is not null && partner.m_Color == chosen.m_Color ? partner : moved;
        }
        chosen.isMatched = false;
        chosen.SetType(type);
        _board.Onlooker.SpecialMade(chosen);
    }

    // ---- alone

    /// <summary>A candy's own effect: when it joins a line, and again when it is destroyed.</summary>
    public void SpecialCandyMatches(Candy candy)
    {
        var (column, row) = (candy.column, candy.row);
        candy.Mark();
        _board.Hit(_board.GetTile(column, row));
        switch (candy.m_Type)
        {
            case WRAPPED:
                for (int c = column - 1; c <= column + 1; c++)
                    for (int r = row - 1; r <= row + 1; r++)
                        MarkAndHit(c, r);
                break;
            case VERTICAL_STRIPED:
                for (int r = 0; r < _board.Height; r++) MarkAndHit(column, r);
                break;
            case HORIZONTAL_STRIPED:
                for (int c = 0; c < _board.Width; c++) MarkAndHit(c, row);
                break;
            case COLOR_BOMB when candy.otherCandy is null && GetRandomNormalCandy() is { } partner:
                candy.otherCandy = partner;
                SpecialCandyMove(candy);
                break;
        }
    }

    void MarkAndHit(int column, int row)
    {
        _board.GetCandy(column, row)?.Mark();
        _board.Hit(_board.GetTile(column, row));
    }

    /// <summary>Sets off all special candies at the end of a level.</summary>
    public void DestroyAllSpecialCandy()
    {
        foreach (var candy in _board.AllCandy)
            if (candy is not null && candy.m_Type.IsSpecial()) SpecialCandyMatches(candy);
    }

    // ---- in pairs

    /// <summary>What a candy and its partner do together.</summary>
    public static SpecialCandyType GetSpecialCandyType(Candy candy)
    {
        if (candy.otherCandy is not { } other) return NONE;
        var (one, two) = (candy.m_Type, other.m_Type);
        if (one >= LIQUORICE_SWIRL || two >= LIQUORICE_SWIRL) return NONE;
        if (one == COLOR_BOMB || two == COLOR_BOMB) return COLOR_BOMB_AND_OTHER;
        if (one == NORMAL || two == NORMAL) return NONE;
        if (one == WRAPPED && two == WRAPPED) return WRAPPED_AND_WRAPPED;
        return one == WRAPPED || two == WRAPPED ? WRAPPED_AND_STRIPED : STRIPED_AND_STRIPED;
    }

    public void SpecialCandyMove(Candy candy)
    {
        if (candy.otherCandy is not { } other) return;
        switch (GetSpecialCandyType(candy))
        {
            case COLOR_BOMB_AND_OTHER:
                candy.Mark();
                other.Mark();
                var (bomb, wanted) = other.m_Type == COLOR_BOMB ? (other, candy) : (candy, other);
                ColorBombMatches(bomb, wanted.m_Type, wanted.m_Color);
                break;
            case STRIPED_AND_STRIPED:
                candy.SetType(HORIZONTAL_STRIPED);
                other.SetType(VERTICAL_STRIPED);
                SpecialCandyMatches(candy);
                SpecialCandyMatches(other);
                break;
            case WRAPPED_AND_STRIPED:
                WrappedAndStripedCandy(candy);
                break;
            case WRAPPED_AND_WRAPPED:
                SpecialCandyMatches(candy);
                SpecialCandyMatches(other);
                break;
        }
    }

    /// <summary>Three rows and three columns.</summary>
    void WrappedAndStripedCandy(Candy middle)
    {
        foreach (var candy in _board.AllCandy)
            if (candy is not null && (Math.Abs(candy.row - middle.row) <= 1 || Math.Abs(candy.column - middle.column) <= 1)) candy.Mark();
    }

    /// <summary>All candies of a colour become like the bomb's partner and go off. Two bombs do so with all that have no colour.</summary>
    void ColorBombMatches(Candy bomb, CandyType type, CandyColor color)
    {
        var same = GetSameColorCandy(color);
        _board.Onlooker.ColorBombChose(bomb, same);
        if (type == NORMAL) foreach (var candy in same) candy.Mark();
        foreach (var candy in same)
        {
            candy.isMatched = false;
            candy.SetType(type);
            SpecialCandyMatches(candy);
        }
    }

    /// <summary>What is to be collected has no colour that counts here.</summary>
    List<Candy> GetSameColorCandy(CandyColor color)
    {
        var same = new List<Candy>();
        foreach (var candy in _board.AllCandy)
            if (candy is not null && candy.m_Color == color && !candy.m_Type.IsCollectable()) same.Add(candy);
        return same;
    }

    public Candy? GetRandomNormalCandy()
    {
        found.Clear();
        foreach (var candy in _board.AllCandy)
            if (candy is { m_Type: NORMAL, m_Color: not CandyColor.NO_COLOR }) found.Add(candy);
        return found.Count == 0 ? null : found[_board.Random.Next(found.Count)];
    }
}
