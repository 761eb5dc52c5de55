namespace CandyMatch;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.LevelMaps;
using ZoloKit.AdsSystem;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Leads from the map into a level and back, and lets the board make its steps in their time.</summary>
public sealed class UiManager : Component, IScreens
{
    readonly GameManager flow;
    readonly CandyMatchData save;
    readonly LevelMap LevelMenu;
    readonly LevelFrame frame;
    readonly GamePlayUI GamePlayUI;
    readonly GameOverUI GameOverUI;
    readonly LevelPopUp SelectionPopUp;
    TimedStep? next;

    public UiManager(GameManager flow, CandyMatchData save, LevelMap map, LevelFrame frame, GamePlayUI game, Node dialogs)
    {
        (this.flow, this.save, LevelMenu, this.frame, GamePlayUI) = (flow, save, map, frame, game);
        flow.Screens = this;
        SelectionPopUp = new(flow, dialogs, PlayLevel);
        GameOverUI = new(frame, dialogs) { OnNextLevel = NextLevel, OnLevels = BackToMap, OnRetryLevel = RetryLevel, OnContinueGame = ContinueGame };
        map.Chosen = ShowPage;
        frame.Settings = SettingButtonPassed;
        frame.Back = LevelMenuButtonPassed;
    }

    protected override void Start()
    {
        World.Quitting += flow.Leave;
        if (flow.StartsAtOnce) PlayLevel(flow.CurrentLevel);
        else
        {
            LoadLevelButtons();
            if (flow.TakePage() is not { } next) return;
            LevelMenu.FocusOn(next);
            ShowPage(next);
        }
    }

    protected override void OnDestroy()
    {
        World.Quitting -= flow.Leave;
        flow.Leave();
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= RetryLevel;
    }

    enum MenuState { LEVEL_MENU, GAME_PLAY }

    void MenuStateUpdate(MenuState state)
    {
        LevelMenu.Active = state == MenuState.LEVEL_MENU;
        GamePlayUI.Active = frame.Active = state == MenuState.GAME_PLAY;
    }

    // ---- the map

    void LoadLevelButtons()
    {
        MenuStateUpdate(MenuState.LEVEL_MENU);
        int current = flow.LastUnlockLevel;
        LevelMenu.Show(level => level == current ? Math.Max(0, StarsOf(level)) : StarsOf(level), current);
    }

    void ShowPage(int level) => SelectionPopUp.ShowLevelPopup(level, Math.Max(0, StarsOf(level)));

    int StarsOf(int level) => save.GetData(CandyMatchData.LevelStarKey + level, -1);

    // ---- a level

    void PlayLevel(int level)
    {
        MenuStateUpdate(MenuState.GAME_PLAY);
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += RetryLevel;
        frame.Caption = $"Level {level + 1}";
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, level);
        flow.PlayLevel(level);
        var view = GamePlayUI.Show();
        (view.Moved, view.Touched) = (Go, Hurry);
        flow.Board.Onlooker = view;
        MoveOrTimeUpdate();
        Go();
    }

    /// <summary>The board's next step comes after its own delay; none while a menu is open.</summary>
    void Go()
    {
        GamePlayUI.Boosters.BoardMoved();
        if (next is { IsDone: false } || !flow.Board.IsBusy) return;
        next = After(flow.Board.Delay, () =>
        {
            next = null;
            if (flow.Board.GameState != GameStateType.MENU_UI) flow.Board.Step();
            Go();
        });
    }

    void Hurry()
    {
        if (!flow.Board.IsAtRest) return;
        next?.Stop();
        next = null;
        flow.Board.Step();
        Go();
    }

    public void ScoreUpdate(int score) => GamePlayUI.Panel.Score = score;
    public void StarUpdate(int star, int percent) => GamePlayUI.Panel.ShowStars(percent > 0 ? flow.TotalPoint : 0);
    public void UpdateGoal(TargetData targets) => GamePlayUI.Panel.GoalUI.UpdateGoal(targets);
    public void SetComplimentText(ComplimentType type) => GamePlayUI.SetComplimentText(type);
    public void BoosterButtonActive(bool isActive) => GamePlayUI.Boosters.BoosterButtonActive(isActive);
    public void TurnEnded() => GamePlayUI.Boosters.Used();

    public void MoveOrTimeUpdate()
    {
        bool isTime = flow.LevelChallenge == LevelChallenge.TIME;
        int left = isTime ? flow.GameTimer : flow.MoveCounter;
        if (left >= 0) GamePlayUI.Panel.ShowLeft(left, isTime);
    }

    // ---- its end

    public void GameOverShow(bool isCompleted, bool isStuck)
    {
        SystemAnalyticsHandler.OnGameComplete(isCompleted ? 1 : -1, GameModes.GMODE_1P, flow.CurrentLevel);
        if (isCompleted)
        {
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_HIGH);
            frame.Celebrate();
        }
        GameOverUI.Show(flow.CurrentLevel + 1, flow.TotalPoint, flow.LevelManager.currtenTargetData, isCompleted, flow.LevelStar,
            canContinue: !isStuck, isLast: flow.CurrentLevel + 1 == flow.TotalLevel);
        if (AdManager.Instance is { } ads && ads.LoadInterstitialAd()) ads.ShowInterstitialAdIfAllowed();
    }

    /// <summary>A film pays for five more moves.</summary>
    void ContinueGame() => BoosterShelf.Films.Earn(() =>
    {
        GameOverUI.OutOfMovesMenuHide();
        flow.SetExtraMove();
        Go();
    });

    void RetryLevel()
    {
        flow.RetryLevel();
        Leave();
    }

    void NextLevel()
    {
        flow.NextLevel();
        Leave();
    }

    void BackToMap()
    {
        flow.BackToMap();
        Leave();
    }

    /// <summary>No dialog stays before the curtain, and no booster is lost.</summary>
    void Leave()
    {
        GamePlayUI.Boosters.PutBack();
        GameOverUI.OutOfMovesMenuHide();
        frame.Restart();
    }

    void LevelMenuButtonPassed() => ConfirmationPanel.AskToExit(BackToMap);

    static void SettingButtonPassed() => SettingsPopup.Instance?.Show(SettingsGroupID.GAME_NO_RULE);
}
