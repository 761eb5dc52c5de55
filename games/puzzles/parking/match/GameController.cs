namespace VuzoVuzovo;

using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;
using ZoloKit.AdsSystem;
using ZoloKit.Utility;

/// <summary>Runs one level: builds it, sends all cars on their way together, and counts who arrives.</summary>
public sealed class GameController : Component
{
    const string levelKey = "VuzoVuzovom_CurrentLevel", coinKey = "VuzoVuzovom_TotalCoin";
    const double frameRate = 60;

    readonly LevelFrame frame;
    readonly LevelCourse course;

    public GameController(LevelFrame frame, IReadOnlyList<VuzoVuzovoLevelData> levels)
    {
        (this.frame, allLevelDatas) = (frame, levels);
        course = new(frame, levelKey, HighestLevel + 1) { GoOn = LoadNextLevel };
    }

    public static GameController? instance => World.Published<GameController>();

    // ---- the scene

    public Node levelContainer { get; } = new("Level");
    public Node allCoinContainer { get; } = new("Coins");
    public Node allBaseContainer { get; } = new("Bases");
    public Node allCarContainer { get; } = new("Cars");
    public Node allWallContainer { get; } = new("Walls");
    public Node allBoxContainer { get; } = new("Boxes");
    public Node allRoadBlockerContainer { get; } = new("Road blockers");
    public Node allHintPathsContainer { get; } = new("Hints");
    public required YardCamera mainCamera { get; init; }
    public required Space directinalLight { get; init; }
    public required Garden backgroundSprite { get; init; }

    /// <summary>The lawns of which each level gets one.</summary>
    public IReadOnlyList<SKColor> allBgs { get; init; } = [Palette.Of(0x68CE62), Palette.Of(0x9CCB54), Palette.Of(0x52BE88)];
    /// <summary>What else is shown when a level is won, besides the confetti.</summary>
    public IReadOnlyList<Node> levelDoneVfx { get; init; } = [];

    public Func<Piece>? BasePrefabs { get; init; } = static () => new Base();
    public Func<Piece>? CoinPrefabs { get; init; } = static () => new Coin();
    public Func<CarPack>? CarPrefabs { get; init; } = static () => new CarPack();
    public Func<Piece>? BoxPrefabs { get; init; } = static () => new Box();
    public Func<Piece>? WallPrefabs { get; init; } = static () => new Wall();
    public Func<RoadBlockerTrigger>? TriggerPrefabs { get; init; } = static () => new RoadBlockerTrigger();
    public Func<Piece>? BlockerPrefabs { get; init; } = static () => new Blocker();

    // ---- the course of the game

    public IReadOnlyList<VuzoVuzovoLevelData> allLevelDatas { get; }

    /// <summary>So many levels are counted; those beyond the last one made are played on one of the others.</summary>
    public const int virtualLevelNum = 300;
    public int HighestLevel => Math.Abs(virtualLevelNum - allLevelDatas.Count) + allLevelDatas.Count - 1;

    public int m_TotalCoin { get; private set; }
    public Arrivals Arrivals { get; } = new();
    public int m_TotalLevel { get; private set; }
    public int m_CurrentLevel => course.Level;
    /// <summary>Which of the levels is played; -1 when there is none.</summary>
    public int PlayedLevel { get; private set; } = -1;
    public bool IsComplete => course.IsOver;

    /// <summary>The last level asked for on the debug panel exists.</summary>
    public bool checkLvlAvil { get; private set; }

    /// <summary>Completed levels since the program started.</summary>
    sealed class Memory { public int Completed; }
    public static int adTimeCounter { get => World.Own<Memory>().Completed; private set => World.Own<Memory>().Completed = value; }

    /// <summary>The one with which the player goes on, counted from 0. It is kept the moment the one before is won.</summary>
    public int CurrentLevel
    {
        get => course.Next;
        set => course.Next = Math.Clamp(value, 0, HighestLevel);
    }

    /// <summary>With the coins of this run. They are kept when it has been won.</summary>
    public int Coin
    {
        get => m_TotalCoin;
        set
        {
            m_TotalCoin = value;
            if (IsComplete) KeepCoins();
            UIManager.instance?.UpdateCoinText(value);
        }
    }

