namespace IndianRummy;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Rummy;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Plays a game from the ante to the standings.</summary>
public sealed class IndianRummyGameManager : Component
{
    const string chipsKey = "indianrummychips";
    const int firstChips = 100;
    const double afterDiscard = 0.8, afterDrop = 0.5;

    // The player's turn, step by step.
    enum Step { Waiting, Draw, Discard, Done }

    IndianRummyTable table = null!;
    Step step;
    double passOn;
    bool isGameOver, isCardMoving;

    public required IndianRummyUIManager Screen { get; init; }
    /// <summary>How many sit at this table.</summary>
    public required int SeatCount { get; init; }

    public IndianRummyPlayer Human => table.players[0];

    /// <summary>The seats by what their hands cost now, the cheapest first.</summary>
    public List<IndianRummyPlayer> Standings => table.Standings();
    int Position => Standings.FindIndex(static seat => seat.playerIndex == 0) + 1;

    static int Chips => Preferences.GetInt(chipsKey, firstChips);

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        table = new(SeatCount, World.Random);
        if (Chips <= 0) SaveChips(firstChips);
        Screen.Balance.Show(Chips);
        Screen.Pot.Show(0);
        Bind();
        UpdateButtons();
        Run(Play());
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    static void SaveChips(int chips)
    {
        Preferences.SetInt(chipsKey, chips);
        Preferences.SaveAside();
    }

    void ChipsUpdate(int change)
    {
        SaveChips(Chips + change);
        Screen.Balance.Show(Chips, 0.4);
    }

    static void Sound(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
    static CommonCardGameAudioClipDB? Clips => CommonCardGameAudioClipDB.instance;

    // ---- the course of the game

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(0.2);
        yield return Wait.For(ChipsMove());
        yield return Wait.Seconds(0.3);
        yield return Wait.For(CardDistribution());
        yield return Wait.For(SetJokerCard());
        while (!isGameOver)
        {
            yield return Wait.For(table.Current is IndianRummyBot bot ? BotTurn(bot) : PlayerTurn());
            table.NextPlayer();
        }
        yield return Wait.For(ShowScoreBoard());
    }

    /// <summary>Everybody pays into the pot, one after the other.</summary>
    IEnumerator<Wait> ChipsMove()
    {
        for (int seat = 0; seat < table.players.Count; seat++)
        {
            if (seat == 0) ChipsUpdate(-IndianRummyTable.Ante);
            yield return Wait.For(FlyChip(Screen.PlaceOf(seat), Screen.Pot.CanvasCentre));
            Screen.Pot.Show((seat + 1) * IndianRummyTable.Ante);
        }
    }

    IEnumerator<Wait> FlyChip(Vector2 from, Vector2 to)
    {
        var chip = Screen.Table.Add(new Image("table/chips/chip-10")).Sized(50, 50);
        chip.CanvasPosition = from;
        chip.MoveOnCanvas(to, 0.5).Ease(Ease.InOutCubic);
        yield return Wait.Seconds(0.5);
        chip.Destroy();
    }

    IEnumerator<Wait> CardDistribution()
    {
        table.CardDistribution();
        SystemAnalyticsHandler.OnGameStarted(Mode, -1);
        Screen.Table.ShowClosed(80);
        Sound(Clips?.CARD_SORT);
        for (int seat = 1; seat < table.players.Count; seat++)
            for (int i = 0; i < 5; i++)
                Screen.Table.GiveAway(Screen.Table.FromClosed(table.players[seat].playerCards[i]), Screen.PlaceOf(seat), delay: 0.1 * seat + 0.05 * i);
        yield return Wait.Seconds(0.2 * table.players.Count);
        // Those above the piles, between the first and the last, have no room for it.
        RummyTable.ShowFan(Screen.Seats[1], new(-136, 14), new(0, 160));
        RummyTable.ShowFan(Screen.Seats[^1], new(136, 14), new(0, 160));

        Sound(Clips?.CARD_DEALONEBYONE);
        foreach (var card in Human.playerCards) Screen.Hand.Take(card, Screen.Table.FromClosed(card));
        Screen.Hand.IsOpen = false;
        Screen.Hand.Lay([Human.playerCards], []);
        yield return Wait.Seconds(0.4);
        foreach (var card in Human.playerCards)
        {
            Screen.Hand.ViewOf(card).Flip(0.2f);
            yield return Wait.Seconds(0.03);
        }
        Sound(Clips?.CARD_SORT);
        yield return Wait.Seconds(0.3);
        Screen.Hand.IsOpen = true;
        ShowHand();
    }

