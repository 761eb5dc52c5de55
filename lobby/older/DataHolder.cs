namespace ZoloLobby;

/// <summary>What the older lobby saves: the games played last, the player's choice and the newest ranking.</summary>
public sealed class DataHolder
{
    /// <summary>Oldest first.</summary>
    public List<string> RecentlyPlayedGameIDs = [];
    public string RemoteHotGames = "";
    public bool isRemotelyControlled;
    public float RankDataVersion;
    /// <summary>Best rank first.</summary>
    public List<int> UpdatedRankList = [];
    public List<PlayerChoice> PlayerChoiceList = [];

    /// <summary>Lists that a file leaves empty count as empty lists.</summary>
    public DataHolder Whole()
    {
        RecentlyPlayedGameIDs ??= [];
        UpdatedRankList ??= [];
        PlayerChoiceList ??= [];
        return this;
    }
}

/// <summary>A game in one of the player's own cells.</summary>
public record struct PlayerChoice(int CellIndex, int GameID)
{
    public int CellIndex = CellIndex, GameID = GameID;   // fields, which settings files hold
}
