namespace CandyMatch;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>The end of a level: won, out of moves, or lost.</summary>
public sealed class GameOverUI
{
    const double before = 0.5;

    readonly LevelFrame frame;
    readonly Dialog m_OutOfMovesMenu;
    TargetData targets = new();
    int _level, _score;
    /// <summary>The next loss offers more moves; only the first one of a try does.</summary>
    bool _isOutOfMoves = true;

    public GameOverUI(LevelFrame frame, Node dialogs)
    {
        this.frame = frame;
        frame.EndScreenShowingDelay = (float)before;
        // In a wide window the board stays in sight: it tells whether five moves would do.
        m_OutOfMovesMenu = dialogs.Add(new Dialog("Out of moves", 480, canClose: false, isBeside: true));
        m_OutOfMovesMenu.Window.Add(new Image(Sweets.Get("booster-moves"))).Sized(150, 150).At(Dialog.Half, 190);
        m_OutOfMovesMenu.Window.Add(Texts.BodyOnPaper("Go on with five more moves?")).At(Dialog.Half, 296);
        m_OutOfMovesMenu.Window.Add(new PushButton("Quit", Palette.Amethyst, Quit, width: 220)).At(Dialog.Half - 122, 394);
        m_OutOfMovesMenu.Window.Add(new PushButton("Continue", Palette.Marigold, () => OnContinueGame(), "film", width: 250)).At(Dialog.Half + 128, 394);
    }

    public Action OnNextLevel { get; set; } = static () => { };
    public Action OnLevels { get; set; } = static () => { };
    public Action OnRetryLevel { get; set; } = static () => { };
    public Action OnContinueGame { get; set; } = static () => { };

    /// <param name="level">as players count them</param>
    public void Show(int level, int score, TargetData targets, bool isCompleted, int star, bool canContinue, bool isLast)
    {
        (_level, _score, this.targets) = (level, score, targets);
        if (isCompleted)
        {
            var paper = new StarPaper($"Score {score:N0}");
            var end = isLast
                ? LevelEnd.AllWon(OnLevels) with { Button = "Levels", Story = "More levels are coming soon." }
                : new(true, $"Level {level}", "Next", OnNextLevel) { Story = "Complete!", Other = Levels };
            End(end with { Paper = paper }, Clip.WIN, () => paper.Win(star));
        }
        else if (_isOutOfMoves && canContinue)
        {
            _isOutOfMoves = false;
            frame.After(before, () =>
            {
                m_OutOfMovesMenu.Open();
                CandyMatchAudioManager.Play(Clip.OUT_OF_MOVES);
            });
        }
        else ShowFailedMenu();
    }

    void Quit()
    {
        if (!m_OutOfMovesMenu.IsOpen) return;
        m_OutOfMovesMenu.Close();
        ShowFailedMenu();
    }

    (string, string, Action) Levels => ("Levels", "star", OnLevels);

    void ShowFailedMenu() => End(new(false, $"Level {_level}", "Retry", OnRetryLevel)
    {
        Story = GoalWords.Of(targets.Goals.Where(static goal => !goal.isDone)) ?? "Goals missed",
        Paper = new MissedPaper(targets, _score), Other = Levels,
    }, Clip.LOSE);

    void End(LevelEnd end, Clip sound, Action? shown = null) => frame.End(end with
    {
        Shown = () =>
        {
            CandyMatchAudioManager.Play(sound);
            shown?.Invoke();
        },
    });

    public void OutOfMovesMenuHide() => m_OutOfMovesMenu.Close();

    /// <summary>The goals, each with what became of it.</summary>
    sealed class MissedPaper : Node
    {
        public MissedPaper(TargetData targets, int score) : base("Result")
        {
            Size = new(484, 190);
            var goals = Add(new GoalUI(76)).At(242, 56);
            goals.ShowLevelGoal(targets);
            goals.ShowResult(targets);
            goals.Scaled(MathF.Min(1, Width / goals.Length));
            Add(new Label($"Your Score {score:N0}", 36, 800, Palette.Plum) { Fits = true }).Sized(Width, 52).At(242, 162);
        }
    }
}
