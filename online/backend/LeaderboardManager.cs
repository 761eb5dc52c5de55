namespace TrovServer.Leaderboard;

public sealed class LeaderboardManager
{
    /// <summary>The boards that came last.</summary>
    public LeaderboardData? m_Leaderboard { get; private set; }

    public void GetLeaderboard(string gameId, Action<LeaderboardData?> leaderboardDataCallback) =>
        WebRequest.Get(WebRequestData.GetUrl(RequestType.LEADRBOARD) + Uri.EscapeDataString(gameId), text =>
        {
            var data = LenientJson.Read<LeaderboardResponse>(text)?.data;
            if (data is not null) m_Leaderboard = data;
            leaderboardDataCallback(data);
        }, WebRequestData.AuthorizationToken);
}
