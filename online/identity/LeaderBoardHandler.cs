namespace IdentityAndSocial;

using Zolo.Engine;
using ZoloKit.Analytics;

/// <summary>Sends the end of every game without levels to the player's profile, while there is one.</summary>
public sealed class LeaderBoardHandler : Component
{
    protected override void Start() => SystemAnalyticsHandler.UpdateLeaderboard += SetLeaderBoard;
    protected override void OnDestroy() => SystemAnalyticsHandler.UpdateLeaderboard -= SetLeaderBoard;

    public void SetLeaderBoard(string id, int status)
    {
        if (PlayerProfile.instance is not { IsProfileReady: true } profile) return;
        profile.UpdateGameResult(id, status == 1 ? GameResultStatus.WIN : GameResultStatus.LOSE, updated =>
        {
            Log.Info("Result Updated " + updated);
            ProfileToastNotification.instance?.UpdateResultNotify(updated);
        });
    }
}