    IEnumerator<Wait> SetJokerCard()
    {
        yield return Wait.Seconds(0.3);
        var first = table.Deck.OpenCard!;
        Sound(Clips?.CARD_DEAL);
        Screen.Table.ToOpen(first, Screen.Table.FromClosed(first), table.Deck.openCardDeck);
        yield return Wait.Seconds(0.6);
        table.SetJokerCard();
        yield return Wait.For(Screen.Table.MakeJokerCard(table.Deck.fixedJokerCard!));
        Screen.Table.ShowWild(first);
        foreach (var card in Human.playerCards) ((RummyCardView)Screen.Hand.ViewOf(card)).IsWild = IndianRummyCard.IsMarked(card);
        if (step == Step.Waiting) ShowHand();
        yield return Wait.Seconds(0.5);
    }

    IEnumerator<Wait> BotTurn(IndianRummyBot bot)
    {
        int seat = bot.playerIndex;
        MarkTurn(seat, true);
        Screen.Loader(seat).StartLoad(null);
        yield return Wait.Seconds(1);
        Screen.Loader(seat).StopLoad();

        var open = table.Deck.OpenCard;
        if (bot.AI_GetDeckCard(table.Deck) is { } drawn)
        {
            Sound(Clips?.CARD_DEAL);
            Screen.Table.GiveAway(drawn == open ? Screen.Table.FromOpen(drawn) : Screen.Table.FromClosed(drawn), Screen.PlaceOf(seat));
            Screen.Table.ShowClosed(table.Deck.hideCardDeck.Count);
        }
        yield return Wait.Seconds(1.5);

        Sound(Clips?.CARD_DEAL);
        var card = bot.AI_SelectCard();
        table.Discard(bot, card);
        Screen.Table.ToOpen(card, Screen.Table.FromSeat(card, Screen.PlaceOf(seat)), table.Deck.openCardDeck);
        MarkTurn(seat, false);
        if (bot.HasWon) GameOverNow();
        yield return Wait.Seconds(0.3 + afterDiscard);
    }

    /// <summary>The seat is marked until its card lies there.</summary>
    void MarkTurn(int seat, bool isOn)
    {
        Screen.Loader(seat).ShowGlow(isOn);
        Screen.Loader(seat).SetIndicator(isOn);
    }

    /// <summary>Somebody has won: from now on no hand changes any more.</summary>
    void GameOverNow()
    {
        isGameOver = true;
        ZoloKit.GameManagementSystem.ServerManager.Instance?.Decide(Position);
        Screen.Hand.IsOpen = false;
        Screen.Hand.ChooseNone();
        UpdateButtons();
    }

    IEnumerator<Wait> PlayerTurn()
    {
        step = Step.Draw;
        Screen.Hand.ChooseNone();
        Screen.Table.CardGlowActive(true);
        Screen.Loader(0).loader!.Filled = 1;   // this turn has no end of its own
        Screen.OwnSeat.Say("Draw a card");
        Sound(Clips?.CLIENT_TURN);
        UpdateButtons();
        yield return Wait.Until(() => step == Step.Done || isGameOver);
        step = Step.Waiting;
        Screen.Table.CardGlowActive(false);
        Screen.Loader(0).StopLoad();
        Screen.OwnSeat.Say("");
        UpdateButtons();
        yield return Wait.Seconds(passOn);
    }

    IEnumerator<Wait> ShowScoreBoard()
    {
        Sound(Clips?.TRUMP_BREAK);
        var standings = Standings;
        int winner = standings[0].playerIndex;
        Log.Info($"MatchCompleteWithPositionAndTotalPlayer pos  : {Position}");
        SystemAnalyticsHandler.OnGameComplete(Position, Mode, -1);
        if (winner == 0) Screen.Balance.Show(Chips, 0.4);
        Screen.Caption.Say(winner == 0 ? EndPanel.TitleOf(Ending.Won) : Screen.View(winner).AvatarName!.Text + " wins", 3);
        Screen.Loader(winner).ShowTopScorerIndication(true, false);
        Screen.View(winner).SetParticle(true);
        Screen.Pot.Show(0, 0.4);
        AudioManager.instance?.PlayAudioClip("chips", 1);
        yield return Wait.For(FlyChip(Screen.Pot.CanvasCentre, Screen.PlaceOf(winner)));
        yield return Wait.Seconds(2);
        Screen.Standings.Show(standings, Screen.View);
    }

