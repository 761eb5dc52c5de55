namespace Zolo.LevelGames;

using Zolo.Engine;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras.GameModes;

/// <summary>
/// The course of a level game: it knows which level comes next, tells the hub how each one went, and shows the end in the frame.
/// The game builds the level, and says when it is won or lost.
/// </summary>
/// <param name="key">the player's level is kept under it</param>
/// <param name="count">after so many levels the first one comes again; without it they are counted on for ever</param>
public sealed class LevelCourse(LevelFrame frame, string key, int count = int.MaxValue)
{
    /// <summary>Kept once all levels have been won.</summary>
    readonly string throughKey = key + "_through";

    /// <summary>The level that is played, or was played last. The first one is 0.</summary>
    public int Level { get; private set; }

    /// <summary>It was won or lost; what else happens on its board counts no more.</summary>
    public bool IsOver { get; private set; } = true;

    /// <summary>The level with which the player goes on. It is kept the moment the one before is won.</summary>
    public int Next
    {
        get => Preferences.GetInt(key, 0) is >= 0 and var next && next < count ? next : 0;
        set => Preferences.SetInt(key, value < count ? value : 0);
    }

    /// <summary>No other level follows the one that is played; then <see cref="LevelEnd.AllWon"/> tells its end.</summary>
    public bool IsLast => Level + 1 >= count;

    /// <summary>The first level is next, and for the first time: somebody may have to be shown how it is played.</summary>
    public bool IsNewcomer => Next == 0 && !Preferences.Has(throughKey);

    /// <summary>What the button at the end does, whether the next level follows or the same one.</summary>
    public Action GoOn { get; set; } = frame.Restart;

    /// <summary>Tells the end, for a game that has its own way to do so.</summary>
    public Action<LevelEnd> ShowEnd { get; init; } = frame.End;

    /// <summary>Seconds from the win until paper flies.</summary>
    public float CelebrationDelay { get; init; }

    /// <summary>The numbers by which the hub is told of a level, where they aren't the level's own.</summary>
    public Func<int, int> BegunAs { get; init; } = static level => level;
    public Func<int, int> WonAs { get; init; } = static level => level;
    public Func<int, int> LostAs { get; init; } = static level => level;

    /// <summary>A level that stands alone reports nothing.</summary>
    static bool IsGame => Hub.Instance?.CurrentGame is not null;

    /// <returns>the level to build</returns>
    public int Begin()
    {
        (Level, IsOver) = (Next, false);
        if (!Preferences.Has(key)) Next = Level;
        frame.Caption = $"Level {Level + 1}";
        if (IsGame) SystemAnalyticsHandler.OnGameStarted(GMODE_1P, BegunAs(Level));
        return Level;
    }

    /// <param name="end">what the panel says, where the usual words don't do</param>
    public void Won(LevelEnd? end = null)
    {
        if (IsOver) return;
        IsOver = true;
        if (IsLast) Preferences.SetInt(throughKey, 1);
        Next = Level + 1;
        if (IsGame) SystemAnalyticsHandler.OnGameComplete(1, GMODE_1P, WonAs(Level));
        if (CelebrationDelay > 0) frame.After(CelebrationDelay, frame.Celebrate);
        else frame.Celebrate();
        ShowEnd(end ?? new(true, "Level Complete!", "Next", GoOn));
    }

    public void Lost(LevelEnd? end = null)
    {
        if (IsOver) return;
        IsOver = true;
        if (IsGame) SystemAnalyticsHandler.OnGameComplete(-1, GMODE_1P, LostAs(Level));
        ShowEnd(end ?? new(false, "Level Failed!", "Retry", GoOn));
    }
}
