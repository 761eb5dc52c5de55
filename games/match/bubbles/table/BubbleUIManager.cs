namespace BubbleShooter;

using System.Numerics;
using BubbleShooterEditor;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.LevelMaps;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>A level from its first picture to its result: the finger, the buttons, and what is kept.</summary>
public sealed class BubbleUIManager : Component
{
    /// <summary>Only points above it aim.</summary>
    const float LowestValue = 1010;

    const double reportDelay = 0.6;

    /// <summary>On the wide canvas the field with its cannon stands at the left, as high as the window.</summary>
    const float wideScale = 0.77f;
    static readonly Vector2 wideCorner = new(175, -166);

    static readonly FilmReward film = new("Sorry, ad not available now. Try Later!", IsGenerous: false) { Broken = "To continue, please watch full ad." };

    readonly int currentLevel;
    readonly LevelChoice choice;
    readonly OfflineDataHandler saves;
    readonly BubbleMatch match;
    readonly int shots;
    readonly BubbleField field;
    readonly ShotShow show;
    readonly LevelFrame frame;
    readonly BubbleType? newKind;

    readonly Node sea;
    readonly Launcher launcher = new((new Vector2(917, 596) - wideCorner) / wideScale);
    readonly Notices notices = new() { WideX = 452 };
    readonly KindsPage help = new();
    readonly TutorialHand hand = new();
    readonly ScoreBar bar;
    readonly Label score = new("0", 36, 800, Palette.Plum), left = new("", 34, 800, Palette.Of(0xFFE07A));
    readonly LauncherButton bomb, fire, next, aim;
    readonly Button more;

    public BubbleUIManager(int level, LevelChoice choice, OfflineDataHandler saves, Stage stage, LevelFrame frame)
    {
        (currentLevel, this.choice, this.saves, this.frame) = (level, choice, saves, frame);
        var (record, bonus) = choice.GenerateNewLevelToPlay(level, saves);
        match = new(record, new(World.Current.Random.Next()), bonus) { Counted = OfflineDataHandler.Count };
        shots = match.currentLevelBubbleCounter;
        newKind = saves.CheckForNewSpecialBubble(match.Grid.Bubbles.Select(static cell => cell.Bubble!.Value.Type).Distinct());

        sea = stage.Add(Sea("Sea"));
        field = sea.Add(new BubbleField(match.Grid) { shortRay = choice.shortRay });
        show = new(field);
        sea.Add(new TouchField("Finger") { Pressed = Press, Released = Release, Top = BubbleField.Ceiling, Bottom = LowestValue });
        sea.Add(new Shore().Fill());
        bar = new([.. record.scoreToStarValues.Take(3)]) { Full = record.maxPointsForLevelCompletion, Reached = static star => AudioManager.instance?.PlayLink("coin", 0.9f, 2 * star) };
        AddScorePanel(stage);

        bomb = AddButton(stage, "Bomb", Balls.Bomb, 84, new(917, 440), () => Select(ShootBubbleType.BOMB));
        fire = AddButton(stage, "Fire", Balls.Fire, 208, new(1137, 440), () => Select(ShootBubbleType.FIRE));
        next = AddButton(stage, "Next", null, 512, new(917, 596), ButtonPressed_SwapBubble);
        next.Show(Palette.Marigold, sign: "swap");
        aim = AddButton(stage, "Aim", LauncherButton.Ray, 636, new(1137, 596), ButtonPressed_ShortRay);
        // In front of the buttons: the next bubble lies on one of them.
        var front = stage.Add(Sea("Cannon and hand"));
        front.Add(launcher);
        var pill = stage.Add(new Plate { Radius = 30 }).Sized(140, 60).At(360, 1202).Wide(897, 317, scale: 1.3f);
        pill.Add(new Label("Shots", 22, 600, Palette.Rose)).At(46, 29);
        pill.Add(left).At(105, 29);
        more = stage.Add(new PushButton("+10", Palette.Green, ButtonPressed_Extrabubble, "film", width: 150, height: 72)).At(104, 1046).Wide(1173, 317).Hidden();
        stage.Add(notices);

        front.Add(hand);
        front.Add(new Button("Cannon") { Clicked = ButtonPressed_SwapBubble }).Sized(120, 100).At(Launcher.Place + new Vector2(0, 20));
        frame.EndScreenShowingDelay = 0.3f;
        frame.Settings = ButtonPressed_MenuButton;
        stage.Add(new RoundButton("question", help.Open, name: "Help")).Anchored(1, 0).At(-144, 56).Wide(-150, 60);
        frame.Add(help);
        Refresh();
    }

