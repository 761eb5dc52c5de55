namespace IndianRummy;

using Zolo.Engine;
using Zolo.Rummy;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using static Zolo.Rummy.RummyScreen;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Plays a game from the ante to the standings.</summary>
public sealed class IndianRummyGameManager : Component, IMatchInPlay
{
    IndianRummyTable table = null!;
    IndianRummyProfileMenu chips = null!;
    IndianRummyInputManager input = null!;

    public required IndianRummyUIManager Screen { get; init; }
    /// <summary>How many sit at this table.</summary>
    public required int SeatCount { get; init; }

    public IndianRummyPlayer Human => table.players[0];

    /// <summary>The seats by what their hands cost now, the cheapest first.</summary>
    public List<IndianRummyPlayer> Standings => table.Standings();

    /// <summary>Who has won keeps the pot; until then the player's part of it is at stake.</summary>
    public bool IsMatchRunning => table is { isGameOver: false };

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        table = new(SeatCount, World.Random);
        chips = new(Screen.Balance);
        Screen.Pot.Show(0);
        input = new(Screen, table, won: WinPot);
        Run(Play());
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    public static void Restart() => Hub.Instance?.RestartCurrentGameLevel();

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(0.2);
        yield return Wait.For(ChipsMove());
        yield return Wait.Seconds(0.3);
        yield return Wait.For(CardDistribution());
        yield return Wait.For(SetJokerCard());
        while (!table.isGameOver)
        {
            yield return Wait.For(table.Current is IndianRummyBot bot ? BotTurn(bot) : PlayerTurn());
            table.NextPlayer();
        }
        yield return Wait.For(ShowScoreBoard());
    }

    // ---- before the first turn

    /// <summary>Everybody pays into the pot, one after the other.</summary>
    IEnumerator<Wait> ChipsMove()
    {
        for (int seat = 0; seat < table.players.Count; seat++)
        {
            if (seat == 0) chips.ChipsUpdate(-IndianRummyTable.Ante);
            yield return Wait.For(Screen.FlyChip(Screen.PlaceOf(seat), Screen.Pot.CanvasCentre));
            Screen.Pot.Show((seat + 1) * IndianRummyTable.Ante);
        }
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
        input.ShowHand();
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
        input.ShowHand();
        yield return Wait.Seconds(0.5);
    }

    // ---- turns

    IEnumerator<Wait> PlayerTurn()
    {
        Screen.Hand.ChooseNone();
        Screen.Loader(0).loader!.Filled = 1;   // this turn has no end of its own
        Screen.OwnSeat.Say("Draw a card");
        Sound(Clips?.CLIENT_TURN);
        input.SetInputActive(true);
        yield return Wait.Until(() => !input.IsTurn || table.isGameOver);
        input.SetInputActive(false);
        Screen.Loader(0).StopLoad();
        Screen.OwnSeat.Say("");
        yield return Wait.Seconds(input.PassOn);
    }

    IEnumerator<Wait> BotTurn(IndianRummyBot bot)
    {
        int seat = bot.playerIndex;
        Screen.MarkTurn(seat, true);
        Screen.Loader(seat).StartLoad(null);
        yield return Wait.Seconds(1);
        Screen.Loader(seat).StopLoad();

        var open = table.Deck.OpenCard;
        if (bot.AI_GetDeckCard(table.Deck) is { } drawn)
        {
            Screen.DrawToSeat(seat, drawn, isOpen: drawn == open);
            Screen.Table.ShowClosed(table.Deck.hideCardDeck.Count);
        }
        yield return Wait.Seconds(1.5);

        var card = bot.AI_SelectCard();
        table.Discard(bot, card);
        Screen.DiscardFromSeat(seat, card, table.Deck.openCardDeck);
        Screen.MarkTurn(seat, false);
        if (bot.HasWon) GameOverNow();
        yield return Wait.Seconds(IndianRummyInputManager.AfterDiscard);
    }

    // ---- the end

    void GameOverNow()
    {
        table.GameOverNow();
        ServerManager.Instance?.Decide(table.Position);
        Screen.Hand.IsOpen = false;
        Screen.Hand.ChooseNone();
        input.UpdateButtons();
    }

    /// <summary>The player has won. Whoever leaves before the standings keeps the pot, and nothing can spoil the hand any more.</summary>
    void WinPot()
    {
        Log.Info("Game Over   Win  :   0");
        GameOverNow();
        chips.Win(IndianRummyTable.Ante * table.players.Count);
    }

    IEnumerator<Wait> ShowScoreBoard()
    {
        Sound(Clips?.TRUMP_BREAK);
        int winner = Standings[0].playerIndex;
        Log.Info($"MatchCompleteWithPositionAndTotalPlayer pos  : {table.Position}");
        SystemAnalyticsHandler.OnGameComplete(table.Position, Mode, -1);
        if (winner == 0) chips.ShowChips();
        Screen.Caption.Say(winner == 0 ? EndPanel.TitleOf(Ending.Won) : Screen.View(winner).AvatarName!.Text + " wins", 3);
        Screen.Loader(winner).ShowTopScorerIndication(true, false);
        Screen.View(winner).SetParticle(true);
        Screen.Pot.Show(0, 0.4);
        AudioManager.instance?.PlayAudioClip("chips", 1);
        yield return Wait.For(Screen.FlyChip(Screen.Pot.CanvasCentre, Screen.PlaceOf(winner)));
        yield return Wait.Seconds(2);
        Screen.Standings.Show(Standings, Screen.View);
    }

    GameModes Mode => table.players.Count is >= 1 and <= 6 and var seats ? GameModes.GMODE_1P + seats - 1 : GameModes.NONE;
}
