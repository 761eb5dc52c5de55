namespace ClassicSolitaire;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Patience;

/// <summary>The course of Klondike: deal, stock, the end that plays itself.</summary>
public sealed class CSGameManager : PatienceManager
{
    const double cardPassSpeed = 0.2, nextDealt = 0.035, nextFinished = 0.055;

    readonly KlondikeLayout layout;
    readonly Func<IEnumerable<CS_CARD>> nextPack;
    readonly Button deckBg = new("Turn over");

    /// <param name="nextPack">the pack of each further game</param>
    public CSGameManager(Klondike game, KlondikeLayout layout, Surroundings around, Func<IEnumerable<CS_CARD>> nextPack) : base(game, layout, around)
    {
        (this.game, this.layout, this.nextPack) = (game, layout, nextPack);
        autoCompleteBtn = new PushButton("Finish", Palette.Marigold, AutoCompleteButtonPress, width: 124, height: 84);
        deckBg.Clicked = SwapAllCardsFromemptyDeckToDeck;
        deckBg.Size = layout.CardSize;
        deckBg.Add(Texts.Sign("restart", 52, Palette.Gold)).At(layout.CardSize / 2).Faded(0.7f);
    }

    /// <summary>All that the table shows.</summary>
    public Klondike game { get; }

    /// <summary>Plays the rest of a solved game.</summary>
    public PushButton autoCompleteBtn { get; }

    protected override (double Pass, double Follow) Pace => (cardPassSpeed, 0.09);

    protected override void Awake()
    {
        Node.Add(deckBg).Hidden();
        base.Awake();
        Node.Add(autoCompleteBtn).Hidden();
        cards.CountedPile = game.deck;
    }

    protected override void ReportStart() => CSAnalytics.GameStart();

    protected override void ReportEnd(bool isWon)
    {
        if (isWon) CSAnalytics.GameWin();
        else CSAnalytics.GameLose();
    }

    protected override void Gather() => game.Gather(nextPack());

    protected override IEnumerator<Wait> InitGame()
    {
        game.AddCardsToLowerSlots();
        Arrange(nextDealt);
        for (int row = 0; row < 7; row++)
        {
            Around.Sounds.PlaySingleCardPassSound();
            yield return Wait.Seconds(4 * nextDealt);
        }
        yield return Wait.Seconds(cardPassSpeed);
        game.TurnUpDealtCards();
        Arrange(0);
        yield return Wait.Seconds(cardPassSpeed);
        game.TakeDealtAces();
        Arrange(Pace.Follow);
        if (game.LastChanged.Count > 0) Around.Sounds.PlaySingleCardPassSound();
        Celebrate();
    }

    /// <summary>The place of the empty stock was tapped. A double click on its last card leaves that to be seen.</summary>
    void SwapAllCardsFromemptyDeckToDeck()
    {
        if (isPlayable && !World.Input.IsSecondClick) Show(game.SwapAllCardsFromemptyDeckToDeck());
    }

    protected override Pile? FindTaker(Pile from, int place, Vector2 middle) => layout.FindTaker(from, place, middle);

    protected override void UpdateTable()
    {
        base.UpdateTable();
        deckBg.Position = layout.PlaceOf(game.deck, 0);
        // It stays under the cards, or a quick click after it would be left out: that one draws.
        deckBg.Active = game.deck.Count + game.emptyDeck.Count > 0;
        deckBg.TakesInput = game.deck.Count == 0;
        UpdateGameCompleteAnimation();
    }

    protected override void Celebrate() => Celebrate(Pace.Follow);

    /// <summary>Sparks for each card that has come to a foundation. One that followed by itself is heard too, and an Ace is felt.</summary>
    void Celebrate(double next)
    {
        foreach (var pile in game.UpperSlots)
            foreach (var card in pile.Cards)
            {
                if (!game.LastChanged.TryGetValue(card, out int step)) continue;
                if (step > 0) After(next * step, Around.Sounds.PlaySingleCardPassSound);
                After(cardPassSpeed + next * step, () =>
                {
                    Sparks.Burst(Spray.Sparks, layout.PlaceOf(pile, 0));
                    if (card.Value == CSOrder.Ace) VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
                });
            }
    }

    // ---- hints

    /// <summary>The moves, and at last the stock: to draw, or to turn the waste over, if that brings a card that fits somewhere.</summary>
    protected override IReadOnlyList<Suggestion> GenerateHints()
    {
        var (stock, waste) = (game.deck, game.emptyDeck);
        return [.. game.HintsThatLeadOn
            .Select(hint => new Suggestion(game.GetPile(hint.src, hint.srcIndex), hint.srcChildId, game.GetPile(hint.dst, hint.dstIndex), hint.dstChildId)),
            .. game.IsDeckWorthTurning
                ? (Suggestion[])[stock.Count > 0 ? new(stock, 0, waste, Math.Max(0, waste.Count - 1)) : new(waste, waste.Count - 1, stock, 0)]
                : []];
    }

    /// <summary>Only a hint that is shown costs time. This is also where a lost game is noticed.</summary>
    protected override void HintAsked(bool isShown)
    {
        if (isShown) Counters.DoTimePenalty();
        if (!UpdateGamelost() && !isShown) Say("Move part of a run, or take a card back from the Aces.");
    }

    // ---- the end

    protected override string? IsGameLost => game.IsGameLost ? "No more moves!" : null;

    protected override string TextOfWin
    {
        get
        {
            float best = Around.Statistics.GetPlayerData().leastTimeTaken;
            return best > 0 && best <= Counters.GetTime() ? "BEST TIME: " + UIManager.GetTimeString(best) : "Your best time!";
        }
    }

    /// <summary>Offers to finish a solved game.</summary>
    void UpdateGameCompleteAnimation()
    {
        autoCompleteBtn.Active = isPlayable && game.CanFinish;
        autoCompleteBtn.Position = layout.PlaceOf(game.emptyDeck, 0);
    }

    void AutoCompleteButtonPress()
    {
        if (!isPlayable || !game.AutoTakeGCACards()) return;
        Counters.StartClock();
        Arrange(nextFinished);
        Around.Sounds.PlaySingleCardPassSound();
        Celebrate(nextFinished);
        double flight = game.LastChanged.Count * nextFinished + cardPassSpeed;
        After(flight, static () => VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM));
        UpdateGameWin(flight);
    }
}
