namespace TeenPattie;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TeenPatti;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>
/// Hand after hand at one table: deal, betting, showdown. Who wins is known, and booked, the moment the last bet is
/// made; from then on the table only shows it.
/// </summary>
public sealed partial class TeenPattieGame : Game, IMatchInPlay
{
    public const string MY_TAG_NAME = "teenpattie_game";
    public const int DISTRIBUTION_PER_PLAYER = Table.HandSize;

    sealed class State { public int Opener, Dealer; }

    TeenPattieGameController teenPattieGameController = null!;
    TeenPattieUIManager uiManager = null!;

    /// <summary>The seat that opens the betting, and the one that deals.</summary>
    public static int CallSystem_Index { get => World.Own<State>().Opener; set => World.Own<State>().Opener = value; }
    public static int Dealer_index { get => World.Own<State>().Dealer; set => World.Own<State>().Dealer = value; }

    static readonly Stakes stakes = new();
    public static int POT_LIMIT => stakes.PotLimit;
    public static int CHAAL_LIMIT => stakes.ChaalLimit;
    public static int BootLimit => stakes.Boot;

    /// <summary>The rules and the state of play.</summary>
    public Table Table { get; } = new(stakes);

    /// <summary>The pot, also for the moment in which the last bet has decided it.</summary>
    public int TotalBidAmountInARound => Table.IsPlaying ? Table.Pot : Table.Outcome!.Pot;

    public List<IPlayerCall?> playersCall { get; private set; } = [];

    /// <summary>A table that is watched does not think before it bets.</summary>
    public bool isTvMatch { get; init; }
    public bool hasWaitTime { get; init; }

    /// <summary>The player is out of the hand and has nothing to press: nobody there pretends any more. In a match for coins the others are people.</summary>
    public bool IsOnlyWaited => Table.Human.IsPacked && !isTvMatch && !ZoloKit.GameManagementSystem.ServerManager.isOnlineMatch;

    /// <summary>How long a pause lasts that only gives the table its pace.</summary>
    public float Pause(float seconds) => IsOnlyWaited ? 0.1f * seconds : seconds;

    public bool IsMatchRunning => true;

    public string? Loss => Table.Pot > 0 && !Table.Human.IsPacked ? "Your bet will be lost." : null;

    protected override void Awake()
    {
        teenPattieGameController = this.FindNamed<TeenPattieGameController>("GameController");
        uiManager = this.FindTagged<TeenPattieUIManager>(TeenPattieUIManager.MY_TAG_NAME);
    }

    // ---- a hand begins

    public override void OnGameInitialized()
    {
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        gameData.NonPlayedCards = [];
        TeenPattieGiftManager.TIMES = 1;
        TeenPattieGiftManager.Instance?.TipButtonState(true);
        if (!TeenPattieRound.NewRoundState)
        {
            uiManager.ResetingAvatars();
            Run(ReadyToDistributeCards());
            return;
        }
        uiManager.UpdateInfoPanel();
        CallSystem_Index = (CallSystem_Index + 1) % Table.SeatCount;
        Dealer_index = CallSystem_Index;
        uiManager.EnableDealerIcon(Dealer_index);
        StartDistributingCards();
    }

    public IEnumerator<Wait> ReadyToDistributeCards()
    {
        uiManager.Shuffle.Play(2);
        yield return Wait.Seconds(2);
        StartDistributingCards();
    }

    public void StartDistributingCards()
    {
        DistributeCards();
        Run(DistributeCardInUI(StartGame));
    }

    public override void DistributeCards()
    {
        Log.Info("Started DistributeCards");
        teenPattieGameController.deck.ShuffleCards();
        Table.Deal(cards, CallSystem_Index);
        foreach (var player in players) player.SetCards(cards.GetRange(player.indexInPlayerPool * DISTRIBUTION_PER_PLAYER, DISTRIBUTION_PER_PLAYER));
    }

    /// <summary>Round the table three times, a card at a time.</summary>
    public IEnumerator<Wait> DistributeCardInUI(Action callback)
    {
        yield return Wait.Seconds(1);
        uiManager.DealerTitle.Hide();
        for (int card = 0; card < DISTRIBUTION_PER_PLAYER; card++)
            foreach (var player in players.Cast<TeenPattiePlayer>())
            {
                yield return Wait.Seconds(0.15);
                TeenPattieUIManager.Play(sounds => sounds.CARD_DEALONEBYONE);
                player.Run(player.SendCardsToPlayer(card));
            }
        callback();
    }

