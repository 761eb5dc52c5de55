// What the game backend sends and is sent. The members are named and ordered as they travel.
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

    /// <summary>What every answer has; its <c>data</c> differs.</summary>
    public class WebResponse
    {
        public bool status;
        public int code;
        public string message = "";
    }

    public sealed class PlayerResponse : WebResponse { public PlayerData data = new(); }

    public sealed class PlayerData { public Player player = new(); }
}

namespace TrovServer.Authentication
{
    public sealed class AuthRequest
    {
        public string name = "";
        public string fbId = "";
        public string duId = "";
        public string email = "";
        public string firebaseToken = "";
        public string pictureUrl = "";
        public List<string> friends = [];
    }

    public sealed class AuthResponse : WebResponse { public AuthData data = new(); }

    public sealed class AuthData
    {
        public bool isNewPlayer;
        public string token = "";
        public Player player = new();
    }
}

namespace TrovServer.Game
{
    public sealed class GameStartRequest
    {
        public int gameId;
        /// <summary>The opponents wanted, without the player of this device.</summary>
        public int totalPlayer;
        public string gameMode = "";
    }

    public sealed class GameStartResponse : WebResponse { public GameStartData data = new(); }

    public sealed class GameStartData { public MatchInfo matchInfo = new(); }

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

    public sealed class GameOverRequest
    {
        public string matchId = "";
        public int position;
        public int totalRound;
    }

    public sealed class GameOverResponse : WebResponse { public GameOverData data = new(); }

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

namespace TrovServer.Leaderboard
{
    public sealed class LeaderboardResponse : WebResponse { public LeaderboardData data = new(); }

    public sealed class LeaderboardData
    {
        public LeaderBoard globalLeaderBoard = new();
        public LeaderBoard friendsLeaderBoard = new();
    }

    public sealed class LeaderBoard
    {
        /// <summary>In the order in which they are shown.</summary>
        public List<LeaderboardInfo> leaderboard = [];
        public LeaderboardInfo myInfo = new();
    }

    public sealed class LeaderboardInfo
    {
        public string name = "";
        public int position;
        public string id = "";
        public int level;
        public int currentXP;
        public int targetXP;
        public int coin;
        public string pictureUrl = "";
    }
}

namespace TrovServer.Other
{
    public sealed class RewardRequestData { public string type = ""; }

    public sealed class RewardResponseData : WebResponse { public RewardAmountData data = new(); }

    public sealed class RewardAmountData { public int rewardAmount; }
}
