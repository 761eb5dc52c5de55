namespace PokerCardGame;

using System.Globalization;
using NineCardGame;
using Zolo.CardKit;
using Zolo.Engine;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Plays hand after hand at the table, until the player leaves. The chips live as long as the visit.</summary>
public sealed class PokerGame : Component
{
    const double turnTime = 20;

    static readonly FilmReward refill = new("Sorry, ad not available now. Try Later!", IsGenerous: true);

    PokerTable table = null!;
    (PlayerActions Action, int Raise)? chosen;
    bool isRefilled;

    public required UIManager Screen { get; init; }
    public required PokerPlayerVisual[] Seats { get; init; }
    public required PokerCardPool Cards { get; init; }
    public required PotManager Pots { get; init; }
    public required HandStrengthMeter Meter { get; init; }
    public required FlyingChips Chips { get; init; }

    public PokerTable Table => table;

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        table = new(World.Random);
        for (int seat = 0; seat < Seats.Length; seat++) Seats[seat].ShowChips(table.Seats[seat].Chips);
        Screen.Chosen = (action, raise) => chosen ??= (action, raise);
        Screen.Limits = () => (Math.Min(PokerTable.MinBet, table.GetMaxBetValue(0)), table.GetMaxBetValue(0), table.Pot);
        Run(Play());
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    void Announce(string text) => Screen.SetNotificationText(text);
    static void Sound(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
    static string Text(int number) => number.ToString("N0", CultureInfo.InvariantCulture);
    string NameOf(int seat) => seat == 0 ? "You have" : ProfileLoader.instance?.GetNameByIndex(seat) + " has";

    // ---- hand after hand

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(2.5);
        while (true)
        {
            SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
            yield return Wait.For(CheckChips());
            yield return Wait.For(ShowWaitForPlayers());
            yield return Wait.For(StartDealing());
            while (!table.IsUncontested && table.State != PlayerGameState.SHOWDOWN) yield return Wait.For(table.Current >= 0 ? Turn() : MoveToNextState());
            yield return Wait.For(EndHand());
        }
    }

    /// <summary>Who is broke gets fresh chips; the player has to ask for them.</summary>
    IEnumerator<Wait> CheckChips()
    {
        var bots = table.Seats.Skip(1).ToList();
        bool allBroke = bots.TrueForAll(static seat => seat.Chips == 0);
        if (table.Seats[0].Chips == 0)
        {
            Announce("You have No chips Left");
            isRefilled = false;
            Screen.m_getMoreChipsPanel.Open();
            yield return Wait.Until(() => isRefilled);
            Screen.m_getMoreChipsPanel.Close();
            Announce("Reinitializing Table for you");
            Refill(table.Seats[0]);
            yield return Wait.Seconds(1.5);
        }
        else if (allBroke)
        {
            Announce("No opponent left with chips.");
            yield return Wait.Seconds(1.5);
            Announce("Reinitializing Table");
        }
        if (allBroke || isRefilled) table.ReinitializeVariables();
        bool waits = allBroke || isRefilled;
        isRefilled = false;
        foreach (var bot in bots) if (bot.Chips == 0) Refill(bot);
        if (waits) yield return Wait.Seconds(6);
    }

    void Refill(PokerSeat seat)
    {
        seat.Chips = PokerSeat.StartChips;
        Seats[Array.IndexOf(table.Seats, seat)].ShowChips(seat.Chips, 0.6);
    }

    public void ShowRewardVideo() => refill.Earn(() => isRefilled = true);

    IEnumerator<Wait> ShowWaitForPlayers()
    {
        Announce("New Hand Stared");
        yield return Wait.Seconds(1.5);
        for (int left = 3; left > 0; left--)
        {
            Announce($"Staring game in {left}s");
            yield return Wait.Seconds(1);
        }
        Announce("Starting new hand!!");
        yield return Wait.Seconds(1.2);
    }

    IEnumerator<Wait> StartDealing()
    {
        table.StartDealing();
        for (int seat = 0; seat < Seats.Length; seat++)
        {
            Seats[seat].ShowAction(null);
            Seats[seat].ShowFolded(false);
            Seats[seat].Loader.ShowDealer(seat == table.Dealer);
            if (table.Seats[seat].InStage > 0) ShowBet(seat, table.Seats[seat].InStage);
        }
        Announce("Taking blinds and dealing Cards");
        for (int pass = 0; pass < 2; pass++)
            foreach (int seat in table.FromDealer)
            {
                yield return Wait.Seconds(0.25);
                Cards.SendCardsToPlayer(seat, pass, table.Seats[seat].Cards[pass]);
            }
        yield return Wait.Seconds(0.6);
        ShowStrength();
    }

