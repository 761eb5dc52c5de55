namespace CandyMatch;

using CandyMatchLevelEditor;

public enum LevelChallenge { MOVE, TIME, NONE }

/// <summary>What outlives the scene, which is loaded anew for every level.</summary>
public sealed class LevelChoice
{
    /// <summary>The level that is played, or was chosen last.</summary>
    public int CurrentLevel;
    /// <summary>How often it was tried again in a row.</summary>
    public int LevelTryCounter;
    /// <summary>The scene begins with <see cref="CurrentLevel"/> at once, not with the map.</summary>
    public bool RetryLevelActive;
    /// <summary>The scene begins with the map and the page of <see cref="CurrentLevel"/> open on it.</summary>
    public bool ShowsPage;
}

/// <summary>A level from its start to its result: moves, score, stars and what is saved of them.</summary>
public sealed class GameManager
{
    /// <summary>Points that a rating of 1 asks for three stars.</summary>
    const int pointsOfRating = 80;

    readonly LevelChoice choice;
    readonly CandyMatchData save;

    public GameManager(Random random, IReadOnlyList<CCLevelData> levels, CandyMatchData save, LevelChoice? choice = null)
    {
        this.choice = choice ?? new();
        this.save = save;
        Board = new(random) { GameManager = this };
        LevelManager = new(this, Board, levels);
    }

    public Board Board { get; }
    public LevelManager LevelManager { get; }
    public IScreens Screens { get; set; } = new Nobody();

    /// <summary>Moves left. It may pass 0.</summary>
    public int MoveCounter;
    public int GameTimer;
    public LevelChallenge LevelChallenge;
    public int TotalPoint;
    public int TotalLevel => LevelManager.levelDatas.Count;
    public int CurrentLevel => choice.CurrentLevel;
    public int LastUnlockLevel => save.GetData(CandyMatchData.LastLevelKey, 0);
    public int LevelStar { get; private set; }
    /// <summary>How much of the goals is done, and how many of the moves are used.</summary>
    public float TargetPercent, MoveOrTimePercent;
    public bool IsTargetDone;
    /// <summary>Whether the next swap costs a move.</summary>
    public bool IsDecreaseMove;

    int _targetStarPoint, _complimentPoint, _oldLevelStar = -1;
    bool _firstTurn = true;

    /// <summary>The scores that win one, two and three stars.</summary>
    public int[] StarPoints => [.. new[] { 30, 50, 80 }.Select(percent => Math.Max(1, _targetStarPoint * percent / 100))];

    // ---- the course of a level

    public void PlayLevel(int level)
    {
        if (!choice.RetryLevelActive) choice.LevelTryCounter = 0;
        (choice.CurrentLevel, choice.RetryLevelActive) = (level, false);
        LevelManager.LoadLevel(level);
        Board.PlayerPerformanceRating = choice.LevelTryCounter switch { <= 1 => 0.8f, <= 3 => 0.5f, _ => 0.3f };
        _targetStarPoint = (int)(Board.LevelDifficultyRating * 100) * pointsOfRating;
        _oldLevelStar = save.GetData(CandyMatchData.LevelStarKey + level, -1);
        (LevelStar, TargetPercent, _firstTurn, _complimentPoint) = (0, 0, true, 0);
        Board.SetupBoard();
        MoveOrTimePercentUpdate();
    }

    public void PlayerTurn()
    {
        IsDecreaseMove = true;
        if (!_firstTurn && _complimentPoint >= 500)
            Screens.SetComplimentText(_complimentPoint >= 2000 ? ComplimentType.YUMMY : _complimentPoint >= 1000 ? ComplimentType.SUPER : ComplimentType.GOOD);
        _firstTurn = false;
        _complimentPoint = 0;
        Screens.BoosterButtonActive(true);
    }

    /// <summary>A swap was carried out.</summary>
    public void CandyMoveEnd()
    {
        Screens.BoosterButtonActive(false);
        DecreaseMove();
    }

    public void DecreaseMove()
    {
        // The free swap may have won the level; the candies of the bonus still cost their moves.
        if (!IsDecreaseMove && !Board.IsBonusCandy) return;
        MoveCounter--;
        Screens.MoveOrTimeUpdate();
        MoveOrTimePercentUpdate();
    }

    public void AddPoint(int point)
    {
        _complimentPoint += point;
        TotalPoint += point;
        Screens.ScoreUpdate(TotalPoint);
    }

