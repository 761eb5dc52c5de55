using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;

/// <summary>What is saved of a match. The board needs no place: what no hand holds lies on it.</summary>
public sealed class SevenGameData : MatchRecord
{
    public Dictionary<int, int> AllPlayerWinCountInLastGame { get; set; } = [];
    /// <summary>The seat that moves next in the deal in progress.</summary>
    public int Turn { get; set; }
}

public sealed class SevenGameDataController : GameDataController
{
    public override IGameData PrepareData() => new SevenGameData();

    public override RecordCatalog Records() => base.Records().Add<SevenGameData>(nameof(SevenGameData), "Sevens").Add<SevenCard>(nameof(SevenCard), "Sevens");
}

/// <summary>A match: five deals, and the lowest total wins.</summary>
public sealed class SevenGameController : GameController
{
    SevenUIManager? screen;

    protected override void Awake() => screen = CardTableScene.InterfaceOf<SevenUIManager>(this);

    protected override void Start() => World.Input.OneFingerOnly = true;
    protected override void OnDestroy() => World.Input.OneFingerOnly = false;

    public override bool IsMatchOver() => mGameData.AllGameData.Count >= SevenDB.GAME_LENGTH;

    public override void PromptPreviousGameDataLoaded(Action<bool> answer)
    {
        if (screen is null) answer(true);
        else screen.ResumeWindow(answer);
    }

    public override void OnGameControllerInitialized()
    {
        screen?.SeatPeople(mGameData);
        screen?.NameBoards();
        foreach (var deal in mGameData.AllGameData) screen?.AddEntry(deal);
        base.OnGameControllerInitialized();
    }

    public override bool ProceedToNextGame() => !IsMatchOver();

    public override bool? HasWon => SevenRules.IsWon(mGameData.AllGameData[^1]);

    public override void FinalScoreCalculation() => screen?.ShowFinalScoreboard(HasWon is true, mGameData.AllGameData[^1]);
}
