namespace Two048;

using Zolo.Engine;
using Zolo.LevelGames;
using ZoloKit.UI;

/// <summary>Leads through a game: swipes, scores, the end.</summary>
public sealed class Two048UIManager(GridView grid, TileBoard board, ScorePanel scores, LevelFrame frame) : Component, IMatchInPlay
{
    const string HIGH_SCORE_KEY = "g_2048_high_score";

    int mHighScore;

    protected override void Start()
    {
        mHighScore = Preferences.GetInt(HIGH_SCORE_KEY, 0);
        grid.Start();
        board.PrintGrid();
        board.Scored = ShowScores;
        ShowScores();
    }

    void ShowScores() => scores.Show(grid.Score, mHighScore);

    public void OnSwipeFromInput(Direction way)
    {
        if (grid.mIsGameOver) return;
        AudioManager.instance?.PlayAudioClip("card-slide", 0.6f);
        board.FinishPending();
        if (grid.Swipe(way) is { } move)
        {
            // Kept the moment it is passed, whatever is still to be seen.
            if (grid.Score > mHighScore) Preferences.SetInt(HIGH_SCORE_KEY, mHighScore = grid.Score);
            board.Show(move);
        }
        else Log.Info("No valid movement found");
        if (grid.mIsGameOver) End();
    }

    void End()
    {
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        frame.End(new(false, "Game over", "Play again", Restart) { Paper = new ScorePaper(grid.Score, mHighScore) });
    }

    public bool IsMatchRunning => grid is { Score: > 0, mIsGameOver: false };

    public static void Restart() => Hub.Instance?.RestartCurrentGameLevel();
}
