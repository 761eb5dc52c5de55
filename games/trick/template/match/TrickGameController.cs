namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;
using ZOLOTV;

/// <summary>
/// A match: asks whether to go on with a saved one, and then puts its faces and scores back on the table. A game says when
/// it is over and who has won.
/// </summary>
public abstract class TrickGameController : GameController
{
    /// <summary>Finished deals.</summary>
    public int gameCount;

    protected TrickUIManager? uiManager;

    protected TrickGame myGame => (TrickGame)m_Game;
    protected IEnumerable<TrickPlayer> Seats => players.Cast<TrickPlayer>();

    string LogName => TrickTableScene.LogNameOf(this) + "_GAME_CONTROLLER : ";

    /// <summary>Counts the result of a finished deal for the seats again and writes its line on the score board.</summary>
    protected abstract void RestoreDeal(GameData deal);

    /// <summary>The match that was chosen on television.</summary>
    TV_MatchData? Watched => myGame.isTvMatch && TV_MatchData.instance is { HasLiveMatchData: true } match ? match : null;

    /// <summary>What a watched match has brought before, as its card told it.</summary>
    protected virtual IEnumerable<GameData> DealsBefore(TV_MatchData match) => [];

    protected override void Awake() => uiManager = TrickTableScene.InterfaceOf(this);

    protected override void Start() => World.Input.OneFingerOnly = true;

    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    protected override void NewRecord()
    {
        base.NewRecord();
        if (Watched is { } match) mGameData.AllGameData.AddRange(DealsBefore(match));
    }

    public override void PromptPreviousGameDataLoaded(Action<bool> answer)
    {
        if (myGame.isTvMatch || uiManager is null) answer(Watched is null);   // other people played the saved one
        else uiManager.ResumeWindow(answer);
    }

    public override void OnGameControllerInitialized()
    {
        if (!myGame.isTvMatch) uiManager?.SeatPeople(mGameData);
        uiManager?.RegisterPlayers([.. Seats]);
        if (!myGame.isTvMatch || Watched is not null)
        {
            // Before the cards are dealt: who gets which hand may depend on the totals.
            gameCount = mGameData.AllGameData.Count;
            Log.Info("Current game " + gameCount);
            foreach (var deal in mGameData.AllGameData) RestoreDeal(deal);
        }
        base.OnGameControllerInitialized();
    }

    public override void SetExtraData()
    {
        if (mGameData is TrickGameData data) data.Won = Seats.ToDictionary(player => player.indexInPlayerPool, player => player.winCount);
    }

    public override bool ProceedToNextGame()
    {
        ParticleManager.Instance?.DisablePlayerWinParticle();
        gameCount++;
        bool more = !IsMatchOver();
        Log.Info(LogName + (more ? "Has Next Game" : "Does Not Have Next Game"));
        return more;
    }

    // ---- given

    /// <summary>The seat that won the last trick.</summary>
    public int WinnerIndex => m_Game.m_Round.lastRoundWinnerIndex;
}
