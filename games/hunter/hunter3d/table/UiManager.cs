namespace Hunter;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;
using ZoloKit.AdsSystem;
using ZoloKit.Analytics;
using ZoloKit.UI;
using ZoloKit.Utility;

/// <summary>The screens round a level: the menu before it, the guards that are left, and the diamonds after it.</summary>
public sealed class UiManager : Component
{
    readonly LevelFrame frame;
    readonly ScreenPanel mainMenuPanel = new("Menu"), settingPanel = new("Options");
    readonly PushButton playButton;
    readonly DiamondCount totalDiamondCountText = new();
    readonly Node counter = new Plate { Radius = 34 }.Sized(360, 68);
    readonly Label caption = Texts.Title("", 32), enemyCounterText = Texts.Title("", 34);

    readonly PanelMotion options;
    DiamondPaper? earned;

    int maxEnemyCount, killedEnemyCount, collectedDimondCount;
    bool isFirstTime = true, wasRestarted;

    /// <summary>Who starts a level again has seen the menu.</summary>
    sealed class Kept { public bool IsPlaying; }

    public UiManager(Stage stage, LevelFrame frame)
    {
        this.frame = frame;
        playButton = new("Play", Palette.Marigold, PlayButtonFunc, "play", 380, 100) { FontSize = 40 };
        frame.EndScreenShowingDelay = 0.6f;
        frame.Back = () => { if (mainMenuPanel.Active) Hub.Instance?.CloseGame(); else LevelFrame.AskToExit(); };

        stage.Add(counter).Anchored(0.5f, 0).At(0, 56).Wide(0, 60).Hidden();
        counter.Add(caption).At(112, 34);
        counter.Add(new Image("hunter3d/guard").Sized(58, 58)).At(238, 31);
        counter.Add(enemyCounterText).At(300, 34);

        stage.Add(mainMenuPanel).Attach(new OpenWindow { Main = playButton });
        mainMenuPanel.Add(new Image("hunter3d/hunter").Sized(190, 190)).Anchored(0.5f, 0.5f).At(0, -330).Wide(-300, 10, 330, 330);
        mainMenuPanel.Add(Texts.Big("Stealth Hunter", 76)).Anchored(0.5f, 0.5f).At(0, -190).Wide(170, -170);
        mainMenuPanel.Add(totalDiamondCountText).Anchored(0.5f, 0.5f).At(0, -80).Wide(170, -64);
        mainMenuPanel.Add(playButton).Anchored(0.5f, 0.5f).At(0, 70).Wide(170, 66);
        mainMenuPanel.Add(PushButton.Secondary("Options", SettingButtonFunc)).Anchored(0.5f, 0.5f).At(0, 200).Wide(170, 186);

        stage.Add(settingPanel).Hidden();
        settingPanel.Attach(new OpenWindow { Back = SettingCloseButtonFunc });
        var card = settingPanel.Add(new DialogFrame().Sized(560, 400)).Anchored(0.5f, 0.5f);
        options = new(settingPanel, card) { Back = SettingCloseButtonFunc };
        card.Add(Texts.Title("Options", 42)).At(280, 46);
        card.Add(new Label("Begin again with the first garden? Your diamonds stay with you.", 26,
            600, Palette.Plum) { Wraps = true, Align = Align.Centre }.Sized(440, 100)).At(280, 190);
        card.Add(PushButton.Secondary("Begin again", ResetButtonFunc)).At(152, 310);
        card.Add(PushButton.Primary("Close", SettingCloseButtonFunc)).At(408, 310);
    }

    static GameManager Game => GameManager.gameManager!;
    static LevelManager Levels => LevelManager.levelManager!;

    protected override void Start()
    {
        Game.playerDeath += OnPlayerDead;
        Game.enemyDeath += OnEnemyDeath;
        Game.levelClear += OnLevelClear;
        Levels.OnLevelLoaded += OnLevelLoaded;
        SetTotalDiamondCount();
        var kept = World.Own<Kept>();
        (wasRestarted, kept.IsPlaying) = (kept.IsPlaying, false);
        Node.Attach(new BeforeReload(() => kept.IsPlaying = !mainMenuPanel.Active));
    }

    // ---- numbers

    void SetTotalDiamondCount()
    {
        totalDiamondCountText.Count = Game.diamondCount;
        if (earned is not null) earned.Total = Game.diamondCount;
    }

    void SetCollectedDiamondCount(int value)
    {
        collectedDimondCount = value;
        if (earned is not null) earned.Count = value;
    }

    /// <summary>All guards of the level, then those who fell.</summary>
    void ShowCounter() => enemyCounterText.Text = $"{maxEnemyCount}/{killedEnemyCount}";

    void Reset()
    {
        counter.Active = false;
        maxEnemyCount = killedEnemyCount = collectedDimondCount = 0;
    }

    // ---- before a level

