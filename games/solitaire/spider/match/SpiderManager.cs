namespace Spider;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Patience;
using ZoloKit.UI;

/// <summary>Tells a game from the deal to its end. The rules are a step ahead: a move is done at once and its cards fly afterwards.</summary>
public sealed class SpiderManager : Component
{
    const double cardPassSpeed = 0.22, nextDealt = 0.022, follow = 0.035;

    readonly SpiderLayout layout;
    readonly SettingsManager statistics;
    readonly MessageManager messages;
    readonly SoundManager sounds;
    readonly HintActor hintActor = new();
    readonly Particles sparks = new();
    List<Hint> hintList = [];
    int hintIndex = -1;
    bool isLost;

    public SpiderManager(SpiderTable game, Surroundings around)
    {
        this.game = game;
        (statistics, messages, sounds) = around;
        layout = new(game);
        cards = new(game.Piles, layout)
        {
            CardTapped = Tap,
            CanLift = (pile, place) => isPlayable && game.CanLift(pile, place),
            CardsLifted = ResetHintAnimation,
            FindTaker = layout.FindTaker,
            CardsDropped = (from, place, to) => Show(game.Drop(from, place, to)),
        };
        Counters = new(() => (game.scoreValue, game.moveValue)) { IsRow = true };
    }

    public SpiderTable game { get; }

    /// <summary>Whether the player may act: not during the deal, and not after a win.</summary>
    public bool isPlayable { get; private set; }

    public CardTable cards { get; }
    public UIManager Counters { get; }

    protected override void Awake()
    {
        Node.Add(cards);
        Node.Add(hintActor);
        Node.Add(sparks);
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        statistics.GamePlayed();
        cards.LayCards();
        Run(CreateGame());
    }

    IEnumerator<Wait> CreateGame()
    {
        yield return Wait.Seconds(0.15);
        game.Push54CardsToTableaus();
        Arrange(nextDealt);
        for (int row = 0; row < 6; row++)
        {
            sounds.PlaySingleCardPassSound();
            yield return Wait.Seconds(9 * nextDealt);
        }
        yield return Wait.Seconds(cardPassSpeed);
        isPlayable = true;
    }

    // ---- the player's moves

    bool Tap(Pile pile, int place)
    {
        if (!isPlayable) return false;
        ResetHintAnimation();
        bool moved = pile == game.deck ? game.Push10CardsToTableau() : game.Tap(pile, place);
        if (moved) Show(true);
        else
        {
            Counters.StartClock();
            // A stock that may not be dealt says so too.
            if (pile == game.deck || (pile.IsOpen(place) && place == pile.Count - 1)) Refuse(pile.Top!);
        }
        return moved;
    }

    void Refuse(ICard card)
    {
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        cards.Refuse(card);
    }

    public void ExecuteUndo()
    {
        if (!isPlayable || !game.ExecuteUndo()) return;
        ResetHintAnimation();
        sounds.PlaySingleCardSnapSound();
        Arrange(0);
    }

    void Show(bool changed)
    {
        if (!changed) return;
        ResetHintAnimation();
        sounds.PlaySingleCardPassSound();
        Counters.StartClock();
        int runs = game.emptyDeck.Count;
        Arrange(follow);
        if (game.emptyDeck.Cards.Exists(game.LastChanged.ContainsKey))
            for (int i = 0; i < SpiderTable.RunLength; i++) After(follow * (i + 1), sounds.PlaySingleCardPassSound);
        if (runs > 0 && game.LastChanged.TryGetValue(game.emptyDeck.Top!, out int last)) After(cardPassSpeed + follow * last, () => sparks.Burst(Spray.Sparks, layout.PlaceOf(game.emptyDeck, runs - 1)));
        if (game.IsGameWin) UpdateGameWin();
        else if (game.IsGameLost is { } reason) UpdateGamelost(reason);
    }

    /// <param name="next">seconds between what moved and what followed from it</param>
    void Arrange(double next) => cards.Arrange(cardPassSpeed, card => next * game.LastChanged.GetValueOrDefault(card));

    // ---- hints

    /// <summary>Shows one possible move after another; without any it points at the stock.</summary>
    public void StartHintAnimation()
    {
        if (!isPlayable) return;
        Counters.DoTimePenalty();
        if (hintIndex < 0) hintList = game.GenerateHintList();
        if (hintList.Count > 0)
        {
            hintIndex = (hintIndex + 1) % hintList.Count;
            var hint = hintList[hintIndex];
            Pile from = game.Tableaus[hint.srcTableauIndex - 1], to = game.Tableaus[hint.dstTableauIndex - 1];
            hintActor.Show(from.Cards[hint.srcChildID..], layout.PlaceOf(from, hint.srcChildID), layout.PlaceOf(to, to.Count), layout.Step);
        }
        else if (game.deck.Count > 0) hintActor.Show([], layout.PlaceOf(game.deck, game.deck.Count - 1), layout.PlaceOf(game.Tableaus[4], game.Tableaus[4].Count), 0);
    }

    void ResetHintAnimation()
    {
        hintIndex = -1;
        hintActor.Hide();
    }

    // ---- the end

    /// <summary>Booked before anything is shown; nothing can be played afterwards, so it happens once.</summary>
    void UpdateGameWin()
    {
        isPlayable = false;
        Counters.StopClock();
        statistics.GameWon(game.scoreValue, game.moveValue, Counters.GetTime());
        After(1, () =>
        {
            sounds.PlayGameWin();
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
            messages.gameWinPanel.Show(game.scoreValue, Counters.GetTime(), game.moveValue, "All eight runs are off the table.", won: true);
        });
    }

    /// <summary>The player may still take moves back and go on.</summary>
    void UpdateGamelost(string reason)
    {
        Counters.StopClock();
        if (!isLost)
        {
            isLost = true;
            statistics.GameLost(game.scoreValue);
        }
        sounds.PlayGameLose();
        messages.gameOverPanel.Show(game.scoreValue, Counters.GetTime(), game.moveValue, reason, won: false);
    }

    /// <summary>A new game; one that has begun asks first.</summary>
    public void StartAgain()
    {
        if (game.moveValue == 0) PatienceScene.ReloadScene();
        else HubQuestion.BeforeRestart(PatienceScene.ReloadScene);
    }
}
