namespace TeenPattie;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>Gives each seat its turn, lap after lap, until the hand is decided.</summary>
public sealed class TeenPattieCallSystem : Call
{
    TeenPattieRound teenPattieRound = null!;
    TeenPattieGame teenPattieGame = null!;
    TeenPattieUIManager teenPattieUIManager = null!;
    List<IPlayerCall?> players = [];
    Action CallCompletionAction = static () => { };
    int callCount;

    public int currentCallingPlayerIndex { get; private set; }

    protected override void Awake()
    {
        teenPattieRound = this.FindNamed<TeenPattieRound>("Round");
        teenPattieGame = this.FindNamed<TeenPattieGame>("Game");
        teenPattieUIManager = this.FindNamed<TeenPattieUIManager>("UIManager");
    }

    public override void StartCallIteration(List<IPlayerCall?> callablePlayers, int gameCount, Action callIterationComplete)
    {
        players = callablePlayers;
        CallCompletionAction = callIterationComplete;
        callCount = 0;
        currentCallingPlayerIndex = TeenPattieGame.CallSystem_Index % players.Count;
        NextCall(players[currentCallingPlayerIndex]);
    }

    public void NextCall(IPlayerCall? player)
    {
        if (player is not TeenPattiePlayer seat) Log.Error("Game has callsystem but player did not implement IPlayerCall interface");
        else if (seat.IsPacked) seat.PlayerPacked(OnCallComplete);
        else seat.BidCall(OnCallComplete);
    }

    public void OnCallComplete()
    {
        if (IsAllHandCompleted())
        {
            Run(RoundFinish());
            return;
        }
        if (++callCount == players.Count)
        {
            Log.Info("All call completed");
            After(teenPattieGame.Pause(1), CallSystemFinished);
            return;
        }
        currentCallingPlayerIndex = (currentCallingPlayerIndex + 1) % players.Count;
        NextCall(players[currentCallingPlayerIndex]);
    }

    public bool IsAllHandCompleted()
    {
        if (teenPattieGame.Table.IsPlaying) return false;
        if (teenPattieGame.Table.Outcome!.Pot >= TeenPattieGame.POT_LIMIT)
            teenPattieUIManager.ShowDealerTitleOnUI(-1, $"Pot limit has reached {TeenPattieGame.POT_LIMIT:N0}");
        return true;
    }

    public IEnumerator<Wait> RoundFinish()
    {
        yield return Wait.Seconds(teenPattieGame.Pause(1.5f));
        teenPattieRound.FinishRound();
    }

    public void CallSystemFinished() => CallCompletionAction();

    /// <summary>The player has let the time run out: the cards are packed.</summary>
    public void TimesUp()
    {
        if (!teenPattieGame.Table.Pack(0)) return;
        teenPattieUIManager.UpdateUiAfterTimesUp(0);
        teenPattieUIManager.FadeOutBidHolder();
        OnCallComplete();
    }

    // ---- given

    public int CheckAllPlayersPackState() => teenPattieGame.TotalActivePlayer();
}