    void OnLevelLoaded()
    {
        frame.Caption = "";   // it stands with the guards
        playButton.Text = caption.Text = GameManager.isTutorialRunning ? "Tutorial" : $"Level {Levels.lastLevelNumber + 1}";
        if (!isFirstTime) FadeOut(null, mainMenuPanel);
        else if (wasRestarted)
        {
            mainMenuPanel.Active = false;
            After(0, Play);
        }
        else if (SystemAnalyticsHandler.OneClickGamePlayMode) After(0, PlayButtonFunc);
        isFirstTime = false;
    }

    public void PlayButtonFunc()
    {
        if (!playButton.Enabled) return;
        playButton.Enabled = false;
        Game.PlayButtonSfx();
        mainMenuPanel.PopOut();
        mainMenuPanel.Fade(0, 0.5).Then(() =>
        {
            Play();
            mainMenuPanel.Active = false;
            playButton.Enabled = true;
            mainMenuPanel.Fade(ScreenPanel.Dark, 0.1);
            mainMenuPanel.PopIn(0.1);
        });
    }

    void Play()
    {
        Game.PlayGame();
        maxEnemyCount = Levels.currentMaxEnemyCount;
        counter.Active = true;
        ShowCounter();
    }

    // ---- the end of a level

    void OnEnemyDeath()
    {
        killedEnemyCount++;
        ShowCounter();
        counter.Punch(0.08f);
    }

    void OnLevelClear()
    {
        Reset();
        earned = new();
        SetTotalDiamondCount();
        SetCollectedDiamondCount(Game.collectedDiamondCount);
        bool isTutorial = GameManager.isTutorialRunning;
        bool isLast = !isTutorial && Levels.IsLast;
        frame.End(new(true, isTutorial ? "TUTORIAL" : isLast ? "You did them all!" : $"LEVEL {Levels.lastLevelNumber + 1}", "Collect", CollectButtonFunc)
        {
            Story = isLast ? "More levels are coming soon." : "",
            Paper = earned, Other = ("Double", "film", Collect2xButtonFunc), Shown = static () =>
            {
                Sound(HunterSounds.Cleared);
                CameraController.Instance?.StepAside();
            },
        });
    }

    public void CollectButtonFunc()
    {
        frame.EndPanel.Enabled = false;
        StopSteps();
        Run(StartDiamondCountdown());
    }

    IEnumerator<Wait> StartDiamondCountdown()
    {
        int step = collectedDimondCount <= 80 ? 1 : 2, counted = 0;
        while (collectedDimondCount > 0)
        {
            SetCollectedDiamondCount(Math.Max(0, collectedDimondCount - step));
            if (counted++ % 5 == 0) Sound(HunterSounds.Diamond, 0.8f);   // ten a second; each would be a buzz
            yield return Wait.Seconds(0.02);
        }
        yield return Wait.Seconds(0.5);
        FadeIn(PlayNextLevelFunc);
    }

    public void Collect2xButtonFunc()
    {
        if (AdManager.Instance is { } ads && ads.LoadRewardedAd())
        {
            ads.ShowRewardedAd(OnRewardAdSuccess, OnrewardAdClosed);
            frame.EndPanel.LetChooseAgain();   // who breaks the film off hears nothing more of it
            return;
        }
        ToastNotification.Instance?.Show("Sorry, ad not available now. Try Later!");
        CollectButtonFunc();
    }

    void OnRewardAdSuccess()
    {
        Sound(HunterSounds.Doubled);
        SetCollectedDiamondCount(2 * Game.collectedDiamondCount);
        Game.OnRewardAdWatched();
        SetTotalDiamondCount();
        frame.EndPanel.Enabled = false;
        After(1, CollectButtonFunc);
    }

    void OnrewardAdClosed()
    {
        ToastNotification.Instance?.Show("To continue, please watch full ad.");
        CollectButtonFunc();
    }

    void OnPlayerDead() => After(1, () => FadeIn(PlayNextLevelFunc));

    void PlayNextLevelFunc() => Game.LoadLevel();

    // ---- the fade between two levels

    void FadeIn(Action? callback, Node? goToDisable = null)
    {
        frame.Curtain.Active = frame.Curtain.Solid = true;
        frame.Curtain.FadeTo(0.9f, 0.5).Then(() =>
        {
            if (goToDisable is not null) goToDisable.Active = false;
            frame.EndPanel.Hide();
            Reset();
            callback?.Invoke();
        });
    }

    void FadeOut(Action? callback, Node? goToEnable)
    {
        if (goToEnable is not null) goToEnable.Active = true;
        frame.Curtain.FadeTo(0, 0.5).Then(() =>
        {
            frame.Curtain.Active = false;
            callback?.Invoke();
        });
    }

    // ---- options

    public void SettingButtonFunc() => options.Open();
    public void SettingCloseButtonFunc() => options.Close();

    /// <summary>The first level stands ready at once.</summary>
    public void ResetButtonFunc()
    {
        Levels.ResteGameData();
        options.Close();
        FadeIn(PlayNextLevelFunc, mainMenuPanel);
    }

    static void Sound(string clip, float volume = 1) => AudioManager.instance?.PlayAudioClip(clip, volume);

    // ---- given

    public void ShowSettingMenu() => frame.Settings();
    public void ShowExitWindow() => frame.Back();
}
