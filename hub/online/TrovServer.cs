// What the hub knows of the game backend's players and matches. The members are named and ordered as they travel.
namespace TrovServer
{
    using Zolo.Engine;

    /// <summary>A player as the game backend knows them.</summary>
    public sealed class Player
    {
        public string name = "";
        public string country = "";
        public string city = "";
        public string userId = "";
        public string pictureUrl = "";
        public int currentCoin;
        public int totalWinCoin;
        public List<Friend> friends = [];
        public int currentXP;
        public int targetXP;
        public int level;
        public int totalWinMatch;
        public int totalPlayedMatch;
        /// <summary>The ids of games, the one played most first.</summary>
        public List<string> mostPlayedGames = [];
        public int avaterSelected;
        public int frameSelected;
        public int bannerSelected;
        public Inventory inventory = new();
        /// <summary>Downloaded apart; not part of the backend's answer.</summary>
        [System.Text.Json.Serialization.JsonIgnore] public Picture? playerPicture;
    }

    public sealed class Friend
    {
        public string name = "";
        public string fbId = "";
        public string userId = "";
        public int level;
    }

    public sealed class Inventory
    {
        public Avatars avatars = new();
        public Frames frames = new();
        public Banners banners = new();
    }

    public sealed class Avatars
    {
        public List<string> unlocked = [];
        public List<string> locked = [];
    }

    public sealed class Frames
    {
        public List<string> unlocked = [];
        public List<string> locked = [];
    }

    public sealed class Banners
    {
        public List<string> unlocked = [];
        public List<string> locked = [];
    }
}

namespace TrovServer.Game
{
    /// <summary>A match that the game backend has arranged.</summary>
    public sealed class MatchInfo
    {
        public string matchId = "";
        public string gameId = "";
        public int gameMatchCoin;
        public int matchWinCoin;
        /// <summary>The others, as the backend sends them; the hub puts the player of this device in front.</summary>
        public List<Player> players = [];
    }

    /// <summary>The backend's answer to the end of a match.</summary>
    public sealed class GameOverData
    {
        public Player player = new();
        public GameInfo gameInfo = new();
    }

    public sealed class GameInfo
    {
        public int totalPlayedMatch;
        public int totalWinMatch;
        public int totalLoseMatch;
    }
}
