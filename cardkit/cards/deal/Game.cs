namespace FENNIK_KIT;

using Zolo.Engine;
using ZoloKit.Analytics;

/// <summary>The result of one deal as it is saved.</summary>
public sealed class GameData
{
    public Dictionary<int, int> scoreOfAllPlayers = [];
    /// <summary>Whatever else a game counts; may be absent.</summary>
    public Dictionary<int, float>? extraDataOfAllPlayers;
}

/// <summary>
/// One deal: deals the cards or restores those of an interrupted deal, has the seats bid, plays trick after trick, counts
/// the scores. A game derives it and fills the operations below, listed in the order in which they are called.
/// The game itself calls <see cref="StartGame"/> when its dealing animation has ended; nobody else does.
/// </summary>
public abstract class Game : Component
{
    /// <summary>The bidding; none in games without bids.</summary>
    public Call? m_CallSystemObject { get; init; }
    public required Round m_Round { get; init; }

    public List<Player> players = [];
    /// <summary>The finished tricks of this deal.</summary>
    public List<RoundData> previousRoundData = [];
    /// <summary>The results of the match's finished deals.</summary>
    public List<GameData> previousGameData = [];
    /// <summary>The shuffled pack.</summary>
    public List<ICard> cards = [];
    public GameData currentGameData = new();
    /// <summary>The seat that starts the deal, later the seat that plays next when a trick begins.</summary>
    public int gameStarterIndex;
    /// <summary>How many deals of the match are finished.</summary>
    public int currentGameIndex;

    public Action<List<RoundData>?, RoundData?>? dataSaveCallback;
    public Action<GameData>? saveGameCallback;
    /// <summary>Lets a game name the seat after which the next deal starts.</summary>
    public Action<int>? forceSetGameStarter;
    public Action? gameFinishedCallback;
    /// <summary>Lets a game throw the deal away: the same seat starts it again with new cards.</summary>
    public Action? gameDismissCallback;

    /// <summary>The state of the match, shared with its controller.</summary>
    public IGameData gameData = null!;
    /// <summary>Whether this deal goes on where it was interrupted.</summary>
    public bool resumeGameState;
    /// <summary>Whether the seats still have to bid.</summary>
    public bool resumeCall = true;
    /// <summary>Whether the bids of this deal stand, or it needs none. Only then are they saved.</summary>
    public bool BidsAreMade { get; private set; }
    /// <summary>Whether a card of this deal has been played.</summary>
    public bool HasBegun => previousRoundData.Count > 0 || gameData.CurrentRoundData.playedCards.Count > 0;
    /// <summary>Whether the deal's result has been handed over.</summary>
    public bool dataSavedAlready;
    public Dictionary<int, List<ICard>> NonPlayedCardsOfPlayers = [];

    /// <summary>The match was found in the lobby of games for coins: its seats are people, or seem to be.</summary>
    protected internal static bool IsForCoins => ZoloKit.GameManagementSystem.ServerManager.Instance?.MatchInfo is not null;

    // ---- what a game fills or replaces, in the order in which it is called

    /// <summary>Deals, saves, prepares the first trick. A game calls this first and then shows its dealing animation.</summary>
    public virtual void OnGameInitialized()
    {
        int handCount = 0;
        if (resumeGameState)
        {
            DistributeExistingCards();
            handCount = ShowOpenTrick();
        }
        else DistributeCards();

        gameData.NonPlayedCards = players.Where(player => player.distributedCards.Count > 0)
            .ToDictionary(player => player.indexInPlayerPool, player => player.distributedCards);
        dataSaveCallback?.Invoke(null, null);
        InitRoundFromHand(handCount);
    }

    /// <summary>Give every seat its share of <see cref="cards"/> by <see cref="Player.SetCards"/>.</summary>
    public abstract void DistributeCards();

    /// <summary>Gives every seat the hand that it held when the match was left.</summary>
    public virtual void DistributeExistingCards()
    {
        foreach (var player in players)
            if (NonPlayedCardsOfPlayers.GetValueOrDefault(player.indexInPlayerPool) is { Count: > 0 } hand) player.SetCards(hand);
    }

    /// <summary>The seats bid if they have to, then the first trick starts. To be called by the game once all cards lie there.</summary>
    public virtual void StartGame()
    {
        Log.Info("Starting Game ##########################");
        if (BidsAreMade) StartRound();
        else m_CallSystemObject!.StartCallIteration(players.ConvertAll(player => player as IPlayerCall), currentGameIndex, () =>
        {
            KeepBids();
            StartRound();
        });
    }

    /// <summary>
    /// All bids are made and saved: whoever leaves now won't bid anew, knowing everybody's. A game that pauses after the
    /// last bid calls it before.
    /// </summary>
    public void KeepBids()
    {
        if (BidsAreMade) return;
        BidsAreMade = true;
        SaveDeal();
    }

    /// <summary>Saves the deal as it stands, for games in which something happens before the first card is played.</summary>
    protected void SaveDeal() => dataSaveCallback?.Invoke(previousRoundData, gameData.CurrentRoundData);

    /// <summary>True while the deal has more tricks; asked once after each.</summary>
    public abstract bool ProceedToNextRound();

    /// <summary>False ends the deal without score or score board; the game then sees to what follows.</summary>
    public virtual bool CheckGameValidity() => true;

    /// <summary>The whole result at once, for games that do not count by <see cref="CalculateScore"/>.</summary>
    public virtual GameData? CalculateScoreData(GameData? previousGameData, List<RoundData> allRoundDatas) => null;

