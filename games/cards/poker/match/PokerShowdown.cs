namespace PokerCardGame;

using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>The end of a hand: cards are opened, each pot goes to its winners, the table is cleared.</summary>
public sealed class PokerShowdown(PokerTableView view)
{
    readonly PokerTable table = view.Table;

    /// <summary>What each seat shows as its own; what it wins is added as it arrives.</summary>
    long[] shownChips = [];

    /// <summary>Who is still in opens the cards, and the best hands win.</summary>
    public IEnumerator<Wait> OnShowDown(Random random)
    {
        Decide();
        yield return Wait.For(view.CollectBets());
        for (int seat = 1; seat < view.Seats.Length; seat++) if (table.Seats[seat].IsPlaying) view.Cards.ShowdownCards(seat, table.Seats[seat].Cards);
        yield return Wait.Seconds(view.IsOnlyWatched ? 1.2 : 2);
        var pots = PayOut();
        ShowMoods(pots, random);
        yield return Wait.For(SetWinnersForSidePots(pots));
    }

    /// <summary>All others have folded: the last one takes everything and shows nothing.</summary>
    public IEnumerator<Wait> SetWinning()
    {
        Decide();
        yield return Wait.For(view.CollectBets());
        var wins = PayOut().SelectMany(static pot => pot).ToArray();
        yield return Wait.For(SetWinnersForSidePots([[new(wins[0].Seat, wins.Sum(static win => win.Amount), null)]]));
    }

    /// <summary>A match for coins is told before the table has shown how it ended: whoever leaves then has still won.</summary>
    void Decide() => ServerManager.Instance?.Decide(table.HasWon(0) ? 1 : -1);

    List<List<PokerWin>> PayOut()
    {
        shownChips = [.. table.Seats.Select(static seat => (long)seat.Chips)];
        return table.PayOut();
    }

    /// <summary>One pot after the other goes to its winners.</summary>
    IEnumerator<Wait> SetWinnersForSidePots(List<List<PokerWin>> pots)
    {
        view.Pots.SetPotAmountText([.. pots.Select(static pot => pot.Sum(static win => win.Amount))]);
        for (int i = 0; i < pots.Count; i++) yield return Wait.For(SendChipsToMultipleWinner(i, pots[i]));
    }

    /// <summary>A pot is told of and flies to whom it belongs, to several in turn. One that somebody gets back alone is no win.</summary>
    IEnumerator<Wait> SendChipsToMultipleWinner(int pot, List<PokerWin> wins)
    {
        bool isContested = wins[0].Hand is not null;
        if (table.IsWon(wins))
        {
            bool isOurs = wins.Exists(static win => win.Seat == 0);
            SystemAnalyticsHandler.OnGameComplete(isOurs ? 1 : -1, GameModes.GMODE_1P, -1);
            PokerTableView.Sound(CommonCardGameAudioClipDB.instance?.WinOf(isOurs));
        }
        foreach (var win in wins)
        {
            if (win != wins[0]) yield return Wait.Seconds(1.5);
            SendChipsToWinner(pot, win);
        }
        yield return Wait.Seconds((isContested ? 4 : 2) * (view.IsOnlyWatched ? 0.7 : 1));
        foreach (var win in wins) view.Seats[win.Seat].ShowWinnerDetails(null);
    }

    void SendChipsToWinner(int pot, PokerWin win)
    {
        if (!table.Round.IsUncontested) view.Cards.DisableAllExceptWinner(win.Hand?.Cards);   // else the folded cards stay in the dark
        ShowWinnerNotification(win);
        if (table.IsWon([win])) view.Seats[win.Seat].ShowWinnerDetails(win.Hand?.RankName ?? "No Showdown");
        view.GiveCoinsToPlayer(win.Seat, win.Amount, pot);
        view.Seats[win.Seat].ShowChips(shownChips[win.Seat] += win.Amount, 1);
    }

    void ShowWinnerNotification(PokerWin win)
    {
        string name = PokerTableView.NameOf(win.Seat), amount = "$" + PokerTableView.Text(win.Amount);
        string with = win.Hand is { } hand ? " with " + hand.RankName : "";
        view.ShowPlayerAction(table.IsWon([win]) ? $"{name} won {amount}{with}" : $"{name} got {amount} back");
    }

    /// <summary>Chips and cards leave the table.</summary>
    public IEnumerator<Wait> TakeAwayCards()
    {
        view.ClearChips();
        view.Pots.ResetPotManager();
        yield return view.Pause(1.5);
        view.ShowPlayerAction("Taking away cards");
        view.Cards.DisableAllExceptWinner(null);
        view.Meter.Hide();
        view.Cards.TakeAwayPokerCards(table.AllBoardCards);
        yield return view.Pause(0.6);
        foreach (var seat in table.Seats)
        {
            view.Cards.TakeAwayPokerCards(seat.Cards);
            yield return view.Pause(0.3);
        }
        yield return Wait.Seconds(view.IsOnlyWatched ? 0.3 : 0);   // the last cards still fly
        view.Cards.ResetPokerCardPool();
        foreach (var seat in view.Seats) seat.ResetFold();
    }

    void ShowMoods(List<List<PokerWin>> pots, Random random)
    {
        var winners = pots.SelectMany(static pot => pot).Where(static win => win.Hand is not null).Select(static win => win.Seat).ToHashSet();
        for (int seat = 1; seat < view.Seats.Length; seat++)
        {
            if (winners.Contains(seat)) { if (random.Next(2) == 1) view.Seats[seat].EmoteManager(["Laugh", "Wink"], 0.3, random); }
            else if (table.Seats[seat].IsPlaying && winners.Count > 0 && random.Next(6) == 2) view.Seats[seat].EmoteManager(["Cry", "Angry"], 0.8, random);
        }
    }
}
