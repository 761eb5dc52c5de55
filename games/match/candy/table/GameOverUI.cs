namespace CandyMatch;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The end of a level: won, out of moves, or lost.</summary>
public sealed class GameOverUI
{
    const double before = 0.5;

    readonly Node dialogs;
    readonly Dialog completedMenu, failedMenu, m_OutOfMovesMenu;
    readonly Image[] starImages;
    readonly Label completedScoreText = Score(), failedScoreText = Score();
    readonly GoalUI GoalUI = new(66);
    TargetData? targets;
    int _level, _score;
    /// <summary>The next loss offers more moves; only the first one of a try does.</summary>
    bool _isOutOfMoves = true;

    public GameOverUI(Node dialogs)
    {
        this.dialogs = dialogs;
        completedMenu = dialogs.Add(new Dialog("", 560, canClose: false));
        starImages = Stars.On(completedMenu.Window, 200, 120);
        completedMenu.Window.Add(completedScoreText).Sized(480, 100).At(Dialog.Half, 336);
        completedMenu.Window.Add(PushButton.Primary("Next", () => OnNextLevel())).At(Dialog.Half, 456);

        failedMenu = dialogs.Add(new Dialog("", 540, canClose: false));
        failedMenu.Window.Add(GoalUI).At(Dialog.Half, 182);
        failedMenu.Window.Add(failedScoreText).Sized(480, 100).At(Dialog.Half, 314);
        failedMenu.Window.Add(PushButton.Primary("Retry", () => OnRetryLevel(), "restart")).At(Dialog.Half, 436);

        m_OutOfMovesMenu = dialogs.Add(new Dialog("Out of moves", 500, canClose: false));
        m_OutOfMovesMenu.Window.Add(new Image(Sweets.Get("booster-moves"))).Sized(150, 150).At(Dialog.Half, 190);
        m_OutOfMovesMenu.Window.Add(Texts.BodyOnPaper("Go on with five more moves?")).At(Dialog.Half, 296);
        m_OutOfMovesMenu.Window.Add(new PushButton("Quit", Palette.Amethyst, Quit, width: 220)).At(Dialog.Half - 122, 394);
        m_OutOfMovesMenu.Window.Add(new PushButton("Continue", Palette.Marigold, () => OnContinueGame(), "film", width: 250)).At(Dialog.Half + 128, 394);
    }

    static Label Score() => new("", 38, 800, Palette.Plum) { Wraps = true };

    public Action OnNextLevel { get; set; } = static () => { };
    public Action OnRetryLevel { get; set; } = static () => { };
    public Action OnContinueGame { get; set; } = static () => { };

    /// <param name="level">as players count them</param>
    public void Show(int level, int score, TargetData targets, bool isCompleted, int star, bool canContinue)
    {
        (_level, _score, this.targets) = (level, score, targets);
        if (isCompleted)
        {
            completedMenu.Heading = $"Level {level}";
            completedScoreText.Text = $"Score \n{score}";
            Stars.Show(starImages, 0);
            Open(completedMenu, Clip.WIN);
            for (int i = 0; i < star; i++) dialogs.After(before + 0.45 + 0.3 * i, Win(i));
        }
        else if (_isOutOfMoves && canContinue)
        {
            _isOutOfMoves = false;
            Open(m_OutOfMovesMenu, Clip.OUT_OF_MOVES);
        }
        else ShowFailedMenu();
    }

    /// <summary>The stars come one after the other.</summary>
    Action Win(int star) => () =>
    {
        Stars.Show(starImages, star + 1);
        starImages[star].PopIn(0.35);
        AudioManager.instance?.PlayLink("coin", 1, 2 * star);
    };

    void Quit()
    {
        if (!m_OutOfMovesMenu.IsOpen) return;
        m_OutOfMovesMenu.Close();
        ShowFailedMenu();
    }

    void ShowFailedMenu()
    {
        failedMenu.Heading = $"Level {_level}";
        failedScoreText.Text = $"Your Score \n{_score}";
        if (targets is { } goals)
        {
            GoalUI.ShowLevelGoal(goals);
            GoalUI.ShowResult(goals);
        }
        Open(failedMenu, Clip.LOSE);
    }

    void Open(Dialog menu, Clip sound) => dialogs.After(before, () =>
    {
        menu.Open();
        CandyMatchAudioManager.Play(sound);
    });

    public void OutOfMovesMenuHide() => m_OutOfMovesMenu.Close();
}
