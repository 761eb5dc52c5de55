/*
 * Runs a turn as a chain of delayed steps, of which one at most is pending in next. A swap leads
 * through CheckMove to RemoveMatches, DecreaseRow, GenerateCandy and CandyMake, and then to
 * CheckMatchesCandy, which starts another clear or decides how play goes on: FinishLevel, or
 * FindPossibleMatches and from there PlayerTurn or a shuffle. GameState is MOVE while the player
 * may act and WAIT while the chain runs. The caller watches Delay and calls Step, or lets Resolve
 * run the chain without waiting.
 */
namespace CandyMatch;

/// <summary>From a swap to the next turn: clear, fall, refill, check again.</summary>
public sealed partial class Board
{
    /// <summary>So many shuffles in a row without a possible move: no other would help.</summary>
    const int hopeless = 10;

    /// <summary>
    /// Compared by &lt;= with a counter that starts at 0, so a sweep may begin at 0, 1 and 2.
    /// </summary>
    const int specialSweeps = 2;

    /// <summary>
    /// SetupBoard resets the first and last for a new level; PlayerTurn also resets _shuffles, so
    /// only shuffles within one turn add up.
    /// </summary>
    int _findSpecialCandyCounter, _bonusCounter, _shuffles;
    /// <summary>
    /// False at the start of a level and after a clear has hit chocolate; each time the board comes
    /// to rest sets it again.
    /// </summary>
    bool _isGenerateChocolateTile;

    // ---- one step after the other

    Action? next;

    /// <summary>Seconds until the next step.</summary>
    public double Delay { get; private set; }

    /// <summary>
    /// Also true at rest, while the step that hands over the turn is still pending.
    /// </summary>
    public bool IsBusy => next is not null;

    /// <summary>Nothing moves any more; the next step only gives the turn to the player, who may take it sooner.</summary>
    public bool IsAtRest { get; private set; }

    /// <summary>How many clears followed each other since the last swap.</summary>
    public int Link { get; private set; }

    public void Step()
    {
        var step = next;
        // Emptied before the call because the step usually sets its own successor; emptying it
        // afterwards would erase that and break the chain.
        next = null;
        IsAtRest = false;
        step?.Invoke();
    }

    /// <summary>Everything until the board rests.</summary>
    public void Resolve()
    {
        while (IsBusy) Step();
    }

    /// <summary>
    /// There is one slot and no queue: a second call before the next Step replaces the first.
    /// </summary>
    void After(double seconds, Action step) => (Delay, next) = (seconds, step);

    // ---- the player's turn

    public void PlayerTurn()
    {
        GameState = GameStateType.MOVE;
        TBooster = BoosterType.NONE;
        _generateManager.IsFirstGenerateCandy = false;
        _shuffles = 0;
        GameManager.PlayerTurn();
        CandyReset();
        Onlooker.TurnBegan();
        Onlooker.Vibrate();
    }

    /// <summary>Swaps a candy with its neighbour. False when it cannot go there; whether the swap holds shows half a second later.</summary>
    public bool Swipe(Candy candy, SwipeData direction)
    {
        // Both cells must let a candy be swiped. Row 0 is at the bottom, so UP means row + 1;
        // beyond the edge GetCandy gives null and the swap is refused before anything has moved.
        if (GameState != GameStateType.MOVE || IsBusy || !IsCandyInput(candy.column, candy.row)) return false;
        var (column, row) = (candy.previousColumn, candy.previousRow) = (candy.column, candy.row);
        candy.otherCandy = direction switch
        {
            SwipeData.RIGHT => GetCandy(column + 1, row),
            SwipeData.LEFT => GetCandy(column - 1, row),
            SwipeData.UP => GetCandy(column, row + 1),
            SwipeData.DOWN => GetCandy(column, row - 1),
            _ => null,
        };
        if (candy.otherCandy is not { } other || !IsCandyInput(other.column, other.row)) return false;
        Exchange(candy, other);
        Onlooker.Swapped(candy, other);
        GameState = GameStateType.WAIT;
        candy.IsInputActive = false;
        Link = 0;
        // The two have already changed cells, because FindMatches has to see the board as it is
        // after the swap. CheckMove changes them back if nothing comes of it.
        After(0.5, () => CheckMove(candy));
        return true;
    }

