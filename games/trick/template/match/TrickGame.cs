namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>
/// A deal: gives every seat its hand, lays it out, plays as many tricks as a hand has cards, shows the score board. A game
/// counts the scores.
/// </summary>
public abstract class TrickGame : Game
{
    TrickRules? rules;

    /// <summary>The table is only watched: all hands lie open and nothing waits for the player.</summary>
    public bool isTvMatch { get; init; }
    /// <summary>Whether the seats of a watched table take their time.</summary>
    public bool hasWaitTime { get; init; } = true;

    /// <summary>Finished tricks of this deal.</summary>
    public int roundCount;

    protected TrickUIManager? uiManager;

    /// <summary>Those of the scene, until a deal brings a trump of its own.</summary>
    public TrickRules Rules { get => rules ??= ((TrickTableScene)Scene).Rules; protected set => rules = value; }

    public int MAX_ROUND_NUM => Rules.HandSize;
    public int DISTRIBUTION_PER_PLAYER => Rules.HandSize;

    IEnumerable<TrickPlayer> Seats => players.Cast<TrickPlayer>();

    string LogName => TrickTableScene.LogNameOf(this) + "_GAME : ";

    // ---- the pace: how long the computer's seats seem to think, in seconds; 0 is at once

    public virtual double TimeToBid => isTvMatch || IsForCoins ? World.Random.Next(3, 6) : Moment;
    public virtual double TimeToPlay => isTvMatch ? 0.5 + 1.5 * World.Random.NextDouble() : IsForCoins ? World.Random.Next(3, 6) : Moment;
    public virtual double PauseAfterBids => 1;

    /// <summary>Long enough to see who plays: nobody who plays for fun waits for a pretence.</summary>
    double Moment => 0.5 + 0.5 * World.Random.NextDouble();

    /// <summary>Nobody looks at this table.</summary>
    internal bool IsRushed => isTvMatch && !hasWaitTime;

    // ---- dealing

    protected override void Awake() => uiManager = TrickTableScene.InterfaceOf(this);

    public override void DistributeCards()
    {
        var hands = AssignHands(Rules.Deal(cards));
        foreach (var seat in Seats)
        {
            seat.Call = seat.NoBid;
            seat.SetCards(hands[seat.indexInPlayerPool]);
        }
        Log.Info(LogName + "Card Distribution Done ...");
    }

    /// <summary>Which seat gets which hand; by default as they were dealt.</summary>
    protected virtual IReadOnlyList<List<ICard>> AssignHands(List<List<ICard>> hands) => hands;

    public override void OnGameInitialized()
    {
        base.OnGameInitialized();
        roundCount = previousRoundData.Count;
        if (roundCount > 0 && gameData is TrickGameData { Won: { Count: > 0 } wins })
            foreach (var seat in Seats) seat.winCount = wins.GetValueOrDefault(seat.indexInPlayerPool);
        uiManager?.ShowDeal(currentGameIndex);
        uiManager?.ShowAllBidInUI();
        Run(DistributeCardInUI(StartGame));
    }

    /// <summary>The cards are dealt, then play begins. A game that deals in several packets tells it in its own way.</summary>
    protected virtual IEnumerator<Wait> DistributeCardInUI(Action done)
    {
        yield return Wait.Seconds(0.5);
        yield return Wait.For(TakeUpCards());
        Log.Info("Card revealed");
        if (BeforePlay() is { } steps) yield return Wait.For(steps);
        done();
    }

    /// <summary>One seat after the other takes up the cards that it has been dealt; the player sees theirs.</summary>
    protected IEnumerator<Wait> TakeUpCards()
    {
        for (int step = 0; step < players.Count; step++)
        {
            var player = players[(FirstToTakeUp + step) % players.Count];
            var hand = player.cardPool;
            hand.RevealAllCardsFromQueue();
            yield return Wait.Seconds(hand.m_revealDuration);
            hand.UpdateRevealedCardPosition(makeSound: step == 0);
            if (isTvMatch || (player.playerType == PlayerType.CLIENT && OpensHand)) hand.FlipAllCards();
        }
        yield return Wait.Seconds(players[0].cardPool.m_UpdatePosMoveDuration);
    }

    /// <summary>The seat that takes up its cards first.</summary>
    protected virtual int FirstToTakeUp => currentGameIndex;

    /// <summary>Whether the player sees the cards at once. Otherwise <see cref="BeforePlay"/> turns them with <see cref="CardPool.FlipAllCards"/>.</summary>
    protected virtual bool OpensHand => true;

    /// <summary>
    /// What comes between dealing and the first bid or trick, if anything: a question, cards that change hands. It comes
    /// after a resume, too, so a game saves that it is over (<see cref="Game.SaveDeal"/>) and skips it then.
    /// </summary>
    protected virtual IEnumerator<Wait>? BeforePlay() => null;

    /// <summary>For a pause before the first trick: if the player leads it, the card can be chosen already.</summary>
    protected internal void LetChooseFirstLead() => ((TrickRound)m_Round).Next.LetChooseLead([]);

    // ---- the end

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
