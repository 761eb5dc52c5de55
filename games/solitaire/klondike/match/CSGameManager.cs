namespace ClassicSolitaire;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Patience;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>
/// Tells a game from the deal to its end. The rules are always a step ahead: a move is done at once and its cards fly
/// afterwards, so the next move never waits for them.
/// </summary>
public sealed class CSGameManager : Component
{
    const double cardPassSpeed = 0.2, nextDealt = 0.035, nextFinished = 0.055, follow = 0.09;

    readonly KlondikeLayout layout;
    readonly HintManager hints;
    readonly SettingsManager statistics;
    readonly MessageManager messages;
    readonly SoundManager sounds;
    readonly Particles sparks = new();
    readonly Button deckBg = new("Turn over");
    bool isLost;

    public CSGameManager(Klondike game, Surroundings around)
    {
        this.game = game;
        (statistics, messages, sounds) = around;
        layout = new(game);
        hints = new(game, layout);
        cards = new(game.Piles, layout)
        {
            CardTapped = Tap,
            CanLift = (pile, place) => isPlayable && game.CanLift(pile, place),
            CardsLifted = hints.ResetHintAnimation,
            FindTaker = layout.FindTaker,
            CardsDropped = (from, place, to) => Show(game.Drop(from, place, to)),
        };
        Counters = new(() => (game.GetScoreValue, game.moveValue));
        autoCompleteBtn = new PushButton("Finish", Palette.Marigold, AutoCompleteButtonPress, width: 124, height: 84);
        deckBg.Clicked = SwapAllCardsFromemptyDeckToDeck;
        deckBg.Add(Texts.Sign("restart", 52, Palette.Gold)).At(layout.CardSize / 2).Faded(0.7f);
    }

    /// <summary>All that the table shows.</summary>
    public Klondike game { get; }

    /// <summary>Whether the player may act: not while cards are dealt or a solved game finishes itself, and not after a win.</summary>
    public bool isPlayable { get; private set; }

    public CardTable cards { get; }
    public UIManager Counters { get; }
    /// <summary>Plays the rest of a solved game.</summary>
    public PushButton autoCompleteBtn { get; }

    protected override void Awake()
    {
        Node.Add(deckBg).Sized(layout.CardSize.X, layout.CardSize.Y).At(layout.PlaceOf(game.deck, 0)).Hidden();
        Node.Add(cards);
        Node.Add(autoCompleteBtn).At(172, 287).Hidden();
        Node.Add(hints.hintActor);
        Node.Add(sparks);
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    // ---- the deal

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        statistics.GamePlayed();
        cards.LayCards();
        Run(InitGame());
    }

    IEnumerator<Wait> InitGame()
    {
        yield return Wait.Seconds(0.15);
        game.AddCardsToLowerSlots();
        Arrange(nextDealt);
        for (int row = 0; row < 7; row++)
        {
            sounds.PlaySingleCardPassSound();
            yield return Wait.Seconds(4 * nextDealt);
        }
        yield return Wait.Seconds(cardPassSpeed);
        game.TurnUpDealtCards();
        Arrange(0);
        yield return Wait.Seconds(cardPassSpeed);
        game.TakeDealtAces();
        Arrange(follow);
        isPlayable = true;
    }

    // ---- the player's moves

    bool Tap(Pile pile, int place)
    {
        if (!isPlayable) return false;
        hints.ResetHintAnimation();
        bool moved = game.Tap(pile, place);
        if (moved) Show(true);
        else
        {
            Counters.StartClock();
            if (pile.IsOpen(place) && place == pile.Count - 1) Refuse(pile.Top!);
        }
        return moved;
    }

    void Refuse(ICard card)
    {
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        cards.Refuse(card);
    }

    /// <summary>The place of the empty stock was tapped.</summary>
    void SwapAllCardsFromemptyDeckToDeck()
    {
        if (isPlayable) Show(game.SwapAllCardsFromemptyDeckToDeck());
    }

    public void ExecuteUndo()
    {
        if (!isPlayable || !game.ExecuteUndo()) return;
        hints.ResetHintAnimation();
        sounds.PlaySingleCardPassSound();
        Arrange(0);
    }

    /// <summary>Plays what the last change has done.</summary>
    void Show(bool changed)
    {
        if (!changed) return;
        hints.ResetHintAnimation();
        sounds.PlaySingleCardPassSound();
        Counters.StartClock();
        Arrange(follow);
        Sparkle(follow);
        if (game.IsGameWin) UpdateGameWin();
    }

    /// <param name="next">seconds between what moved and what followed from it</param>
    void Arrange(double next)
    {
        cards.Arrange(cardPassSpeed, card => next * game.LastChanged.GetValueOrDefault(card));
        deckBg.Active = game.deck.Count == 0 && game.emptyDeck.Count > 0;
        autoCompleteBtn.Active = isPlayable && game.CanFinish;
    }

    void Sparkle(double next)
    {
        foreach (var pile in game.UpperSlots)
            foreach (var card in pile.Cards)
                if (game.LastChanged.TryGetValue(card, out int step))
                    After(cardPassSpeed + next * step, () => sparks.Burst(Spray.Sparks, layout.PlaceOf(pile, 0)));
    }

    // ---- hints

    /// <summary>Shows the next hint. This is also where a lost game is noticed.</summary>
    public void StartHintAnimation()
    {
        if (!isPlayable) return;
        Counters.DoTimePenalty();
        hints.StartHintAnimation();
        if (game.IsGameLost) UpdateGamelost();
    }

    // ---- the end

    void AutoCompleteButtonPress()
    {
        if (!isPlayable || !game.AutoTakeGCACards()) return;
        hints.ResetHintAnimation();
        Counters.StartClock();
        Arrange(nextFinished);
        Sparkle(nextFinished);
        int count = game.LastChanged.Count;
        for (int i = 0; i < count; i++) After(i * nextFinished, sounds.PlaySingleCardPassSound);
        UpdateGameWin(count * nextFinished);
    }

    /// <summary>Booked before anything is shown; nothing can be played afterwards, so it happens once.</summary>
    /// <param name="flight">seconds until the last card leaves</param>
    void UpdateGameWin(double flight = 0)
    {
        isPlayable = false;
        Counters.StopClock();
        float best = statistics.GetPlayerData().leastTimeTaken, time = Counters.GetTime();
        statistics.GameWon(game.GetScoreValue, game.moveValue, time);
        SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, -1);
        string text = $"BEST TIME: {(best > 0 ? UIManager.GetTimeString(best) : "-")}\nCURRENT TIME: {UIManager.GetTimeString(time)}";
        After(flight + 2 * cardPassSpeed, () =>
        {
            sounds.PlayGameWin();
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
            messages.gameWinPanel.Show(game.GetScoreValue, time, game.moveValue, text, won: true);
        });
    }

    /// <summary>The player may still take moves back and go on.</summary>
    void UpdateGamelost()
    {
        hints.ResetHintAnimation();
        Counters.StopClock();
        if (!isLost)
        {
            isLost = true;
            statistics.GameLost(game.GetScoreValue);
            SystemAnalyticsHandler.OnGameComplete(-1, GameModes.GMODE_1P, -1);
        }
        sounds.PlayGameLose();
        messages.gameOverPanel.Show(game.GetScoreValue, Counters.GetTime(), game.moveValue, "No more moves!", won: false);
    }

    /// <summary>A new game; one that has begun asks first.</summary>
    public void StartAgain()
    {
        if (game.moveValue == 0) PatienceScene.ReloadScene();
        else HubQuestion.BeforeRestart(PatienceScene.ReloadScene);
    }
}