    void KeepCoins() => Preferences.SetInt(coinKey, m_TotalCoin);

    protected override void Awake()
    {
        Publish();
        foreach (var container in (ReadOnlySpan<Node>)[levelContainer, allBaseContainer, allWallContainer,
            allRoadBlockerContainer, allCoinContainer, allBoxContainer, allCarContainer, allHintPathsContainer])
            Node.Add(container);
        (limitBefore, World.FrameLimit) = (World.FrameLimit, frameRate);
    }

    double limitBefore;

    /// <summary>What the scene asked for ends with it; its tweens do so by themselves.</summary>
    protected override void OnDestroy()
    {
        if (World.FrameLimit == frameRate) World.FrameLimit = limitBefore;
    }

    protected override void Start()
    {
        After(1, DelayLowSettings);
        Coin = Preferences.GetInt(coinKey, 0);
        InitLevel();
    }

    /// <summary>The settings are those of this scene's light, and go with it.</summary>
    public void DelayLowSettings() => directinalLight.HasFineShadows = false;

    public void InitLevel()
    {
        SwapBackgroundImage();
        m_TotalLevel = allLevelDatas.Count;
        // More levels were made once: who stood beyond the highest stands at it.
        CurrentLevel = Preferences.GetInt(levelKey, 0);
        int level = course.Begin();
        if (m_TotalLevel > 0)
        {
            LevelEditor.ResetLevel(levelContainer, mainCamera.Eye, directinalLight, allBaseContainer,
                allCarContainer, allCoinContainer, allWallContainer, allBoxContainer, allRoadBlockerContainer, false);
            PlayedLevel = Pick(level);
            LevelEditor.LoadLevel(allLevelDatas[PlayedLevel], levelContainer, mainCamera.Eye, directinalLight, backgroundSprite,
                allBaseContainer, allCarContainer, allCoinContainer, allWallContainer, allBoxContainer, allRoadBlockerContainer,
                BasePrefabs, CoinPrefabs, CarPrefabs, BoxPrefabs, WallPrefabs, TriggerPrefabs, BlockerPrefabs);
            mainCamera.Rest(allLevelDatas[PlayedLevel]);
        }
        CalculateTotalDestinationCount();
        UIManager.instance?.Teach(PlayedLevel);
        AdShow();
    }

    /// <summary>Beyond the last level one of the later ones comes again, each time another.</summary>
    int Pick(int level)
    {
        if (level < m_TotalLevel) return level;
        var (from, to) = level < 150 ? (20, Math.Min(100, m_TotalLevel)) : (101, m_TotalLevel);
        if (from >= to) (from, to) = (m_TotalLevel * 2 / 3, m_TotalLevel);
        return World.Random.Next(from, to);
    }

    public void SwapBackgroundImage()
    {
        if (allBgs.Count > 0) backgroundSprite.Grass = new(allBgs[World.Random.Next(allBgs.Count)]);
    }

    public IEnumerable<CarPack> Cars => In<CarPack>(allCarContainer);

    static IEnumerable<T> In<T>(Node container) where T : class => container.Children.Select(static child => child.Get<T>()).OfType<T>();

    public void CalculateTotalDestinationCount() =>
        Arrivals.m_TotalDestinationCount += Cars.Count(static car => car.Node.Get<VuzoVuzovoTag>()!.HasTag(Tag.CAR) && car.CarType == CarType.DESTINATION_TYPE);

    static void AdShow() => AdManager.Instance?.LoadAndShowBannerAd(false, Orientation.Portrait);

    // ---- runs

    /// <summary>A new run: everything lies in its place again, and the coins of the last one are given back.</summary>
    /// <param name="_ignoreCards">the cars are on their way already</param>
    public void ResetLevel(bool _ignoreCards)
    {
        if (IsComplete) return;
        Arrivals.Begin();
        foreach (var coin in In<Coin>(allCoinContainer)) coin.Reset();
        if (!_ignoreCards) foreach (var car in Cars) car.Reset();
        foreach (var box in In<Box>(allBoxContainer)) box.Init();
        foreach (var plate in In<RoadBlockerTrigger>(allRoadBlockerContainer)) plate.Reset();
        UIManager.instance?.ShowUndoHint(false);
        UIManager.instance?.LetUndo(Cars.Any(static car => car.pathTweer is not null));
    }

