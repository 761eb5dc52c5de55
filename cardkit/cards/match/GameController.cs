namespace FENNIK_KIT;

using Zolo.Engine;
using ZoloKit.Analytics;

/// <summary>
/// A match: several deals in a row, each started by the next seat, until the game says that it is over. After every play
/// the whole state goes into the session file, so that a match that was left goes on with the same hands and the same
/// seat to play. A game derives it and fills the operations below, listed in the order in which they are called.
/// </summary>
public abstract class GameController : Component
{
    public required Game m_Game { get; init; }
    public required GameDataController gameDataController { get; init; }
    /// <summary>Names the session file; every game has its own.</summary>
    public string m_saveFilename { get; init; } = "";
    /// <summary>The match is saved after every play and may be resumed.</summary>
    public bool resumeGame { get; init; } = true;
    /// <summary>Switched off, no session file is written or read at all.</summary>
    public bool shouldSaveGameData { get; set; } = true;

    public List<Player> players = [];
    public List<ICard> cards = [];
    public IGameData mGameData = null!;
    public Deck deck = null!;
    public int gameStarterIndex;

    RecordCatalog records = null!;

    public string SessionDataLocation { get; private set; } = "";

    /// <summary>The seats must be there before the controller starts.</summary>
    public override int Order => -20;

    // ---- what a game fills or replaces, in the order in which it is called

    /// <summary>A saved match was found: ask whether to go on with it.</summary>
    public virtual void PromptPreviousGameDataLoaded(Action<bool> answer) => answer(true);

    /// <summary>Deals. A game calls this and then puts the results of a resumed match back on the table.</summary>
    public virtual void OnGameControllerInitialized()
    {
        if (!IsMatchOver()) StartDeal();
    }

    /// <summary>Whether the finished deals decide the match. Asked when a match is resumed: it may have been left at its last score board.</summary>
    public virtual bool IsMatchOver() => false;

    /// <summary>Whether the player has won the match that is over, in a game that knows it before its last score board is closed.</summary>
    public virtual bool? HasWon => null;

    /// <summary>Copy what the game itself keeps into its record; called before each write during play.</summary>
    public virtual void SetExtraData() { }

    /// <summary>The deal was thrown away: tell the player, then call back.</summary>
    public virtual void PromptGameDismissal(Action callback) => callback();

    /// <summary>True if another deal follows; called once after each.</summary>
    public abstract bool ProceedToNextGame();

    /// <summary>The match is over: find the winner and show it.</summary>
    public abstract void FinalScoreCalculation();

    // ---- the beginning

    /// <summary>Starts or resumes a match; called once for each visit to the table.</summary>
    public void Init(List<Player> players, Deck deck)
    {
        // A match for coins can't be gone on with later; the player's own saved match waits untouched meanwhile.
        if (Game.IsForCoins) shouldSaveGameData = false;
        SessionDataLocation = DataFolder.PathOf(m_saveFilename + (Game.IsForCoins ? "_coins" : "") + "_sessionData.sav");
        (this.players, this.deck, cards) = (players, deck, deck.Cards);
        records = gameDataController.Records();
        NewRecord();
        if (shouldSaveGameData && resumeGame && LoadGameData())
        {
            Log.Info("RESUME >>>>>");
            PromptPreviousGameDataLoaded(OnResumeAnswered);
        }
        else BeginMatch();
        if (GameManager.IsGameOpen) SystemAnalyticsHandler.OnGameStarted(AnalyticsEventsExtras.GameModes.GMODE_1P, -1);
    }

    void OnResumeAnswered(bool resume)
    {
        if (resume) Log.Info("Resuming previous game");
        else
        {
            RemoveSavedGameData();
            NewRecord();
        }
        BeginMatch();
    }

    /// <summary>What is known of a match that begins now.</summary>
    protected virtual void NewRecord()
    {
        gameDataController.Init();
        mGameData = gameDataController.gameData!;
    }

    void BeginMatch()
    {
        gameStarterIndex = mGameData.AllGameData.Count % players.Count;
        OnGameControllerInitialized();
        if (IsMatchOver()) FinishMatch();
    }

    // ---- from deal to deal

    void StartDeal()
    {
        deck.ShuffleCards();
        m_Game.Init(players, cards, gameStarterIndex, mGameData, SetGameStateData,
            SaveGameData, OnCurrentGameCompleted, onCurrentGameDismissed, OnCurrentGameSkipped);
    }