    void CheckMove(Candy candy)
    {
        if (!candy.isMatched) _findMatchesManager.FindMatches();
        if (candy.otherCandy is not { } other) GameState = GameStateType.MOVE;
        else if (candy.isMatched || other.isMatched)
        {
            // Set before CandyMoveEnd, which runs RemoveMatches at once. It is the swiped candy
            // even when only its neighbour made the line.
            currentCandy = candy;
            CandyMoveEnd(isSpecialCandy: false);
        }
        else if (SpecialCandyManager.GetSpecialCandyType(candy) != SpecialCandyType.NONE)
        {
            _specialCandyManager.SpecialCandyMove(candy);
            // This clear comes 0.3 seconds later, so CandyMoveEnd is told not to clear at once as
            // well.
            After(0.3, RemoveMatches);
            CandyMoveEnd(isSpecialCandy: true);
        }
        else
        {
            // Exchanging the same two again puts both back. The player keeps the turn, and
            // GameManager.CandyMoveEnd is not called.
            Exchange(candy, other);
            GameState = GameStateType.MOVE;
            CandyReset();
            Onlooker.Refused(candy, other);
            Onlooker.Play(Clip.ERROR);
        }
    }

    void CandyMoveEnd(bool isSpecialCandy)
    {
        Onlooker.HideHint();
        // For an ordinary line, points and goals are counted before the GameManager hears that the
        // move is over; for a special swap they follow later.
        if (!isSpecialCandy) RemoveMatches();
        GameManager.CandyMoveEnd();
    }

    // ---- clearing

    void RemoveMatches()
    {
        Link++;
        // Has to come before the loop, which empties the matched cells and resets the type and
        // colour of their candies.
        _specialCandyManager.MakeSpecialCandy();
        for (int column = 0; column < Width; column++)
            for (int row = 0; row < Height; row++)
                RemoveCandy(column, row);
        Onlooker.Cleared();
        After(0.3, DecreaseRow);
    }

    void RemoveCandy(int column, int row)
    {
        if (AllCandy[column, row] is not { isMatched: true } candy) return;
        // Empties the cell first. FindAdjacentAndRemove also visits the centre cell, and a matched
        // liquorice swirl still lying there would be destroyed a second time.
        DestroyCandy(candy);
        CheckTileDamage(column, row);
        FindAdjacentAndRemove(column, row);
    }

    void DestroyCandy(Candy candy)
    {
        if (candy.m_Type.IsSpecial()) Onlooker.Vibrate();
        // Points come before GoalCheck, which compares the total with the score. Type and colour
        // are read before DestroyNow resets them.
        GameManager.AddPoint(candy.m_Point);
        LevelManager.GoalCheck(candy.m_Type, candy.m_Color);
        Onlooker.Destroyed(candy);
        _specialCandyManager.SpecialCandyMatches(candy);
        DestroyNow(candy);
    }

    /// <summary>Back to the pool, with no points and no effect.</summary>
    internal void DestroyNow(Candy candy)
    {
        // Call it once for a candy on the board: a second call would queue the same object twice,
        // and two cells could end up sharing it. Its column and row must be current, since they
        // name the cell that is emptied.
        Onlooker.Gone(candy);
        candy.isMatched = false;
        candy.SetType(CandyType.NORMAL);
        candy.SetColor(CandyColor.NO_COLOR);
        candy.otherCandy = null;
        AllCandy[candy.column, candy.row] = null;
        CandyQueue.Enqueue(candy);
    }

    // ---- falling

    void DecreaseRow()
    {
        CandyReset();
        // The second pass is for those that had to wait for a column further right.
        for (int pass = 0; pass < 2; pass++)
            for (int column = 0; column < Width; column++)
                for (int row = 0; row < Height; row++)
                    if (AllCandy[column, row] is { } candy) _generateManager.DecreaseRow(candy);
        Onlooker.Play(Clip.CANDY_FALLING);
        After(0.3, GenerateCandy);
    }

    void GenerateCandy()
    {
        // Set anew for each refill: 10 with 14 moves left, 5 with one or none, and -10 once
        // TargetPercent is 100.
        GenerateCandyWRTProbabiltyCount = GameManager.TargetPercent == 100 ? -10 : GameManager.MoveCounter > 1 ? 10 : 5;
        _generateManager.GenerateCandy();
        CandyMake();
    }

    void CandyMake()
    {
        // Repeats every 0.15 seconds until the generator reports nothing more to do; only then are
        // lines looked for.
        if (_generateManager.CandyMake()) After(0.15, CandyMake);
        else CheckMatchesCandy();
    }

    // ---- at rest?

    /// <summary>Clears what makes a line by now. When nothing does, it decides how play goes on.</summary>
    public void CheckMatchesCandy()
    {
        MatchesCandyList.Clear();
        // Lines found from here on come from falling or shuffling, not from the candy the player
        // moved.
        currentCandy = null;
        _findMatchesManager.FindMatches();
        _findMatchesManager.FindEndPosition();
        // Every clear leads back here, so a chain reaction goes on until no candy is marked. Past
        // this point only a board in WAIT continues; in MOVE the turn is already the player's.
        if (MatchesOnBoard()) After(0.3, RemoveMatches);
        else if (GameState != GameStateType.WAIT) return;
        else if (GameManager.IsGameEnd()) FinishLevel();
        else
        {
            GenerateChocolateTile();
            After(0.5, FindPossibleMatches);
            IsAtRest = true;
        }
    }

