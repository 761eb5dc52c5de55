namespace ZoloLobbyV2;

/// <summary>The sections of the lobby.</summary>
public enum MenuType { NONE, RECENTLY_PLAYED, YOUR_CHOICE, SELECT_CHOICE, FEATURED_GAMES, CARD_GAMES, BOARD_GAMES, CASUAL_GAMES, ALL_GAMES }

/// <summary>The list of games as the maker publishes it: which stand where, by their numbers.</summary>
public sealed class LobbyJsonData
{
    /// <summary>The lists below replace the player's own order.</summary>
    public bool categoryReset;
    public string[] feature = [];
    public string[] card = [];
    public string[] board = [];
    public string[] casual = [];
}

/// <summary>What the player has made of the lobby; this is what is saved.</summary>
public sealed class LobbyData
{
    public bool CardSeeAllActive;
    public bool BoardSeeAllActive;
    public bool CasualSeeAllActive;
    public List<string?> ChoiceGameIdList = [];
    public List<string> FeaturedGameIdList = [];
    public List<string> RecentlyGameIdList = [];
    public List<string> CardGameIdList = [];
    public List<string> BoardGameIdList = [];
    public List<string> CasualGameIdList = [];
}
