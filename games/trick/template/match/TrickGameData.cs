namespace Zolo.TrickGames;

using FENNIK_KIT;
using Zolo.Engine;

/// <summary>What is saved of a match. A game derives it, if only for a name of its own; the maps go by seat.</summary>
public abstract class TrickGameData : MatchRecord
{
    /// <summary>The tricks that each seat has won so far in the deal in progress.</summary>
    public Dictionary<int, int> AllPlayerWinCountInLastGame { get; set; } = [];

    /// <summary>The same, for a game that keeps it under a name of its own.</summary>
    public virtual Dictionary<int, int> Won { get => AllPlayerWinCountInLastGame; set => AllPlayerWinCountInLastGame = value; }
}

/// <summary>Makes the record of a new match: <c>class SpadesGameDataController : TrickGameDataController&lt;SpadesGameData, SpadesCard&gt;;</c></summary>
public abstract class TrickGameDataController<TData, TCard> : GameDataController where TData : TrickGameData, new() where TCard : class, ICard
{
    public override IGameData PrepareData() => new TData();

    public override RecordCatalog Records() => base.Records().Add<TData>(typeof(TData).FullName!, Library).Add<TCard>(typeof(TCard).FullName!, Library);

    /// <summary>What files name beside the classes: the namespace, or the record itself in games without one.</summary>
    static string Library => typeof(TData).Namespace ?? typeof(TData).Name;
}
