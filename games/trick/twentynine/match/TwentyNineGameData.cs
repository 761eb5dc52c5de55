namespace TwentyNine;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>What is saved of a match beside the cards. The maps go by seat.</summary>
public sealed class TwentyNineGameData : TrickGameData
{
    public TNCardType trumpCardType = TNCardType.NONE;
    public int MarriageHolderIndex = -1, topBidderIndex = -1, heighestBid, lastDealerIndex;
    public BothTeamData teamData = new();
    public Challenges gameChallanges = new();
    /// <summary>The trump card that a seat holds aside, or none. Empty until the first card of a deal is played: until then it is dealt anew.</summary>
    public Dictionary<int, TwentyNineCard?> seventhCardOfPlayers = [];
    /// <summary>The long suit that a seat does not lead.</summary>
    public Dictionary<int, CardType> notSafeCardType = [];
    public bool hasTrumpRevealed;
    /// <summary>The seat that has asked for the trump and not played yet.</summary>
    public int trumpAskedBy = TwentyNineDeal.Nobody;
    /// <summary>The last dealer is the one of the next deal already.</summary>
    public bool isDealerForced;

    // For an undo: whether it has been made, the bid before a marriage, whether the trump lay open after each trick, the card that lay aside.
    public bool IsUndo;
    public int lastHB;
    public List<bool> trumpCardSeenState = [];
    public TwentyNineCard? seventhCardOfDeal;
}

public sealed class TwentyNineGameDataController : TrickGameDataController<TwentyNineGameData, TwentyNineCard>
{
    const string library = nameof(TwentyNine);

    public override RecordCatalog Records() => base.Records()
        .Add<TNCardType>("TwentyNine.TNCardType", library).Add<Challenges>("TwentyNine.Challenges", library)
        .Add<TeamData>("TwentyNine.TeamData", library).Add<BothTeamData>("TwentyNine.BothTeamData", library);
}