    static LauncherButton AddButton(Stage stage, string name, Picture? face, float x, Vector2 wide, Action clicked) => stage.Add(new LauncherButton(name, face, clicked)).At(x, 1150).Wide(wide);

    /// <summary>What lies in it is placed as on the upright canvas, in any window.</summary>
    static Node Sea(string name) => new Node(name).Sized(720, 1280).Pivoted(0, 0).At(0, 0).Wide(wideCorner.X, wideCorner.Y, scale: wideScale);

    void AddScorePanel(Stage stage)
    {
        var panel = stage.Add(new Panel { Radius = 28 }).Sized(664, 88).At(360, 152).Wide(1027, 192, 442, 140);
        panel.Solid = false;
        panel.Add(new Label("Score", 22, 600, Palette.Mauve)).Pivoted(0, 0.5f).At(26, 26).Wide(28, 46);
        panel.Add(score).Pivoted(0, 0.5f).At(26, 54).Wide(112, 44, scale: 1.3f);
        panel.Add(bar).Scaled(454f / 480).At(397, 40).Wide(221, 98, scale: 0.81f);
    }

    /// <summary>The launcher is loaded, and nothing of the last shot is left to decide: only now can anything be changed.</summary>
    public bool readyForShoot { get; private set; }

    /// <summary>The map of all levels is shown.</summary>
    public Action OpenMap { get; set; } = static () => { };

    public BubbleMatch Match => match;
    public bool IsOver => match.winLoseStatus != WinLoseStatus.None;

