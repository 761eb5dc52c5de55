using Zolo.Engine;

namespace TrovServer
{
    /// <summary>A player as the game backend knows them.</summary>
    public sealed class Player
    {
        public string name = "";
        public int level;
        public int currentCoin;
        /// <summary>Downloaded apart; not part of the backend's answer.</summary>
        [System.Text.Json.Serialization.JsonIgnore] public Picture? playerPicture;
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
        public Player? player;
    }
}