    /// <summary>The score of each seat.</summary>
    public abstract Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas);

    public virtual Dictionary<int, float>? GetExtraScore() => null;

    /// <summary>Show how it went and call back when the player goes on.</summary>
    public abstract void ShowScoreboard(Action callback);

    // ---- the course of a deal

    /// <summary>Begins a deal; the match controller calls it.</summary>
    public void Init(List<Player> players, List<ICard> shuffledCards, int gameStarterIndex, IGameData previousGameData,
        Action<List<RoundData>?, RoundData?> onRoundComplete, Action<GameData> saveGameCallback,
        Action gameFinishedCallback, Action gameDismissCallback, Action<int> gameSkipCallback)
    {
        (this.players, cards, this.gameStarterIndex, gameData) = (players, shuffledCards, gameStarterIndex, previousGameData);
        dataSaveCallback = onRoundComplete;
        this.saveGameCallback = saveGameCallback;
        this.gameFinishedCallback = gameFinishedCallback;
        this.gameDismissCallback = gameDismissCallback;
        forceSetGameStarter = gameSkipCallback;

        currentGameIndex = gameData.AllGameData.Count;
        this.previousGameData = gameData.AllGameData;
        previousRoundData = [.. gameData.PreviousRoundData];
        currentGameData = new();
        dataSavedAlready = false;
        RestoreBids();
        BidsAreMade = m_CallSystemObject is null || !resumeCall;
        RestoreHands();
        OnGameInitialized();
    }

    void RestoreBids()
    {
        var bids = gameData.AllPlayerCallsInLastGame;
        resumeCall = m_CallSystemObject is null || bids.Count == 0;
        if (resumeCall) return;
        foreach (var player in players) if (player is IPlayerCall bidder) bidder.Call = bids[player.indexInPlayerPool];
    }

    void RestoreHands()
    {
        resumeGameState = gameData.NonPlayedCards.Count > 0;
        if (!resumeGameState) return;
        Log.Info("Resuming ....................." + gameData.NonPlayedCards.Count);
        NonPlayedCardsOfPlayers = gameData.NonPlayedCards;
        if (previousRoundData.Count == 0) return;
        gameStarterIndex = previousRoundData[^1].winnerPlayerIndex;
        Log.Info("Starter INIT >>>>> " + gameStarterIndex);
    }

    /// <summary>Lays the cards of the open trick on the table again and finds out who plays next.</summary>
    int ShowOpenTrick()
    {
        var trick = gameData.CurrentRoundData;
        int handCount = trick.playedCards.Count;
        if (handCount == 0) return 0;
        // Counted from the last card: the first trick may have been led by any seat.
        gameStarterIndex = (trick.playedCards.Keys.Last() + 1) % players.Count;
        Log.Info("HandCount >>>>> " + handCount);
        Log.Info("Starter >>>>> " + gameStarterIndex);
        foreach (var (seat, played) in trick.playedCards) players[seat].cardPool.SimulatePlayedCards(played);
        return handCount;
    }

    /// <summary>Prepares the next trick, of which so many seats have played already.</summary>
    public void InitRoundFromHand(int handCount) =>
        m_Round.Init(previousRoundData, gameData.CurrentRoundData, players, gameStarterIndex,
            handCount, (tricks, trick) => dataSaveCallback?.Invoke(tricks, trick), OnRoundCompleted);

    public void StartRound() => m_Round.StartRound();

    /// <summary>A trick is over and its cards are off the table.</summary>
    public void OnRoundCompleted(RoundData roundData)
    {
        previousRoundData.Add(roundData);
        gameData.CurrentRoundData = new();
        if (!ProceedToNextRound())
        {
            // Not saved until its result is there: without hands a deal could not be resumed, and nobody would count it.
            OnAllRoundCompleted();
            return;
        }
        dataSaveCallback?.Invoke(previousRoundData, gameData.CurrentRoundData);
        m_Round.ResetRound();
        gameStarterIndex = previousRoundData[^1].winnerPlayerIndex;
        InitRoundFromHand(0);
        m_Round.StartRound();
    }

    void OnAllRoundCompleted()
    {
        if (GameManager.IsGameOpen) SystemAnalyticsHandler.OnLeadComplete();
        if (!CheckGameValidity()) return;
        if (!dataSavedAlready) SaveGame();
        ShowScoreboard(() => gameFinishedCallback?.Invoke());
        var (prefix, id) = SystemAnalyticsHandler.GetCurrentGame();
        GameAnalytics.LogEvents(true, AnalyticsEventsCounter.CARD_GAME_ROUND, 1, prefix, "", "", GameManager.instance?.RandomID ?? "", id, false);
    }

    /// <summary>Counts the deal and hands the result over; a game that ends a deal early calls it itself.</summary>
    public void SaveGame()
    {
        dataSavedAlready = true;
        if (CalculateScoreData(previousGameData.LastOrDefault(), previousRoundData) is { } whole) currentGameData = whole;
        else
        {
            currentGameData.scoreOfAllPlayers = CalculateScore(previousRoundData);
            currentGameData.extraDataOfAllPlayers = GetExtraScore();
        }
        saveGameCallback?.Invoke(currentGameData);
    }

    /// <summary>Clears the table and ends the deal with the tricks played so far.</summary>
    public void SkipGame()
    {
        CancelScheduled();
        for (int seat = 0; seat < players.Count; seat++)
            players[seat].cardPool.ResetPool(seat < players.Count - 1 ? null : () => After(1.25, OnAllRoundCompleted));
    }

    /// <summary>Ends everything that this deal has under way: bids, thinking seats, the open trick, animations that wait.</summary>
    public virtual void CancelScheduled()
    {
        m_Round.Cancel();
        m_Round.StopSteps();
        m_CallSystemObject?.Cancel();
        foreach (var player in players) player.StopSteps();
        StopSteps();
    }
}
