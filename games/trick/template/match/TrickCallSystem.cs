namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>Every seat bids once, the first one moving on with each deal.</summary>
public abstract class TrickCallSystem : Call
{
    const int announced = 13;

    static TrickCallSystem()
    {
        // A bid is heard as so many taps up the scale.
        for (int bid = 1; bid <= announced; bid++)
        {
            int taps = bid;
            Sounds.Add("bid-" + bid, score =>
            {
                score.Peak = 0.24f;
                for (int tap = 0; tap < taps; tap++) score.Marimba(tap * 0.075, 293.66 * Sounds.Step(tap), 0.22);
            });
        }
    }

    // A bid that comes after the deal was thrown away is not heard.
    int callCount, currentCallingPlayerIndex, question;
    List<IPlayerCall?> players = [];
    Action? CallCompletionAction;

    /// <summary>The first announces a bid of 1.</summary>
    public List<CustomAudioClip> m_CallAudios { get; init; } = [.. Enumerable.Range(1, announced).Select(bid => new CustomAudioClip("bid-" + bid))];

    public override void StartCallIteration(List<IPlayerCall?> callablePlayers, int gameCount, Action callIterationComplete)
    {
        players = callablePlayers;
        CallCompletionAction = callIterationComplete;
        callCount = 0;
        currentCallingPlayerIndex = gameCount % players.Count;
        AskNext();
    }

    public override void Cancel()
    {
        base.Cancel();
        question++;
        TrickTableScene.InterfaceOf(this)?.StopBids();
    }

    void AskNext()
    {
        int mine = ++question;
        if (players[currentCallingPlayerIndex] is { } bidder) bidder.BidCall(() => { if (mine == question) OnCallComplete(); });
        else Log.Error("Game has callsystem but player did not implement IPlayerCall interface");
    }

    void OnCallComplete()
    {
        AudioManager.instance?.PlayAudioClip(Announcement(players[currentCallingPlayerIndex]!));
        currentCallingPlayerIndex = (currentCallingPlayerIndex + 1) % players.Count;
        if (++callCount < players.Count)
        {
            AskNext();
            return;
        }
        Log.Info("All Call completed");
        var deal = TrickTableScene.GameOf(this);
        deal.KeepBids();
        double pause = deal.PauseAfterBids;
        if (pause <= 0)
        {
            CallCompletionAction?.Invoke();
            return;
        }
        deal.LetChooseFirstLead();
        After(pause, () => CallCompletionAction?.Invoke());
    }

    /// <summary>How a bid sounds.</summary>
    protected virtual CustomAudioClip? Announcement(IPlayerCall bidder) => m_CallAudios.ElementAtOrDefault(bidder.Call - 1);
}
