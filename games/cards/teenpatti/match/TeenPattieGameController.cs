namespace TeenPattie;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>Opens the table, and collects the boot before every hand.</summary>
public sealed class TeenPattieGameController : GameController
{
    TeenPattieUIManager uiManager = null!;
    TeenPattieGame myGame = null!;

    public List<TeenPattiePlayer> GetPlayerList() => [.. players.Cast<TeenPattiePlayer>()];

    protected override void Awake()
    {
        uiManager = this.FindTagged<TeenPattieUIManager>(TeenPattieUIManager.MY_TAG_NAME, "TeenPattieUI");
        myGame = this.FindNamed<TeenPattieGame>("Game");
    }

    public override void OnGameControllerInitialized()
    {
        uiManager.RegisterPlayers(GetPlayerList());
        uiManager.UpdateConfirmPanel();
        TeenPattieGame.CallSystem_Index = World.Random.Next(players.Count);
        PromptPreviousGameDataLoaded(_ => OpenTable());
    }

    /// <summary>Nothing of an older hand is kept: the question only greets the player.</summary>
    public override void PromptPreviousGameDataLoaded(Action<bool> callback) => uiManager.ResumeWindow(callback);

    void OpenTable()
    {
        TeenPattieGiftManager.TIMES = 1;
        TeenPattieRound.NewRoundState = false;
        uiManager.InitializedPlayerChipsAmount(uiManager.TotalCoin);
        if (myGame.Table.NeedsRefill(0)) uiManager.EnableRewardPanel(CollectFirstBoot, 1);
        else CollectFirstBoot();
    }

    void CollectFirstBoot()
    {
        gameDataController.Init();
        mGameData = gameDataController.gameData!;
        Run(Timer(base.OnGameControllerInitialized));
    }

    /// <summary>Takes the boot from every seat and then calls back; meanwhile the start is counted down.</summary>
    public IEnumerator<Wait> Timer(Action callback)
    {
        yield return Wait.For(uiManager.DealerTitle.WaitForPlayer());
        if (!myGame.Table.CollectBoots())
        {
            // The player has bet the last chips away.
            uiManager.EnableRewardPanel(() => Run(Timer(callback)), 1);
            yield break;
        }
        uiManager.ShowDealerTitleOnUI(-1, "Collecting Boot Money");
        yield return Wait.Seconds(0.2);
        Run(TakingBootMoney(callback, 0));
        for (int left = 2; left >= 0; left--)
        {
            yield return Wait.Seconds(1);
            uiManager.ShowDealerTitleOnUI(-1, $"Starting Game in {left}s");
        }
    }

    /// <summary>Shows seat after seat paying the boot.</summary>
    public IEnumerator<Wait> TakingBootMoney(Action callback, float delay)
    {
        uiManager.UpdateClientPlayerAmountInUI();
        for (int seat = 0; seat < players.Count; seat++)
        {
            yield return Wait.Seconds(0.5);
            uiManager.AnimatePlayerChaal("-1", seat);
            uiManager.UpdateBoardAmount((seat + 1) * TeenPattieGame.BootLimit, 0.6f);
        }
        if (delay > 0) yield return Wait.Seconds(delay);
        callback();
    }

    public override void SetExtraData()
    {
        ((TeenPattieGameData)mGameData).AllPlayerWinCountInLastGame = GetPlayerList()
            .ToDictionary(static player => player.indexInPlayerPool, static player => player.winCount);
        if (mGameData.AllPlayerAvatarIndices.Count >= players.Count || ProfileLoader.instance is not { } profiles) return;
        for (int seat = 0; seat < players.Count; seat++)
        {
            mGameData.AllPlayerAvatarIndices[seat] = profiles.GetPictureIndexInAllAvatars(seat);
            mGameData.AllPlayerAvatarNames[seat] = profiles.GetNameByIndex(seat);
        }
    }

    public override bool ProceedToNextGame() => true;
    public override void FinalScoreCalculation() => throw new NotImplementedException();

    // ---- given

    public List<Player> GetPlayers() => players;

    /// <summary>Stores and shows what the player has; for those who deal again by themselves.</summary>
    public void StartAgain(Action callback, float delay)
    {
        uiManager.UpdateClientPlayerAmountInUI();
        callback();
    }
}

/// <summary>Teen Patti keeps no match in a file; this is only what the kit hands round.</summary>
public sealed class TeenPattieGameData : MatchRecord
{
    public Dictionary<int, int> AllPlayerWinCountInLastGame { get; set; } = [];
}

public sealed class TeenPattieGameDataController : GameDataController
{
    public override IGameData PrepareData() => new TeenPattieGameData();
}

public sealed class TeenPattieDeck : Deck
{
    public override List<ICard> Build()
    {
        Log.Info("Building Deck");
        return [.. from suit in new[] { CardType.CLUB, CardType.DIAMOND, CardType.HEART, CardType.SPADE }
                   from value in Enumerable.Range(2, 13)
                   select new TeenPattieCard { CardType = suit, Value = value }];
    }
}