    /// <summary>The next seat starts a new deal.</summary>
    public void ReInitializeGame()
    {
        gameStarterIndex = (gameStarterIndex + 1) % players.Count;
        StartDeal();
    }

    void OnCurrentGameCompleted()
    {
        if (ProceedToNextGame()) ReInitializeGame();
        else FinishMatch();
    }

    public void FinishMatch()
    {
        FinalScoreCalculation();
        Log.Info("Match Ended");
        RemoveSavedGameData();
    }

    void OnCurrentGameSkipped(int nextStarterIndex)
    {
        if (nextStarterIndex >= 0) gameStarterIndex = nextStarterIndex;
    }

    void onCurrentGameDismissed()
    {
        m_Game.CancelScheduled();
        gameStarterIndex--;   // the same seat starts again
        ClearGameStateData();
        if (shouldSaveGameData) SaveGamedatas();
        foreach (var player in players) player.cardPool.ResetPool(null);
        PromptGameDismissal(() => After(1, ReInitializeGame));
    }

    // ---- the session file

    /// <summary>Takes down the state of the deal and writes it; without tricks it only writes the record as it stands.</summary>
    void SetGameStateData(List<RoundData>? previousRoundData, RoundData? currentRoundData)
    {
        if (!resumeGame || !shouldSaveGameData) return;
        if (previousRoundData is not null && currentRoundData is not null)
        {
            ClearGameStateData();
            mGameData.PreviousRoundData.AddRange(previousRoundData);
            mGameData.CurrentRoundData = currentRoundData;
            foreach (var player in players)
            {
                int seat = player.indexInPlayerPool;
                if (player.distributedCards.Count > 0) mGameData.NonPlayedCards[seat] = player.distributedCards;
                if (m_Game.BidsAreMade) mGameData.AllPlayerCallsInLastGame[seat] = player is IPlayerCall bidder ? bidder.Call : 0;
            }
            SetExtraData();
        }
        SaveGamedatas();
    }

    void SaveGameData(GameData result)
    {
        mGameData.AllGameData.Add(result);
        ClearGameStateData();
        if (shouldSaveGameData) SaveGamedatas();
        if (IsMatchOver() && HasWon is { } won) ZoloKit.GameManagementSystem.ServerManager.Instance?.Decide(won ? 1 : -1);
    }

    /// <summary>Forgets the deal in progress; the results of the finished ones stay.</summary>
    public void ClearGameStateData()
    {
        mGameData.NonPlayedCards.Clear();
        mGameData.AllPlayerCallsInLastGame.Clear();
        mGameData.PreviousRoundData.Clear();
        mGameData.CurrentRoundData = new();
    }

    /// <summary>Takes down the whole state and writes it beside the game. If that fails the match goes on: the next play tries again.</summary>
    public void SaveGamedatas() => SafeFile.WriteAside(SessionDataLocation, records.Write(mGameData), static () => Log.Info("Gamedata Saved"));

    /// <summary>Whether there was a match to go on with. A damaged file is set aside.</summary>
    public bool LoadGameData()
    {
        Log.Info("Trying to read previously saved game data");
        if (SafeFile.Load(SessionDataLocation, ReadRecord) is not { } saved)
        {
            Log.Info("No previously saved game data found. It will be a fresh start");
            return false;
        }
        mGameData = saved;
        Log.Info("Previously saved gamedata found and restored");
        return true;
    }

    /// <summary>A changed byte can still read as a card, but hardly as one of this pack that lies nowhere else: then the file is damaged.</summary>
    IGameData? ReadRecord(byte[] content)
    {
        if (records.Read<IGameData>(content) is not { } saved) return null;
        List<(CardType, int)> pack = [.. cards.Select(static card => (card.CardType, card.Value))];
        foreach (var card in saved.NonPlayedCards.Values.SelectMany(static hand => hand)
            .Concat(saved.PreviousRoundData.Append(saved.CurrentRoundData).Distinct().SelectMany(static trick => trick.CardsInOrder)))
            if (!pack.Remove((card.CardType, card.Value)) && (card.CardType, card.Value) != (CardType.NONE, 0))   // what is laid in place of a card
                throw new InvalidDataException($"There is no {card.CardType} {card.Value} in the pack, or it is there twice.");
        return saved;
    }

    public void RemoveSavedGameData()
    {
        Log.Info("Trying to delete saved gamedata");
        bool saved = SafeFile.Exists(SessionDataLocation);
        SafeFile.Delete(SessionDataLocation);   // even one that is not there yet: the last save may be on its way
        if (saved) Log.Info("Data Deleted");
    }
}