    protected override void Start()
    {
        Publish();
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += RestertGame;
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, currentLevel);
        Run(ShowStart());
    }

    protected override void OnDestroy()
    {
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= RestertGame;
    }

    /// <summary>The grid comes down from above.</summary>
    IEnumerator<Wait> ShowStart()
    {
        float rest = field.Scroll;
        field.Scroll = rest + 760;
        ShotShow.Play("whoosh", 0.5f);
        yield return field.Tween(() => field.Scroll, scroll => field.Scroll = scroll, rest, 0.7).Ease(Ease.OutCubic);
        if (newKind is { } kind)
        {
            // Play begins when it has been read, or is tapped away.
            notices.ShowNewSpecialbubblePopUp(kind);
            yield return Wait.Until(() => !notices.IsExplaining);
        }
        else if (currentLevel == 0) notices.Say("Match three to pop them all!", seconds: 2);
        launcher.CurrentbubbleReposition(match);
        readyForShoot = true;
        Teach(1.2);
    }

    /// <summary>On the first level a hand shows how to aim, whenever nothing happens for a while.</summary>
    void Teach(double after = TutorialHand.TutorialWaitTime)
    {
        if (currentLevel == 0) hand.StartTut_Invoke(Node, after);
    }

    // ---- the finger

    Pointer? finger;
    Vector2 aimed;

    void Press(Pointer pointer)
    {
        // Who presses early aims as soon as the launcher is loaded.
        finger = pointer;
        aimed = default;
        hand.ResetTutorial();
        notices.HideNewSpecialbubblePop_Invoke();
        if (readyForShoot) HandleTouchMove(pointer.On(sea));
    }

    protected override void Update()
    {
        if ((finger?.On(sea) ?? hand.Tip) is { } place && readyForShoot) HandleTouchMove(place);
        else if (sea.FromCanvas(World.Screen.FromPixel(World.Input.Mouse, Scene.Root.Size)) is { Y: > BubbleField.Ceiling and < LowestValue } mouse) launcher.Direction = mouse - Launcher.Place;
    }

    void HandleTouchMove(Vector2 place)
    {
        if (place == aimed) return;
        aimed = place;
        field.Aim = null;
        if (place.Y > LowestValue) return;
        var direction = place - Launcher.Place;
        launcher.Direction = direction;
        (field.Aim, field.AimArt) = (match.Aim(direction), Balls.Of(match));
    }

    void Release(Pointer pointer)
    {
        if (pointer != finger) return;
        if (readyForShoot) HandleTouchMove(pointer.On(sea));
        var path = field.Aim;
        StopAiming();
        if (pointer.IsCancelled || path is null || !readyForShoot || match.ShootBubble(path) is not { } shot)
        {
            if (readyForShoot) Teach();
            return;
        }
        readyForShoot = false;
        (points, stars) = (match.ScoreManager.currentLevelScore, match.ScoreManager.currentLevelStarCount);
        if (IsOver) Keep();
        left.Text = $"{match.currentLevelBubbleCounter + unused}";
        launcher.Fire();
        Run(ShowShot(shot));
    }

    void StopAiming()
    {
        hand.ResetTutorial();
        (finger, field.Aim) = (null, null);
    }

    // ---- a shot

    IEnumerator<Wait> ShowShot(ShotOutcome shot)
    {
        yield return Wait.For(show.Show(shot));
        ShowScore(shot.Score, shot.Path.Cell is { } cell ? field.On(cell.Place) : null);
        float scroll = match.Grid.HiddenRows * BubbleCell.YGap;
        var framing = scroll == field.Scroll ? null : field.Tween(() => field.Scroll, to => field.Scroll = to, scroll, 0.3).Ease(Ease.InOutSine);
        if (shot.GetsBomb) Gift("you've got a bomb!", Balls.Bomb, bomb);
        if (shot.GetsFire) Gift("you've got a fire bubble!", Balls.Fire, fire);
        if (IsOver)
        {
            Refresh();
            yield return Wait.For(ShowEnd());
            yield break;
        }
        if (shot.OffersMore)
        {
            notices.Say($"{match.currentLevelBubbleCounter} shots left");
            ShotShow.Play("tick", 0.5f);
            more.Active = true;
            more.ScaleTo(1.1f, 0.5).Repeat(-1, Loop.ThereAndBack);
        }
        Refresh();
        yield return launcher.CurrentbubbleReposition(match);
        // The grid must have come to rest, or the dots would lie.
        if (framing is { IsDone: false }) yield return framing;
        field.Scroll = scroll;
        readyForShoot = true;
        Teach();
    }

    /// <summary>Score and stars as they are shown: a won level is kept before its last shots have become points.</summary>
    int points, stars;

    void ShowScore(int added, Vector2? place)
    {
        score.Text = $"{points:N0}";
        bar.StarsWon = stars;
        bar.SetScore(points);
        if (added == 0) return;
        score.Punch(0.1f);
        if (place is { } at) frame.Effects.Rise(Texts.Big($"+{added}", added >= 500 ? 64 : 44), sea.ToCanvas(Vector2.Clamp(at + new Vector2(0, BubbleField.Ceiling), new(110, 320), new(610, 900))));
    }

    void Gift(string text, Picture art, Node button)
    {
        notices.Say(text, art);
        ShotShow.Play("trick-won", 0.8f);
        button.Punch(0.25f);
    }

    /// <summary>All numbers and signs round the launcher.</summary>
    void Refresh()
    {
        left.Text = $"{match.currentLevelBubbleCounter + unused}";
        ShowBooster(bomb, ShootBubbleType.BOMB, match.BombCount);
        ShowBooster(fire, ShootBubbleType.FIRE, match.FireBallCount);
        fire.Filled = match.shootBubbleType == ShootBubbleType.FIRE ? 1 : match._popbubbleSequence / 7f;
        next.Opacity = match.CanSwap ? 1 : 0.55f;
        aim.Show(field.shortRay ? Palette.Plate : Palette.Green, sign: field.shortRay ? "minus" : "check");
        launcher.Show(match);
    }

    void ShowBooster(LauncherButton button, ShootBubbleType type, int count)
    {
        if (match.shootBubbleType == type) button.Show(Palette.Green, sign: "check");
        else button.Show(Palette.Marigold, count > 0 ? $"{count}" : "+");
        button.Opacity = count > 0 ? 1 : 0.55f;
        button.Calls = count > 0 && !IsOver;
    }

    // ---- the buttons; they work only while the launcher rests

    void Select(ShootBubbleType booster)
    {
        if (!readyForShoot || !match.Select(booster)) return;
        StopAiming();
        ShotShow.Play("card-flip", 1);
        Refresh();
    }

    void ButtonPressed_SwapBubble()
    {
        if (!readyForShoot || !match.CanSwap) return;
        StopAiming();
        readyForShoot = false;
        match.SwapBubble();
        ShotShow.Play("card-slide", 1);
        launcher.Swap(match).Then(() => readyForShoot = true);
    }

    void ButtonPressed_ShortRay()
    {
        choice.shortRay = !choice.shortRay;
        ShowAim();
    }

    /// <summary>The long or the short ray, as it was chosen here or on the map.</summary>
    public void ShowAim()
    {
        field.shortRay = choice.shortRay;
        Refresh();
    }

    /// <summary>The settings lead to the page of help too.</summary>
    void ButtonPressed_MenuButton()
    {
        if (SettingsPopup.Instance is not { } settings) return;
        settings.AssignRules(help.Open);
        settings.Show(SettingsGroupID.GAME_WITH_RULE);
    }

    void ButtonPressed_Extrabubble()
    {
        if (!readyForShoot) return;
        StopAiming();
        ConfirmationPanel.instance?.ShowConfirmationPanel("Watch a film for 10 more shots?", () => film.Earn(OnRewardVideoShowComplete), null, "Watch", "No", "More shots");
    }

    void OnRewardVideoShowComplete()
    {
        if (IsOver || Node.IsDestroyed) return;
        match.AddShots();
        more.Active = false;
        ShotShow.Play("chips", 1);
        notices.Say("10 more shots!");
        Refresh();
    }

    // ---- the end

    IEnumerator<Wait> ShowEnd()
    {
        more.Active = false;
        if (match.winLoseStatus == WinLoseStatus.Lose)
        {
            ShowResult(new(false, "Level Failed", "Retry", RestertGame), stars: 0);
            yield break;
        }

        frame.Celebrate();
        notices.Say("Level complete!");
        foreach (var rest in match.Grid.Bubbles) field.Drop(rest, rest.Bubble!.Value);
        yield return Wait.Seconds(0.7);
        for (int i = 1; i <= unused; i++)
        {
            var place = sea.ToCanvas(new Vector2(130 + World.Random.Next(460), 380 + World.Random.Next(300)));
            frame.Effects.Burst(Spray.Sparks with { Count = 16, Colours = [Balls.ColourOf((BubbleColor)World.Random.Next(1, 7))] }, place);
            frame.Effects.Rise(Texts.Big("+300", 44), place);
            AudioManager.instance?.PlayLink("pop", 0.8f, i);
            score.Text = $"{points += BubbleShooterScoreManager.ForEachShotLeft:N0}";
            left.Text = $"{unused - i}";
            yield return Wait.Seconds(0.1);
        }
        stars = match.ScoreManager.currentLevelStarCount;
        ShowScore(0, null);
        ShowResult(new(true, $"Level {currentLevel + 1}", "Next", frame.Restart) { Story = "Complete!" }, stars);
    }

    void ShowResult(LevelEnd end, int stars)
    {
        var paper = new StarPaper($"Score {match.ScoreManager.currentLevelScore:N0}");
        frame.End(end with
        {
            Paper = paper, Other = ("Levels", "star", OpenMap),
            Shown = () =>
            {
                ShotShow.Play(end.Won ? "match-won" : "match-lost", 1);
                paper.Win(stars);
                // An advertisement may follow the report, never the other way round.
                if (end.Won) After(reportDelay, () => SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, currentLevel));
            },
        });
    }

    int unused;

    /// <summary>All is kept before anything is shown: the player may leave at any moment.</summary>
    void Keep()
    {
        if (match.winLoseStatus == WinLoseStatus.Lose)
        {
            saves.LevelLost();
            DataManager.Instance?.SetInt("bubble_level", currentLevel);
            return;
        }
        unused = match.currentLevelBubbleCounter;
        while (match.ShootBubbleConvertToScore()) { }
        saves.LevelWon(currentLevel, match.ScoreManager.currentLevelStarCount, match.ScoreManager.currentLevelScore, shots - unused);
        choice._failedLevelDropBubbleCount = match.Grid.Bubbles.Count;
        OfflineDataHandler.NextLevel = currentLevel + 1;
        if (currentLevel >= OfflineDataHandler.UnlockedLevel && currentLevel + 1 < LevelChoice.NumberOfLevels) OfflineDataHandler.UnlockedLevel = currentLevel + 1;
        DataManager.Instance?.SetInt("bubble_level", currentLevel + 1);
    }

    /// <summary>The same level from its start.</summary>
    public void RestertGame()
    {
        choice.Asked = currentLevel;
        frame.Restart();
    }
}
