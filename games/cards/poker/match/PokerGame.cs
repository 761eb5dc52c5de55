namespace PokerCardGame;

using Zolo.CardKit;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Plays hand after hand at the table, until the player leaves. The chips live as long as the visit.</summary>
public sealed class PokerGame(PokerTableView view, PokerTurn turn) : Component, IMatchInPlay
{
    static readonly FilmReward refill = new("Sorry, ad not available now. Try Later!", IsGenerous: true);

    readonly PokerShowdown showdown = new(view);
    bool isRefilled;

    public PokerTable Table => view.Table;
    public PokerTurn Turn => turn;

    public bool IsMatchRunning => true;

    /// <summary>Where coins were played for, nothing is said of chips: the coins stay won.</summary>
    public string? Loss => ServerManager.Instance?.MatchInfo is null && Table.Seats[0].Worth > PokerPlayer.StartChips
        ? "The chips you won will be lost."
        : null;

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        for (int seat = 0; seat < view.Seats.Length; seat++) view.Seats[seat].ShowChips(Table.Seats[seat].Chips);
        Run(Play());
    }

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(2.5);
        while (true)
        {
            yield return Wait.For(view.Screen.Notification.WaitForPlayer());
            // Each setting up is a start, also one that no hand follows.
            SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
            if (Table.Seats[0].Chips == 0) yield return Wait.For(ReinitializeClientCoroutine());
            else if (Table.Seats.Skip(1).All(static bot => bot.Chips == 0)) yield return Wait.For(ReInitializeTableCoroutine());
            else yield return Wait.For(PlayHand());
        }
    }

    IEnumerator<Wait> PlayHand()
    {
        foreach (var bot in Table.Seats.Skip(1)) if (bot.Chips == 0) Refill(bot);
        yield return Wait.For(ShowWaitForPlayers());
        yield return Wait.For(DistributeCardsToPlayers());
        while (!Table.Round.IsUncontested && Table.State != PlayerGameState.SHOWDOWN)
            yield return Wait.For(Table.Round.Current >= 0 ? turn.Play(World.Random) : MoveToNextState());
        yield return Wait.For(Table.Round.IsUncontested ? showdown.SetWinning() : showdown.OnShowDown(World.Random));
        yield return Wait.For(showdown.TakeAwayCards());
    }

    // ---- chips for who has none

    IEnumerator<Wait> ReinitializeClientCoroutine()
    {
        view.ShowPlayerAction("You have no chips left");
        isRefilled = false;
        view.Screen.m_getMoreChipsPanel.Open();
        yield return Wait.Until(() => isRefilled);
        view.Screen.m_getMoreChipsPanel.Close();
        view.ShowPlayerAction("Reinitializing Table for you");
        Refill(Table.Seats[0]);
        Table.ReinitializeVariables();
        yield return Wait.Seconds(7.5);
    }

    IEnumerator<Wait> ReInitializeTableCoroutine()
    {
        view.ShowPlayerAction("No opponent left with chips.");
        yield return Wait.Seconds(1.5);
        view.ShowPlayerAction("Reinitializing Table");
        foreach (var bot in Table.Seats.Skip(1)) Refill(bot);
        Table.ReinitializeVariables();
        yield return Wait.Seconds(6);
    }

    void Refill(PokerPlayer seat)
    {
        seat.ReinitializePlayer();
        view.Seats[Array.IndexOf(Table.Seats, seat)].ShowChips(seat.Chips, 0.6);
    }

    public void ShowRewardVideo() => refill.Earn(UserEarnedReward);

    void UserEarnedReward() => isRefilled = true;

    // ---- a hand

    IEnumerator<Wait> ShowWaitForPlayers()
    {
        view.ShowPlayerAction("New Hand Started");
        yield return Wait.Seconds(1.5);
        if (view.IsOnlyWatched) yield break;   // who has waited long enough is dealt in at once
        for (int left = 3; left > 0; left--)
        {
            view.ShowPlayerAction($"Starting game in {left}s");
            yield return Wait.Seconds(1);
        }
        view.ShowPlayerAction("Starting new hand!!");
        yield return Wait.Seconds(1.2);
    }

    IEnumerator<Wait> DistributeCardsToPlayers()
    {
        Table.StartDealing();
        for (int seat = 0; seat < view.Seats.Length; seat++)
        {
            view.Seats[seat].ResetFold();
            view.Seats[seat].EnableDealerButton(seat == Table.Dealer);
            if (Table.Seats[seat].InStage > 0) view.TakeAwayCoins(seat, Table.Seats[seat].InStage);
        }
        view.ShowPlayerAction("Taking blinds and dealing Cards");
        for (int pass = 0; pass < 2; pass++)
            foreach (int seat in Table.FromDealer)
            {
                yield return Wait.Seconds(0.25);
                view.Cards.SendCardsToPlayer(seat, pass, Table.Seats[seat].Cards[pass]);
            }
        yield return Wait.Seconds(0.6);
        ShowStrength();
    }

    /// <summary>Who has folded has no hand to judge any more.</summary>
    void ShowStrength()
    {
        var player = Table.Seats[0];
        if (player.IsPlaying)
            view.Meter.SetPlayerHandStrengthMeterValue(player.handPercentage,
                Table.CardsOnTable.Count == 0 ? null : HandEvaluator.Best([.. player.Cards, .. Table.CardsOnTable]).RankName);
        else view.Meter.Hide();
    }

    IEnumerator<Wait> MoveToNextState()
    {
        yield return view.Pause(0.8);
        yield return Wait.For(view.CollectBets());
        Table.MoveToNextState();
        view.ShowPlayerAction(Table.State switch
        {
            PlayerGameState.FLOP => "Showing Flop cards", PlayerGameState.TURN => "Showing Turn card",
            PlayerGameState.RIVER => "Showing River card", _ => "Showdown",
        });
        if (Table.State == PlayerGameState.SHOWDOWN) yield break;
        yield return Wait.For(view.Cards.GetCardsToTable(Table.CardsOnTable));
        ShowStrength();
        yield return view.Pause(Table.Round.Current >= 0 ? 1.5 : 0.7);
    }

    /// <summary>The player's emote; now and then somebody answers.</summary>
    public void ShowEmote(string message)
    {
        view.Seats[0].Bubble.PlayMessageAnimation(message, null);
        foreach (var seat in view.Seats.Skip(1)) if (World.Random.Next(6) == 2) seat.EmoteManager(["Laugh", "Wink", "Cry", "Angry"], 1.5, World.Random);
    }
}