    void ShowStrength() => Meter.Show(table.Seats[0].handPercentage, table.Board.Count == 0 ? null : HandEvaluator.Best([.. table.Seats[0].Cards, .. table.Board]).RankName);

    // ---- a turn

    IEnumerator<Wait> Turn()
    {
        int seat = table.Current;
        var options = table.Options();
        var decision = seat == 0 ? default : PokerBot.DecisionMaking(options.Letter, table.Seats[seat].handPercentage, World.Random);
        var view = Seats[seat];
        view.ShowAction(null);
        chosen = null;
        if (seat == 0)
        {
            Sound(CommonCardGameAudioClipDB.instance?.CLIENT_TURN);
            int call = table.ToCall(0);
            Announce(call > 0 ? $"Your turn   {Text(Math.Min(call, table.Seats[0].Chips))} to call" : "Your turn");
            Screen.ShowActions(options, call);
        }
        bool isWarned = false;
        for (double passed = 0; passed < turnTime && chosen is null; passed += World.FrameTime)
        {
            view.ShowTime(turnTime - passed, turnTime);
            if (seat == 0 && !isWarned && turnTime - passed <= 3)
            {
                isWarned = true;
                AudioManager.instance?.PlayAudioClip("tick", 1);
            }
            if (seat > 0 && passed >= decision.Delay) chosen = (decision.Action, decision.Action == PlayerActions.RAISE ? PokerBot.RaiseAmount(table.Seats[seat], table.Pot, World.Random) : 0);
            else yield return Wait.Seconds(0);
        }
        view.OnActionButtonPressed();
        Screen.HideAllButton();
        var (action, raise) = chosen ?? (options.Default, 0);
        Show(table.Act(action, raise));
        if (action != PlayerActions.FOLD) yield return Wait.Seconds(0.7);
    }

    /// <summary>Tells what a seat has done, and what it really paid.</summary>
    void Show(PokerMove move)
    {
        var view = Seats[move.Seat];
        string name = NameOf(move.Seat);
        var clips = CommonCardGameAudioClipDB.instance;
        switch (move.Action)
        {
            case PlayerActions.FOLD:
                Announce(name + " folded.");
                view.ShowAction("Folded");
                view.ShowFolded(true);
                Cards.Dim(table.Seats[move.Seat].Cards);
                Sound(clips?.BUTTON_CLICK);
                return;
            case PlayerActions.CHECK:
                Announce(name + " checked.");
                view.ShowAction("Check");
                Sound(clips?.BUTTON_CLICK);
                return;
            case PlayerActions.CALL:
                Announce($"{name} called ${Text(move.Paid)}");
                view.ShowAction("Call " + Text(move.Paid), move.Action);
                break;
            case PlayerActions.RAISE:
                Announce($"{name} raised ${Text(move.Raised)}");
                view.ShowAction("Raise " + Text(move.Raised), move.Action);
                break;
            default:
                Announce($"{name} went all in for ${Text(move.Paid)}");
                view.ShowAction("All in", PlayerActions.ALLIN);
                break;
        }
        ShowBet(move.Seat, move.Paid);
    }

    void ShowBet(int seat, int paid)
    {
        var view = Seats[seat];
        view.ShowBet(table.Seats[seat].InStage);
        Chips.Bet(paid, view.Place, view.BetPlace);
        view.ShowChips(table.Seats[seat].Chips, 0.4);
    }

    // ---- the stages

    IEnumerator<Wait> MoveToNextState()
    {
        yield return Wait.Seconds(0.8);
        yield return Wait.For(CollectBets());
        table.MoveToNextState();
        Announce(table.State switch
        {
            PlayerGameState.FLOP => "Showing Flop cards", PlayerGameState.TURN => "Showing Turn card", PlayerGameState.RIVER => "Showing River card", _ => "Showdown",
        });
        if (table.State == PlayerGameState.SHOWDOWN) yield break;
        yield return Wait.For(Cards.GetCardsToTable(table.Board));
        ShowStrength();
        yield return Wait.Seconds(table.Current >= 0 ? 1.5 : 0.7);
    }

    /// <summary>What lies before the seats comes into the pots.</summary>
    IEnumerator<Wait> CollectBets()
    {
        if (Seats.Any(static seat => seat.HasBet)) Chips.Pay(Pots.Place);
        foreach (var seat in Seats) seat.ShowBet(0);
        yield return Wait.Seconds(0.7);
        ClearChips();
        Pots.Show([.. PotsNow().Select(static pot => pot.SidePotAmount)]);
    }

