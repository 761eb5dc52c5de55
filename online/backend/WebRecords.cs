// What the game backend is sent and answers; players and matches stand in the hub. The members are named and ordered as they travel.
namespace TrovServer
{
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

    public sealed class GameOverRequest
    {
        public string matchId = "";
        public int position;
        public int totalRound;
    }

    public sealed class GameOverResponse : WebResponse { public GameOverData data = new(); }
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
