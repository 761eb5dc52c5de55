namespace TeenPattie;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>The betting of one hand.</summary>
public sealed class TeenPattieRound : Round
{
    sealed class State { public bool IsNew; }

    TeenPattieGame teenPattieGame = null!;
    TeenPattieGameController gameController = null!;
    TeenPattieCallSystem callSystem = null!;
    TeenPattieUIManager uiManager = null!;

    /// <summary>A hand of this table has ended; tells its first hand from the later ones.</summary>
    public static bool NewRoundState { get => World.Own<State>().IsNew; set => World.Own<State>().IsNew = value; }

    protected override void Awake()
    {
        teenPattieGame = this.FindNamed<TeenPattieGame>("Game");
        gameController = this.FindNamed<TeenPattieGameController>("GameController");
        callSystem = this.FindNamed<TeenPattieCallSystem>("CallSystem");
        uiManager = this.FindTagged<TeenPattieUIManager>(TeenPattieUIManager.MY_TAG_NAME);
    }

    public override void OnRoundInitialized() => Log.Info("Round Initialized");

    public override void StartRound() => callSystem.StartCallIteration(teenPattieGame.playersCall, 0, NewRound);

    /// <summary>The next lap; it opens at the same seat.</summary>
    public void NewRound()
    {
        NewRoundState = false;
        StartRound();
    }

    /// <summary>The betting is over: show who has won, then collect the next boots.</summary>
    public void FinishRound()
    {
        NewRoundState = true;
        uiManager.DisablePlayerCardSeenText();
        uiManager.ResetingAvatars();
        uiManager.Pot.HidePrice();
        TeenPattieGiftManager.Instance?.TipButtonState(false);
        teenPattieGame.FinishMatch(() => gameController.Run(gameController.Timer(teenPattieGame.RestartGame)));
    }

    public override int GetWinnerPlayerIndex() => teenPattieGame.GetWinnerIndex();

    // ---- given

    /// <summary>Counts down and deals anew, without a boot.</summary>
    public IEnumerator<Wait> RestartingNewMatch()
    {
        for (int left = 2; left >= 0; left--)
        {
            yield return Wait.Seconds(1);
            uiManager.ShowDealerTitleOnUI(-1, $"Starting Game in {left}s");
        }
        teenPattieGame.RestartGame();
    }

    /// <summary>The last bets of all seats together.</summary>
    public int GetTotalCallValues() => gameController.GetPlayerList().Sum(static player => player.Call);
}