    /// <summary>One pot until somebody is all in.</summary>
    List<SidePot> PotsNow() => table.Seats.Any(static seat => seat.IsAllIn) ? SidePot.Of([.. table.Seats.Select(static seat => (seat.InHand, seat.IsPlaying))]) : [new([], table.Pot)];

    void ClearChips()
    {
        foreach (var chip in Chips.Lying.ToArray()) FlyingChips.Free(chip);
    }

    // ---- the end of a hand

    IEnumerator<Wait> EndHand()
    {
        bool isShown = !table.IsUncontested;
        yield return Wait.For(CollectBets());
        if (isShown)
        {
            for (int seat = 1; seat < Seats.Length; seat++) if (table.Seats[seat].IsPlaying) Cards.ShowdownCards(seat, table.Seats[seat].Cards);
            yield return Wait.Seconds(2);
        }
        int[] before = [.. table.Seats.Select(static seat => seat.Chips)];
        var pots = table.PayOut();
        Pots.Show([.. isShown ? pots.Select(static pot => pot.Sum(static win => win.Amount)) : [pots.Sum(static pot => pot.Sum(static win => win.Amount))]]);
        bool won = false;
        for (int i = 0; i < pots.Count; i++)
        {
            bool isContested = pots[i][0].Hand is not null;
            foreach (var win in pots[i])
            {
                Cards.Mark(win.Hand?.Cards);
                string hand = win.Hand?.RankName ?? (isShown ? "Returned" : "No Showdown");
                won |= win.Seat == 0 && (isContested || !isShown);
                Announce($"{NameOf(win.Seat)} won ${Text(win.Amount)}{(isContested ? " with " + hand : "")}");
                Seats[win.Seat].ShowWinner(hand);
                Sound(CommonCardGameAudioClipDB.instance?.MATCH_WIN);
                foreach (int worth in Zolo.CardKit.Chips.Of(win.Amount)) Chips.Give(worth, Pots.PlaceOf(isShown ? i : 0), Seats[win.Seat].Place, 0.7);
                before[win.Seat] += win.Amount;
                Seats[win.Seat].ShowChips(before[win.Seat], 1);
                yield return Wait.Seconds(isContested ? 4 : 2);
                Seats[win.Seat].ShowWinner(null);
            }
        }
        ShowMoods(pots);
        SystemAnalyticsHandler.OnGameComplete(won ? 1 : -1, GameModes.GMODE_1P, -1);
        ClearChips();
        Pots.Show([]);
        yield return Wait.Seconds(1.5);
        yield return Wait.For(TakeAwayCards());
    }

    IEnumerator<Wait> TakeAwayCards()
    {
        Announce("Taking away cards");
        Cards.Mark(null);
        Meter.Hide();
        Cards.TakeAwayPokerCards(table.AllBoardCards);
        yield return Wait.Seconds(0.6);
        foreach (var seat in table.Seats)
        {
            Cards.TakeAwayPokerCards(seat.Cards);
            yield return Wait.Seconds(0.3);
        }
        Cards.ResetPokerCardPool();
        foreach (var view in Seats)
        {
            view.ShowAction(null);
            view.ShowFolded(false);
        }
    }

    // ---- emotes

    /// <summary>The player's emote; now and then somebody answers.</summary>
    public void ShowEmote(string message)
    {
        Seats[0].Bubble.PlayMessageAnimation(message, null);
        for (int seat = 1; seat < Seats.Length; seat++) if (World.Random.Next(6) == 2) Answer(seat, ["Laugh", "Wink", "Cry", "Angry"], 1.5);
    }

    void ShowMoods(List<List<PokerWin>> pots)
    {
        var winners = pots.SelectMany(static pot => pot).Where(static win => win.Hand is not null).Select(static win => win.Seat).ToHashSet();
        for (int seat = 1; seat < Seats.Length; seat++)
        {
            if (winners.Contains(seat)) { if (World.Random.Next(2) == 1) Answer(seat, ["Laugh", "Wink"], 0.3); }
            else if (table.Seats[seat].IsPlaying && winners.Count > 0 && World.Random.Next(6) == 2) Answer(seat, ["Cry", "Angry"], 0.8);
        }
    }

    void Answer(int seat, string[] moods, double delay)
    {
        string mood = moods[World.Random.Next(moods.Length)];
        After(delay, () => Seats[seat].Bubble.PlayMessageAnimation(mood, null));
    }
}