    public void DriveAllCar(CarPack _except)
    {
        foreach (var car in Cars) if (car != _except) car.DriveCar();
        ResetLevel(true);
        Play(ParkingSounds.Go);
    }

    public void CarReachedDestination(CarPack _carPack)
    {
        VFXSpawner.instance?.Spawn(VFXType.DESTINATIN_EFFECT, _carPack.destination.position - new System.Numerics.Vector3(0, 0.5f, 0), SKColors.White);
        PlayDestinationReached();
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        Arrivals.Arrive();
        if (Arrivals.IsSolved) Complete();
    }

    void Complete()
    {
        int coins = m_TotalCoin - Preferences.GetInt(coinKey, 0);
        KeepCoins();
        foreach (var effect in levelDoneVfx) effect.Active = true;
        adTimeCounter++;
        LockAllInputs();
        UIManager.instance?.HideUndo();
        Play(levelCompleteClip);
        course.Won(new(true, "Level Complete!", course.IsLast ? "Continue" : "Next", course.GoOn)
        {
            Message = coins switch { 0 => "", 1 => "A coin for your purse!", _ => $"{coins} coins for your purse!" },
            Shown = mainCamera.StepAside,   // it has been heard already
        });
    }

    public void LockAllInputs()
    {
        foreach (var car in Cars) car.lockInput = true;
    }

    public void ShakeCamera() => mainCamera.Shake();

    // ---- levels

    /// <summary>After the highest one the first follows, and a word about it.</summary>
    public void LoadNextLevel()
    {
        course.Next = m_CurrentLevel + 1;
        if (m_CurrentLevel < HighestLevel) ReloadGame();
        else UIManager.instance?.ShowComingSoon();
    }

    public void ReloadGame() => frame.Restart();

    // ---- level jumps, for those who make levels

    public void ResetCurrentLevelValue()
    {
        CurrentLevel = 0;
        EmptyPurse();
    }

    public void ResetCurrentLevelValueTo50() => CurrentLevel = 49;
    public void ResetCurrentLevelValueTo100() => CurrentLevel = 99;
    public void ResetCurrentLevelValueTo150() => CurrentLevel = 149;

    /// <param name="_levelNum">counted from 1</param>
    public void ResetCurrentLevelValueTo(int _levelNum)
    {
        checkLvlAvil = _levelNum >= 0 && _levelNum <= HighestLevel + 1;
        if (!checkLvlAvil) { ToastNotification.Instance?.Show("Level out of range!", true, -1); return; }
        CurrentLevel = _levelNum - 1;
        if (_levelNum == 1) EmptyPurse();
    }

    void EmptyPurse()
    {
        Coin = 0;
        KeepCoins();
    }

    public void LoadGameWithCheck()
    {
        if (!checkLvlAvil) return;
        checkLvlAvil = false;
        ReloadGame();
    }

    // ---- sounds

    public string coinCollectClip { get; init; } = ParkingSounds.Coin;
    public string destinationReachedClip { get; init; } = ParkingSounds.Parked;
    public string levelCompleteClip { get; init; } = "match-won";
    public string carCollisionClip { get; init; } = ParkingSounds.Crash;

    public void PlayCoinCollected() => Play(coinCollectClip);
    public void PlayDestinationReached() => Play(destinationReachedClip);

    long lastCrash = -1;

    /// <summary>Two cars that meet make one crash.</summary>
    public void PlayCarCollision()
    {
        if (lastCrash == World.Frame) return;
        lastCrash = World.Frame;
        Play(carCollisionClip);
    }

    static void Play(string clip) => AudioManager.instance?.PlayAudioClip(clip, 1);

    // ---- given

    public int m_TotalDestinationCount => Arrivals.m_TotalDestinationCount;
    public int m_CarReachedDestinationCounter => Arrivals.m_CarReachedDestinationCounter;

    public string confettiClip { get; init; } = Confetti.Sound;

    public void PlayLevelComplete()
    {
        Play(levelCompleteClip);
        Play(confettiClip);
    }
}
