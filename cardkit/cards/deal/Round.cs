namespace FENNIK_KIT;

using Zolo.Engine;

/// <summary>One trick as it is saved.</summary>
public sealed class RoundData
{
    /// <summary>What each seat played. The order of the entries is the order of play: the first one led.</summary>
    public Dictionary<int, List<ICard>> playedCards = [];
    public int winnerPlayerIndex;

    /// <summary>All cards of the trick in the order of play.</summary>
    public IEnumerable<ICard> CardsInOrder => playedCards.Values.SelectMany(cards => cards);
}

/// <summary>
/// The trick in progress: asks one seat after the other, lets the game name the winner, clears the table. A game derives
/// it and says in <see cref="GetWinnerPlayerIndex"/> who takes the trick. One such object serves all tricks of a match.
/// </summary>
public abstract class Round : Component
{
    public RoundData currentRoundData = new();
    public List<RoundData> previousRoundsData = [];
    public List<Player> players = [];
    public Action<RoundData>? roundCompleteCallback;
    public Action<List<RoundData>, RoundData>? handFinishCallback;
    public int handCount;
    public int currentPlayerIndex;
    /// <summary>Left to games.</summary>
    public int lastRoundWinnerIndex;

    // Counts the questions to seats: an answer to an older one, from a trick that was thrown away, is not heard.
    int question;

    // ---- what a game may replace, in the order in which it is called

    public virtual void OnRoundInitialized() { }

    public virtual void StartRound() => NextHand(currentPlayerIndex, OnHandComplete);

    /// <summary>All seats have played.</summary>
    public virtual void onAllHandCompleted()
    {
        currentRoundData.winnerPlayerIndex = GetWinnerPlayerIndex();
        TakeAwayPlayedCards();
    }

    public abstract int GetWinnerPlayerIndex();

    /// <summary>The winner's card pops, then all cards sweep to the winner; after that the trick is complete.</summary>
    public virtual void TakeAwayPlayedCards()
    {
        var winner = players[currentRoundData.winnerPlayerIndex].cardPool;
        int mine = question;
        SoundWin();
        winner.PopPlayedCard(() =>
        {
            if (mine != question) return;
            var target = winner.getTargetPosition();
            for (int seat = 0; seat < players.Count; seat++)
                players[seat].cardPool.TakeAwayPlayedCards(target, seat < players.Count - 1 ? null : () =>
                {
                    if (mine == question) roundCompleteCallback?.Invoke(currentRoundData);
                });
        }, 0.4f, 0.1f);
    }

    /// <summary>A trick that is no victory is heard, but softly.</summary>
    protected void SoundWin()
    {
        if (AudioClipDatabase.instance?.LEAD_WIN is { } clip)
            AudioManager.instance?.PlayAudioClip(clip with { Volume = IsVictory(currentRoundData.winnerPlayerIndex) ? 0.8f : 0.25f });
    }

    /// <summary>Whether the player is glad when that seat wins; where there are teams, a partner's trick is one's own.</summary>
    protected virtual bool IsVictory(int winner) => winner == 0;

    /// <summary>
    /// Saves the trick as a finished one as soon as its winner is known: nobody who leaves now gets a card back. The deal's last
    /// one waits for the result: without hands nobody would go on with the deal and count it.
    /// </summary>
    protected void SaveFinishedTrick()
    {
        if (players.Exists(static player => player.distributedCards.Count > 0)) handFinishCallback?.Invoke([.. previousRoundsData, currentRoundData], new());
    }

    // ---- the course of a trick

    /// <summary>Prepares a trick and waits; <see cref="StartRound"/> sets it going.</summary>
    /// <param name="currentRoundData">the open trick of a resumed match, or none</param>
    /// <param name="roundStarterIndex">the seat to play next</param>
    /// <param name="handCount">how many seats have played already</param>
    /// <param name="handFinishCallback">told after every play but the last</param>
    public void Init(List<RoundData> previousRoundsData, RoundData? currentRoundData, List<Player> players, int roundStarterIndex, int handCount,
        Action<List<RoundData>, RoundData>? handFinishCallback, Action<RoundData>? roundCompleteCallback)
    {
        question++;
        this.previousRoundsData = previousRoundsData;
        this.currentRoundData = currentRoundData ?? new();
        this.players = players;
        this.handCount = handCount;
        this.handFinishCallback = handFinishCallback;
        this.roundCompleteCallback = roundCompleteCallback;
        currentPlayerIndex = roundStarterIndex;
        OnRoundInitialized();
    }

    public void ResetRound()
    {
        question++;
        currentRoundData = new();
        previousRoundsData = [];
        roundCompleteCallback = null;
        handCount = 0;
    }

    /// <summary>Throws away what has been played to the open trick, without completing it, and lets a seat lead afresh.</summary>
    public void RestartRound(int roundStarterIndex)
    {
        question++;
        currentRoundData.playedCards.Clear();
        handCount = 0;
        currentPlayerIndex = roundStarterIndex;
        StartRound();
    }

    /// <summary>Stops listening to seats and animations that are still at work.</summary>
    internal void Cancel() => question++;

    /// <summary>Asks a seat to play and records its cards.</summary>
    public void NextHand(int currentPlayerIndex, Action onHandComplete)
    {
        int mine = ++question;
        players[currentPlayerIndex].PlayCards(previousRoundsData, currentRoundData, cards =>
        {
            if (mine != question) return;
            question++;   // each question has one answer
            SavePlayedCards(cards);
            onHandComplete();
        });
    }

    public void SavePlayedCards(List<ICard> cards) => currentRoundData.playedCards.Add(currentPlayerIndex, cards);

    protected void OnHandComplete()
    {
        if (++handCount >= players.Count)
        {
            onAllHandCompleted();
            return;
        }
        currentPlayerIndex = (currentPlayerIndex + 1) % players.Count;
        handFinishCallback?.Invoke(previousRoundsData, currentRoundData);
        NextHand(currentPlayerIndex, OnHandComplete);
    }
}
