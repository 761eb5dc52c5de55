namespace FENNIK_KIT;

using Zolo.Engine;

/// <summary>
/// Everything of a match that is saved. Each game has its own class for it, with fields of its own if it needs them; the
/// maps go by seat.
/// </summary>
public interface IGameData
{
    /// <summary>The hands of the deal in progress; seats without cards have no entry.</summary>
    Dictionary<int, List<ICard>> NonPlayedCards { get; set; }
    /// <summary>The finished tricks of the deal in progress.</summary>
    List<RoundData> PreviousRoundData { get; set; }
    /// <summary>The open trick.</summary>
    RoundData CurrentRoundData { get; set; }
    /// <summary>The results of the finished deals.</summary>
    List<GameData> AllGameData { get; set; }
    Dictionary<int, int> AllPlayerCallsInLastGame { get; set; }
    Dictionary<int, int> AllPlayerAvatarIndices { get; set; }
    Dictionary<int, string> AllPlayerAvatarNames { get; set; }
}

/// <summary>Makes the record of a new match, and names the classes of which a saved one may consist.</summary>
public abstract class GameDataController : Component
{
    public IGameData? gameData;

    public IGameData? mGameData => gameData;

    /// <summary>A new record in which every list and map is there and empty.</summary>
    public abstract IGameData PrepareData();

    /// <summary>
    /// Add the game's own record and card class to the kit's: <c>base.Records().Add&lt;MyCard&gt;("MyGame.MyCard", "MyGame")</c>.
    /// A file that names any other class is not read.
    /// </summary>
    public virtual RecordCatalog Records() => new RecordCatalog()
        .Add<ICard>("FENNIK_KIT.ICard", "CardKit")
        .Add<CardType>("FENNIK_KIT.CardType", "CardKit")
        .Add<RoundData>("FENNIK_KIT.RoundData", "CardKit")
        .Add<GameData>("FENNIK_KIT.GameData", "CardKit");

    public void Init() => gameData = PrepareData();
}
