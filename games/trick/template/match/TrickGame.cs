namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>A deal of thirteen tricks: deals four fair hands, lays them out seat by seat, shows the score board at the end. A game counts the scores.</summary>
public abstract class TrickGame : Game
{
    public const int MAX_ROUND_NUM = TrickRules.HandSize, DISTRIBUTION_PER_PLAYER = TrickRules.HandSize;

    /// <summary>The table is only watched: all hands lie open and nothing waits for the player.</summary>
    public bool isTvMatch { get; init; }
    /// <summary>Whether the seats of a watched table take their time.</summary>
    public bool hasWaitTime { get; init; } = true;

    /// <summary>Finished tricks of this deal.</summary>
    public int roundCount;

    protected TrickUIManager? uiManager;

    string LogName => TrickTableScene.LogNameOf(this) + "_GAME : ";

    protected override void Awake() => uiManager = TrickTableScene.InterfaceOf(this);

    public override void DistributeCards()
    {
        var hands = AssignHands(TrickRules.Deal(cards));
        for (int seat = 0; seat < players.Count; seat++) players[seat].SetCards(hands[seat]);
        Log.Info(LogName + "Card Distribution Done ...");
    }

    /// <summary>Which seat gets which hand; by default as they were dealt.</summary>
    protected virtual IReadOnlyList<List<ICard>> AssignHands(List<List<ICard>> hands) => hands;

    public override void OnGameInitialized()
    {
        base.OnGameInitialized();
        roundCount = previousRoundData.Count;
        if (resumeGameState && gameData is TrickGameData { AllPlayerWinCountInLastGame: { Count: > 0 } wins })
            foreach (var player in players) ((TrickPlayer)player).winCount = wins.GetValueOrDefault(player.indexInPlayerPool);
        uiManager?.ShowDeal(currentGameIndex);
        uiManager?.ShowAllBidInUI();
        Run(DistributeCardInUI(StartGame));
    }

    /// <summary>Each seat takes up its cards; the player sees theirs.</summary>
    IEnumerator<Wait> DistributeCardInUI(Action done)
    {
        yield return Wait.Seconds(0.5);
        for (int step = 0; step < players.Count; step++)
        {
            var player = players[(currentGameIndex + step) % players.Count];
            var hand = player.cardPool;
            hand.RevealAllCardsFromQueue();
            yield return Wait.Seconds(hand.m_revealDuration);
            hand.UpdateRevealedCardPosition(makeSound: step == 0);
            if (player.playerType == PlayerType.CLIENT || isTvMatch) hand.FlipAllCards();
        }
        yield return Wait.Seconds(players[0].cardPool.m_UpdatePosMoveDuration);
        Log.Info("Card revealed");
        done();
    }

    public override void CancelScheduled()
    {
        base.CancelScheduled();
        uiManager?.SetTurnIndicator(false);
        foreach (var player in players) uiManager?.HideAvatarLoad(player.indexInPlayerPool);
    }

    public override bool ProceedToNextRound()
    {
        bool more = ++roundCount < MAX_ROUND_NUM;
        if (!more) roundCount = 0;
        Log.Info(LogName + (more ? "Has Next Round" : "Does Not Have Next Round"));
        return more;
    }

    public override void ShowScoreboard(Action callback)
    {
        if (uiManager is null) { callback(); return; }
        if (!isTvMatch) { uiManager.ShowPlayersScore(callback); return; }
        uiManager.ShowPlayersScore(null);
        After(3, () =>
        {
            uiManager.HidePlayerScore(clear: false);
            callback();
        });
    }
}