    public override void StartGame()
    {
        playersCall = [.. players.Cast<IPlayerCall>()];
        uiManager.EnableSeeCardBtn(true);
        if (m_CallSystemObject is not null) m_Round.StartRound();
    }

    // ---- and ends

    /// <summary>Shows the showdown: the cards turn, the winner glows, the pot slides over.</summary>
    public void FinishMatch(Action callback)
    {
        ZoloKit.GameManagementSystem.ServerManager.Instance?.Decide(Position);
        Run(Showdown(Table.Outcome!, callback));
    }

    IEnumerator<Wait> Showdown(Outcome outcome, Action callback)
    {
        int[] winners = outcome.IsShared ? [outcome.Winner, outcome.Second] : [outcome.Winner];
        ShowCard();
        yield return Wait.Seconds(0.8);   // time to read the cards
        TeenPattieUIManager.Play(sounds => sounds.WinOf(winners.Contains(0)));   // once, also for two
        foreach (int winner in winners) uiManager.ShowWinnerGlow(winner, true);
        yield return Wait.Seconds(0.2);
        yield return Wait.For(StartWinningMovement(outcome, winners));
        TakeAllCards(winners);
        SystemAnalyticsCall();
        callback();
    }

    /// <summary>The table says who has won, and with what, while the pot slides over.</summary>
    IEnumerator<Wait> StartWinningMovement(Outcome outcome, int[] winners)
    {
        foreach (int winner in winners)
            uiManager.ShowAIPlayerMessage(winner, $"{(winner == 0 ? "win" : "wins")} the match holding {GetPlayerCardRank(winner).Replace(" Card", "")} card");
        uiManager.AnimateWinnerAmount(outcome.Winner, outcome.IsShared);
        if (outcome.IsShared) uiManager.AnimateWinnerAmountSecond(outcome.Second);
        yield return Wait.Seconds(1);

        uiManager.WinnigMoney(outcome);
        yield return Wait.Seconds(IsOnlyWaited ? 1 : 2);
    }

    /// <summary>The winners step back, and every hand leaves the table.</summary>
    void TakeAllCards(int[] winners)
    {
        foreach (int winner in winners)
        {
            uiManager.ShowWinnerGlow(winner, false);
            uiManager.SetDefaultImageSizeCallEnd(winner);
        }
        foreach (var player in players.Cast<TeenPattiePlayer>()) player.teenPattieCardPool.ResetCardPool(null);
        uiManager.DisabaleCardStrength();
    }

    /// <summary>Everybody who is still in lays the cards open, one after the other.</summary>
    public void ShowCard()
    {
        double wait = 0;
        foreach (var player in players.Cast<TeenPattiePlayer>().Where(static player => !player.IsPacked))
        {
            player.After(wait, () =>
            {
                player.teenPattieCardPool.ShowdownCards(player.indexInPlayerPool, null);
                player.teenPattieCardPool.FlipAllCards();
                AudioManager.instance?.PlayAudioClip("card-flip", 1);
            });
            wait += 0.12;
        }
        uiManager.EnableSeeCardBtn(false);
    }

    /// <summary>Who shares a pot has won it, too.</summary>
    int Position => Table.Outcome!.ShareOf(0) > 0 ? 1 : -1;

    public void SystemAnalyticsCall() => SystemAnalyticsHandler.OnGameComplete(Position, GameModes.GMODE_1P, -1);

    /// <summary>Clears the table; the next hand starts half a second later.</summary>
    public void RestartGame()
    {
        uiManager.DisabaleCardStrength();
        foreach (var player in players.Cast<TeenPattiePlayer>()) player.teenPattieCardPool.ResetCardPoolObject(player.indexInPlayerPool);
        After(0.5, OnGameInitialized);
    }

    // ---- no deals of the kit's kind: the table plays on until the player leaves

    public override bool ProceedToNextRound() => false;
    public override bool CheckGameValidity() => false;
    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas) => throw new NotImplementedException();
    public override void ShowScoreboard(Action callback) => throw new NotImplementedException();

    // ---- given

    public void DelayedAction(Action action, float seconds) => After(seconds, action);

    /// <summary>Everybody has looked at the cards.</summary>
    public void InitializingAIBlindState()
    {
        foreach (var seat in Table.Seats) seat.Look();
    }

    public int TotalActivePlayer() => Table.ActiveCount;
}
