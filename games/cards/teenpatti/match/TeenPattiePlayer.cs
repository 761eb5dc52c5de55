namespace TeenPattie;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TeenPatti;

/// <summary>A seat as the turn loop sees it. What it has and may do is known to the table.</summary>
public sealed class TeenPattiePlayer : Player, IPlayerCall, IPlayerChat
{
    TeenPattieGame teenPattieGame = null!;
    TeenPattieUIManager uiManager = null!;

    public Seat Seat => teenPattieGame.Table.Seats[indexInPlayerPool];
    public TeenPattieCardPool teenPattieCardPool => (TeenPattieCardPool)cardPool;

    public bool IsPacked => Seat.IsPacked;
    public bool IsBlind => Seat.IsBlind;

    /// <summary>The bet being made is a double.</summary>
    public bool IsDouble { get; set; }

    /// <summary>The last amount put in.</summary>
    public int Call { get => Seat.LastBet; set => Seat.LastBet = value; }

    public int winCount;

    protected override void Awake()
    {
        teenPattieGame = this.FindTagged<TeenPattieGame>(TeenPattieGame.MY_TAG_NAME);
        uiManager = this.FindTagged<TeenPattieUIManager>(TeenPattieUIManager.MY_TAG_NAME);
    }

    public void BidCall(Action onCallComplete) =>
        uiManager.ExposeBid(indexInPlayerPool, onCallComplete, teenPattieGame.isTvMatch, teenPattieGame.hasWaitTime);

    /// <summary>A seat that is out lets its turn pass.</summary>
    public void PlayerPacked(Action onPlayerPacked) => uiManager.DisablePlayerTurn(indexInPlayerPool, onPlayerPacked);

    public override void OnCardsSet()
    {
        SortCards();
        teenPattieCardPool.AddTeenPattiCardsInPool(distributedCards);
    }

    /// <summary>Highest first.</summary>
    public void SortCards() => distributedCards = [.. distributedCards.OrderByDescending(static card => card.Value)];

    /// <summary>One card of the deal comes in and the hand makes room for it.</summary>
    public IEnumerator<Wait> SendCardsToPlayer(int index)
    {
        teenPattieCardPool.RevealSingleCardFromQueue(index);
        yield return Wait.Seconds(teenPattieCardPool.RevealDuration);
        teenPattieCardPool.UpdateRevealedCardPosition(false);
    }

    public override void GetPlayingCards(List<RoundData> previousRoundsData, RoundData currentRoundData, Action<List<ICard>> cardsPlayed) =>
        throw new NotImplementedException("No cards are played in Teen Patti.");

    // ---- reactions

    public string GetReaction(string initialMessage)
    {
        int roll = World.Random.Next(3);
        return initialMessage switch
        {
            "Cry" or "Angry" => roll < 2 ? "Laugh" : "Wink",
            "Laugh" or "Wink" => roll < 2 ? "Cry" : "Angry",
            _ => "",
        };
    }

    public void ShowChatMessageInUI(string messageToShow, Action callback)
    {
        Log.Info("showing text");
        uiManager.Seats[indexInPlayerPool].Chat.PlayMessageAnimation(messageToShow, callback);
    }

    // ---- given

    public int PlayerChips => Seat.Chips;
    public int BlindCounter => Seat.BlindBets;

    /// <summary>Has asked for a side show that is not answered yet.</summary>
    public bool IsSideShow => teenPattieGame.Table is { Asked: >= 0 } table && table.Turn == indexInPlayerPool;

    // The kit's scoring, for tables that count points; this one counts chips.
    public float total;
    public List<int> extraPoints = [];

    /// <summary>A bot now and then says what it feels.</summary>
    public void SetReaction(string msg)
    {
        if (playerType == PlayerType.AI && World.Random.NextSingle() < 0.25f) ChatManager.instance?.TrytoBroadcastMessage(indexInPlayerPool, msg);
    }
}

public sealed class TeenPattiePlayerPool : PlayerPool
{
    /// <summary>By seat.</summary>
    public required IReadOnlyList<CardPool> cardPools { get; init; }

    public override void InitAllPlayers()
    {
        for (int seat = 0; seat < cardPools.Count; seat++)
            AddPlayer(typeof(TeenPattiePlayer), seat == 0 ? PlayerType.CLIENT : PlayerType.AI, cardPools[seat]);
    }
}

/// <summary>The objects of the table find each other by tag and name.</summary>
static class TableObjects
{
    public static T FindTagged<T>(this Component component, string tag, string name = "Teenpattieui") where T : Component
    {
        var found = component.Scene.Root.FindByTag(tag)?.Get<T>();
        if (found is null) Log.Error($"{name} manager not found by tag. Tag Name : {tag}");
        return found!;
    }

    public static T FindNamed<T>(this Component component, string name) where T : Component => component.Scene.Root.Find(name)?.Get<T>()!;
}
