using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;

/// <summary>A deal: 13 cards each, and the rows on the board until a hand is empty.</summary>
public sealed class SevenGame : FENNIK_KIT.Game
{
    SevenUIManager? screen;

    public SevenDB Board { get; } = new();

    SevenGameData Saved => (SevenGameData)gameData;

    protected override void Awake() => screen = CardTableScene.InterfaceOf<SevenUIManager>(this);

    public override void DistributeCards()
    {
        foreach (var player in players) player.SetCards(cards.GetRange(13 * player.indexInPlayerPool, 13));
        Log.Info("Seven game : Card Distribution Done ...");
    }

    public override void OnGameInitialized()
    {
        if (resumeGameState) gameStarterIndex = Saved.Turn;
        Saved.Turn = gameStarterIndex;
        Board.ResetDB();
        base.OnGameInitialized();
        if (resumeGameState) RestoreBoard();
        screen?.ShowDeal(currentGameIndex);
        foreach (var player in players) screen?.ShowCards(player.indexInPlayerPool, player.distributedCards.Count);
        Run(RevealCardAndStartGame());
    }

    /// <summary>What no hand holds was played before the match was left.</summary>
    void RestoreBoard()
    {
        foreach (var card in SevenDB.PlayedBefore(players.Select(static player => player.distributedCards)))
        {
            Board.UnlockCard(card);
            ((SevenCardPool)players[0].cardPool).PutOnBoard(card);
        }
    }

    IEnumerator<Wait> RevealCardAndStartGame()
    {
        yield return Wait.Seconds(0.5);
        foreach (var player in players) player.cardPool.RevealAllCardsFromQueue();
        yield return Wait.Seconds(players[0].cardPool.m_revealDuration + 0.1);
        foreach (var player in players) player.cardPool.UpdateRevealedCardPosition(makeSound: player.playerType == PlayerType.CLIENT);
        yield return Wait.Seconds(players[0].cardPool.m_UpdatePosRotateDuration);
        players[0].cardPool.FlipAllCards();
        var totals = previousGameData.LastOrDefault()?.extraDataOfAllPlayers;
        for (int seat = 0; seat < players.Count; seat++) screen?.ShowTotal(seat, (int)(totals?.GetValueOrDefault(seat) ?? 0));
        screen?.ShowBoard(Board);
        StartGame();
    }

    /// <summary>Saves the hands and whose turn it is.</summary>
    public void SaveTurn(int seat)
    {
        Saved.Turn = seat;
        screen?.ShowBoard(Board);
        SaveDeal();
    }

    public override void CancelScheduled()
    {
        base.CancelScheduled();
        screen?.StopAsking();
    }

    // ---- the end

    /// <summary>The whole deal is one round.</summary>
    public override bool ProceedToNextRound() => false;

    public override GameData CalculateScoreData(GameData? previousGameData, List<RoundData> allRoundDatas) =>
        SevenRules.Score([.. players.Select(static player => player.distributedCards)], previousGameData);

    /// <summary>Penalties and totals come together: see <see cref="CalculateScoreData"/>.</summary>
    public override Dictionary<int, int> CalculateScore(List<RoundData> allRoundDatas) => currentGameData.scoreOfAllPlayers;

    public override void ShowScoreboard(Action callback)
    {
        Board.ResetDB();
        screen?.ShowBoard(Board);
        foreach (var player in players) player.cardPool.ResetPool(player != players[^1] ? null : () =>
        {
            if (screen is null) callback();
            else screen.ShowScoreboard(currentGameData, callback);
        });
    }
}
