namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>What is saved of a match. A game derives it, if only for a name of its own; the maps go by seat.</summary>
public abstract class TrickGameData : IGameData
{
    public Dictionary<int, List<ICard>> NonPlayedCards { get; set; } = [];
    public List<RoundData> PreviousRoundData { get; set; } = [];
    public List<GameData> AllGameData { get; set; } = [];
    public Dictionary<int, int> AllPlayerCallsInLastGame { get; set; } = [];
    /// <summary>The tricks that each seat has won so far in the deal in progress.</summary>
    public Dictionary<int, int> AllPlayerWinCountInLastGame { get; set; } = [];
    public Dictionary<int, int> AllPlayerAvatarIndices { get; set; } = [];
    public Dictionary<int, string> AllPlayerAvatarNames { get; set; } = [];
    public RoundData CurrentRoundData { get; set; } = new();
}

/// <summary>Makes the record of a new match: <c>class SpadesGameDataController : TrickGameDataController&lt;SpadesGameData, SpadesCard&gt;;</c></summary>
public abstract class TrickGameDataController<TData, TCard> : GameDataController where TData : TrickGameData, new() where TCard : class, ICard
{
    public override IGameData PrepareData() => new TData();

    public override RecordCatalog Records() => base.Records().Add<TData>(typeof(TData).FullName!, Library).Add<TCard>(typeof(TCard).FullName!, Library);

    /// <summary>What files name beside the classes: the namespace, or the record itself in games without one.</summary>
    static string Library => typeof(TData).Namespace ?? typeof(TData).Name;
}