    void MoveOrTimePercentUpdate()
    {
        MoveOrTimePercent = 100 - LevelManager.Percent(LevelChallenge == LevelChallenge.MOVE ? MoveCounter : GameTimer, LevelManager.TotalMoveOrTime);
        StarUpdate();
    }

    void StarUpdate()
    {
        int percent = TargetPercent < 40 ? 0 : LevelManager.Percent(TotalPoint, _targetStarPoint);
        LevelStar = percent switch { >= 80 => 3, >= 50 => 2, >= 30 => 1, _ => TargetPercent < 40 ? 0 : LevelStar };
        Screens.StarUpdate(LevelStar, percent);
    }

    /// <summary>Asked when the board rests after a turn.</summary>
    public bool IsGameEnd()
    {
        Screens.TurnEnded();
        if (!IsTargetDone) return MoveCounter <= 0 && !Board.IsBonusCandy;
        Keep();
        return true;
    }

    /// <summary>The last goal is reached. It is kept at once: the plug may be pulled while sweets still fall, or during the bonus.</summary>
    public void TargetReached()
    {
        IsTargetDone = true;
        Keep();
    }

    /// <param name="isStuck">no shuffle helps any more, and no further move would</param>
    public void GameOver(bool isStuck = false)
    {
        Board.GameState = GameStateType.GAME_OVER;
        Keep();
        Screens.GameOverShow(IsTargetDone, isStuck);
    }

    /// <summary>The player leaves while sweets still fall, or during the bonus: what they bring counts, though nobody sees it.</summary>
    public void Leave()
    {
        Board.Onlooker = new Nobody();
        Screens = new Nobody();
        // At rest it is the player's turn, unless the board must be shuffled first.
        while (Board.IsBusy && !(Board.IsAtRest && Board.Matches.IsPossibleMatches())) Board.Step();
    }

    /// <summary>A won level stays won, with at least one star; fewer than before change nothing.</summary>
    void Keep()
    {
        // The points of the last move came after its stars were counted.
        StarUpdate();
        if (!IsTargetDone) return;
        LevelStar = Math.Max(1, LevelStar);
        if (LevelStar < _oldLevelStar) return;
        _oldLevelStar = LevelStar;
        if (LastUnlockLevel == CurrentLevel && CurrentLevel < TotalLevel) save.SetLastLevelData(CurrentLevel, LevelStar);
        else save.SetData(CandyMatchData.LevelStarKey + CurrentLevel, LevelStar);
    }

    /// <summary>Five more moves for a level that has run out of them.</summary>
    public void SetExtraMove()
    {
        if (MoveCounter > 0) return;
        Board.GameState = GameStateType.WAIT;
        MoveCounter = 5;
        Screens.MoveOrTimeUpdate();
        MoveOrTimePercentUpdate();
        Screens.BoosterButtonActive(true);
        Board.CheckMatchesCandy();
    }

    // ---- menus over the board

    GameStateType beforeMenu;

    /// <summary>The board waits while a menu is open, and then goes on from where it was.</summary>
    public void GamePlayPause(bool isPause)
    {
        if (isPause == (Board.GameState == GameStateType.MENU_UI)) return;
        if (isPause) (beforeMenu, Board.GameState) = (Board.GameState, GameStateType.MENU_UI);
        else Board.GameState = beforeMenu;
    }

    // ---- what comes next; the scene is to be loaded again

    public void RetryLevel()
    {
        choice.RetryLevelActive = true;
        choice.LevelTryCounter++;
    }

    public void BackToMap() => (choice.RetryLevelActive, choice.LevelTryCounter) = (false, 0);

    /// <summary>After the last level the map alone is left.</summary>
    public void NextLevel()
    {
        BackToMap();
        choice.CurrentLevel++;
        choice.ShowsPage = CurrentLevel < TotalLevel;
    }

    public bool StartsAtOnce => choice.RetryLevelActive;

    /// <summary>The level whose page comes with the map, once.</summary>
    public int? TakePage()
    {
        int? level = choice.ShowsPage ? CurrentLevel : null;
        choice.ShowsPage = false;
        return level;
    }

    // ---- given

    public void DecreaseTime()
    {
        GameTimer--;
        Screens.MoveOrTimeUpdate();
        MoveOrTimePercentUpdate();
    }
}
