namespace PokerCardGame;

using Zolo.Engine;

/// <summary>A seat's turn: its time runs, the player presses or a bot makes up its mind, and everybody sees what was done.</summary>
public sealed class PokerTurn(PokerTableView view)
{
    const double turnTime = 20;

    /// <summary>So long a bot takes when nobody waits to play.</summary>
    const double atOnce = 0.2;

    /// <summary>And when the player is all in: long enough to follow the others.</summary>
    const double soon = 1;

    readonly PokerTable table = view.Table;
    readonly LastSeconds last = new();
    (PlayerActions Action, int Raise)? chosen;

    // ---- the player's buttons

    public void PlayerFold() => Choose(PlayerActions.FOLD);
    public void PlayerCheck() => Choose(PlayerActions.CHECK);
    public void PlayerCall() => Choose(PlayerActions.CALL);
    public void PlayerAllIn() => Choose(PlayerActions.ALLIN);
    public void PlayerRaise(int amount) => Choose(PlayerActions.RAISE, amount);

    /// <summary>The first word counts.</summary>
    void Choose(PlayerActions action, int raise = 0) => chosen ??= (action, raise);

    public IEnumerator<Wait> Play(Random random)
    {
        int seat = table.Round.Current;
        var options = table.Round.ProcessPlayerActions();
        var decision = seat == 0 ? default : PokerBot.DecisionMaking(options.Letter, table.Seats[seat].Courage, random);
        double delay = view.IsOnlyWatched ? atOnce : view.IsAllIn ? soon : decision.Delay;
        view.Seats[seat].ResetStatus();
        chosen = null;
        if (seat == 0) ShowActionsForPlayer(options);
        for (double passed = 0; passed < turnTime && chosen is null; passed += World.FrameTime)
        {
            view.Seats[seat].ShowTime(turnTime - passed, turnTime);
            if (seat == 0) last.Listen(turnTime - passed);
            if (seat > 0 && passed >= delay)
                Choose(decision.Action, decision.Action == PlayerActions.RAISE ? PokerBot.RaiseAmount(table.Seats[seat], table.Pot, random) : 0);
            else yield return Wait.Seconds(0);
        }
        view.Seats[seat].OnActionButtonPressed();
        view.Screen.HideAllButton();
        var (action, raise) = chosen ?? (options.Default, 0);
        Show(table.Round.ProcessPlayerAction(action, raise));
        if (action != PlayerActions.FOLD) yield return view.Pause(0.7);
    }

    void ShowActionsForPlayer(PokerOptions options)
    {
        PokerTableView.Sound(CommonCardGameAudioClipDB.instance?.CLIENT_TURN);
        int call = table.Round.ToCall(0);
        view.ShowPlayerAction(call > 0
            ? $"Your turn: <color=#FFE07A>{PokerTableView.Text(Math.Min(call, table.Seats[0].Chips))} to call</color>" : "Your turn");
        view.Screen.ShowActions(options, call);
    }

    /// <summary>Tells what a seat has done, and what it really paid.</summary>
    void Show(PokerMove move)
    {
        var seat = view.Seats[move.Seat];
        var clips = CommonCardGameAudioClipDB.instance;
        string name = PokerTableView.NameOf(move.Seat), paid = PokerTableView.Text(move.Paid), raised = PokerTableView.Text(move.Raised);
        var (told, shown) = move.Action switch
        {
            PlayerActions.FOLD => ("folded.", "Folded"),
            PlayerActions.CHECK => ("checked.", "Check"),
            PlayerActions.CALL => ("called $" + paid, "Call " + paid),
            PlayerActions.RAISE => ("raised $" + raised, "Raise " + raised),
            _ => ("gone all in for $" + paid, "All in"),
        };
        view.ShowPlayerAction($"{name} {told}");
        seat.ShowAction(shown, move.Action);
        if (move.Action is PlayerActions.FOLD or PlayerActions.CHECK) PokerTableView.Sound(clips?.BUTTON_CLICK);
        else view.TakeAwayCoins(move.Seat, move.Paid);
        if (move.Action != PlayerActions.FOLD) return;
        seat.ShowFolded(true);
        view.Cards.DisablePlayerCards(table.Seats[move.Seat].Cards);
    }
}
