namespace BubbleShooter;

using System.Numerics;
using BubbleShooterEditor;

public enum WinLoseStatus { None, Win, Lose }

/// <summary>A level while it is played: the launcher with its two bubbles, the shots, the boosters, and how it ends.</summary>
public sealed class BubbleMatch
{
    public const int ExtraShots = 10;

    /// <summary>So many matching shots in a row win a fire ball, so many fallen bubbles a bomb; each three times in a level.</summary>
    public const int ForFireBall = 8, ForBomb = 8, GiftsPerLevel = 3;

    /// <summary>Below the top row when no row is hidden.</summary>
    public static readonly Vector2 Launcher = new(320.25f, 816);

    readonly Random random;
    int shots, bombGifts, fireGifts;
    bool hasOffered;

    public BubbleMatch(LevelData level, Random random, int bonus = 0)
    {
        this.random = random;
        Grid = new(level, bonus);
        currentLevelBubbleCounter = level.totalBubblesToShoot + bonus;
        ScoreManager = new(level.scoreToStarValues);
        CurrentThrowingBubble = GetRandomBubbleColor();
        NextThrowingBubble = GetRandomBubbleColor();
    }

    public BubbleGrid Grid { get; }
    public BubbleShooterScoreManager ScoreManager { get; }

    public bool HasBegun => shots > 0;

    /// <summary>Shots left, with the one in the launcher.</summary>
    public int currentLevelBubbleCounter { get; private set; }

    public BubbleColor CurrentThrowingBubble { get; private set; }
    public BubbleColor NextThrowingBubble { get; private set; }

    public int BombCount { get; private set; }
    public int FireBallCount { get; private set; }
    public ShootBubbleType shootBubbleType { get; private set; }

    /// <summary>Matching shots in a row: the fire ball's meter.</summary>
    public int _popbubbleSequence { get; private set; }

    public WinLoseStatus winLoseStatus { get; private set; }

    /// <summary>A booster was won (1) or used (-1).</summary>
    public Action<ShootBubbleType, int> Counted { get; set; } = static (_, _) => { };

    public bool CanSwap => winLoseStatus == WinLoseStatus.None && currentLevelBubbleCounter > 1 && shootBubbleType == ShootBubbleType.NORMAL;

    public Vector2 Muzzle => Launcher + new Vector2(0, Grid.HiddenRows * BubbleCell.YGap);

    public AimPath Aim(Vector2 direction) => AimPath.Of(Grid, Muzzle, direction, shootBubbleType);

    public void SwapBubble()
    {
        if (CanSwap) (CurrentThrowingBubble, NextThrowingBubble) = (NextThrowingBubble, CurrentThrowingBubble);
    }

    /// <summary>Loads a booster in place of the current bubble, or takes it out again.</summary>
    public bool Select(ShootBubbleType booster)
    {
        if (winLoseStatus != WinLoseStatus.None || (booster == ShootBubbleType.BOMB ? BombCount : FireBallCount) < 1) return false;
        shootBubbleType = shootBubbleType == booster ? ShootBubbleType.NORMAL : booster;
        return true;
    }

    public void AddShots()
    {
        if (winLoseStatus != WinLoseStatus.None) return;
        currentLevelBubbleCounter += ExtraShots;
        Grid.AddRows(ExtraShots);
    }

    /// <summary>Decides all that the shot does, and brings up the next bubble.</summary>
    public ShotOutcome? ShootBubble(AimPath path)
    {
        if (path.Dots.Count < 2 || currentLevelBubbleCounter < 1 || winLoseStatus != WinLoseStatus.None) return null;
        currentLevelBubbleCounter--;
        var outcome = new ShotOutcome(path, shootBubbleType, CurrentThrowingBubble);
        var landing = new Landing(Grid, outcome, ++shots);
        if (shootBubbleType == ShootBubbleType.FIRE) landing.Burn();
        else if (path.Cell is not null) landing.SetNearestBubble(path.Cell);

        Count(outcome);
        outcome.Score = ScoreManager.AddCurrentbubblePopAndDropScore(outcome.TotalDestroyed);
        shootBubbleType = ShootBubbleType.NORMAL;
        Grid.Frame();
        if (Grid.StoreExistingColors().Count == 0) winLoseStatus = WinLoseStatus.Win;
        else if (currentLevelBubbleCounter == 0) winLoseStatus = WinLoseStatus.Lose;
        else Reload();
        if (winLoseStatus == WinLoseStatus.None && currentLevelBubbleCounter <= 10 && !hasOffered) hasOffered = outcome.OffersMore = true;
        return outcome;
    }

    void Count(ShotOutcome outcome)
    {
        if (outcome.Type == ShootBubbleType.BOMB && outcome.Path.Cell is not null) Add(ShootBubbleType.BOMB, -1);
        // One that meets nothing is not used up.
        if (outcome.Type == ShootBubbleType.FIRE && outcome.Path.Met.Count > 0) Add(ShootBubbleType.FIRE, -1);
        if (outcome.Type != ShootBubbleType.FIRE && outcome.BlackHole is null && outcome.Path.Cell is not null)
        {
            if (!outcome.HasMatched) _popbubbleSequence = 0;
            else if (outcome.Type == ShootBubbleType.NORMAL && fireGifts < GiftsPerLevel && ++_popbubbleSequence == ForFireBall)
            {
                _popbubbleSequence = 0;
                fireGifts++;
                outcome.GetsFire = true;
                Add(ShootBubbleType.FIRE, 1);
            }
        }
        if (outcome.CountOf(Change.Fell) < ForBomb || bombGifts == GiftsPerLevel) return;
        bombGifts++;
        outcome.GetsBomb = true;
        Add(ShootBubbleType.BOMB, 1);
    }

    void Add(ShootBubbleType booster, int count)
    {
        if (booster == ShootBubbleType.BOMB) BombCount += count;
        else FireBallCount += count;
        Counted(booster, count);
    }

    /// <summary>The waiting bubble takes its turn. Neither of the two has a colour that is gone from the grid.</summary>
    void Reload()
    {
        CurrentThrowingBubble = NextThrowingBubble;
        if (!Grid.StoreExistingColors().Contains(CurrentThrowingBubble)) CurrentThrowingBubble = GetRandomBubbleColor();
        NextThrowingBubble = GetRandomBubbleColor();
    }

    BubbleColor GetRandomBubbleColor()
    {
        var existing = Grid.StoreExistingColors();
        return existing.Count == 0 ? BubbleColor.RED : existing[random.Next(existing.Count)];
    }

    /// <summary>After a won level each shot left becomes points.</summary>
    public bool ShootBubbleConvertToScore()
    {
        if (winLoseStatus != WinLoseStatus.Win || currentLevelBubbleCounter == 0) return false;
        currentLevelBubbleCounter--;
        ScoreManager.AddRemainingBubbleScore(BubbleShooterScoreManager.ForEachShotLeft);
        return true;
    }
}