    GameModes Mode => table.players.Count is >= 1 and <= 6 and var seats ? GameModes.GMODE_1P + seats - 1 : GameModes.NONE;

    // ---- the player's hand

    void Bind()
    {
        Screen.Table.ClosedTapped = () => Draw(isOpen: false);
        Screen.Table.OpenTapped = () => Draw(isOpen: true);
        Screen.Hand.CardTapped = card =>
        {
            Screen.Hand.Choose(card);
            UpdateButtons();
        };
        Screen.Hand.CardMoved = (card, group, place) =>
        {
            if (!isGameOver) Human.MoveCard((IndianRummyCard)card, group, place);   // it may have been in the hand when somebody won
            ShowHand();
        };
        Screen.Hand.CardDropped = (card, place) =>
        {
            if (!Screen.Table.IsOverOpenPile(place)) return false;
            if (step != Step.Discard || isCardMoving)
            {
                Screen.Hand.Refuse(card);
                return false;
            }
            Discard((IndianRummyCard)card, afterDrop, isDragged: true);
            return true;
        };
        Screen.GroupButton.Clicked = () =>
        {
            Human.CreateGroup([.. Screen.Hand.Chosen.Cast<IndianRummyCard>()]);
            Sound(Clips?.CARD_SORT);
            ShowHand();
        };
        Screen.ShowButton.Clicked = Screen.DiscardButton.Clicked = () =>
        {
            if (step == Step.Discard && Screen.Hand.Chosen.Count == 1) Discard((IndianRummyCard)Screen.Hand.Chosen.First(), 0.3 + afterDiscard);
        };
        Screen.DropButton.Clicked = () =>
            ConfirmationPanel.instance?.ShowConfirmationPanel("Are you sure you want to drop the match?", Restart, null, "Yes", "No", "Confirm");
    }

    public static void Restart() => Hub.Instance?.RestartCurrentGameLevel();

    void Draw(bool isOpen)
    {
        if (step != Step.Draw || isGameOver || (isOpen ? table.Deck.GetOpenDeckCard() : table.Deck.GetHideDeckCard()) is not { } card) return;
        step = Step.Discard;
        isCardMoving = true;
        Screen.Table.CardGlowActive(false);
        Screen.Table.ShowClosed(table.Deck.hideCardDeck.Count);
        Screen.OwnSeat.Say("Discard a card");
        Sound(Clips?.CARD_DEAL);
        var view = isOpen ? Screen.Table.FromOpen(card) : Screen.Table.FromClosed(card);
        if (view.Flipped) view.Flip(0.25f);
        Human.AddCard(card);
        Screen.Hand.Take(card, view);
        ShowHand();
        After(0.25, () =>
        {
            isCardMoving = false;
            UpdateButtons();
        });
    }

    void Discard(IndianRummyCard card, double pause, bool isDragged = false)
    {
        step = Step.Done;
        passOn = pause;
        Sound(Clips?.CARD_DEAL);
        var view = Screen.Hand.Release(card, Screen.Table);
        table.Discard(Human, card, isDragged);
        Screen.Table.ToOpen(card, view, table.Deck.openCardDeck);
        ShowHand();
    }

    /// <summary>Lays the hand out as it is grouped now, with what that is worth. Thirteen cards without a point end the game.</summary>
    void ShowHand()
    {
        Screen.Hand.Lay(Human.allCards, IndianRummyUIManager.NamesOf(Human));
        Screen.OwnSeat.ShowPoints(Human.Score);
        UpdateButtons();
        if (!Human.HasWon || isGameOver) return;
        Log.Info("Game Over   Win  :   0");
        GameOverNow();
        // Whoever leaves before the standings keeps the pot, and nothing can spoil the hand any more.
        SaveChips(Chips + IndianRummyTable.Ante * table.players.Count);
    }

    void UpdateButtons()
    {
        int chosen = Screen.Hand.Chosen.Count;
        bool one = chosen == 1 && step == Step.Discard && !isCardMoving && !isGameOver;
        Screen.GroupButton.Enabled = chosen >= 2 && !isGameOver;
        Screen.DiscardButton.Enabled = one;
        Screen.ShowButton.Enabled = one && (IndianRummyCard)Screen.Hand.Chosen.First() is var card && (Human.Score == card.point || Human.WinsWithout(card));
        Screen.DropButton.Enabled = !isGameOver;
    }
}