    void FinishLevel()
    {
        // Reached again through CheckMatchesCandy after each sweep or bonus, until neither case
        // applies and the game is over. Special candies go first; the bonus needs more than 20
        // percent of the limit left, and IsBonusCandy allows it once a level.
        if (GameManager.IsTargetDone && _findSpecialCandyCounter <= specialSweeps && SpecialOnBoard())
        {
            _specialCandyManager.DestroyAllSpecialCandy();
            CheckMatchesCandy();
            _findSpecialCandyCounter++;
        }
        else if (GameManager.IsTargetDone && GameManager.MoveOrTimePercent > 20 && !IsBonusCandy)
        {
            IsBonusCandy = true;
            // A copy, because MakeBonus lowers the GameManager's own counter as it goes.
            _bonusCounter = GameManager.MoveCounter;
            After(0.5, MakeBonus);
        }
        else GameManager.GameOver();
    }

    void GenerateChocolateTile()
    {
        // Chocolate cannot spread at the first rest of a level, only from the second on, and not
        // at a rest after a clear that hit it.
        if (_isGenerateChocolateTile) _generateManager.GenerateChocolateTile();
        _isGenerateChocolateTile = true;
    }

    void FindPossibleMatches()
    {
        if (_findMatchesManager.IsPossibleMatches())
        {
            PlayerTurn();
            return;
        }
        GameState = GameStateType.WAIT;
        // Ten shuffles are allowed; the eleventh failure in a row ends the game. After each one
        // CheckMatchesCandy runs again, and a line made by chance is cleared without resetting the
        // count.
        if (++_shuffles > hopeless)
        {
            GameManager.GameOver(isStuck: true);
            return;
        }
        Onlooker.ShowShufflingText();
        After(1.2, ShuffleBoard);
    }

    void ShuffleBoard()
    {
        _generateManager.ShuffleBoard();
        Onlooker.Shuffled();
        After(0.8, CheckMatchesCandy);
    }

    // ---- moves left over at the end

    void MakeBonus()
    {
        // With 3 moves left, three calls each mark one candy and the fourth finds 0. Nothing is
        // cleared in between, so CheckMatchesCandy sets off all of them together.
        if (_bonusCounter-- > 0)
        {
            GameManager.DecreaseMove();
            MakeBonusCandy();
            After(0.5, MakeBonus);
        }
        else CheckMatchesCandy();
    }

    void MakeBonusCandy()
    {
        // With no normal candy left the move is still used up, but nothing is made.
        if (_specialCandyManager.GetRandomNormalCandy() is not { } candy) return;
        // The upper bound of Next is exclusive, hence the + 1 to include WRAPPED. Any type placed
        // between the two in the enum could be picked as well.
        candy.SetType((CandyType)Random.Next((int)CandyType.VERTICAL_STRIPED, (int)CandyType.WRAPPED + 1));
        candy.Mark();
        Onlooker.SpecialMade(candy);
        Onlooker.Play(Clip.CANDY_FALLING);
    }

    // ---- boosters

    /// <summary>Uses the chosen booster on a candy.</summary>
    public void MakeBoosterCandy(Candy candy)
    {
        if (GameState != GameStateType.MOVE || IsBusy || TBooster == BoosterType.NONE || candy.m_Type.IsCollectable()) return;
        // CheckMatchesCandy goes on to the next turn only in WAIT; left in MOVE, a booster that
        // clears nothing would stop there.
        GameState = GameStateType.WAIT;
        Link = 0;
        Onlooker.HideHint();
        switch (TBooster)
        {
            case BoosterType.COLOR_BOMB:
                // Only changes the type and marks nothing, so the bomb stays on the board for the
                // player to use.
                candy.SetType(CandyType.COLOR_BOMB);
                Onlooker.SpecialMade(candy);
                After(0.01, CheckMatchesCandy);
                break;
            case BoosterType.LOLLIPOP:
                candy.Mark();
                _findMatchesManager.FindEndPosition();
                CheckMatchesCandy();
                break;
            case BoosterType.BOOSTER_BOMB:
                // Three by three cells around the candy. GetCandy gives null outside the board, so
                // in a corner just four cells are looked at.
                for (int column = candy.column - 1; column <= candy.column + 1; column++)
                    for (int row = candy.row - 1; row <= candy.row + 1; row++)
                        GetCandy(column, row)?.Mark();
                CheckMatchesCandy();
                break;
        }
        Onlooker.Play(Clip.BOOSTER_AWARD);
    }
}
