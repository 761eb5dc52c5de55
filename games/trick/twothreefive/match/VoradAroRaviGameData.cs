namespace VoradAroRavi;

using FENNIK_KIT;
using Zolo.Engine;
using Zolo.TrickGames;

/// <summary>What is saved beside the cards; the maps go by seat. Targets, totals and debts are written down, but they follow from the finished deals.</summary>
public sealed class VoradAroRaviGameData : TrickGameData
{
    /// <summary>The tricks won so far in the deal in progress.</summary>
    public Dictionary<int, int>? AllPlayerWinCounts { get; set; }
    public Dictionary<int, int>? AllPlayerTotals { get; set; }
    public Dictionary<int, int>? AllPlayerTricks { get; set; }
    public Dictionary<int, List<TTFData>> AllPlayerTTFDatas { get; set; } = [];
    public int gameRoundCount { get; set; }
    public CardType selectedTrump = CardType.NONE;
    public int gameCounter { get; set; }
    /// <summary>The debts of the last deal are paid.</summary>
    public bool IsExchanged { get; set; }
    /// <summary>So many cards of those debts have changed hands: who leaves now does not draw them anew.</summary>
    public int PullsDone { get; set; }
    /// <summary>The next one has been pulled, but nothing given back yet: the place in the giver's hand where it was, counted from 1. Else 0.</summary>
    public int Gap { get; set; }
}

/// <summary>A finished deal of one seat: the tricks that it owed, and those it won.</summary>
public struct TTFData
{
    /// <summary>Counted from 1.</summary>
    public int roundIndex;
    public int trick, trickedWoned;
}

public sealed class VoradAroRaviGameDataController : TrickGameDataController<VoradAroRaviGameData, VoradAroRaviCard>
{
    public override RecordCatalog Records() => base.Records().Add<TTFData>("VoradAroRavi.TTFData", nameof(VoradAroRavi));
}
