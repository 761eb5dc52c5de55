namespace TrovServer;

using Zolo.Engine;
using Zolo.Online;

public enum RequestType
{
    NONE = 0,
    AUTHENTICATION = 1,
    PLAYER_INFO = 2,
    OTHER_PLAYER_INFO = 3,
    SEARCH_FRIEND = 4,
    LEADRBOARD = 5,
    GAME_START = 6,
    GAME_OVER = 7,
    REWARD = 8,
}

/// <summary>Where the game backend is, and what the program shows there to be let in.</summary>
public static class WebRequestData
{
    /// <summary>Stands for a token that nobody has given yet; it is sent like one.</summary>
    public const string NoToken = "not found";

    public const string AuthenticationApi = "/api/player-authentic";
    public const string PlayerInfoApi = "/api/player-info";
    public const string OtherPlayerInfoApi = "/api/other-player-info?userId=";
    public const string SearchFriendApi = "/api/search-friends?name=";
    public const string LeaderboardApi = "/api/leaderboard?gameId=";
    public const string GameStartApi = "/api/game-start";
    public const string GameOverApi = "/api/game-over";
    public const string RewardApi = "/api/verify-reward-ads";

    sealed class Texts { public string BaseUrl = OnlineSettings.Current.BackendURL, Push = NoToken, Authorization = NoToken; }

    static Texts Now => World.Own<Texts>();

    public static string MainUrl => OnlineSettings.Current.BackendURL;
    public static string TestUrl => OnlineSettings.Current.TestBackendURL;
    public static string BaseUrl => Now.BaseUrl;

    /// <summary>The token for messages pushed to this device.</summary>
    public static string FirebaseToken { get => Now.Push; set => Now.Push = value; }
    /// <summary>What the last sign-in has given. Never log it.</summary>
    public static string AuthorizationToken { get => Now.Authorization; set => Now.Authorization = value; }

    public static void TestServerActive(bool active) => Now.BaseUrl = active ? TestUrl : MainUrl;

    /// <summary>Nothing for <see cref="RequestType.NONE"/>. An id that belongs to the request goes directly behind it.</summary>
    public static string GetUrl(RequestType type)
    {
        string path = type switch
        {
            RequestType.AUTHENTICATION => AuthenticationApi,
            RequestType.PLAYER_INFO => PlayerInfoApi,
            RequestType.OTHER_PLAYER_INFO => OtherPlayerInfoApi,
            RequestType.SEARCH_FRIEND => SearchFriendApi,
            RequestType.LEADRBOARD => LeaderboardApi,
            RequestType.GAME_START => GameStartApi,
            RequestType.GAME_OVER => GameOverApi,
            RequestType.REWARD => RewardApi,
            _ => "",
        };
        return path.Length == 0 ? "" : BaseUrl + path;
    }
}
